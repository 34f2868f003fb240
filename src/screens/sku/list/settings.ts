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

/** In what the item page's lists of single listings differ. Everything else they share. */
export interface ListSettings {
  business: PropertyFilterBusiness;
  call: Call<Partial<SKUListQuery & TransferListQuery>, Page<GoodsListing>>;
  TradeType?: 1 | 2;
  from: SourceLabel;
  /** What the row's button does. */
  act: (listing: GoodsListing, item: ItemRecord) => Promise<unknown>;
  /** It can be narrowed to fast sellers, and shown as a grid. */
  isOfSales: boolean;
  hasCoolDown: boolean;
  /** The pre-sale and transfer offers stand above the rows. */
  hasOffers: boolean;
  /** Which item types have a property filter here. */
  hasFilter: (item: ItemRecord) => boolean;
}

type ListCall = ListSettings['call'];

const hasProperties = ({ TypeName, TypeKey }: ItemRecord) =>
  !!TypeName && TypeKey !== 'CSGO_Tool_Sticker' && TypeKey !== 'CSGO_Type_Other';

/** Buys a listing; its owner changes the price, with the item's reference price beside it. */
async function buyOrEdit(listing: GoodsListing, { SteamPrice }: ItemRecord): Promise<unknown> {
  if (!isOwn(listing)) return buyListing(listing);
  needLogin(true);
  needSteamAccount();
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
