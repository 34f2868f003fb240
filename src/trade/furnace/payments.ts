import type { TradeType } from '@/core/api/orders';
import type { Id } from '@/core/helpers/sameId';

/*
 * Bodies of payment requests that the cash desk gets prepared (`body`). It adds the way to pay. Types, not interfaces, so that
 * they fit its parameters.
 */

/** What a furnace that is about to be opened is like. */
export type FurnaceTerms = {
  FormulaID: string;
  /** Left out when the user has no receiving account. */
  ReceiveSteamID?: string;
  GameId: string;
  Title: string;
  /** Per cent, as text. */
  FurnaceOpenRate: string;
  PublishState: string;
  IsYunReplace: boolean;
  IsFreeOpenFee: boolean;
};

/** The deposit of a new furnace (201), whose terms it carries, that of an existing one (203), and a top-up (204). */
export type FurnaceDepositPayInfo = Partial<FurnaceTerms> & {
  /** Empty for a furnace that the payment creates. */
  FurnaceID: string;
  PayScene: 4;
};

/** What bought materials are for. */
export enum MaterialUse {
  furnace = 0,
  cloudReplace = 2,
  luckyFurnace = 4,
  /** In place of what a slot asks for, from the owner's stock. */
  furnaceSubstitute = 5,
  cloudSubstitute = 6,
}

/** Buys listed items as materials (202). */
export type ReplaceSupplyOrderInfo = {
  Goods: { GoodsNum: string; Price: number | string; PnCode: '' }[];
  /** An owner buys for their own furnace (9); everybody else gives (10). */
  OrderType: typeof TradeType.furnaceSale | typeof TradeType.furnaceGift;
  PayScene: 4;
  ReturnUrl: '';
  IsBatchBuy: boolean;
  /** The furnace, the cloud replace, or the slot that a substitute is for. Empty for a new lucky furnace. */
  FurnaceId: string;
  /** 2 Android, 3 anything else. */
  CreateFrom: 2 | 3;
  GameID: string;
  ReplaceBusinessType: MaterialUse;
  /** Lucky furnaces only: the grade of the materials. */
  rarity?: number;
};

/** A new bounty (205): its material fee and the bounty are paid together. */
export type BountyTerms = {
  FormulaId: Id;
  /** Left out when the user has no receiving account. */
  ReceiveSteamID?: string;
  /** The bounty, as a fraction of the material fee: 0.05 to 0.2. */
  RewardRate: number;
  /** Everybody sees it. */
  PublishType: 1;
  IsRetrieve: boolean;
  PayMoney: number;
  PayScene: 4;
};

/** The deposit of a worker (206), who brings all materials. */
export type BountyDepositInfo = {
  SJNum: string;
  SteamId: string;
  ReceiveOrderMats: { MatId: Id; AssetId: Id; StockId: Id }[];
  PayScene: 4;
};

/** Pays for a bounty that exists already (207). */
export type BountyPayInfo = { ID: string; PayScene: 4 };
