import { useState } from 'react';
import { View } from 'react-native';
import { queryStock, type StockItem } from '@/core/api/stock';
import { useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { deselect, select, selectCount } from '@/trade/selection/selection';
import { useSelection } from '@/trade/selection/useSelection';
import { MemoLabel } from '@/trade/stock/MemoLabel';
import { OneClickDealButton } from '@/trade/stock/OneClickDealButton';
import { selectableItems } from '@/trade/stock/rules';
import { StockGridCell, StockListCell } from '@/trade/stock/StockCell';
import { StockSearchView, type PriceSort } from '@/trade/stock/StockSearchView';
import { useStockOwner } from '@/trade/stock/useStockOwner';
import { Sample } from './Sample';
import type { Section } from './sections';

/** The user's items, as the inventory and the screens for selling show them. */
function Stock() {
  const owner = useStockOwner();
  const isSignedIn = useIsSignedIn();
  const selection = useSelection();
  const [sort, setSort] = useState<PriceSort>(-1);
  const [merges, setMerges] = useState(true);
  const [isLarge, setLarge] = useState(true);
  const query = { AssetStatus: -1, SortType: -1, SortKey: -1, ShowType: '1', PageIndex: 1, PageSize: 40 } as const;
  const { data } = useApiQuery(queryStock, { ...owner!, ...query }, { when: isSignedIn && !!owner, quiet: true });
  const rows = data?.PageResult ?? [];
  const merged = rows.filter(({ Items }) => Items.length > 1).slice(0, 1);
  const cell = {
    merging: true,
    selection,
    onSelect: (row: StockItem) =>
      selection.set(
        selection.get().has(row.AssetId)
          ? deselect(selection.get(), row.AssetId)
          : select(selection.get(), row.AssetId, selectableItems(row, true)),
      ),
    onCount: (row: StockItem, count: number) =>
      selection.set(selectCount(selection.get(), row.AssetId, selectableItems(row, true), count)),
    onOpen: () => undefined,
    onSubsidy: () => undefined,
    onMemo: () => undefined,
  };
  const cells = [...merged, ...rows.filter(({ Items }) => Items.length === 1)];
  return (
    <>
      <Sample name="StockSearchView" isBare>
        <StockSearchView
          fromType="Sell"
          searchText=""
          onSearch={() => undefined}
          priceSort={sort}
          onPriceSort={setSort}
          showBigImg={isLarge}
          onPressSelectView={() => setLarge(!isLarge)}
          merageStatus={merges}
          onPressMergeView={setMerges}
          onPressFilter={() => undefined}
        />
      </Sample>
      <Sample name="StockListCell" isBare>
        <View style={{ flexDirection: 'row' }}>
          {cells.slice(0, 2).map((row) => (
            <StockListCell key={row.AssetId} item={row} {...cell} />
          ))}
        </View>
      </Sample>
      <Sample name="StockGridCell" isBare>
        <View style={{ flexDirection: 'row' }}>
          {cells.slice(0, 3).map((row) => (
            <StockGridCell key={row.AssetId} item={row} columns={3} {...cell} />
          ))}
        </View>
      </Sample>
      <Sample name="MemoLabel, OneClickDealButton">
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
          <MemoLabel item={{}} onPress={() => undefined} />
          <MemoLabel item={{ BasePrice: 12.5 }} onPress={() => undefined} />
          <OneClickDealButton />
        </View>
      </Sample>
    </>
  );
}

export const stockSections: Section[] = [{ title: 'Own items', draw: Stock }];
