import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type { FurnaceDetailInfo, FurnaceListItem } from '@/trade/furnace/records';
import type { FurnaceTerms } from '@/trade/furnace/payments';

/** What is known of a furnace before it exists. */
export interface FurnaceFormula extends Pick<
  FurnaceDetailInfo,
  'HLMaterials' | 'HLResult' | 'AllMaterialPrice' | 'SimulaResultMaxPrice'
> {
  /** Any wear will do, so the deposit is known already. */
  IsNoWear: boolean;
}
export const getFurnaceFormula = read<{ FormulaID: string; GameId: string }, FurnaceFormula>(
  'GET Furnace/FurnaceFormulaDetail',
  { failsIf: 'empty' },
);

/** A furnace of the user's that owes a top-up. Until that is paid, they can't open another. */
export interface OwedTopUp {
  Has: boolean;
  FurnaceID: string;
  FurnaceNum: string;
  Title: string;
}
export const findOwedTopUp = read<Nothing, OwedTopUp | null>('POST Furnace/ExistingNeedSupplementDeposite');

/** Opens a furnace whose deposit is worked out afterwards. */
export const createFurnace = changeOnce<FurnaceTerms & { AllowReplace: true }, boolean>('POST Furnace/CreateFurnace', {
  failsIf: 'empty',
  identifiedBy: [],
});

/** Whether there is news in each tab of the user's own furnaces. */
export const getFurnaceNews = read<Nothing, Record<'ListA' | 'ListB' | 'ListC' | 'ListD', boolean>>(
  'GET Furnace/QueryHLListTip',
);

interface OwnFurnacesQuery {
  GameId: string;
  HL_FurnaceState: string;
  /** The owner's name, or a part of it. */
  FurnaceMasterName: string;
  PageIndex: number;
  PageSize: number;
}
export const findOwnFurnaces = read<OwnFurnacesQuery, Page<FurnaceListItem>>('GET Furnace/MyHLList', {
  reload: 'onFocus',
});

export const cancelFurnace = change<{ furnaceId: string }, boolean>('GET Furnace/CancelFurnace', { failsIf: 'empty' });
