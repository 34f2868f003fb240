import type { Id } from '@/core/helpers/sameId';
import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import { getFormula } from '@/core/api/formulas';
import type { ListedFormula, WeaponBoxGroup } from '@/core/api/formulas';
import type { GoodsProperty } from '@/core/api/market';
import type { GoodsFilterFields } from '@/trade/goodsFilter/selection';

/** A formula that others have published. */
export interface PublishedFormula extends ListedFormula {
  /** Yuan: the dearest outcome. */
  SimulateMaxPrice: number | string;
  Hot: number;
  UserProfile: string;
  UserNickName: string;
  Level: number;
}
export interface SquareFormula extends PublishedFormula {
  PublishTime: string;
}
export interface CollectedFormula extends PublishedFormula {
  ShowTime: string;
  /** It is gone. */
  FormulaListStatus: number | boolean;
}

interface SquareQuery extends Partial<Pick<GoodsFilterFields, 'GoodsType' | 'Property' | 'Stickers'>> {
  /** Yuan, as it was typed; empty for any. */
  EstimatedCost: string;
  // fractions; 0 for any
  CapitalPreservationRate: number;
  SynthesisRate: number;
  SPName: string;
  Type: 1;
  gameId: string;
  /** The authors' grades; empty for any. */
  Levels: readonly number[];
  PageIndex: number;
  PageSize: number;
}

export const findFormulas = read<SquareQuery, Page<SquareFormula>>('POST ReplaceSimulation/FormulaSquareList');

interface Paged {
  PageIndex: number;
  PageSize: number;
}

/** `SortType`: 1 the most popular first, 2 the last collected. */
export const getCollectedFormulas = read<
  { SearchValue: string; SortType: 1 | 2; GameId: string } & Paged,
  Page<CollectedFormula>
>('GET ReplaceSimulation/MyCollectionFormulaList');

/** What is done with a formula; all of them return whether it was done. */
type Done<Key extends string = 'formulaID'> = Record<Key, Id>;

export const deleteFormula = change<Done, boolean>('GET ReplaceSimulation/MyFormulaDelete', { failsIf: 'empty' });
export const cancelPublishing = change<Done, boolean>('GET ReplaceSimulation/CancelPublishing', { failsIf: 'empty' });
/** Switches between public and private: sent twice, nothing has changed. */
export const switchVisibility = change<Done, boolean>('GET ReplaceSimulation/UpdateFormulaIsOpen', {
  failsIf: 'empty',
});
export const collectFormula = change<Done, boolean>('GET ReplaceSimulation/AddMyCollection', {
  failsIf: 'empty',
  affects: [getCollectedFormulas, getFormula],
});
export const uncollectFormula = change<Done, boolean>('GET ReplaceSimulation/RemoveMyCollection', {
  failsIf: 'empty',
  affects: [getCollectedFormulas, getFormula],
});
export const copyFormula = changeOnce<{ FormulaID: Id; FormulaDescribe: string }, boolean>(
  'GET ReplaceSimulation/MyFormulaAddFromSquare',
  { failsIf: 'empty' },
);

/** A real trade-up that somebody has made with a formula. */
export interface FormulaRealResult {
  /** The user's picture. */
  Icon: string;
  UserName: string;
  ReplaceTiem: string;
  Property: GoodsProperty[] | null;
  RealProbability: number;
  RealImg: string;
  RealValue: number | string;
}

export const getRealResults = read<Done<'formulaId'>, { PageResult: FormulaRealResult[] | null }>(
  'GET ReplaceDiagnosis/RealReplaceResult',
);

export interface FormulaChangeRecord {
  UserProfile: string;
  UserNickName: string;
  EditRecord: string;
}

export const getChangeRecords = read<Done, FormulaChangeRecord[]>('GET ReplaceSimulation/FormulaChangeRecordList');

// a user's page

/** A public formula on its author's page. */
export interface UserFormula extends ListedFormula {
  /** Its name. */
  FormulaListDescribe: string;
  UserProfile: string;
  UserNickName: string;
  Hot: number;
  ShowTime: string;
}

export const getUserFormulas = read<
  { UserID: string; SPName?: string; GameId: string; pageIndex: number; PageSize: number },
  Page<UserFormula>
>('GET ReplaceSimulation/UserHomepageFormulaList');

/** A public real trade-up: what its simulation promised, and what came out. */
export interface UserRealResult {
  Id: string;
  SimulatedProperty: GoodsProperty[] | null;
  SimulationImg: string;
  SimulatedProbability: number;
  SimulatedValue: number | string;
  Property: GoodsProperty[] | null;
  RealImg: string;
  RealWear: number | null;
  RealValue: number | string;
}

