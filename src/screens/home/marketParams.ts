import { getFillterDefTitle } from '@/core/account/selectedGame';
import {
  filterFields,
  guaranteeOf,
  type GoodsFilterEntry,
  type GoodsFilterSection,
  type GoodsFilterSelection,
} from '@/trade/goodsFilter/selection';
import type { MarketFilterConditions } from '@/core/api/market';

export type MarketType = 'buy' | 'rent';

/** The goods filter's entry code for each market. */
export const filterEntry: Record<MarketType, GoodsFilterEntry> = { buy: '3', rent: '2' };

/** The parameters of "/HomeMarket". Links of the platform use the same names. */
export interface HomeMarketParams {
  /** The sale market when left out. */
  type?: MarketType;
  /** With the mark of the search page: see `trade/goodsFilter/searchWord.ts`. */
  searchText?: string;
  filterConditions?: MarketFilterConditions;
  /** The section that the filter opens with. */
  filterType?: GoodsFilterSection;
  stickerType?: GoodsFilterSelection['stickerType'];
  stickerList?: GoodsFilterSelection['stickerList'];
  pendantStickerType?: GoodsFilterSelection['pendantStickerType'];
  pendantStickerList?: GoodsFilterSelection['pendantStickerList'];
  guaranteeStatus?: GoodsFilterSelection['guaranteeStatus'] | number;
  /** The saved filter that is applied. */
  FillterId?: string;
  /** Sale market only: items that are still in their cool-down. */
  is0Cd?: boolean;
  /** Sale market only: running leases that are for sale. */
  isRentTransfer?: boolean;
}

/** The fields of a selection that the market's query sends. */
export const marketFields = [
  'GoodsType',
  'Property',
  'StartPice',
  'EndPice',
  'Stickers',
  'Keychains',
  'Color',
  'SkinId',
  'IsAnXinBuy',
  'IsSaveReturn',
] as const;

/** The market's parameters for a selection in the goods filter. */
export const paramsOf = (selection: GoodsFilterSelection): HomeMarketParams => ({
  filterConditions: filterFields(selection, marketFields),
  filterType: selection.selectItemData,
  stickerType: selection.stickerType,
  stickerList: selection.stickerList,
  pendantStickerType: selection.pendantStickerType,
  pendantStickerList: selection.pendantStickerList,
  guaranteeStatus: selection.guaranteeStatus,
  FillterId: selection.myFillterId,
});

/** The reverse: the initial selection of the market's filter. */
export function selectionOf(params: HomeMarketParams): Partial<GoodsFilterSelection> {
  const conditions = params.filterConditions ?? {};
  return {
    selectItemData: params.filterType ?? getFillterDefTitle(),
    goodsType: conditions.GoodsType ?? [],
    property: conditions.Property ?? [],
    startPrice: conditions.StartPice ?? '',
    endPrice: conditions.EndPice ?? '',
    tempArrColorKey: conditions.Color ?? [],
    skinId: conditions.SkinId ?? [],
    stickerType: params.stickerType ?? 1,
    stickerList: params.stickerList ?? [],
    pendantStickerType: params.pendantStickerType ?? 1,
    pendantStickerList: params.pendantStickerList ?? [],
    guaranteeStatus: guaranteeOf(params.guaranteeStatus),
    myFillterId: params.FillterId ?? '-1',
  };
}
