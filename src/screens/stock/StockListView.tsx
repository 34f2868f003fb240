import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { useNavigation } from '@react-navigation/native';
import Columns3 from 'lucide-react-native/icons/columns-3';
import { FilterButton } from '@/components/buttons/FilterButton';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsGridSkeleton, gridGap } from '@/components/goods/GoodsCard';
import { SidewaysScroll } from '@/components/layout/Framed';
import { PagedList, type PagedListHandle } from '@/components/lists/PagedList';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { CommonNotice } from '@/components/text/CommonNotice';
import { getScrollNotices } from '@/core/api/notices';
import { getStockStatistics, queryStock, type StockItem, type StockOwner } from '@/core/api/stock';
import { emit, useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { showFailure, useAction, useApiQuery, usePagedList } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { hasMouse } from '@/platform/page';
import { PinchArea } from '@/platform/pinch';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { countSelected, keepPresent, noSelection, selectCount, SELECTION_LIMIT } from '@/trade/selection/selection';
import { useSelection } from '@/trade/selection/useSelection';
import { openStockPager } from '@/trade/stock/openStockPager';
import { isMerged, selectableItems } from '@/trade/stock/rules';
import { selectAllRows, tapRow } from '@/trade/stock/selecting';
import type { MergeGoodsDetailParams } from '@/trade/stock/shelving';
import { StockGridCell, StockListCell } from '@/trade/stock/StockCell';
import { StockSearchView } from '@/trade/stock/StockSearchView';
import { useMemos } from '@/trade/stock/useMemos';
import { DropDown } from './DropDown';
import {
  columnsAfterPinch,
  conditionsOf,
  LEAST_COLUMNS,
  MOST_COLUMNS,
  noSort,
  priceSortOf,
  sortByPrice,
  sortsOf,
  stockStates,
} from './filters';
import { sell } from './sell';
import { refreshFromSteam } from './steamRefresh';
import { StockGridHeadView } from './StockGridHeadView';

const NOTICES = { noticeType: 2 } as const;
const idOf = ({ AssetId }: StockItem) => AssetId;

interface StockListViewProps {
  owner: StockOwner;
  /** Its page is the one in front. */
  isShown: boolean;
}

/** The inventory: to search, filter and sort, and to select what is to be sold. */
export function StockListView({ owner, isShown }: StockListViewProps) {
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
  const [isTelling, setTelling] = useState(false);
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

  // Another game or account begins without a sort.
  const [sorting, setSorting] = useState({ sort: noSort, scope });
  if (sorting.scope !== scope) setSorting({ sort: noSort, scope });
  const { sort } = sorting;
  const sortBy = (next: typeof sort) => setSorting({ sort: next, scope });
  const sorts = sortsOf(game);

  const conditions = {
    ...conditionsOf(owner, filter.selection, word),
    AssetStatus: filter.selection.tradable,
    SkinId: filter.selection.skinId,
    SortType: sort.SortType,
    SortKey: sort.SortKey,
  };
  const statistics = useApiQuery(getStockStatistics, conditions, { quiet: true, keep: true });
  const notices = useApiQuery(getScrollNotices, NOTICES, { quiet: true });
  const list = usePagedList(
    queryStock,
    { ...conditions, ShowType: merging ? '1' : '0' },
    {
      idOf,
      pageSize: 40,
      scope,
      complete: async (page) => ({
        ...page,
        PageResult: (page.PageResult ?? []).map((row) => (row.IsShowLabel ? { ...row, BasePrice: '' } : row)),
      }),
    },
  );
  const source = { rows: list.rows, merging };

  const nextRefresh =
    statistics.data && !statistics.isChanging ? (statistics.data.NextRefreshStockTime ?? '') : undefined;
  useEffect(() => {
    if (nextRefresh !== undefined) stored.set('NextRefreshStockTime', nextRefresh);
  }, [nextRefresh]);

  // The selection, and the bar that follows it.
  const selection = useSelection();
  const total = statistics.data?.Count ?? list.rows.length;
  const tellBar = useEffectEvent(() =>
    emit('StockSelectBottomChangeNoti', {
      selectDataNum: isShown ? countSelected(selection.get()) : 0,
      totalNum: String(isShown ? total : 0),
      type: isShown ? 0 : 1,
    }),
  );
  useEffect(() => selection.listen(() => tellBar()), [selection]);
  useEffect(() => {
    // The bar would jump over an open keyboard.
    if (!Keyboard.isVisible()) return tellBar();
    const closed = Keyboard.addListener('keyboardDidHide', () => {
      closed.remove();
      tellBar();
    });
    return () => closed.remove();
  }, [isShown, total]);
  const navigation = useNavigation();
  useEffect(() => navigation.addListener('focus', () => tellBar()), [navigation]);

  useEffect(() => selection.set(noSelection), [selection, list.key]);
  const keepSelected = useEffectEvent(() =>
    selection.set(keepPresent(selection.get(), list.rows, idOf, (row) => selectableItems(row, merging))),
  );
  useEffect(() => keepSelected(), [list.answeredAt]);

  // Reloading: from the top, or in place.
  const reload = async () => {
    selection.set(noSelection);
    await Promise.all([list.refresh(), statistics.refresh(), notices.failure && notices.refresh()]);
  };
  const restart = () => {
    top.current?.scrollToTop();
    void reload();
  };
  const renew = () => void Promise.all([list.refresh({ quiet: true, inPlace: true }), statistics.refresh()]);
  const refresh = () =>
    refreshFromSteam(owner)
      .catch((error: unknown) => showFailure(error))
      .then(reload);
  useEvent('RefreshSteamInventoryNoti', renew);
  useEvent('SellShopOnlineStateChangeNoti', renew);
  useEvent('AlterGoodsPricesNoti', restart);
  useEvent('SoldOutSuccessNoti', restart);
  useEvent('ShelfSuccessNoti', restart);
  useEvent('StockSearchNoti', (text) => (text === word ? restart() : setWord(text)));

  const selling = useAction(sell);
  useEvent('StockBottomEventNoti', (command) => {
    if (command === '1') selection.set(selectAllRows(selection.get(), source));
    else if (command === '2') selection.set(noSelection);
    else void selling.run(command, list.rows, selection.get());
  });

  const memos = useMemos(list.editAll);
  const select = (row: StockItem) => {
    const next = tapRow(selection.get(), row, source, t);
    if (typeof next === 'string') ToastUtil.showText(next);
    else selection.set(next);
  };
  const choose = (row: StockItem, items: readonly string[], count: number) => {
    const next = selectCount(selection.get(), idOf(row), items, count);
    if (next.get(idOf(row))!.length < count) ToastUtil.showText(t('kc_max_select_tip', { max: SELECTION_LIMIT }));
    selection.set(next);
  };

  /** The merged row whose items are being chosen on a page of their own. */
  const opened = useRef<StockItem>(undefined);
  useEvent('MergeGoodsSelectNoti', ({ selectedAssedId }) => {
    const row = opened.current;
    if (!row) return;
    const items = row.Items.map(idOf).filter((id) => selectedAssedId.includes(id));
    if (items.length) choose(row, items, items.length);
    else selection.set(new Map([...selection.get()].filter(([id]) => id !== idOf(row))));
  });
  const open = (row: StockItem) => {
    if (!merging || !isMerged(row)) return openStockPager(list, row);
    opened.current = row;
    const index = list.rows.indexOf(row);
    const items = selection.get().get(idOf(row));
    Router.push('/MergeGoodsDetailView', {
      data: row,
      index,
      selectedIndexes: items ? [{ index, items }] : [],
    } satisfies MergeGoodsDetailParams);
  };

  const setColumns = (next: number) => void (next !== columns && stored.set('numColumns', next));
  const cell = {
    merging,
    selection,
    onSelect: select,
    onCount: (row: StockItem, count: number) => choose(row, selectableItems(row, merging), count),
    onOpen: open,
    onSubsidy: () => setTelling(true),
  };
  const renderRow = (item: StockItem) =>
    isLarge ? (
      <StockListCell item={item} {...cell} onMemo={memos.edit} />
    ) : (
      <StockGridCell item={item} {...cell} columns={columns} />
    );
  const status = stockStates.find(({ value }) => value === filter.selection.tradable) ?? stockStates[0]!;
  const isFiltered = filter.isOn || !!word;

  return (
    <View style={{ flex: 1 }}>
      <StockSearchView
        fromType="SteamStock"
        searchText={word}
        clearSearchConentText={() => setWord('')}
        priceSort={priceSortOf(sort)}
        onPriceSort={(next) => sortBy(sortByPrice(next))}
        showBigImg={isLarge}
        onPressSelectView={() => setLarge(!isLarge)}
        merageStatus={merging}
        onPressMergeView={setMerging}
      />
      <View style={{ height: 40, paddingLeft: 9, paddingRight: 6, flexDirection: 'row', alignItems: 'center' }}>
        <SidewaysScroll style={{ flex: 1 }} contentContainerStyle={{ alignItems: 'center' }}>
          <DropDown
            choices={stockStates}
            titleOf={({ title }) => t(title)}
            noteOf={({ value }) => (game === '730' && value === 2 ? t('cooling_no_fee') : undefined)}
            selected={status}
            onChange={({ value }) =>
              filter.choose({
                ...filter.selection,
                tradable: value,
                ...(value !== -1 && { selectItemData: 'kc_trade_stats' }),
              })
            }
          />
          <DropDown
            choices={sorts}
            titleOf={({ title }) => t(title)}
            selected={
              sorts.find((each) => each.SortKey === sort.SortKey && each.SortType === sort.SortType) ?? sorts[0]!
            }
            order={sort.SortType === 1 ? 2 : sort.SortType === 0 ? 1 : 0}
            onChange={({ SortKey, SortType }) => sortBy({ SortKey, SortType })}
          />
        </SidewaysScroll>
        {withMouse && !isLarge && (
          <Touchable
            kind="plain"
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
              {!!notices.data?.NoticeList?.length && (
                <CommonNotice
                  noticeList={notices.data.NoticeList}
                  backgroundColor="transparent"
                  onTap={(id) => Router.push('/NoticeDetail', { id, ...NOTICES })}
                />
              )}
              <StockGridHeadView num={statistics.data?.Count} price={statistics.data?.Price} />
            </>
          }
          contentStyle={{ paddingHorizontal: isLarge ? gridGap / 2 : (2 * gridGap) / (columns + 1) }}
          loading={
            <View style={{ paddingHorizontal: gridGap / 2, paddingTop: gridGap / 2 }}>
              <GoodsGridSkeleton rows={3} />
            </View>
          }
          empty={<CommonLoadingEmptyView title={t(isFiltered ? 'no_stock_fits' : 'no_stock')} />}
          renderRow={renderRow}
        />
      </PinchArea>
      {memos.dialog}
      <CommonAlert
        visible={isTelling}
        title={t('listing_subsidy')}
        message={t('listing_subsidy_tip')}
        sure={t('got_it')}
        sureClick={() => setTelling(false)}
        closeClick={() => setTelling(false)}
      />
    </View>
  );
}
