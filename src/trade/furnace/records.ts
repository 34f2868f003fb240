import type { SimulationOutcome } from '@/core/api/formulas';
import type { GoodsProperty } from '@/core/api/market';

/** A furnace is a trade-up whose materials several users add. Rates are fractions unless said otherwise. */

/** The state in lists, share codes and `HLFurnaceState`. */
export const FurnaceState = {
  pooling: '100',
  tradingUp: '200',
  onDisplay: '300',
  inReview: '301',
  completed: '400',
  failed: '401',
  rejected: '402',
} as const;
export type FurnaceState = (typeof FurnaceState)[keyof typeof FurnaceState];

/** The state in the detail: Chinese in every language. */
export const FurnaceStateText = {
  unpaid: '未缴纳押金',
  pooling: '拼炉中',
  tradingUp: '汰换中',
  onDisplay: '公示中',
  inReview: '客服介入',
  completed: '已完成',
  failed: '拼炉失败',
} as const;

/** Sent as text, while responses hold a number: compare with `isPublic` and `isPrivate` (rules.ts). */
export const PublishState = { open: '101', private: '201' } as const;
export enum SlotState {
  empty = 0,
  /** A supply or a purchase is under way. */
  adding = 1,
  added = 9,
  /** Cloud replaces that have ended: on its way back, and there. */
  returning = -1,
  returned = -2,
}

interface WearRange {
  MinWear?: number;
  MaxWear?: number;
}

/** A material slot. Before the furnace exists, some fields have other names. */
export interface FurnaceMaterial {
  ID: string;
  State: SlotState;
  HashName: string;
  SPName?: string;
  WeaponBoxName?: string;
  BoxName?: string;
  GoodsImg?: string;
  Icon?: string;
  Img?: string;
  Property?: GoodsProperty[] | null;
  /** 0, "0" and an empty text: none. */
  SpecialStyle?: number;
  WearValue?: number | null;
  MinPrice?: number;
  ReferencePrice?: number;
  RefPrice?: number;
  OutRate?: number;
  /** What the slot accepts; the second pair where a substitute may fill it. */
  FurnaceMatWear?: WearRange & { ReplaceMinWear?: number; ReplaceMaxWear?: number };
  MatWear?: WearRange;
  /** Who has filled it. */
  AddUserHead?: string;
  /** The order of a material that is being bought, and whether the viewer has placed it. */
  OrderNum?: string;
  IsSelf?: boolean;
  /** Until the viewer may cancel that order. */
  CancelOrderSeconds?: number;
}

export interface FurnaceOutcome extends SimulationOutcome {
  ID?: string;
  WeaponBoxName?: string;
  IsSpecial?: boolean;
  /** Of the first real result: its exterior is none of those simulated. */
  IsRealInSimulate?: boolean;
}

export interface FurnaceChangeRecord {
  UserNickName: string;
  UserProfile: string;
  AddTime: string;
  /** Empty when something was edited: then `EditRecord` says what. */
  GoodsName?: string;
  RefPrice?: number | null;
  /** What the one who added it has received. */
  IncomePrice?: number | null;
  EditRecord?: string;
}

export interface DepositExtension {
  /** Paid already. */
  Deposite?: number;
  NeedSupplementaryMoney?: number | null;
}

