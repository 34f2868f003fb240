import type { Id } from '@/core/helpers/sameId';
import { useImperativeHandle, useState, type Ref } from 'react';
import { View } from 'react-native';
import EyeOff from 'lucide-react-native/icons/eye-off';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { Floating } from '@/components/overlays/Floating';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useQuickAction } from '@/core/net/actions';
import { callApi, Failure } from '@/core/net/callApi';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, floating, space, useScreen } from '@/core/theme/design';
import { session } from '@/core/login/session';
import { type LookUp, useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getTradeRecord, type TradeRecord } from '@/core/api/sellers';

export interface DealInfoHandle {
  /** Shows the trade record of a listing's seller at a position in the window. `isExample` shows made-up figures. */
  showModal: (goodsNum: Id, top: number, left: number, isExample?: boolean) => void;
  hideModal: () => void;
}

const example: TradeRecord = {
  SaveTradeCount: 68595,
  TradeSteamCount: 7,
  SellCount: 969,
  SellTotalPrice: 1_000_000,
  BuyCount: 469,
  BurTotalPrice: 1_000_000,
};

/** Rounds a sum, since exact sums are private. */
export function roughly(yuan: number, t: LookUp): string {
  if (!(yuan > 0)) return '0';
  if (yuan < 10_000) return t('about_amount', { amount: Math.max(1, Math.round(yuan)) });
  return t('about_ten_thousands', { amount: Math.round(yuan / 10_000) });
}

const WIDTH = 286;
const ARROW = 12;
/** The height that the card needs below its position. */
const ROOM = 170;

interface Shown {
  /** Missing if the viewer hides their own record. */
  record?: TradeRecord;
  top: number;
  left: number;
}

/** A seller's trade record, next to the tapped mark. Any tap closes it. */
export function UserDealInfoCard({ ref }: { ref: Ref<DealInfoHandle> }) {
  const colours = useColours();
  const t = useTexts();
  const { width, height } = useScreen();
  const [shown, setShown] = useState<Shown>();
  const hide = () => setShown(undefined);

  const look = useQuickAction(async (goodsNum: Id, top: number, left: number) => {
    try {
      setShown({ record: await ToastUtil.showLoading(callApi(getTradeRecord, { GoodsNum: goodsNum })), top, left });
    } catch (error) {
      if (!(error instanceof Failure && error.is(1001))) throw error;
      ToastUtil.showText(t('looked_too_often'));
    }
  });

  useImperativeHandle(ref, () => ({
    showModal: (goodsNum, top, left, isExample) => {
      if (isExample) setShown({ record: example, top, left });
      else if (session.user?.IsTradeMsgInfo) void look.run(goodsNum, top, left);
      else setShown({ top, left });
    },
    hideModal: hide,
  }));

  if (!shown) return null;
  const { record, top, left } = shown;
  const isBelow = height - top > ROOM;
  const edge = Math.max(8, Math.min(left < 260 ? 8 : 60, width - WIDTH - 8));
  const arrow = (
    <View
      style={{
        zIndex: 1,
        width: ARROW,
        height: ARROW,
        marginLeft: left - edge,
        marginVertical: -ARROW / 2,
        borderRadius: 2,
        backgroundColor: colours.FloatingColor,
        transform: [{ rotate: '45deg' }],
      }}
    />
  );
  return (
    <Floating
      role="dialog"
      label={t('deal_card')}
      onClose={hide}
      style={{ left: edge, width: WIDTH, ...(isBelow ? { top: top + ARROW / 2 } : { bottom: height - top + 32 }) }}
    >
      {isBelow && arrow}
      <Touchable
        label={t('close')}
        pressedOpacity={1}
        onPress={hide}
        style={[
          floating,
          { padding: space.m, gap: space.m, borderRadius: corner.l, backgroundColor: colours.FloatingColor },
        ]}
      >
        {record ? <Record record={record} /> : <Hidden />}
      </Touchable>
      {!isBelow && arrow}
    </Floating>
  );
}

function Record({ record }: { record: TradeRecord }) {
  const colours = useColours();
  const t = useTexts();
  const sides = [
    { title: t('deal_sold'), count: record.SellCount || 0, money: record.SellTotalPrice },
    { title: t('deal_bought'), count: record.BuyCount || 0, money: record.BurTotalPrice },
  ];
  return (
    <>
      <View style={{ flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' }}>
        <View style={{ gap: 2 }}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.xs }}>
            <ShieldCheck size={14} color={colours.ThemeColor} />
            <AppText size="small" tone="sub">
              {t('deal_protected')}
            </AppText>
          </View>
          <AppText size="price" bold style={tabularNums}>
            {record.SaveTradeCount || 0}
          </AppText>
        </View>
        <AppText
          size="small"
          tone="theme"
          style={{
            marginBottom: space.xs,
            paddingHorizontal: space.s,
            paddingVertical: 3,
            borderRadius: corner.s,
            backgroundColor: colours.SubBackGroundColor,
          }}
        >
          {t('deal_partners', { count: record.TradeSteamCount || 0 })}
        </AppText>
      </View>
      <View
        style={{
          flexDirection: 'row',
          padding: space.m,
          gap: space.m,
          borderRadius: corner.m,
          backgroundColor: colours.TagBackGroundColor,
        }}
      >
        {sides.map(({ title, count, money }, index) => (
          <View
            key={title}
            style={{
              flex: 1,
              gap: 2,
              ...(index && { paddingLeft: space.m, borderLeftWidth: 0.5, borderColor: colours.SubLightGrayTitleColor }),
            }}
          >
            <AppText size="small" tone="light">
              {title}
            </AppText>
            <AppText bold style={tabularNums}>
              {t('deal_count', { count })}
            </AppText>
            <AppText size="small" tone="sub" style={tabularNums}>
              {t('deal_money', { money: roughly(money, t) })}
            </AppText>
          </View>
        ))}
      </View>
    </>
  );
}

function Hidden() {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ paddingVertical: space.l, gap: space.m, alignItems: 'center' }}>
      <EyeOff size={28} strokeWidth={1.6} color={colours.LightGrayTitleColor} />
      <AppText size="small" tone="sub" align="center" style={{ lineHeight: 18 }}>
        {t('deal_hidden')}
      </AppText>
    </View>
  );
}
