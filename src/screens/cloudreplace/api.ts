import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type { OwnFormula, SimulationOutcome } from '@/core/api/formulas';
import type { GoodsProperty } from '@/core/api/market';

/** A formula in the user's cloud list: everybody can supply its materials. Rates are fractions. */
export interface CloudReplaceFormula {
  ID: string;
  /** 0 while it is supplied, anything else once it has ended. */
  ReplaceState: number | null;
  /** How many materials it has. */
  Count: number | null;
  /** The owner may end it. */
  IsShowFinish: boolean;
  /** Seconds. */
  LeftTime: number | null;
  /** It runs as the furnace `FurnaceId`. */
  IsFurnace: boolean;
  FurnaceId: string;
  SynthesisRate: number;
  CapitalPreservationRate: number;
  EstimatedCost: number | string;
  Icon: string;
  SPName: string;
  Property: GoodsProperty[] | null;
}

/** A row of the lists of cloud replaces. */
export interface CloudReplaceRecord {
  YunReplaceId: string;
  /** Empty while it waits. */
  ReplaceTime: string;
  /** 0 waits for its trade-up; 1 and anything else: traded up. */
  ReplactState: number;
  /** The user has uncovered the result. */
  Checked: boolean;
  /** Its `ReferencePrice` is what the materials cost. */
  SimulateGood: SimulationOutcome | null;
  /** What came out, and its value. */
  RealGood: SimulationOutcome | null;
  /** 2 to 6. */
  Rarity: number;
}

export interface CloudProduct {
  /** 2 to 6. */
  Ratity?: number;
  Property?: GoodsProperty[] | null;
  GoodsImg: string;
  SPName: string;
}

export interface CloudReplaceHallInfo {
  /** What came out in the last 24 hours. */
  TotalSyntheses: CloudProduct[] | null;
  TotalCapRate: number;
  /** 0: none is under way. */
  InYunReplace: { YunReplaceState: number };
}

export interface CloudIncomeRecord {
  /** The formula's id. */
  ReplaceId: string;
  MatsPrice: number;
  Income: number;
  RecordRealMats: { GoodImg: string; Property?: GoodsProperty[] | null }[] | null;
  RealGoodImg: string;
  RealGoodName: string;
  Property: GoodsProperty[] | null;
}

export interface CloudIncomeGroup {
  RecordResponseModels: CloudIncomeRecord[] | null;
}

/** The hall's banner, by theme and language. */
export interface CloudHallPictures {
  ImageUrlChineseBlack: string;
  ImageUrlEnglishBlack: string;
  ImageUrlChineseWhite: string;
  ImageUrlEnglishWhite: string;
}

export const getHallPictures = read<Nothing, CloudHallPictures>('GET YunReplace/YunReplaceHallImageUrl');
export const getHall = read<{ steamId: '' }, CloudReplaceHallInfo>('GET YunReplace/YunReplaceHall');
export const getIncomes = read<Nothing, CloudIncomeGroup[]>('GET YunReplace/QueryIncomeRecordList');

export const getCloudList = read<Nothing, CloudReplaceFormula[] | null>('GET YunReplace/GetYunReplaceList', {
  reload: 'onFocus',
});
export const getImportable = read<Nothing, OwnFormula[] | null>('GET YunReplace/CanAddFormulaToYunReplaceList', {
  reload: 'onFocus',
});
/** How many formulas can still be added; without a number, none. */
export const getCloudRoom = read<Nothing, { LeftAddFormulaCount: number | null }>(
  'GET YunReplace/CreatePreYunReplaceStatistics',
  { reload: 'onFocus' },
);
export const addToCloud = changeOnce<{ FormulaIds: string[] }, boolean>('POST YunReplace/InsertYunReplaceList', {
  failsIf: 'empty',
});
export const removeFromCloud = change<{ YunReplaceId: string }, boolean>('POST YunReplace/CancelYunReplace', {
  failsIf: 'empty',
});
/** Its materials go back. */
export const endCloudReplace = change<{ ReturnMatSteamId: string; YunReplaceId: string }, boolean>(
  'POST YunReplace/UserEndYunReplace',
  { failsIf: 'empty' },
);

export enum ReplaceFilter {
  all = -1,
  waiting = 0,
  tradedUp = 1,
}

interface CloudReplaceQuery {
  ReplaceState: ReplaceFilter;
  /** 2 the dearest first, 1 the cheapest, 0 the newest. */
  SortPrice: 0 | 1 | 2;
  /** 0 the user's, 1 all. */
  ShowType: 0 | 1;
  PageIndex: number;
  PageSize: number;
  /** A part of the number. */
  YunNum: string;
}
export const findCloudReplaces = read<CloudReplaceQuery, Page<CloudReplaceRecord>>(
  'GET YunReplace/MyYunReplaceListNew',
);
