import { confirmed, get, post, single, untold, type Nothing, type Page } from '@/core/contract';
import type { FurnaceDetailInfo, FurnaceListItem } from '@/trade/furnace/records';
import type { FurnaceTerms } from '@/trade/furnace/payments';

/** What is known of a furnace before it exists. */
export type FurnaceFormula = Pick<
  FurnaceDetailInfo,
  'HLMaterials' | 'HLResult' | 'IsNoWear' | 'AllMaterialPrice' | 'SimulaResultMaxPrice'
>;
export const getFurnaceFormula = get<{ FormulaID: string; GameId: string }, FurnaceFormula>(
  'Furnace/FurnaceFormulaDetail',
);

/** A furnace of the user's that owes a top-up. Until that is paid, they can't open another. */
export interface OwedTopUp {
  Has: boolean;
  FurnaceID?: string;
  FurnaceNum?: string;
  Title?: string;
}
export const findOwedTopUp = post<Nothing, OwedTopUp | null>('Furnace/ExistingNeedSupplementDeposite');

/** Opens a furnace whose deposit is worked out afterwards. */
export const createFurnace = single(
  confirmed(post<FurnaceTerms & { AllowReplace: true }, boolean>('Furnace/CreateFurnace')),
  [],
);

/** Whether there is news in each tab of the user's own furnaces. */
export const getFurnaceNews = get<Nothing, Record<'ListA' | 'ListB' | 'ListC' | 'ListD', boolean>>(
  'Furnace/QueryHLListTip',
);

interface OwnFurnacesQuery {
  GameId: string;
  HL_FurnaceState: string;
  /** The owner's name, or a part of it. */
  FurnaceMasterName: string;
  PageIndex: number;
  PageSize: number;
}
export const findOwnFurnaces = untold(get<OwnFurnacesQuery, Page<FurnaceListItem>>('Furnace/MyHLList'));

export const cancelFurnace = confirmed(get<{ furnaceId: string }, boolean>('Furnace/CancelFurnace'));
