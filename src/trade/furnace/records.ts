import type { SimulationOutcome } from '@/core/api/formulas';
import type { GoodsProperty } from '@/core/api/market';

/** A furnace is a trade-up whose materials several users add. Rates are fractions unless said otherwise. */

/** The state in lists, in share codes and in `HLFurnaceState`. */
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

/** The state in the furnace's details, which is Chinese in every language. */
export const FurnaceStateText = {
  unpaid: '未缴纳押金',
  pooling: '拼炉中',
  tradingUp: '汰换中',
  onDisplay: '公示中',
  inReview: '客服介入',
  completed: '已完成',
  failed: '拼炉失败',
} as const;

/** Sent as text, while responses contain a number. Compare with `isPublic` and `isPrivate` (rules.ts). */
export const PublishState = { open: '101', private: '201' } as const;
export enum SlotState {
  empty = 0,
  /** The slot is being supplied, or its material bought. */
  adding = 1,
  added = 9,
  /** For cloud replaces that have ended: the material is being returned, or has been returned. */
  returning = -1,
  returned = -2,
}

interface WearRange {
  MinWear?: number;
  MaxWear?: number;
}

/** A slot for a material. Before the furnace exists, some fields have other names. */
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
  /** 0, "0" or an empty text mean that there is none. */
  SpecialStyle?: number;
  WearValue?: number | null;
  MinPrice?: number;
  ReferencePrice?: number;
  RefPrice?: number;
  OutRate?: number;
  /** The accepted wear. The second pair applies if substitutes are allowed. */
  FurnaceMatWear?: WearRange & { ReplaceMinWear?: number; ReplaceMaxWear?: number };
  MatWear?: WearRange;
  /** The picture of the user who has filled the slot. */
  AddUserHead?: string;
  /** The order of a material that is being bought, and whether the viewer has placed it. */
  OrderNum?: string;
  IsSelf?: boolean;
  /** The seconds until the viewer can cancel that order. */
  CancelOrderSeconds?: number;
}

export interface FurnaceOutcome extends SimulationOutcome {
  ID?: string;
  WeaponBoxName?: string;
  IsSpecial?: boolean;
  /** Set on the first real result: its exterior isn't among the simulated ones. */
  IsRealInSimulate?: boolean;
}

export interface FurnaceChangeRecord {
  UserNickName: string;
  UserProfile: string;
  AddTime: string;
  /** Empty if a term was edited. `EditRecord` describes the change then. */
  GoodsName?: string;
  RefPrice?: number | null;
  /** The income of the user who has added the material. */
  IncomePrice?: number | null;
  EditRecord?: string;
}

export interface DepositExtension {
  /** The deposit that has been paid. */
  Deposite?: number;
  NeedSupplementaryMoney?: number | null;
}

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
  /** There is no opening fee if the trade-up makes a loss. */
  IsFreeOpenFee: boolean;
  /** The platform makes the trade-up instead of the owner. */
  IsYunReplace: boolean;
  /** The slots accept substitutes, which are supplied one at a time. */
  AllowReplace: boolean;
  FormulaId: string;
  /** The owner's account that receives the materials. */
  ReceiveSteamId: string;
  /** The deposit, which is the price of the most expensive outcome. */
  SimulaResultMaxPrice: number;
  AllMaterialPrice: number;
  /** In per cent, from 0 to 10. */
  FurnaceOpenRate?: number | null;
  CapitalPreservationRate: number;
  HLMaterials: FurnaceMaterial[] | null;
  /**
   * The real outcomes in the three states that have a result, otherwise the possible ones. Read them with `outcomesOf`
   * (rules.ts).
   */
  HLResult: FurnaceOutcome[] | null;
  /** The other possible outcomes, once there is a result. */
  RealResultInfo?: FurnaceOutcome[] | null;
  AddCount?: number | null;
  /** The number and price of the materials that the owner has put on sale. */
  PublicCount?: number | null;
  PublicTotalPrice: number;
  /** The value of the materials that the viewer has added, and their share of all materials in per cent. */
  UserAddPrice: number;
  UserAddRate: number;
  /** The number of users who have registered through the shared furnace. */
  NewUserCount: number;
  /** The seconds until everybody is paid. */
  RemainingTime: number;
  /** The viewer has confirmed. */
  IsConfirm: boolean;
  IsMakeMoney: boolean;
  /** The calculation of the fee, as a text. */
  OpenFeeFormula: string;
  FurnaceMasterRevenueFormula: string;
  DepositeExtend?: DepositExtension | null;
  /** The owner's items that could be put on sale for the furnace. */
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

export interface FurnaceListItem {
  FurnaceID: string;
  FurnaceState: string;
  /** The tab of the user's own furnaces in which it is listed. */
  HL_FurnaceState?: string;
  Title: string;
  /** The grade, from 2 to 6. */
  Rarity: number;
  GoodsImage: string;
  Property?: GoodsProperty[] | null;
  /** The result of the trade-up, only in the user's own furnaces. */
  HashName?: string;
  SPName?: string;
  CapitalPreservationRate: number;
  /** The highest possible loss and gain. */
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
  /** In seconds. */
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
  /** Set by the app: when the row was loaded, by the phone's clock. Its countdown starts there. */
  answeredAt?: number;
}

/** Parameters of "/FurnaceInfnDetailView". */
export interface FurnaceDetailParams {
  FurnaceID: string;
  /** 2 if a link has opened the page. */
  type?: number | string;
}

/** Parameters of "/CreateFurnaceView". All but the formula are the terms of an earlier furnace. */
export interface CreateFurnaceParams {
  formulaID: string;
  openRate?: number | string | null;
  tepmPublishState?: number | string | null;
  des?: string | null;
}
