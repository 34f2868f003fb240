import { StyleSheet, View } from 'react-native';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { noId } from '@/core/net/pagedQuery';
import { usePagedList } from '@/core/net/pagedList';
import { space, tabularNums } from '@/core/theme/design';
import type { ListingRecord } from '@/trade/listings/listing';
import { getTradeRecords, type TradeRecord } from '../api';

const COUNT = 10;

/** The latest sales of the item. */
export function NegotiatingPriceSKURecordsList({ goodsInfo }: { goodsInfo: ListingRecord }) {
  const t = useTexts();
  const gameId = useGame();
  const list = usePagedList(
    getTradeRecords,
    { hashName: goodsInfo.HashName, gameId, recordType: 1, count: COUNT },
    {
      idOf: noId,
      // The server sends all records at once.
      pageSize: Infinity,
      paging: () => ({}),
      rowsOf: (records: TradeRecord[]) => records,
      empty: [],
    },
  );
  return (
    <PagedList
      list={list}
      idOf={noId}
      loading={<GoodsRowsSkeleton rows={4} pictureHeight={55} rowHeight={76} />}
      renderRow={({ GoodsIcon, Price: amount, TradeType, Time }) => (
        <View>
          <View style={styles.row}>
            <GoodsPicOnGradientLayer
              width={88}
              height={55}
              simplify
              goodsPic={GoodsIcon}
              gameId={gameId}
              propertyList={goodsInfo.Property}
            />
            <View style={styles.price}>
              <AppText size="small" tone="light">
                {t('sy_market_sellprice')}
              </AppText>
              <Price amount={amount} size={17} />
            </View>
            <View style={styles.kind}>
              <AppText size="small">{TradeType}</AppText>
              <AppText size="small" tone="light" style={tabularNums}>
                {Time?.split(' ')[0]!.replace(/-/g, '.')}
              </AppText>
            </View>
          </View>
          <CommonSeparator />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 15, paddingVertical: 10, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  price: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 5 },
  kind: { alignItems: 'flex-end', gap: space.s },
});
