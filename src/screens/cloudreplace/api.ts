import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type { OwnFormula, SimulationOutcome } from '@/core/api/formulas';
import type { GoodsProperty } from '@/core/api/market';

/** A formula in the user's cloud list, whose materials other users can supply. Rates are fractions. */
export interface CloudReplaceFormula {
  ID: string;
  /** 0 while materials are being supplied, another number once that has ended. */
  ReplaceState: number | null;
  /** The number of supplied materials. */
  Count: number | null;
  /** Whether the owner can end it. */
  IsShowFinish: boolean;
  /** The remaining seconds. */
  LeftTime: number | null;
  /** Whether it runs as a furnace, with the id `FurnaceId`. */
  IsFurnace: boolean;
  FurnaceId: string;
  SynthesisRate: number;
  CapitalPreservationRate: number;
  EstimatedCost: number | string;
  Icon: string;
  SPName: string;
  Property: GoodsProperty[] | null;
}

/** A row in the lists of cloud replaces. */
export interface CloudReplaceRecord {
  YunReplaceId: string;
  /** When it was traded up; empty before. */
  ReplaceTime: string;
  /** 0 before the trade-up, another number after it. */
  ReplactState: number;
  /** Whether the user has revealed the outcome. */
  Checked: boolean;
  /** The expected outcome; its `ReferencePrice` is the price of the materials. */
  SimulateGood: SimulationOutcome | null;
  /** The actual outcome. */
  RealGood: SimulationOutcome | null;
  /** The rarity of the outcome: 2 to 6. */
  Rarity: number;
}

export interface CloudProduct {
  /** The rarity: 2 to 6. */
  Ratity?: number;
  Property?: GoodsProperty[] | null;
  GoodsImg: string;
  SPName: string;
}

export interface CloudReplaceHallInfo {
  /** The outcomes of the last 24 hours. */
  TotalSyntheses: CloudProduct[] | null;
  TotalCapRate: number;
  /** `YunReplaceState` 0: no cloud replace is in progress. */
  InYunReplace: { YunReplaceState: number };
}

export interface CloudIncomeRecord {
  /** The id of the formula. */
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

/** The banner's addresses, by theme and language. */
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
/** How many formulas can still be added; no number means none. */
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
/** Ends it, and returns the materials to a Steam account. */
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
  /** 0 newest first, 1 cheapest first, 2 most expensive first. */
  SortPrice: 0 | 1 | 2;
  /** 0 those of the user, 1 all. */
  ShowType: 0 | 1;
  PageIndex: number;
  PageSize: number;
  /** Searches for a part of the id. */
  YunNum: string;
}
export const findCloudReplaces = read<CloudReplaceQuery, Page<CloudReplaceRecord>>(
  'GET YunReplace/MyYunReplaceListNew',
);
