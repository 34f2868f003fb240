import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type { FurnaceDetailInfo, FurnaceListItem } from '@/trade/furnace/records';
import type { FurnaceTerms } from '@/trade/furnace/payments';

/** The data for a new furnace, before it exists. */
export interface FurnaceFormula extends Pick<
  FurnaceDetailInfo,
  'HLMaterials' | 'HLResult' | 'AllMaterialPrice' | 'SimulaResultMaxPrice'
> {
  /** Whether the formula accepts any wear. The deposit is then known in advance. */
  IsNoWear: boolean;
}
export const getFurnaceFormula = read<{ FormulaID: string; GameId: string }, FurnaceFormula>(
  'GET Furnace/FurnaceFormulaDetail',
  { failsIf: 'empty' },
);

/** One of the user's furnaces that still needs a part of its deposit. No other can be opened before that is paid. */
export interface OwedTopUp {
  Has: boolean;
  FurnaceID: string;
  FurnaceNum: string;
  Title: string;
}
export const findOwedTopUp = read<Nothing, OwedTopUp | null>('POST Furnace/ExistingNeedSupplementDeposite');

/** Opens a furnace without a deposit, which the server calculates afterwards. */
export const createFurnace = changeOnce<FurnaceTerms & { AllowReplace: true }, boolean>('POST Furnace/CreateFurnace', {
  failsIf: 'empty',
  identifiedBy: [],
});

/** Whether the tabs of the user's furnaces contain something new. */
export const getFurnaceNews = read<Nothing, Record<'ListA' | 'ListB' | 'ListC' | 'ListD', boolean>>(
  'GET Furnace/QueryHLListTip',
);

interface OwnFurnacesQuery {
  GameId: string;
  HL_FurnaceState: string;
  /** Searches for a part of the owner's name. */
  FurnaceMasterName: string;
  PageIndex: number;
  PageSize: number;
}
export const findOwnFurnaces = read<OwnFurnacesQuery, Page<FurnaceListItem>>('GET Furnace/MyHLList', {
  reload: 'onFocus',
});

export const cancelFurnace = change<{ furnaceId: string }, boolean>('GET Furnace/CancelFurnace', { failsIf: 'empty' });
