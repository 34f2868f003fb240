import type { GoodsProperty } from '@/core/api/market';
import type { Id } from '@/core/helpers/sameId';

/** In a bounty, one user (the employer) pays another (the worker) to trade up a formula. Rates are fractions, remaining times are in seconds. */

export enum BountyState {
  unpaid = 101,
  waiting = 102,
  /** Can't be taken at the moment, since a worker is paying the deposit. */
  held = 103,
  tradingUp = 200,
  onDisplay = 301,
  /** The employer has confirmed, and the platform sends the trade offer from the worker's account. */
  sending = 302,
  /** The worker has to confirm the offer on Steam. */
  confirming = 303,
  completed = 400,
}

export enum BountyRole {
  employer = 1,
  worker = 2,
}

/** Fields of the rows in all lists. */
export interface BountyRow {
  ID: string;
  /** The user's Steam account that fits the bounty best. Only while the bounty can be taken. */
  SteamId: string;
  /** `false` until the employer has revealed the result. */
  Checked: boolean;
  /** The rarity of the outcomes: 2 to 6. */
  Rarity: number;
  GoodsImage: string;
  Property: GoodsProperty[] | null;
  CapitalPreservationRate: number;
  /** The largest possible loss; `MaxIncome` is the largest gain. */
  MinIncome: number;
  MaxIncome: number;
  RewardMoney: number;
  /** Whether the outcome goes to the employer's Steam account. */
  IsRetrieve: boolean;
}

/** A bounty that waits for a worker. */
export interface HallBounty extends BountyRow {
  /** The probability of the best outcome. */
  SynthesisRate: number;
  /** The material fee. */
  AllMatRefPrice: number | string;
  /** The deposit that the worker pays. */
  Deposit: number;
  /** The percentage of the materials that the user has. Missing for guests, and some servers omit a 0. */
  Compatibility: number | null;
}

export interface BountyInvitation extends HallBounty {
  /** The picture of the employer who has invited the user. */
  UserProfile: string;
  UserName: string;
  /** Whether the user hasn't opened the invitation yet. */
  IsNew: boolean;
}

/** A bounty that has been taken, or that the user has created. */
interface FollowedBounty extends BountyRow {
  Status: number;
  /** The picture to show when `GoodsImage` is empty. */
  Img: string;
  /** When the response arrived, as the start of the countdown. Set by the app. */
  answeredAt?: number;
}

/** A bounty that the user has taken. */
export interface BountyOrder extends FollowedBounty {
  State: number;
  SynthesisRate: number;
  AllMatRefPrice: number | string;
  Deposit: number;
  /** Why the last trade-up has failed. The platform retries it. */
  ReplaceFailReason: string;
  /** The remaining time; `null` in states without a time limit. */
  LeftTime: number | null;
  EmploySteamId: string;
  IsCalculate: boolean;
  FurnaceState: number | string;
}

/** A bounty that the user has created. */
export interface OwnBounty extends FollowedBounty {
  MaxOutRate: number;
  /** The material fee. While the bounty is unpaid, it includes the reward. */
  MatsPrice: number;
  Deposite: number;
  RemainingTime: number | null;
  /** The worker's picture. */
  ReceivingUserHead: string;
  ReceivingUserName: string;
  Level: number;
  /** The item that came out. */
  HashName: string;
  GoodsImg: string;
  SPName: string;
}

interface WearRange {
  MinWear?: number;
  MaxWear?: number;
}

export interface BountyFormulaItem {
  Icon?: string;
  GoodsImg?: string;
  SPName: string;
  WeaponBoxName?: string;
  MinPrice?: number;
  ReferencePrice?: number;
  WearValue?: number | null;
  Property?: GoodsProperty[] | null;
  /** The special style; 0, "0" or an empty text for none. */
  SpecialStyle?: number;
  OutputProbability?: number;
  /** The wear that the slot accepts. In formulas without a bounty, the field is called `MatWear`. */
  FurnaceMatWear?: WearRange;
  MatWear?: WearRange;
}

/** A worker whom the employer can invite. */
export interface BountyHiredThug {
  HandyManId: Id;
  UserProfile: string;
  UserName: string;
  ReplaceLevel: number;
  CapitalPreservationCount: number | null;
  FurnaceCount: number | null;
  Compatibility: number;
  /** 1: the worker can be invited. */
  HiredThugState: number;
}

export interface BountyDetail {
  SJNum: string;
  State: number;
  /** The user's `BountyRole`, or another number for users who aren't involved. */
  SJRole: number;
  FormulaId: Id;
  CapitalPreservationRate: number;
  AllMatRefPrice: number | string;
  SimulaMaxResultPrice: number | null;
  SJPrice: number;
  /** How many of the ten materials the user has. */
  CapCount: number | null;
  IsRetrieve: boolean;
  ExpirationTime: number | null;
  /** The other user's Steam profile, for the worker who has to confirm the offer. */
  SJReplaceSteamInfo: {
    SteamId: string;
    SteamNickName: string;
    SteamImage: string;
    SteamJoinTime: string;
  } | null;
  SJMaterials: BountyFormulaItem[] | null;
  SJResult: BountyFormulaItem[] | null;
  SJRealResult: BountyFormulaItem[] | null;
  SJHiredThugs: BountyHiredThug[] | null;
}

/** An item in the worker's inventory that fits a slot. */
export interface BountyStockItem {
  AssetId: Id;
  StockId: Id;
  Name: string;
  Icon?: string;
  GoodsImg?: string;
  Wear?: number;
  RefPrice: number;
  Propertys?: GoodsProperty[] | null;
}

export interface BountyMaterialSlot {
  ID: Id;
  SPName: string;
  Property?: GoodsProperty[] | null;
  MatWear?: WearRange;
  RefPrice?: number;
  ReferencePrice?: number;
}

/** The terms for a worker who takes the bounty with one of their Steam accounts. */
export interface BountyReceiveInfo {
  SJNum: string;
  SteamId: string;
  SteamNackName: string;
  SteamAvator: string;
  Deposite: number;
  MatsPrice: number;
  RewardMoney: number;
  RewardRate: number;
  Materials: BountyMaterialSlot[] | null;
}

/** The formula for a new bounty. */
export interface BountyFormulaInfo {
  Materials: BountyFormulaItem[] | null;
  Results: BountyFormulaItem[] | null;
  AllMaterialPrice: number;
  SimulaResultMaxPrice: number;
}
