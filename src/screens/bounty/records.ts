import type { GoodsProperty } from '@/core/api/market';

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

/** A row of any list. Some facts have other names in other lists: read those by `states.ts` and `figures.ts`. */
export interface BountySummary {
  ID: string;
  /** Of the viewer: the account whose inventory fits best. */
  SteamId?: string;
  /** Of the worker's rows. */
  State?: number;
  /** Of the employer's rows. */
  Status?: number;
  /** The employer has uncovered the result. Rows of the hall leave it out. */
  Checked?: boolean;
  /** Of the outcomes: 2 to 6. */
  Rarity: number;
  GoodsImage?: string;
  Img?: string;
  Property?: GoodsProperty[];
  CapitalPreservationRate: number;
  /** The most that can be lost and won. */
  MinIncome?: number | null;
  MaxIncome?: number | null;
  /** How likely the best outcome is. The employer's rows call it `MaxOutRate`. */
  SynthesisRate?: number;
  MaxOutRate?: number;
  /** The material fee. The employer's rows call it `MatsPrice`: while it is unpaid, with the bounty. */
  AllMatRefPrice?: number | string;
  MatsPrice?: number;
  RewardMoney: number;
  /** The worker's. The employer's rows call it `Deposite`. */
  Deposit?: number;
  Deposite?: number;
  /** The outcome goes to the employer's Steam account. */
  IsRetrieve: boolean;
  /** How many of the materials the viewer has, 0 to 100. */
  Compatibility?: number;
  /** Who has invited the viewer. */
  UserProfile?: string;
  UserName?: string;
  IsNew?: boolean;
  /** Why the last trade-up has failed. The platform tries again. */
  ReplaceFailReason?: string;
  LeftTime?: number;
  RemainingTime?: number;
  EmploySteamId?: string;
  /** The worker. */
  ReceivingUserHead?: string;
  ReceivingUserName?: string;
  Level?: number;
  IsCalculate?: boolean;
  FurnaceState?: number | string;
  /** What has come out. */
  HashName?: string;
  GoodsImg?: string;
  SPName?: string;
  /** When the row came, on the phone's clock: its countdown starts there. Set by the app. */
  answeredAt?: number;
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
  Property?: GoodsProperty[];
  /** 0, "0" and an empty text: none. */
  SpecialStyle?: number;
  OutputProbability?: number;
  /** What a material's slot takes. Before the bounty exists, it is called `MatWear`. */
  FurnaceMatWear?: WearRange;
  MatWear?: WearRange;
}

/** Somebody whom the employer can invite. */
export interface BountyHiredThug {
  HandyManId: string;
  UserProfile: string;
  UserName: string;
  ReplaceLevel: number;
  CapitalPreservationCount?: number | null;
  FurnaceCount?: number | null;
  Compatibility: number;
  /** 1: can be invited. */
  HiredThugState: number;
}

export interface BountyDetail {
  SJNum: string;
  State: number;
  /** Neither of `BountyRole`: somebody who looks at it. */
  SJRole: number;
  FormulaId: string;
  CapitalPreservationRate: number;
  AllMatRefPrice: number | string;
  SimulaMaxResultPrice: number | null;
  SJPrice: number;
  /** How many of the materials the viewer has, 0 to 10. */
  CapCount?: number | null;
  IsRetrieve: boolean;
  ExpirationTime?: number;
  /** The other side, for the worker who confirms the offer. */
  SJReplaceSteamInfo?: {
    SteamId: string;
    SteamNickName: string;
    SteamImage: string;
    SteamJoinTime: string;
  } | null;
  SJMaterials?: BountyFormulaItem[] | null;
  SJResult?: BountyFormulaItem[] | null;
  SJRealResult?: BountyFormulaItem[] | null;
  SJHiredThugs?: BountyHiredThug[] | null;
}

/** An item in the worker's inventory that fits a slot. */
export interface BountyStockItem {
  AssetId: string;
  StockId: string;
  Name: string;
  Icon?: string;
  GoodsImg?: string;
  Wear?: number;
  RefPrice: number;
  Propertys?: GoodsProperty[];
}

export interface BountyMaterialSlot {
  ID: string;
  SPName: string;
  Property?: GoodsProperty[];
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
  Materials?: BountyMaterialSlot[] | null;
}

/** A formula that a bounty can be made of. */
export interface BountyFormulaInfo {
  Materials: BountyFormulaItem[] | null;
  Results: BountyFormulaItem[] | null;
  AllMaterialPrice: number;
  SimulaResultMaxPrice: number;
}
