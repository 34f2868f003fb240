import { StyleSheet, View } from 'react-native';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsWearAndStickersView } from '@/components/goods/Wear';
import { Avatar } from '@/components/images/Avatar';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import type { AssetPreview } from '@/core/api/market';
import { formatTime } from '@/core/helpers/time';
import { useCountdown } from '@/core/helpers/useCountdown';
import { usePagedList } from '@/core/net/pagedList';
import { useTexts } from '@/core/i18n/texts';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { reload } from '@/core/net/reload';
import { withFacts } from '@/trade/listings/facts';
import { OrderSkeletons } from '@/trade/orders/list/OrderList';
import { getReceivedGifts, type ReceivedGift } from '../api';
import { giftStage } from './giftStage';

type Gift = ReceivedGift & { Asset?: Partial<AssetPreview> };

/** Includes the time, since a returned item can be given again. */
const idOf = ({ AssetId, Time }: Gift) => `${AssetId} ${Time}`;

interface StateProps {
  item: ReceivedGift;
  /** When the gift was loaded, as the start of the countdown. */
  answeredAt: number;
  /** Called when the countdown ends. */
  timerClose: () => void;
}

/** The state of a gift, with the remaining time for the next step. */
function ReceiveGiftsState({ item, answeredAt, timerClose }: StateProps) {
  const t = useTexts();
  const stage = giftStage(item);
  const left = useCountdown(stage?.seconds ? { inSeconds: stage.seconds, since: answeredAt } : undefined, timerClose);
  if (!stage || (stage.seconds && left <= 0)) return null;
  return (
    <AppText
      size="small"
      colour={CommonF67027}
      align="right"
      style={[tabularNums, { flexShrink: 1, marginLeft: 'auto' }]}
    >
      {t(stage.state)}
      {stage.step && `-${t(stage.step)}`}
      {left > 0 && ` ${formatTime(left)}`}
    </AppText>
  );
}

function GiftRow({ gift, ...state }: { gift: Gift } & Omit<StateProps, 'item'>) {
  const colours = useColours();
  const { PaintWear, Stickers, Property } = gift.Asset ?? {};
  return (
    <View style={[styles.row, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={styles.top}>
        <AppText size="small" tone="light" style={{ flexShrink: 0 }}>
          {gift.Time}
        </AppText>
        <ReceiveGiftsState key={gift.State} item={gift} {...state} />
      </View>
      <View style={styles.main}>
        <GoodsPicOnGradientLayer width={88} height={66} simplify goodsPic={gift.Icon} propertyList={Property} />
        <View style={styles.facts}>
          <AppText numberOfLines={2}>{gift.GoodsName}</AppText>
          <View style={styles.account}>
            <Avatar address={gift.ReceivedSteamHead} size={16} />
            <AppText size="small" tone="sub" numberOfLines={1} style={{ flexShrink: 1 }}>
              {gift.ReceivedSteamName}
            </AppText>
          </View>
        </View>
      </View>
      <GoodsWearAndStickersView paintWear={PaintWear} stickers={Stickers} />
    </View>
  );
}

/** The gifts that the user has received, with their states. */
export default function ReceiveGifts() {
  const t = useTexts();
  const gameId = useGame();
  const list = usePagedList(
    getReceivedGifts,
    { gameId },
    {
      idOf,
      pageSize: Infinity,
      paging: () => ({}),
      rowsOf: (answer) => answer?.GiftList as Gift[] | null | undefined,
      enrich: async (answer, signal) => {
        const gifts = answer.GiftList ?? [];
        const facts = await withFacts(
          gifts.map(({ AssetId }) => ({ AssetId })),
          gameId,
          signal,
        );
        return { GiftList: gifts.map((gift, at) => ({ ...gift, Asset: facts[at] })) };
      },
    },
  );
  return (
    <PagedList
      list={list}
      idOf={idOf}
      header={
        list.rows.length ? (
          <AppText size="small" tone="sub" style={styles.count}>
            {t('receive_gift_totail_num', { count: list.rows.length })}
          </AppText>
        ) : null
      }
      loading={<OrderSkeletons hasState={false} />}
      renderRow={(gift) => <GiftRow gift={gift} answeredAt={list.answeredAt} timerClose={() => reload()} />}
    />
  );
}

const styles = StyleSheet.create({
  count: { paddingHorizontal: space.l, paddingVertical: space.m },
  row: { marginBottom: space.s, marginHorizontal: space.l, padding: space.m, gap: space.s, borderRadius: corner.l },
  // A long state wraps onto its own line.
  top: { flexDirection: 'row', alignItems: 'baseline', flexWrap: 'wrap', columnGap: space.m },
  main: { flexDirection: 'row', gap: space.m },
  facts: { flex: 1, justifyContent: 'space-between' },
  account: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