export const getUserResults = read<
  { userKey: string; searchContent?: string; GameId: string } & Paged,
  Page<UserRealResult>
>('GET ReplaceDiagnosis/GetUserPublicReplaceDiagnosisResult');

// the AI's recommendations

/** A quality or an exterior: its name and the code that is sent. */
export interface Choice {
  ResourceName: string;
  /** Servers may leave out a code of 0 or an empty one, and then don't need it back. */
  ResourceCode?: Code;
}
export type Code = string | number;

export const getQualities = read<Nothing, Choice[]>('GET AIRecommendation/GetOrnamentsTypeEnum');
export const getExteriors = read<Nothing, Choice[]>('GET AIRecommendation/GetWeaponAppearanceEnum');

export interface Wish {
  Quality?: Code;
  Exterior?: Code;
  /** The item's English name. */
  SPName: string;
  /** "0" for any. */
  WearValue: string;
}

export const getWishPicture = read<Wish, { Image: string }>('POST AIRecommendation/GetAIReResultImage', {
  failsIf: 'empty',
});

/** A formula that leads to the item. */
export interface AIFormula extends ListedFormula {
  /** The item's name, and the wear that it will have. */
  SPName: string | null;
  WearValue: number;
  EstimatedPrice: number | string;
  MaxResultImg: string;
  MaterialFromWeaponBoxs: WeaponBoxGroup[] | null;
  ResultFromWeaponBoxs: WeaponBoxGroup[] | null;
}

export const generateFormulas = read<Wish, AIFormula[]>('POST AIRecommendation/StartAIGeneration');

export interface FoundName {
  GoodsName: string;
  EnGoodsName: string;
}

export const searchNames = read<{ SearchValue: string; QualityEnum: Code; gameId: string }, FoundName[]>(
  'GET Goods/KeyWordSearch2',
);

// the diagnosis

export interface DiagnosisGrade {
  /** -1 not rated yet, 0 to 4. */
  Level: number;
  Description: string;
  ReplaceCount: number;
  // fractions
  SuccessRate: number;
  CapitalPreservationRate: number;
  // yuan
  TotalProfit: number | string;
  TotalCost: number | string;
  TotalValue: number | string;
}

/** `userid`: another user's grade. */
export const getGrade = read<{ YearMonth: string; userid?: string }, DiagnosisGrade>('GET ReplaceDiagnosis/GetLevel', {
  zeros: ['Level'],
});

/** The month's grade as a picture: a data URL. */
export const getGradePicture = read<{ YearMonth: string }, { Base64: string }>(
  'GET ReplaceDiagnosis/QueryReplaceLevelView',
);

interface DiagnosisCurvePoint {
  Time: string;
  Price: number;
}

/** 1 the last week, 2 a month, 3 half a year. */
export type Period = 1 | 2 | 3;

export const getIncomeCurve = read<{ TimeType: Period; UserId?: string }, DiagnosisCurvePoint[]>(
  'GET ReplaceDiagnosis/QueryReplaceDiagnosisPriceCurve',
);

interface DiagnosisRecordMaterial {
  GoodImg: string;
  Property: GoodsProperty[] | null;
}

/** A real trade-up; money in yuan. */
export interface DiagnosisRecord {
  ReplaceId: string;
  MatsPrice: number;
  Income: number;
  RecordRealMats: DiagnosisRecordMaterial[] | null;
  RealGoodImg: string;
  RealGoodName: string;
  Property: GoodsProperty[] | null;
}

export interface DiagnosisDayGroup {
  /** The day. */
  ReplaceData: string;
  IncomeForDay: number;
  RecordResponseModels: DiagnosisRecord[] | null;
}

/** 1 and 2 by price, 3 and 4 by time; the odd ones ascending. */
export type RecordSort = 1 | 2 | 3 | 4;

interface RecordsQuery {
  Type: 0;
  SortType: RecordSort;
  PageSize: number;
  PageIndex?: number;
  UserId?: string;
}

/** Days with their trade-ups; `TotalRecord` counts the days. */
export const getDiagnosisRecords = read<RecordsQuery, Page<DiagnosisDayGroup>>(
  'GET ReplaceDiagnosis/QueryReplaceDiagnosisRecordPageNew',
);

/** How far `updateTradeUps` is. `FetchStatus`: 0 while it goes on. */
export const getUpdateState = read<Nothing, { FetchStatus?: number }>('GET ReplaceDiagnosis/GetProcessByRedis');
