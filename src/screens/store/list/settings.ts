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

/** A row in any of a shop's lists, with the item's details from Steam. */
export type StoreRow = ListingRecord & { AssetId: string };

export type StoreTab = 'buy' | 'rent' | 'transfer';

interface StoreSort {
  title: TextKey;
  Sort: number;
  SortType: 1 | 2;
  /** Only CS2 items have wear. */
  isOfWear?: boolean;
}

/** The differences between the three kinds of lists in a shop. Its tabs and its search use the same settings. */
export interface StoreListSettings {
  kind: OfferKind;
  call: Call<StoreQuery, Page<StoreRow>>;
  Type: 1 | 2;
  /** The sorts of the menu. The first one is the default. */
  sorts: readonly StoreSort[];
  /** The sort of the search, which only sorts by price. */
  searchSort: { title: TextKey; Sort: number };
  filter: GoodsFilterEntry;
  filterFields: readonly (keyof GoodsFilterFields)[];
  /** The request wants 0 for an open price bound. The others leave it empty. */
  hasZeroBounds?: boolean;
  /** The text before the number of rows. */
  count: TextKey;
  /** The side on which the pager opens the listing: sale or rent. */
  side: Side;
  from: SourceLabel;
  /** The action of the row's button. */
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
  // A listing that is also for sale is edited by its sale price.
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
