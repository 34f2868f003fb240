import type { ReactElement } from 'react';
import { View } from 'react-native';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { PagedList } from '@/components/lists/PagedList';
import { rowsWhere, usePagedList } from '@/core/net/pagedList';
import type { Page } from '@/core/contract';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { isKnownToSteam, pageWithFacts } from '@/trade/listings/facts';
import { openGoodsPager } from '@/trade/listings/goodsPager';
import { numberOf } from '@/trade/listings/listing';
import { RentGoodsCell } from '@/trade/listings/RentGoodsCell';
import { SKUSellListItem } from '@/trade/listings/SKUSellListItem';
import { SKUTransferListItem } from '@/trade/listings/SKUTransferListItem';
import { useListingChanges } from '@/trade/listings/useListingChanges';
import { useMarkTaps } from '@/trade/listings/useMarkTaps';
import type { StoreQuery } from '../api';
import type { StoreListSettings, StoreRow } from './settings';
import type { Conditions } from '@/core/net/pagedQuery';

interface StoreRowsProps {
  settings: StoreListSettings;
  /** The seller's id. */
  userId: string;
  /** The Steam id of the shop's game. */
  game: string;
  /** The sort, the filter and, in a search, the search text. */
  conditions: Omit<Conditions<StoreQuery>, 'Type' | 'UserID' | 'GameId'>;
  /** False if a guest has changed the sort or filter, which needs a login. */
  mayAsk?: boolean;
  isSearch?: boolean;
  /** Resets the filter; `undefined` while it is off. */
  onClear: (() => void) | undefined;
  /** The header above the rows, which scrolls with them. `total` is `undefined` until it has loaded. */
  header: (total: number | undefined) => ReactElement;
}

const idOf = (row: StoreRow) => row.StockId || numberOf(row) || row.AssetId;

/** A seller's listings of one kind, for the shop's tabs and its search. */
export function StoreRows({
  settings,
  userId,
  game,
  conditions,
  mayAsk = true,
  isSearch,
  onClear,
  header,
}: StoreRowsProps) {
  const page = usePage();
  const { kind, side, from } = settings;
  const colours = useColours();
  const marks = useMarkTaps();
  const all = usePagedList(
    settings.call,
    { ...conditions, Type: settings.Type, UserID: userId, GameId: game },
    {
      idOf,
      forGuests: !isSearch,
      scope: conditions.GoodsName ?? game,
      when: mayAsk,
      enrich: async (page: Page<StoreRow>, signal) => {
        const { PageResult, ...others } = await pageWithFacts(game)(page, signal);
        return { ...others, PageResult: PageResult.map((row) => ({ ...row, GameId: game })) };
      },
    },
  );
  // Removes rows without a number, which aren't offered, and items that Steam doesn't know, unless they are rented out.
  // They are removed after paging, which has to count them.
  const isOffered = (row: StoreRow) => !!numberOf(row, side) && (kind === 'transfer' || isKnownToSteam(row));
  const list = rowsWhere(all, isOffered);

  useListingChanges(all, kind);

  const open = (row: StoreRow) =>
    isSearch && kind !== 'transfer'
      ? page.push('/GoodsDetail', { goodsInfo: row, type: side, from: '首页' })
      : openGoodsPager(list, row, { type: side, from });
  const cell = { onTapItem: open, onTapBtn: (row: StoreRow) => settings.act(page, row), onMark: marks.tap };
  const renderRow = (row: StoreRow) => (
    <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
      {kind === 'sale' ? (
        <SKUSellListItem item={row} shop={isSearch ? 'search' : 'list'} {...cell} />
      ) : kind === 'rent' ? (
        <RentGoodsCell item={row} shop {...cell} />
      ) : (
        <SKUTransferListItem item={row} shop {...cell} />
      )}
      <CommonSeparator />
    </View>
  );

  return (
    <>
      <PagedList
        list={{ ...list, ...(!mayAsk && { rows: [], isChanging: false, isLoading: false, needsLogin: true }) }}
        idOf={idOf}
        header={
          <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
            {header(mayAsk && all.first ? all.total : undefined)}
          </View>
        }
        loading={
          <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
            <GoodsRowsSkeleton rows={5} pictureWidth={96} pictureHeight={70} rowHeight={124} above={space.m} />
          </View>
        }
        onClear={onClear}
        onLogin={() => Router.login()}
        renderRow={renderRow}
      />
      {marks.told}
    </>
  );
}
