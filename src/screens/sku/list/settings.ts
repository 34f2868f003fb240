import {
  findSaleListings,
  findTransferListings,
  type GoodsListing,
  type SKUListQuery,
  type TransferListQuery,
} from '@/core/api/market';
import type { Call, Page } from '@/core/contract';
import { buyListing, buyPreSale } from '@/trade/actions/buy';
import { editPrices } from '@/trade/actions/prices';
import { takeOverLease } from '@/trade/actions/rent';
import { needLogin, needSteamAccount } from '@/trade/actions/checks';
import type { SourceLabel } from '@/trade/listings/goodsPager';
import type { ItemRecord } from '@/trade/listings/item';
import { isOwn, noteOf } from '@/trade/listings/listing';
import type { PropertyFilterBusiness } from '@/trade/propertyFilter/params';

/** The differences between the item page's lists of listings. */
export interface ListSettings {
  business: PropertyFilterBusiness;
  call: Call<Partial<SKUListQuery & TransferListQuery>, Page<GoodsListing>>;
  TradeType?: 1 | 2;
  from: SourceLabel;
  /** The action of the row's button. */
  act: (listing: GoodsListing, item: ItemRecord) => Promise<unknown>;
  /** It has the switch for fast delivery, and can be shown as a grid. */
  isOfSales: boolean;
  hasCoolDown: boolean;
  /** Pre-sale and transfer offers are shown above the rows. */
  hasOffers: boolean;
  /** Whether the list has a property filter for an item. */
  hasFilter: (item: ItemRecord) => boolean;
}

type ListCall = ListSettings['call'];

const hasProperties = ({ TypeName, TypeKey }: ItemRecord) =>
  !!TypeName && TypeKey !== 'CSGO_Tool_Sticker' && TypeKey !== 'CSGO_Type_Other';

/** Buys a listing, or changes the price of an own one. The price editor also shows the reference price. */
async function buyOrEdit(listing: GoodsListing, { SteamPrice }: ItemRecord): Promise<unknown> {
  if (!isOwn(listing)) return buyListing(listing);
  needLogin(true);
  await needSteamAccount();
  return editPrices([{ ...listing, MarkPrice: SteamPrice, SteamPrice, Description: noteOf(listing) }], 'SKU');
}

export const SKUSellList: ListSettings = {
  business: 'SKUSellList',
  call: findSaleListings as ListCall,
  TradeType: 1,
  from: 'SKU',
  act: buyOrEdit,
  isOfSales: true,
  hasCoolDown: false,
  hasOffers: true,
  hasFilter: hasProperties,
};

export const SKUPreSellList: ListSettings = {
  business: 'SKUPreSellList',
  call: findSaleListings as ListCall,
  TradeType: 2,
  from: 'SKU',
  act: (listing) => buyPreSale(listing, 'SKU'),
  isOfSales: true,
  hasCoolDown: true,
  hasOffers: false,
  hasFilter: () => true,
};

export const SKUTransferList: ListSettings = {
  business: 'SKUTransferList',
  call: findTransferListings as ListCall,
  from: '租赁过户',
  act: takeOverLease,
  isOfSales: false,
  hasCoolDown: false,
  hasOffers: false,
  hasFilter: hasProperties,
};