/** One furnace in full. */
export interface FurnaceDetailInfo {
  ID: string;
  FurnaceNum: string;
  Title: string;
  /** One of `FurnaceStateText`. */
  FurnaceState: string;
  HLFurnaceState: string;
  /** The viewer owns it. */
  IsSelf: boolean;
  PublishState: number;
  /** Without an open fee when the trade-up loses money. */
  IsFreeOpenFee: boolean;
  /** The platform trades up, not the owner. */
  IsYunReplace: boolean;
  /** Substitutes may fill the slots, one by one. */
  AllowReplace: boolean;
  FormulaId: string;
  /** The owner's account that receives the materials. */
  ReceiveSteamId: string;
  /** The deposit: the price of the dearest outcome. */
  SimulaResultMaxPrice: number;
  AllMaterialPrice: number;
  /** Per cent, 0 to 10. */
  FurnaceOpenRate?: number | null;
  CapitalPreservationRate: number;
  HLMaterials: FurnaceMaterial[] | null;
  /** What has come out, in the three states that have a result; else what may come out. Read them by `outcomesOf` (rules.ts). */
  HLResult: FurnaceOutcome[] | null;
  /** What might have come out, once there is a result. */
  RealResultInfo?: FurnaceOutcome[] | null;
  AddCount?: number | null;
  /** How many materials the owner has put on sale, and for how much. */
  PublicCount?: number | null;
  PublicTotalPrice: number;
  /** What the viewer has added, and its share of all materials in per cent. */
  UserAddPrice: number;
  UserAddRate: number;
  /** Who registered through the shared furnace. */
  NewUserCount: number;
  /** Seconds until everybody is paid. */
  RemainingTime: number;
  /** By the viewer. */
  IsConfirm: boolean;
  IsMakeMoney: boolean;
  /** Sums, worked out in words. */
  OpenFeeFormula: string;
  FurnaceMasterRevenueFormula: string;
  DepositeExtend?: DepositExtension | null;
  /** The owner's items that could be put on sale for it. */
  FurnaceAssetids?: string[] | null;
  HasFade?: boolean;
  HasGreenGemstone?: boolean;
  HasTier?: boolean;
  UserID: string;
  UserNickName: string;
  UserProfile: string;
  Level: number;
  CapitalPreservationCount?: number | null;
  FurnaceCount?: number | null;
}

/** A row of a furnace list. */
export interface FurnaceListItem {
  FurnaceID: string;
  FurnaceState: string;
  /** The tab of the user's own furnaces that holds it. */
  HL_FurnaceState?: string;
  Title: string;
  /** 2 to 6. */
  Rarity: number;
  GoodsImage: string;
  Property?: GoodsProperty[] | null;
  /** Of what has come out, in the user's own furnaces. */
  HashName?: string;
  SPName?: string;
  CapitalPreservationRate: number;
  /** The most that can be lost and won. */
  MinIncome?: number | null;
  MaxIncome?: number | null;
  SynthesisRate: number;
  AllMatRefPrice?: number | string | null;
  RealPrice?: number;
  RealOutRate?: number;
  IsMakeMoney?: boolean;
  ReplaceTime?: string;
  /** The user has seen the result. */
  Checked?: boolean;
  IsConfirm?: boolean;
  /** Seconds. */
  RemainingTime?: number;
  Announcement?: string;
  IsAutoBestResult?: boolean;
  IsFreeOpenFee?: boolean;
  IsYunReplace?: boolean;
  IsFurnaceUser?: boolean;
  PublishState?: number;
  FurnaceMasterName: string;
  UserProfile: string;
  Level: number;
  AddUserHeads?: string[] | null;
  FormulaId: string;
  FurnaceOpenRate?: number;
  CanPayment?: boolean;
  IsCalculate?: boolean;
  IsSpecialStyleDeposit?: boolean;
  /** The deposit. */
  SimulaMaxResultPrice?: number | null;
  CanCancel?: boolean;
  /** When the row came, on the phone's clock: its countdown starts there. Set by the app. */
  answeredAt?: number;
}

/** What "/FurnaceInfnDetailView" is opened with. */
export interface FurnaceDetailParams {
  FurnaceID: string;
  /** 2: by a link. */
  type?: number | string;
}

/** What "/CreateFurnaceView" is opened with; all but the formula from an earlier furnace. */
export interface CreateFurnaceParams {
  formulaID: string;
  openRate?: number | string | null;
  tepmPublishState?: number | string | null;
  des?: string | null;
}
