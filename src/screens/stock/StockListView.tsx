import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import Columns3 from 'lucide-react-native/icons/columns-3';
import { FilterButton } from '@/components/buttons/FilterButton';
import { Touchable } from '@/components/buttons/Touchable';
import { gridGap } from '@/components/goods/GoodsCard';
import { SidewaysScroll } from '@/components/layout/Framed';
import { PagedList, type PagedListHandle } from '@/components/lists/PagedList';
import { getStockStatistics, queryStock, type StockItem, type StockOwner } from '@/core/api/stock';
import { useTexts } from '@/core/i18n/texts';
import { showFailure } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { usePage } from '@/core/navigation/page';
import { hasMouse } from '@/platform/page';
import { PinchArea } from '@/platform/pinch';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { openStockPager } from '@/trade/stock/openStockPager';
import { isMerged, readRow } from '@/trade/stock/rules';
import { StockGridCell, StockListCell, StockSkeleton } from '@/trade/stock/StockCell';
import { StockSearchView } from '@/trade/stock/StockSearchView';
import { useMemos } from '@/trade/stock/useMemos';
import {
  columnsAfterPinch,
  conditionsOf,
  LEAST_COLUMNS,
  MOST_COLUMNS,
  noSort,
  priceSortOf,
  sortByPrice,
} from './filters';
import { refreshFromSteam } from './steamRefresh';
import { StockGridHeadView } from './StockGridHeadView';
import { StockNotices } from '@/trade/stock/StockNotices';
import { StockSortPop, StockStatusPop } from './StockPops';
import { useStockSelection } from './useStockSelection';

const idOf = ({ AssetId }: StockItem) => AssetId;

interface StockListViewProps {
  owner: StockOwner;
  /** The list's page is in front. */
  isShown: boolean;
}

