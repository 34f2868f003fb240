import type { GoodsProperty } from '@/core/api/market';
import type { Id } from '@/core/helpers/sameId';

/** A bounty: one user, the employer, pays another, the worker, to trade up a formula. Rates are fractions, times left are in seconds. */

export enum BountyState {
  unpaid = 101,
  waiting = 102,
  /** Still to be taken, but not now: somebody is paying the deposit. */
  held = 103,
  tradingUp = 200,
  onDisplay = 301,
  /** Confirmed: the platform sends the trade offer from the worker's account. */
  sending = 302,
  /** The worker confirms the offer on Steam. */
  confirming = 303,
  completed = 400,
}

export enum BountyRole {
  employer = 1,
  worker = 2,
}

/** What the rows of all lists have. */
export interface BountyRow {
  ID: string;
  /** Of one that can still be taken: the viewer's account that fits it best. */
  SteamId: string;
  /** `false` while a result is hidden: its employer uncovers it. */
  Checked: boolean;
  /** Of the outcomes: 2 to 6. */
  Rarity: number;
  GoodsImage: string;
  Property: GoodsProperty[] | null;
  CapitalPreservationRate: number;
  /** The most that can be lost and won. */
  MinIncome: number;
  MaxIncome: number;
  RewardMoney: number;
  /** The outcome goes to the employer's Steam account. */
  IsRetrieve: boolean;
}

/** One that waits for a worker. */
export interface HallBounty extends BountyRow {
  /** How likely the best outcome is. */
  SynthesisRate: number;
  /** The material fee. */
  AllMatRefPrice: number | string;
  /** The worker's. */
  Deposit: number;
  /** How many of the materials the viewer has, 0 to 100. Nothing for guests, and some servers leave out a 0. */
  Compatibility: number | null;
}

export interface BountyInvitation extends HallBounty {
  /** Who has invited the viewer. */
  UserProfile: string;
  UserName: string;
  /** The viewer hasn't opened it. */
  IsNew: boolean;
}

/** Of those that somebody has taken, or that are the viewer's own. */
interface FollowedBounty extends BountyRow {
  Status: number;
  /** In place of an empty `GoodsImage`. */
  Img: string;
  /** When the row came, on the phone's clock: its countdown starts there. Set by the app. */
  answeredAt?: number;
}

/** What the viewer trades up for somebody. */
export interface BountyOrder extends FollowedBounty {
  State: number;
  SynthesisRate: number;
  AllMatRefPrice: number | string;
  Deposit: number;
  /** Why the last trade-up has failed. The platform tries again. */
  ReplaceFailReason: string;
  /** Nothing in states without an end of their own. */
  LeftTime: number | null;
  EmploySteamId: string;
  IsCalculate: boolean;
  FurnaceState: number | string;
}

/** What somebody trades up for the viewer. */
export interface OwnBounty extends FollowedBounty {
  MaxOutRate: number;
  /** The material fee; while it is unpaid, with the bounty. */
  MatsPrice: number;
  Deposite: number;
  RemainingTime: number | null;
  /** The worker. */
  ReceivingUserHead: string;
  ReceivingUserName: string;
  Level: number;
  /** What has come out. */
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
  /** 0, "0" and an empty text: none. */
  SpecialStyle?: number;
  OutputProbability?: number;
  /** What a material's slot takes. Before the bounty exists, it is called `MatWear`. */
  FurnaceMatWear?: WearRange;
  MatWear?: WearRange;
}

/** Somebody whom the employer can invite. */
export interface BountyHiredThug {
  HandyManId: Id;
  UserProfile: string;
  UserName: string;
  ReplaceLevel: number;
  CapitalPreservationCount: number | null;
  FurnaceCount: number | null;
  Compatibility: number;
  /** 1: can be invited. */
  HiredThugState: number;
}

export interface BountyDetail {
  SJNum: string;
  State: number;
  /** Neither of `BountyRole`: somebody who looks at it. */
  SJRole: number;
  FormulaId: Id;
  CapitalPreservationRate: number;
  AllMatRefPrice: number | string;
  SimulaMaxResultPrice: number | null;
  SJPrice: number;
  /** How many of the materials the viewer has, 0 to 10. */
  CapCount: number | null;
  IsRetrieve: boolean;
  ExpirationTime: number | null;
  /** The other side, for the worker who confirms the offer. */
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

/** What somebody who takes a bounty is offered, with one of their Steam accounts. */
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

/** A formula that a bounty can be made of. */
export interface BountyFormulaInfo {
  Materials: BountyFormulaItem[] | null;
  Results: BountyFormulaItem[] | null;
  AllMaterialPrice: number;
  SimulaResultMaxPrice: number;
}
