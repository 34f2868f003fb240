import type { SKUListQuery, SKURentQuery, TransferListQuery } from '@/core/api/market';
import { noConditions, propertyFields, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { inRow, type PickedSticker } from '@/trade/listings/stickers';
import type { OfferKind } from '@/trade/listings/useListingChanges';
import { orderOf, type Sorting } from './sorts';

/** Conditions that an item's lists share: a wear, style or tier that is chosen in one counts in the others. */
const shared = ['startWear', 'endWear', 'style', 'paintSeed', 'selectedTier'] as const;
export type SharedConditions = Pick<PropertyFilterConditions, (typeof shared)[number]>;

export const sharedOf = (conditions: PropertyFilterConditions): SharedConditions =>
  Object.fromEntries(shared.map((name) => [name, conditions[name]])) as unknown as SharedConditions;

export const nothingShared = sharedOf(noConditions);

/** A list's sort and filter. */
export interface ListState {
  sorting: Sorting;
  /** Without those that the lists share. */
  conditions: PropertyFilterConditions;
  /** Only sellers who deliver fast. */
  isFast: boolean;
}

export interface MarketPresets {
  selectedStickers?: readonly PickedSticker[];
  selectedPendant?: readonly PickedSticker[];
  marketTradeProtect?: number | string;
}

/** Whether sort and filter are as when the page was opened, or unset. For anything else guests have to log in. */
export function isAsBegun(
  { sorting, isFast, conditions }: ListState,
  begun: PropertyFilterConditions,
  common: SharedConditions,
): boolean {
  const textOf = (chosen: PropertyFilterConditions) => JSON.stringify(propertyFields(chosen));
  return (
    (!sorting || sorting === 'sy_default') &&
    !isFast &&
    [begun, noConditions].some((each) => textOf(each) === textOf({ ...conditions, ...common }))
  );
}

/** The conditions of the market's filter that the list begins with. */
export function presetsOf(
  { selectedStickers = [], selectedPendant = [], marketTradeProtect }: MarketPresets,
  hasProtection: boolean,
): PropertyFilterConditions {
  const protection = Number(marketTradeProtect);
  return {
    ...noConditions,
    ...(selectedStickers.length > 0 && { stickers: inRow(selectedStickers, noConditions.stickers.length) }),
    ...(selectedPendant.length > 0 && { pendantType: 1, pendants: [...selectedPendant] }),
    ...(hasProtection && (protection === 1 || protection === 2) && { tradeProtect: protection }),
  };
}

export type Query = Partial<SKUListQuery & SKURentQuery & TransferListQuery> &
  Pick<SKUListQuery, 'GoodsId' | 'Sort' | 'SortType'>;

/** A list's query without its page, and whether its filter is on. Sort and fast delivery don't count as filters. */
export function queryOf(
  GoodsId: string,
  state: ListState,
  common: SharedConditions,
  { TradeType, kind }: { TradeType?: 1 | 2; kind: OfferKind },
): { query: Query; isOn: boolean } {
  const fields = propertyFields({ ...state.conditions, ...common });
  return {
    query: {
      GoodsId,
      ...(TradeType && { TradeType }),
      ...orderOf(state.sorting, kind === 'rent'),
      ...(kind === 'sale' && { IsFirst: state.isFast, IsAutoShipping: state.isFast }),
      ...(kind === 'rent' && { IsFirst: state.isFast, MaxDeliveryDay: -1 }),
      // -1 is any pattern; 0 would be a pattern.
      PaintSeed: '-1',
      ...fields,
    },
    isOn: Object.keys(fields).length > 0,
  };
}

/** The query of the offers above the sale list: the same conditions, and at most the lowest sale price unless the user has set one. */
export function offersQuery(query: Query, kind: 'presale' | 'transfer', bottomPrice: number | undefined): Query {
  const { IsFirst: _, IsAutoShipping: __, ...others } = query;
  const isCapped = !!bottomPrice && query.StartPice === undefined && query.EndPice === undefined;
  return { ...others, ...(kind === 'presale' && { TradeType: 2 as const }), ...(isCapped && { EndPice: bottomPrice }) };
}
