import { change, read, type Page } from '@/core/contract';

/** Somebody's open request to buy copies of an item, and what they have to be like. */
export interface PurchaseRequestRecord {
  Id: string;
  Icon: string;
  /** Yuan for each. */
  UnitPrice: number;
  /** How many are still wanted. */
  CurCount: number;
  // a wear is required when the second is above 0
  WearMin: number;
  WearMax: number;
  /** 0 any, 1 to 4 a phase, 5 to 8 a gem. */
  Style: number;
  // fractions; a fade is required when both are above 0
  FadeMin: number;
  FadeMax: number;
  /** Items in their cool-down can be supplied, too. */
  IsSupportPreSale: boolean;
  UserID: string;
  HeadImg: string;
  NickName: string;
  /** 1: the buyer's side of a supply goes by itself. */
  AutoReceive: number;
  IsMyPurchase: boolean;
  IsBuyerSendOffer: boolean;
}

export interface SKUPurchaseQuery {
  GameId: string;
  HashName: string;
  PageIndex: number;
  PageSize: number;
  /** True without bounds: the requests that name no wear. */
  WearSearch: boolean;
  WearMin?: number | string;
  WearMax?: number | string;
  /** A phase or gem, by the server's name. */
  PaintIndexLabel?: string;
  /** Fractions. */
  FadeMin?: number;
  FadeMax?: number;
}

export const findPurchaseRequests = read<SKUPurchaseQuery, Page<PurchaseRequestRecord>>(
  'POST Purchase/GetSKUPurchaseList',
);

/** Ends an own request; returns whether it was done. */
export const stopPurchase = change<{ Id: string }, boolean>('GET Purchase/PurchaseStop', { failsIf: 'empty' });
