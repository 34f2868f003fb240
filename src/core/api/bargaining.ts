import { change, changeOnce, read, type Page } from '@/core/contract';
import type { Id } from '@/core/helpers/sameId';
import type { GoodsListing, GoodsProperty } from './market';

/** A conversation in which a buyer and a seller bargain, as the list of them shows it. */
export interface BargainingMsgEntry {
  Id: Id;
  BuyerName: string;
  SellerName: string;
  IsRead: boolean;
  // Empty where prices were named, and nothing said.
  LatestMsgTime: string | null;
  LatestMsgContent: string | null;
  Img: string;
  Property: readonly GoodsProperty[] | null;
  CDTime: string;
  SellingPrice: number;
}

/**
 * The conversations in which the user bargains. `CurentPage` 1: those as seller come first; `LaterRedType`: 1 seller, 2 buyer, 3 both have
 * unread messages. `MsgType`: 1 those as seller, 2 as buyer, 0 both.
 */
export const findBargainingMessages = read<
  { GameId: string; MsgType: number; PageIndex: number; PageSize: number },
  { CurentPage: number; LaterRedType: number; ResultList?: Page<BargainingMsgEntry> }
>('POST CounterOfferApplication/BargainingMsgList', { failsIf: 'empty' });

/** How far two people are who bargain. */
export const BargainStatus = {
  nothingNamed: 0,
  buyerNamed: 100,
  sellerNamed: 200,
  apart: 300,
  agreed: 900,
  sold: -1,
  offSale: -2,
} as const;

/** The prices that buyer and seller have named for a listing. Money in yuan; 0: nothing yet, -1: hidden from the viewer. */
export interface BargainingInfo {
  Id?: Id;
  /** The conversation's number, where the record is that of a counter-offer. */
  BargainingId?: Id | null;
  Status?: number;
  BuyerPrice?: number | null;
  SellerPrice?: number | null;
  BuyerName?: string;
  SellerName?: string;
  GoodsName?: string;
  Img?: string;
  Property?: readonly GoodsProperty[] | null;
  CDTime?: string;
  SellingPrice?: number;
  GoodsInfo?: (Partial<GoodsListing> & { Img?: string }) | null;
}

export interface BargainingMessage {
  /** 1 the buyer, 2 the seller. */
  RoleType: number;
  Content: string;
  CreateTime: string;
  /** Some time has passed since the message before. */
  IsDiffTime: boolean;
}

export interface BargainingMsgTemplate {
  ID: string;
  Content: string;
}

/** Who names a price or sends a message: 1 the buyer, 2 the seller. */
export type BargainSide = 1 | 2;

export const getBargain = read<{ BargainingId?: Id; goodsNum?: string }, BargainingInfo>(
  'GET CounterOfferApplication/GetBargainingInfo',
);
/** The messages count as read from now on. Without a conversation, `BargainingId` is the listing's number. */
export const getBargainMessages = read<
  { BargainingId: Id; PageIndex: number; PageSize: number },
  Page<BargainingMessage>
>('POST CounterOfferApplication/BargainingMsgRecord');
/** `BusinessNo`: the listing's number from the buyer, the conversation's from the seller. */
export const sendBargainMessage = change<
  { Type: BargainSide; MsgTemplateId: string; BusinessNo?: Id },
  { SendFlag: boolean }
>('POST CounterOfferApplication/SendBargainingMsg');
export const nameBargainPrice = changeOnce<{ Type: BargainSide; Price: string; BusinessNo?: Id }, boolean>(
  'POST CounterOfferApplication/SetBargainingPrice',
  { failsIf: 'empty' },
);
export const getBargainTemplates = read<
  { type: BargainSide; PageIndex: number; PageSize: number },
  Page<BargainingMsgTemplate>
>('POST CounterOfferApplication/FontBargainMsgTemplateList');
