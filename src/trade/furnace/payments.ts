import type { TradeType } from '@/core/api/orders';
import type { Id } from '@/core/helpers/sameId';

/*
 * Request bodies that screens prepare for the cash desk (`body`). The cash desk adds the way to pay. They are types,
 * not interfaces, so that they are assignable to its parameters.
 */

export type FurnaceTerms = {
  FormulaID: string;
  /** Left out if the user has no receiving account. */
  ReceiveSteamID?: string;
  GameId: string;
  Title: string;
  /** In per cent, as text. */
  FurnaceOpenRate: string;
  PublishState: string;
  IsYunReplace: boolean;
  IsFreeOpenFee: boolean;
};

/** Pays the deposit of a new furnace with its terms (201), the deposit of an existing one (203), or a top-up (204). */
export type FurnaceDepositPayInfo = Partial<FurnaceTerms> & {
  /** Empty for a furnace that this payment creates. */
  FurnaceID: string;
  PayScene: 4;
};

/** The purpose of bought materials. */
export enum MaterialUse {
  furnace = 0,
  cloudReplace = 2,
  luckyFurnace = 4,
  /** Replaces the wanted material of a slot, from the owner's stock. */
  furnaceSubstitute = 5,
  cloudSubstitute = 6,
}

/** Buys listed items as materials (202). */
export type ReplaceSupplyOrderInfo = {
  Goods: { GoodsNum: string; Price: number | string; PnCode: '' }[];
  /** 9 if owners buy for their own furnace, 10 for everybody else. */
  OrderType: typeof TradeType.furnaceSale | typeof TradeType.furnaceGift;
  PayScene: 4;
  ReturnUrl: '';
  IsBatchBuy: boolean;
  /** The id of the furnace, of the cloud replace, or of the slot for a substitute. Empty for a new lucky furnace. */
  FurnaceId: string;
  /** 2 Android, 3 anything else. */
  CreateFrom: 2 | 3;
  GameID: string;
  ReplaceBusinessType: MaterialUse;
  /** The grade of the materials; only for lucky furnaces. */
  rarity?: number;
};

/** The terms of a new bounty (205). Its material fee and the bounty are paid together. */
export type BountyTerms = {
  FormulaId: Id;
  /** Left out if the user has no receiving account. */
  ReceiveSteamID?: string;
  /** The bounty, as a fraction of the material fee: 0.05 to 0.2. */
  RewardRate: number;
  /** The bounty is public. */
  PublishType: 1;
  IsRetrieve: boolean;
  PayMoney: number;
  PayScene: 4;
};

/** Pays the deposit of a worker (206), who supplies all materials. */
export type BountyDepositInfo = {
  SJNum: string;
  SteamId: string;
  ReceiveOrderMats: { MatId: Id; AssetId: Id; StockId: Id }[];
  PayScene: 4;
};

/** Pays for an existing bounty (207). */
export type BountyPayInfo = { ID: string; PayScene: 4 };
