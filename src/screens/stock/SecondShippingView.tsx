import { useRef, useState } from 'react';
import { View } from 'react-native';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { PagedList, type PagedListHandle } from '@/components/lists/PagedList';
import { queryShipmentStock, type ShipmentItem, type StockOwner } from '@/core/api/stock';
import { useTexts } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { stored, useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { readRow } from '@/trade/stock/rules';
import { StockSearchView, type PriceSort } from '@/trade/stock/StockSearchView';
import { useMemos } from '@/trade/stock/useMemos';
import { conditionsOf } from './filters';
import { SecondShippingRow } from './SecondShippingRow';
import { StockNotices } from '@/trade/stock/StockNotices';
import { supply } from './supply';

const idOf = ({ AssetId }: ShipmentItem) => AssetId;

/** The user's items that have purchase requests, with their prices. */
export function SecondShippingView({ owner }: { owner: StockOwner }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const scope = JSON.stringify(owner);
  const top = useRef<PagedListHandle>(null);
  const [word, setWord] = useState('');
  const merging = useStored('SecondShipShowMergeKey') ?? false;
  const filter = useGoodsFilter('5', [
    'GoodsType',
    'Property',
    'Color',
    'Tradable',
    'StartPice',
    'EndPice',
    'StartPaintWear',
    'EndPaintWear',
  ]);

  // Another game resets the sort.
  const [sorting, setSorting] = useState({ sort: -1 as PriceSort, game: owner.SteamGameId });
  if (sorting.game !== owner.SteamGameId) setSorting({ sort: -1, game: owner.SteamGameId });

  const list = usePagedList(
    queryShipmentStock,
    {
      ...conditionsOf(owner, filter.selection, word),
      Tradable: filter.selection.tradable,
      SortType: sorting.sort,
      ShowType: merging ? '1' : '0',
    },
    {
      idOf,
      scope,
      enrich: async (page) => ({ ...page, PageResult: page.PageResult.map(readRow) }),
    },
  );
  const memos = useMemos(list.editAll);
  const search = (text: string) => {
    if (text !== word) return setWord(text);
    top.current?.scrollToTop();
    void list.refresh();
  };
  const renderRow = (item: ShipmentItem) => (
    <SecondShippingRow item={item} onMemo={memos.edit} onSupply={() => supply(page, item, merging)} />
  );
  return (
    <View style={{ flex: 1 }}>
      <StockSearchView
        fromType="SecondShipping"
        searchText={word}
        onSearch={search}
        priceSort={sorting.sort}
        onPriceSort={(sort) => setSorting({ sort, game: owner.SteamGameId })}
        merageStatus={merging}
        onPressMergeView={(merges) => stored.set('SecondShipShowMergeKey', merges)}
        filterState={filter.isOn}
        onPressFilter={filter.open}
      />
      <StockNotices about="stock" />
      <PagedList
        ref={top}
        list={list}
        idOf={idOf}
        loading={
          <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
            <GoodsRowsSkeleton rows={6} rowHeight={122} above={space.m} />
          </View>
        }
        empty={t(filter.isOn || word ? 'nothing_fits' : 'nobody_asks')}
        onClear={filter.clear}
        renderRow={renderRow}
      />
      {memos.dialog}
    </View>
  );
}
