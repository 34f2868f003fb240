import type { Id } from '@/core/helpers/sameId';
import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import { getFormula } from '@/core/api/formulas';
import type { ListedFormula, WeaponBoxGroup } from '@/core/api/formulas';
import type { GoodsProperty } from '@/core/api/market';
import type { GoodsFilterFields } from '@/trade/goodsFilter/selection';

/** A formula that another user has published. */
export interface PublishedFormula extends ListedFormula {
  /** The price of the most expensive outcome, in yuan. */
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
  /** Whether the formula has been deleted. */
  FormulaListStatus: number | boolean;
}

interface SquareQuery extends Partial<Pick<GoodsFilterFields, 'GoodsType' | 'Property' | 'Stickers'>> {
  /** In yuan, as typed; empty for any. */
  EstimatedCost: string;
  // fractions; 0 for any
  CapitalPreservationRate: number;
  SynthesisRate: number;
  SPName: string;
  Type: 1;
  gameId: string;
  /** Grades of the formula's author; empty for any. */
  Levels: readonly number[];
  PageIndex: number;
  PageSize: number;
}

export const findFormulas = read<SquareQuery, Page<SquareFormula>>('POST ReplaceSimulation/FormulaSquareList');

interface Paged {
  PageIndex: number;
  PageSize: number;
}

/** `SortType`: 1 by popularity, 2 by the time when the formula was collected. */
export const getCollectedFormulas = read<
  { SearchValue: string; SortType: 1 | 2; GameId: string } & Paged,
  Page<CollectedFormula>
>('GET ReplaceSimulation/MyCollectionFormulaList');

/** The parameter of actions on a formula. They all return whether they have worked. */
type Done<Key extends string = 'formulaID'> = Record<Key, Id>;

export const deleteFormula = change<Done, boolean>('GET ReplaceSimulation/MyFormulaDelete', { failsIf: 'empty' });
export const cancelPublishing = change<Done, boolean>('GET ReplaceSimulation/CancelPublishing', { failsIf: 'empty' });
/** Toggles between public and private, so it must not be sent twice. */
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

/** A real trade-up that another user has made with the formula. */
export interface FormulaRealResult {
  /** The user's profile picture. */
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
  /** The formula's name. */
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

/** A public real trade-up: the outcome of its simulation, and the real one. */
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

/** A quality or an exterior, with its name and the server's code. */
export interface Choice {
  ResourceName: string;
  /** Servers may leave out a code that is 0 or empty. The request can leave it out, too. */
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

/** A formula that can produce the wanted item. */
export interface AIFormula extends ListedFormula {
  /** The name and the expected wear of the produced item. */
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
  /** -1 not rated yet, otherwise 0 to 4. */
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

/** `userid` requests the grade of another user. */
export const getGrade = read<{ YearMonth: string; userid?: string }, DiagnosisGrade>('GET ReplaceDiagnosis/GetLevel', {
  zeros: ['Level'],
});

/** The month's grade as a picture, in a data URL. */
export const getGradePicture = read<{ YearMonth: string }, { Base64: string }>(
  'GET ReplaceDiagnosis/QueryReplaceLevelView',
);

interface DiagnosisCurvePoint {
  Time: string;
  Price: number;
}

/** 1 the last week, 2 the last month, 3 the last half year. */
export type Period = 1 | 2 | 3;

export const getIncomeCurve = read<{ TimeType: Period; UserId?: string }, DiagnosisCurvePoint[]>(
  'GET ReplaceDiagnosis/QueryReplaceDiagnosisPriceCurve',
);

interface DiagnosisRecordMaterial {
  GoodImg: string;
  Property: GoodsProperty[] | null;
}

/** A real trade-up. Money in yuan. */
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
  /** The date. */
  ReplaceData: string;
  IncomeForDay: number;
  RecordResponseModels: DiagnosisRecord[] | null;
}

/** 1 and 2 sort by price, 3 and 4 by time; odd numbers ascending. */
export type RecordSort = 1 | 2 | 3 | 4;

interface RecordsQuery {
  Type: 0;
  SortType: RecordSort;
  PageSize: number;
  PageIndex?: number;
  UserId?: string;
}

/** Trade-ups grouped by day. `TotalRecord` is the number of days. */
export const getDiagnosisRecords = read<RecordsQuery, Page<DiagnosisDayGroup>>(
  'GET ReplaceDiagnosis/QueryReplaceDiagnosisRecordPageNew',
);

/** The progress of `updateTradeUps`. `FetchStatus` is 0 while it is running. */
export const getUpdateState = read<Nothing, { FetchStatus?: number }>('GET ReplaceDiagnosis/GetProcessByRedis');