/** The inventory, with search, filter and sort. Items can be selected and put on sale. */
export function StockListView({ owner, isShown }: StockListViewProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const game = owner.SteamGameId;
  const scope = JSON.stringify(owner);
  const top = useRef<PagedListHandle>(null);
  const [word, setWord] = useState('');
  const [merging, setMerging] = useState(false);
  const [isLarge, setLarge] = useState(true);
  const columns = useStored('numColumns') ?? LEAST_COLUMNS;
  const [withMouse] = useState(hasMouse);
  const filter = useGoodsFilter('4', [
    'GoodsType',
    'Property',
    'Color',
    'SkinId',
    'AssetStatus',
    'StartPice',
    'EndPice',
    'StartPaintWear',
    'EndPaintWear',
  ]);

  // Another game or account resets the sort.
  const [sorting, setSorting] = useState({ sort: noSort, scope });
  if (sorting.scope !== scope) setSorting({ sort: noSort, scope });
  const { sort } = sorting;
  const sortBy = (next: typeof sort) => setSorting({ sort: next, scope });

  const conditions = {
    ...conditionsOf(owner, filter.selection, word),
    AssetStatus: filter.selection.tradable,
    SkinId: filter.selection.skinId,
    SortType: sort.SortType,
    SortKey: sort.SortKey,
  };
  const statistics = useApiQuery(getStockStatistics, conditions, { quiet: true, keep: true });
  const list = usePagedList(
    queryStock,
    { ...conditions, ShowType: merging ? '1' : '0' },
    {
      idOf,
      pageSize: 40,
      scope,
      enrich: async (page) => ({
        ...page,
        PageResult: page.PageResult.map(readRow).map((row) => (row.IsShowLabel ? { ...row, BasePrice: null } : row)),
      }),
    },
  );
  const selected = useStockSelection(list, {
    merging,
    isShown,
    total: statistics.data?.Count ?? list.rows.length,
  });

  const nextRefresh =
    statistics.data && !statistics.isChanging ? (statistics.data.NextRefreshStockTime ?? '') : undefined;
  useEffect(() => {
    if (nextRefresh !== undefined) stored.set('NextRefreshStockTime', nextRefresh);
  }, [nextRefresh]);

  // Reloads the list: `restart` also scrolls to the top, `refresh` also reads from Steam.
  const load = () => Promise.all([list.refresh(), statistics.refresh()]);
  const reload = async () => {
    selected.clear();
    await load();
  };
  const restart = () => {
    top.current?.scrollToTop();
    void reload();
  };
  const refresh = async () => {
    // The selection is cleared first, so that rows ticked during the refresh stay ticked.
    selected.clear();
    await refreshFromSteam(page, owner).catch((error: unknown) => showFailure(error));
    await load();
  };

  const memos = useMemos(list.editAll);
  const setColumns = (next: number) => void (next !== columns && stored.set('numColumns', next));
  const cell = {
    merging,
    selection: selected.selection,
    onSelect: selected.tap,
    onCount: selected.setCount,
    onOpen: (row: StockItem) => (merging && isMerged(row) ? selected.openMerged(row) : openStockPager(list, row)),
    onSubsidy: () => void page.tell({ title: t('listing_subsidy'), message: t('listing_subsidy_tip') }),
  };
  const renderRow = (item: StockItem) =>
    isLarge ? (
      <StockListCell item={item} {...cell} onMemo={memos.edit} />
    ) : (
      <StockGridCell item={item} {...cell} columns={columns} />
    );
  const isFiltered = filter.isOn || !!word;
  const padding = isLarge ? gridGap / 2 : (2 * gridGap) / (columns + 1);

  return (
    <View style={{ flex: 1 }}>
      <StockSearchView
        fromType="SteamStock"
        searchText={word}
        onSearch={(text) => (text === word ? restart() : setWord(text))}
        priceSort={priceSortOf(sort)}
        onPriceSort={(next) => sortBy(sortByPrice(next))}
        showBigImg={isLarge}
        onPressSelectView={() => setLarge(!isLarge)}
        merageStatus={merging}
        onPressMergeView={setMerging}
      />
      <View style={{ height: 40, paddingLeft: 9, paddingRight: 6, flexDirection: 'row', alignItems: 'center' }}>
        <SidewaysScroll style={{ flex: 1 }} contentContainerStyle={{ alignItems: 'center' }}>
          <StockStatusPop
            game={game}
            status={filter.selection.tradable}
            onChange={(tradable) =>
              filter.choose({
                ...filter.selection,
                tradable,
                ...(tradable !== -1 && { selectItemData: 'kc_trade_stats' }),
              })
            }
          />
          <StockSortPop game={game} sort={sort} onChange={sortBy} />
        </SidewaysScroll>
        {withMouse && !isLarge && (
          <Touchable
            label={t('columns_of', { count: columns })}
            onPress={() => setColumns(columns < MOST_COLUMNS ? columns + 1 : LEAST_COLUMNS)}
            style={{ width: 40, height: 40, alignItems: 'center', justifyContent: 'center' }}
          >
            <Columns3 size={19} color={colours.SubTitleColor} />
          </Touchable>
        )}
        <FilterButton isOn={filter.isOn} onPress={filter.open} />
      </View>
      <PinchArea onPinch={(scale) => void (!isLarge && setColumns(columnsAfterPinch(scale, columns)))}>
        <PagedList
          ref={top}
          list={{ ...list, refresh: list.failure ? reload : refresh }}
          idOf={idOf}
          columns={isLarge ? 2 : columns}
          typeOf={() => (isLarge ? 'list' : 'grid')}
          hasFields={merging}
          header={
            <>
              <View style={{ marginHorizontal: -padding }}>
                <StockNotices about="stock" />
              </View>
              <StockGridHeadView num={statistics.data?.Count} price={statistics.data?.Price} />
            </>
          }
          contentStyle={{ paddingHorizontal: padding }}
          loading={<StockSkeleton columns={isLarge ? 2 : columns} hasMemos={!!memos.edit} />}
          empty={t(isFiltered ? 'nothing_fits' : 'no_stock')}
          onClear={filter.clear}
          renderRow={renderRow}
        />
      </PinchArea>
      {memos.dialog}
    </View>
  );
}
