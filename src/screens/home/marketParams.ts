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

/** Parameters of "/HomeMarket". The platform's links use the same names. */
export interface HomeMarketParams {
  /** The market to show; 'buy' by default. */
  type?: MarketType;
  /** The search word with the mark from `trade/goodsFilter/searchWord.ts`. */
  searchText?: string;
  filterConditions?: MarketFilterConditions;
  /** The section in which the filter opens. */
  filterType?: GoodsFilterSection;
  stickerType?: GoodsFilterSelection['stickerType'];
  stickerList?: GoodsFilterSelection['stickerList'];
  pendantStickerType?: GoodsFilterSelection['pendantStickerType'];
  pendantStickerList?: GoodsFilterSelection['pendantStickerList'];
  guaranteeStatus?: GoodsFilterSelection['guaranteeStatus'] | number;
  /** The id of the applied saved filter. */
  FillterId?: string;
  /** Shows items that are still in their cool-down. Only for sales. */
  is0Cd?: boolean;
  /** Shows current leases that are for sale. Only for sales. */
  isRentTransfer?: boolean;
}

/** The fields of the filter that the market's query contains. */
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

/** Converts a selection of the goods filter to the market's parameters. */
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

/** Converts the market's parameters to the initial selection of its filter. */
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
