import type { Id } from '@/core/helpers/sameId';
import type { AssetPreview, GoodsProperty } from '@/core/api/market';
import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';

/** The buyer reports that the seller has taken the item back. `flag`: the seller really has. */
export const reportReversal = change<{ OrderNum: string }, { flag: boolean }>('POST Order/ReportSellerRollBackOffer', {
  failsIf: 'empty',
});

/** An item of a pre-sale that its buyer sells on. Money in yuan. */
export interface ResellRecord {
  /** 1 on sale, 2 sold, 3 cancelled. */
  ResellStatus: number;
  /** Another user is buying the item at the moment. */
  IsTrading: boolean;
  /** The item's asset id; the server misspells the field. */
  AssrtID: string;
  GoodsNum: string;
  GoodsName: string;
  GoodsImg: string;
  CdTime: string;
  BuyPrice: number;
  ReSellPrice: number;
  Describe: string;
  ExceptionTime: number | null;
  IsAutoShipping: boolean;
  IsCompensation: boolean;
  IsAnXInBuy: boolean;
  SaveReturn: boolean;
  OrderInfo: {
    TradeType: string;
    OrderNum: string;
    CreateTime: string;
    PayType: string | 0;
    Amount: number | string;
    Bond: number;
    TransFee: number;
  } | null;
  Asset?: AssetPreview | null;
}

export const getResale = read<{ ID: string }, ResellRecord>('GET ReSellGoods/GetReSellDetail', { failsIf: 'empty' });
export const endResale = change<{ GoodNum: string }, boolean>('POST ReSellGoods/ReSellOffshelf', { failsIf: 'empty' });

export interface ResaleRow extends Pick<
  ResellRecord,
  'ResellStatus' | 'AssrtID' | 'GoodsName' | 'GoodsImg' | 'CdTime' | 'ExceptionTime' | 'Asset'
> {
  ID: Id;
  CreateTime: string;
  /** The price that the user asks. */
  Price: number;
}
/** `ResellStatus` is 0 for all resales. */
export interface ResaleQuery {
  PageIndex: number;
  PageSize: number;
  ResellStatus: string;
  GoodsName: string;
}
export const getResales = read<ResaleQuery, Page<ResaleRow>>('GET ReSellGoods/GetReSellList');

/** `Price`: what the user has paid, as the order says it. */
export const publishResale = changeOnce<
  { OrderNum: string; Price: number | string; ReSellPrice: string; Remark: string },
  boolean
>('POST ReSellGoods/ReSellPublish', { failsIf: 'empty' });
/** `GoodNum` is the listing's number, which the server misspells. `Price` is the new price. */
export const editResale = change<{ GoodNum: string; Price: string; Remark: string }, boolean>(
  'POST ReSellGoods/ReSellEditPrice',
  { failsIf: 'empty' },
);
export const getReferencePrices = read<{ GameId: string; AssetIds: string[] }, { ReferencePrice: number }[]>(
  'POST SteamGoods/BatchQueryAssetsInfo',
);

/** The accounts that can receive a pre-sale's item. */
export const getReceivers = read<{ OrderId: string }, { SteamId: string; NickName: string; Avatar: string }[]>(
  'GET SteamUser/QueryBuyerNormalSteamAccountList',
);
export const changeReceiver = change<{ SteamId: string; OrderId: string }, boolean>(
  'POST Order/PreSaleBuyerUpdateSteamId',
  { failsIf: 'empty' },
);

/** What was bought of an item on one day. */
export interface OrderStatistic {
  GoodsName: string;
  GoodsImg: string;
  Property: GoodsProperty[] | null;
  Count: number;
  TotalMoney: number;
  AvgMoney: number;
}
export const getOrderStatistics = read<{ dateTime: string; gameId: string }, OrderStatistic[]>('GET Order/OrderStatic');

/** The next step of a Steam offer. */
export const OfferStep = { toSend: 1, toAccept: 2, toConfirm: 3, done: 4 } as const;

/** An order whose Steam offer waits for the user. */
export interface OneClickOfferItem {
  OrderNum: string;
  /** 0 is a purchase or sale, anything else a rent. */
  Type: number | string;
  /** A value of `OfferStep`. */
  State: number;
  GoodsName: string;
  GoodsIcon: string;
  Count: number;
  GameId: Id;
  /** The user's own account in this trade. */
  CurrentSteamId: string;
  // the other party on Steam
  JoinTime: string;
  Avatar: string;
  Level: number;
  LevelIcon: string;
  NickName?: string;
}
export const getWaitingOffers = read<Nothing, OneClickOfferItem[]>('GET OneClickOffers/OneClickOffersList', {
  zeros: ['Level'],
});

export interface ResolvedOffer {
  OrderNum: string;
  NeedMobileConfirmation?: boolean;
  NeedEmailConfirmation?: boolean;
}
/** Sends and accepts the offers of all these orders. */
export const resolveOffers = change<
  string[],
  { acceptOfferResults?: ResolvedOffer[] | null; sendOfferResults?: ResolvedOffer[] | null }
>('POST Order/ResolveOffer');
