import type { Call, Page } from '@/core/contract';
import type { TextKey } from '@/core/i18n/texts';
import { type OpenPage } from '@/core/navigation/page';
import { buyListing, buyPreSale } from '@/trade/actions/buy';
import { changePrice } from '@/trade/actions/prices';
import { rentListing, takeOverLease } from '@/trade/actions/rent';
import type { GoodsFilterEntry, GoodsFilterFields } from '@/trade/goodsFilter/selection';
import type { SourceLabel } from '@/trade/listings/goodsPager';
import { isOwn, isPreSale, type ListingRecord, type Side } from '@/trade/listings/listing';
import type { OfferKind } from '@/trade/listings/useListingChanges';
import { findStoreLeases, findStoreListings, type StoreQuery } from '../api';

/** A row of any of a shop's lists, with its Steam facts. */
export type StoreRow = ListingRecord & { AssetId: string };

export type StoreTab = 'buy' | 'rent' | 'transfer';

interface StoreSort {
  title: TextKey;
  Sort: number;
  SortType: 1 | 2;
  /** Only CS2 items have wear. */
  isOfWear?: boolean;
}

/** What distinguishes the three kinds of a shop's lists. Tabs and search share the rest. */
export interface StoreListSettings {
  kind: OfferKind;
  call: Call<StoreQuery, Page<StoreRow>>;
  Type: 1 | 2;
  /** The first one is the list's own order. */
  sorts: readonly StoreSort[];
  /** The search sorts by price alone. */
  searchSort: { title: TextKey; Sort: number };
  filter: GoodsFilterEntry;
  filterFields: readonly (keyof GoodsFilterFields)[];
  /** This request names an open price bound 0, the others leave it empty. */
  hasZeroBounds?: boolean;
  /** Stands before the number of rows. */
  count: TextKey;
  /** How the pager opens. */
  side: Side;
  from: SourceLabel;
  /** The row's button. */
  act: (page: OpenPage, listing: StoreRow) => Promise<unknown>;
}

const SHOP = '店铺';

const newest = { title: 'sy_zuixinshangjia', Sort: 1, SortType: 2 } as const;
const fields = ['GoodsType', 'Property', 'StartPice', 'EndPice', 'Stickers', 'Keychains', 'Color'] as const;
const withWear = [...fields, 'StartPaintWear', 'EndPaintWear'] as const;

export const SellerStoreSellingList: StoreListSettings = {
  kind: 'sale',
  call: findStoreListings,
  Type: 1,
  sorts: [
    { title: 'sy_sortdefault', Sort: 0, SortType: 2 },
    newest,
    { title: 'sy_sortsellascending', Sort: 3, SortType: 1 },
    { title: 'sy_sortselldescending', Sort: 3, SortType: 2 },
    { title: 'sy_wearascending', Sort: 4, SortType: 1, isOfWear: true },
  ],
  searchSort: { title: 'sy_market_sortbyprice', Sort: 3 },
  filter: '9',
  filterFields: fields,
  count: 'os_on_sale',
  side: 'buy',
  from: SHOP,
  act: (page, listing) =>
    isOwn(listing) && !isPreSale(listing)
      ? changePrice(page, listing, 'buy', SHOP)
      : isPreSale(listing) || listing.IsBelong
        ? buyPreSale(page, listing, SHOP)
        : buyListing(page, listing),
};

const SellerStoreRentingList: StoreListSettings = {
  kind: 'rent',
  call: findStoreListings,
  Type: 2,
  sorts: [
    { title: 'sy_sortdefault', Sort: 0, SortType: 2 },
    newest,
    { title: 'sy_sortrentascending', Sort: 2, SortType: 1 },
    { title: 'sy_sortrentdescending', Sort: 2, SortType: 2 },
    { title: 'sy_wearascending', Sort: 4, SortType: 1, isOfWear: true },
  ],
  searchSort: { title: 'os_rent_price', Sort: 2 },
  filter: '10',
  filterFields: withWear,
  count: 'os_on_rent',
  side: 'rent',
  from: SHOP,
  // What is on sale as well is edited by its sale price.
  act: (page, listing) =>
    isOwn(listing)
      ? changePrice(page, listing, listing.SellGoodsNum && listing.Source !== 2 ? 'buy' : 'rent', SHOP)
      : rentListing(page, listing, SHOP),
};

const SellerStoreTransferList: StoreListSettings = {
  kind: 'transfer',
  call: findStoreLeases,
  Type: 2,
  sorts: [
    { title: 'sy_sortdefault', Sort: 1, SortType: 2 },
    newest,
    { title: 'sort_transfer_up', Sort: 2, SortType: 1 },
    { title: 'sort_transfer_down', Sort: 2, SortType: 2 },
    { title: 'sy_wearascending', Sort: 5, SortType: 1, isOfWear: true },
  ],
  searchSort: { title: 'kc_transfer_price', Sort: 2 },
  filter: '10',
  filterFields: withWear,
  hasZeroBounds: true,
  count: 'sy_transfer',
  side: 'buy',
  from: '租赁过户',
  act: (page, listing) => takeOverLease(page, listing),
};

export const storeLists: Record<StoreTab, StoreListSettings> = {
  buy: SellerStoreSellingList,
  rent: SellerStoreRentingList,
  transfer: SellerStoreTransferList,
};
