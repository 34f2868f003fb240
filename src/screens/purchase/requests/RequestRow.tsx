import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Check from 'lucide-react-native/icons/check';
import { NamedAvatar } from '@/components/images/NamedAvatar';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { RMB } from '@/core/settings';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { DemandTags } from '@/trade/supply/DemandTags';
import type { OwnRequest, ShownRequest } from '../api';
import { isBuying, stateKeyOf } from './rules';

export interface RequestButton {
  title: string;
  isMain?: boolean;
  isDisabled?: boolean;
  isBusy?: boolean;
  onPress: () => void;
}

interface RequestRowProps {
  /** The lists load different fields of a request. */
  request: ShownRequest & Partial<OwnRequest>;
  buttons: readonly RequestButton[];
  /** Set in select mode: a tap anywhere on the row selects it. `canBe`: the row can be selected. */
  selecting?: { isOn: boolean; canBe: boolean; onPress: () => void };
  /** A strip above the row's content. */
  band?: ReactNode;
  /** A note above the buttons. */
  note?: ReactNode;
  /** Shows the price without state and counts. Its buttons also work in select mode. */
  isPricing?: boolean;
  /** The initial tab of the item's page. */
  opens?: 'buy' | 'qg';
}

/**
 * Opens the item's page, on its listings or its purchase requests. Leaves out the request's `Id`, which the page would
 * take for the item's.
 */
const openItem = (request: RequestRowProps['request'], type: 'buy' | 'qg'): void =>
  frontPage().push('/SKUNew', {
    goodsInfo: {
      PreGoodsId: request.PresettingGoodsId,
      GoodsName: request.GoodsName,
      GoodsImg: request.Icon,
    },
    type,
    from: 'qg',
  });

/** The row of a purchase request, in all lists of the user's requests. */
export function RequestRow({
  request,
  buttons,
  selecting,
  band,
  note,
  isPricing = false,
  opens = 'qg',
}: RequestRowProps) {
  const colours = useColours();
  const t = useTexts();
  const { isNarrow } = useScreen();
  const state = stateKeyOf(request.State);
  const buys = isBuying(request);
  const press = selecting?.onPress;
  const picture = (
    <GoodsPicOnGradientLayer
      width={88}
      height={66}
      goodsPic={request.Icon}
      child={
        <>
          {(buys || isPricing) && !!request.PriceRank && (
            <View style={[styles.rank, gradient('linear-gradient(90deg, #F59A23, #E64C2D)')]}>
              <AppText size={9} bold colour={CommonWhite} style={{ lineHeight: 15 }}>
                {t('ask_rank', { rank: request.PriceRank })}
              </AppText>
            </View>
          )}
          {request.IsSupportPreSale && (
            <AppText size={9} colour={CommonWhite} style={styles.preSale}>
              {t('takes_pre_sale')}
            </AppText>
          )}
        </>
      }
    />
  );

  const content = (
    <>
      <View style={styles.top}>
        <AppText size={isNarrow ? 'tiny' : 'small'} tone="light" style={tabularNums}>
          {request.CreateDate}
        </AppText>
        {!!request.SteamNickName && !!request.SteamHead && (
          <NamedAvatar address={request.SteamHead} name={request.SteamNickName} />
        )}
        {state && !isPricing && (
          <AppText size="small" tone={buys ? 'theme' : 'price'} style={styles.state}>
            {t(state)}
          </AppText>
        )}
      </View>
      <View style={styles.middle}>
        {press ? (
          picture
        ) : (
          <Touchable label={request.GoodsName} hitSlop={0} onPress={() => openItem(request, opens)}>
            {picture}
          </Touchable>
        )}
        <View style={{ flex: 1, gap: 5 }}>
          <AppText numberOfLines={2} style={{ lineHeight: 19 }}>
            {request.GoodsName}
          </AppText>
          <DemandTags request={request} colon={t('colon')} />
          <View style={styles.price}>
            <Price amount={request.UnitPrice} size={17} />
            {!isPricing && (
              <AppText size="small" tone="sub" style={tabularNums}>
                {t('ask_left_num', { count: request.CurCount ?? 0 })}
              </AppText>
            )}
          </View>
          {!isPricing && (
            <AppText size="small" tone="light" style={tabularNums}>
              {`${t('ask_current_max_price')} ${RMB}${toMoney(request.CurMaxPrice)}`}
            </AppText>
          )}
        </View>
      </View>
    </>
  );

  return (
    <View style={[styles.row, selecting && !selecting.canBe && { opacity: 0.5 }]}>
      <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
        {band}
        <View style={styles.line}>
          {press && (
            <View
              style={[
                styles.mark,
                { borderColor: colours.SubLightGrayTitleColor },
                selecting.isOn && { borderColor: colours.ThemeColor, backgroundColor: colours.ThemeColor },
              ]}
            >
              {selecting.isOn && <Check size={13} strokeWidth={3.5} color={CommonWhite} />}
            </View>
          )}
          <View style={{ flex: 1 }}>
            {content}
            {(buttons.length > 0 || !!note) && (
              <View
                style={styles.buttons}
                // The overlay of select mode covers this part, so it is hidden from keyboard and screen reader.
                {...(!!press && !isPricing && covered)}
              >
                {note}
                {request.IsFreePurchase && !isPricing && (
                  <AppText size="small" tone="theme" style={{ marginRight: 'auto' }}>
                    {t('pay_after_use')}
                  </AppText>
                )}
                {buttons.map(({ title, isMain = false, isDisabled, isBusy, onPress }) => (
                  <Button
                    key={title}
                    commits
                    title={title}
                    isMain={isMain}
                    isDisabled={isDisabled}
                    isBusy={isBusy}
                    height={30}
                    onPress={onPress}
                    style={{ minWidth: isNarrow ? 50 : 60, paddingHorizontal: isNarrow ? space.s : space.m }}
                  />
                ))}
              </View>
            )}
          </View>
        </View>
        {press && (
          // In select mode, a checkbox covers the whole row. Only price rows keep their buttons free.
          <Touchable
            role="checkbox"
            label={request.GoodsName}
            accessibilityState={{ checked: selecting.isOn, disabled: !selecting.canBe }}
            disabled={!selecting.canBe}
            hitSlop={0}
            onPress={press}
            style={[StyleSheet.absoluteFill, isPricing && { bottom: BUTTONS }]}
          />
        )}
      </View>
    </View>
  );
}

/** `inert` only works in browsers. */
const covered = { 'aria-hidden': true, inert: true, importantForAccessibility: 'no-hide-descendants' } as const;

/** The height of the buttons, with their margins. */
const BUTTONS = 54;

const styles = StyleSheet.create({
  row: { paddingHorizontal: space.l, paddingTop: space.s },
  card: { borderRadius: corner.l, overflow: 'hidden' },
  line: { padding: space.m, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  mark: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  top: { marginBottom: space.s, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  state: { marginLeft: 'auto' },
  middle: { gap: space.m, flexDirection: 'row' },
  price: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: space.s },
  buttons: {
    marginTop: space.m,
    gap: space.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  rank: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 5,
    borderBottomLeftRadius: 6,
  },
  preSale: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    paddingHorizontal: 5,
    lineHeight: 15,
    borderTopRightRadius: 6,
    overflow: 'hidden',
    backgroundColor: '#3B9F52',
  },
});
