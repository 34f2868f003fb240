import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Check from 'lucide-react-native/icons/check';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { Sheet } from '@/components/overlays/Dialog';
import { CommonLoadingEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { ServerHtml } from '@/components/text/ServerHtml';
import { AppText } from '@/components/text/AppText';
import { sameId } from '@/core/helpers/sameId';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { getGiftRules, getGifts, type GiftConfig } from '../news/api';

const GIFT = 68;

function WelfareGiftItem({ item, isChosen, onPress }: { item: GiftConfig; isChosen: boolean; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const tone = isChosen ? 'theme' : 'main';
  return (
    <Touchable
      role="radio"
      aria-checked={isChosen}
      hitSlop={0}
      onPress={onPress}
      style={[styles.gift, { borderColor: colours.separatorColor }]}
    >
      <View style={{ flex: 1, gap: 4 }}>
        <AppText tone={tone} numberOfLines={2}>
          {item.Name}
          {item.GiftType === 2 && ` | ${t('sy_usecouponminprice', { money: item.LastMoney ?? 0 })}`}
        </AppText>
        {!!item.ExpireDay && (
          <AppText size="small" tone={isChosen ? 'theme' : 'light'}>
            {`${t('sy_effectivetime')}: ${item.ExpireDay}`}
          </AppText>
        )}
      </View>
      <View style={{ gap: 4 }}>
        <AppText size="small" colour={CommonF67027}>{`${t('spb_consumption')}: ${item.WelfareValue}`}</AppText>
        <AppText size="small" colour={CommonF67027}>{`${t('spb_award')}: ${item.RewardAmount}`}</AppText>
      </View>
      <View style={{ width: 20 }}>{isChosen && <Check size={18} color={colours.ThemeColor} />}</View>
    </Touchable>
  );
}

interface TypeProps {
  gifts: readonly GiftConfig[];
  chosen: GiftConfig | undefined;
  onChoose: (gift: GiftConfig) => void;
  onClose: () => void;
}

/** Selects the prize: a withdrawal voucher or a coupon. There are no cash prizes yet. */
export function LuckyBagTypeDialog({ gifts, chosen, onChoose, onClose }: TypeProps) {
  const t = useTexts();
  const { height } = useScreen();
  const { data: coupons, failure } = useApiQuery(getGifts, { type: 2 }, { quiet: true, empty: [] });
  const [tab, setTab] = useState(chosen?.GiftType === 2 ? 1 : 0);
  const [own, setOwn] = useState<Record<number, GiftConfig | undefined>>({
    0: chosen?.GiftType === 2 ? gifts[0] : (chosen ?? gifts[0]),
    1: chosen?.GiftType === 2 ? chosen : undefined,
  });
  const most = Math.max(gifts.length, coupons?.length ?? 0, 3);
  const page = (at: number, rows: readonly GiftConfig[] | undefined) => () =>
    !rows ? (
      <LoadingView key={at} />
    ) : !rows.length ? (
      <CommonLoadingEmptyView key={at} />
    ) : (
      <ScrollView key={at}>
        {rows.map((gift) => (
          <WelfareGiftItem
            key={gift.ID}
            item={gift}
            isChosen={sameId(gift.ID, (own[at] ?? rows[0])?.ID)}
            onPress={() => setOwn({ ...own, [at]: gift })}
          />
        ))}
      </ScrollView>
    );
  const selected = own[tab] ?? (tab === 1 ? coupons?.[0] : undefined);
  return (
    <Sheet
      hasScroll
      title={t('spb_lucky_bag_type')}
      onClose={onClose}
      bottom={
        tab < 2 && (
          <Button
            title={t('sure')}
            isDisabled={!selected}
            onPress={() => selected && onChoose(selected)}
            style={styles.button}
          />
        )
      }
    >
      <PageTabs
        height={44}
        index={tab}
        onPress={setTab}
        tabs={[{ title: t('wallet_withdraw_coupon') }, { title: t('spb_vouchers') }, { title: t('spb_cash_bonus') }]}
      />
      <View style={{ height: Math.min(most * GIFT, height * 0.4), flexShrink: 1 }}>
        <Pager
          index={tab}
          onChange={setTab}
          pages={[
            page(0, gifts),
            failure ? () => <FailedView key={1} failure={failure} /> : page(1, coupons),
            page(2, []),
          ]}
        />
      </View>
    </Sheet>
  );
}

interface OptionProps {
  title: string;
  labels: readonly string[];
  index: number;
  onChoose: (index: number) => void;
  onClose: () => void;
}

/** Selects one of several options. */
export function WelfareOptionDialog({ title, labels, index, onChoose, onClose }: OptionProps) {
  const colours = useColours();
  const t = useTexts();
  const [at, setAt] = useState(index);
  return (
    <Sheet
      title={title}
      onClose={onClose}
      bottom={<Button title={t('sure')} onPress={() => onChoose(at)} style={styles.button} />}
    >
      {labels.length ? (
        labels.map((label, place) => (
          <Touchable
            key={label}
            role="radio"
            aria-checked={place === at}
            hitSlop={0}
            onPress={() => setAt(place)}
            style={[styles.option, { borderColor: colours.separatorColor }]}
          >
            <AppText tone={place === at ? 'theme' : 'main'} style={{ flex: 1 }}>
              {label}
            </AppText>
            {place === at && <Check size={18} color={colours.ThemeColor} />}
          </Touchable>
        ))
      ) : (
        <CommonLoadingEmptyView />
      )}
    </Sheet>
  );
}

export function LuckyBagRulesDialog({ onClose }: { onClose: () => void }) {
  const t = useTexts();
  const { data, failure } = useApiQuery(getGiftRules, undefined, { quiet: true });
  return (
    <Sheet title={t('spb_team_lucky_bag_rules')} onClose={onClose}>
      {failure ? (
        <FailedView failure={failure} />
      ) : data ? (
        <View style={{ padding: 15 }}>
          <ServerHtml html={data.GiftConfigText} />
        </View>
      ) : (
        <LoadingView />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  gift: {
    minHeight: GIFT,
    marginHorizontal: 15,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
  },
  button: { margin: 15, marginBottom: 8 },
  option: { minHeight: 50, marginHorizontal: 15, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 0.5 },
});
