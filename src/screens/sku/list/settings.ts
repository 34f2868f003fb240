import {
  findRentListings,
  findSaleListings,
  findTransferListings,
  type GoodsListing,
  type SKUListQuery,
  type SKURentQuery,
  type TransferListQuery,
} from '@/core/api/market';
import type { Call, Page } from '@/core/contract';
import { type OpenPage } from '@/core/navigation/page';
import { buyListing, buyPreSale } from '@/trade/actions/buy';
import { changePrice, editPrices } from '@/trade/actions/prices';
import { rentListing, takeOverLease } from '@/trade/actions/rent';
import { needLogin, needSteamAccount } from '@/trade/actions/checks';
import type { SourceLabel } from '@/trade/listings/goodsPager';
import { isOtherType, type ItemRecord } from '@/trade/listings/item';
import { isOwn, noteOf, type Side } from '@/trade/listings/listing';
import type { OfferKind } from '@/trade/listings/useListingChanges';
import type { PropertyFilterBusiness } from '@/trade/propertyFilter/params';

/** The differences between the item page's lists of listings. */
export interface ListSettings {
  business: PropertyFilterBusiness;
  call: Call<Partial<SKUListQuery & SKURentQuery & TransferListQuery>, Page<GoodsListing>>;
  TradeType?: 1 | 2;
  from: SourceLabel;
  /** The action of the row's button. */
  act: (page: OpenPage, listing: GoodsListing, item: ItemRecord) => Promise<unknown>;
  /** Leases have no switch for fast delivery, and no grid view. */
  kind: OfferKind;
  hasCoolDown: boolean;
  /** Shows offers of pre-sales and transfers above the rows. */
  hasOffers: boolean;
  /** Whether the list has a property filter for an item. */
  hasFilter: (item: ItemRecord) => boolean;
}

const hasProperties = (item: ItemRecord) =>
  !!item.TypeName && item.TypeKey !== 'CSGO_Tool_Sticker' && !isOtherType(item);

/** Edits the price of an own listing. The editor also shows the reference price. */
async function edit(page: OpenPage, listing: GoodsListing, { SteamPrice }: ItemRecord, side: Side): Promise<void> {
  needLogin(true);
  // Listings from a pre-sale have an editor of their own.
  if (side === 'rent' && listing.Source === 2) return changePrice(page, listing, side, 'SKU');
  await needSteamAccount(page);
  return editPrices(
    page,
    [{ ...listing, MarkPrice: SteamPrice, SteamPrice, Description: noteOf(listing, side) }],
    'SKU',
  );
}

async function rent(page: OpenPage, listing: GoodsListing): Promise<void> {
  needLogin(true);
  await rentListing(page, listing);
}

export const SKUSellList: ListSettings = {
  business: 'SKUSellList',
  call: findSaleListings,
  TradeType: 1,
  from: 'SKU',
  act: (page, listing, item) => (isOwn(listing) ? edit(page, listing, item, 'buy') : buyListing(page, listing)),
  kind: 'sale',
  hasCoolDown: false,
  hasOffers: true,
  hasFilter: hasProperties,
};

export const SKURentList: ListSettings = {
  business: 'SKURentList',
  call: findRentListings,
  from: 'SKU',
  act: (page, listing, item) => (isOwn(listing) ? edit(page, listing, item, 'rent') : rent(page, listing)),
  kind: 'rent',
  hasCoolDown: false,
  hasOffers: false,
  // Every item has a filter by delivery time here.
  hasFilter: (item) => !!item.TypeName && !isOtherType(item),
};

export const SKUPreSellList: ListSettings = {
  business: 'SKUPreSellList',
  call: findSaleListings,
  TradeType: 2,
  from: 'SKU',
  act: (page, listing) => buyPreSale(page, listing, 'SKU'),
  kind: 'sale',
  hasCoolDown: true,
  hasOffers: false,
  hasFilter: () => true,
};

export const SKUTransferList: ListSettings = {
  business: 'SKUTransferList',
  call: findTransferListings,
  from: '租赁过户',
  act: (page, listing) => takeOverLease(page, listing),
  kind: 'transfer',
  hasCoolDown: false,
  hasOffers: false,
  hasFilter: hasProperties,
};
