import type { SKUListQuery, SKURentQuery, TransferListQuery } from '@/core/api/market';
import { noConditions, propertyFields, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { inRow, type PickedSticker } from '@/trade/listings/stickers';
import type { OfferKind } from '@/trade/listings/useListingChanges';
import { orderOf, type Sorting } from './sorts';

/** The conditions that all lists of an item share: if the user sets one in a list, it applies to the others. */
const shared = ['startWear', 'endWear', 'style', 'paintSeed', 'selectedTier'] as const;
export type SharedConditions = Pick<PropertyFilterConditions, (typeof shared)[number]>;

export const sharedOf = (conditions: PropertyFilterConditions): SharedConditions =>
  Object.fromEntries(shared.map((name) => [name, conditions[name]])) as unknown as SharedConditions;

export const nothingShared = sharedOf(noConditions);

/** A list's sort and filter. */
export interface ListState {
  sorting: Sorting;
  /** The list's own conditions, without the shared ones. */
  conditions: PropertyFilterConditions;
  /** Only shows sellers who deliver fast. */
  isFast: boolean;
}

export interface MarketPresets {
  selectedStickers?: readonly PickedSticker[];
  selectedPendant?: readonly PickedSticker[];
  marketTradeProtect?: number | string;
}

/** Whether sort and filter are unset, or still the initial ones. Guests see no other results. */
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

/** The initial conditions from the market's filter. */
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

/**
 * The query of a list without its page, and whether its filter is on. The sort and the switch for fast delivery don't
 * count as filters.
 */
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
      // -1 stands for any pattern, since 0 is a pattern.
      PaintSeed: '-1',
      ...fields,
    },
    isOn: Object.keys(fields).length > 0,
  };
}

/**
 * The query of the offers above the sales. It has the same conditions, and only finds offers up to the lowest sale
 * price, unless the user has set a price.
 */
export function offersQuery(query: Query, kind: 'presale' | 'transfer', bottomPrice: number | undefined): Query {
  const { IsFirst: _, IsAutoShipping: __, ...others } = query;
  const isCapped = !!bottomPrice && query.StartPice === undefined && query.EndPice === undefined;
  return { ...others, ...(kind === 'presale' && { TradeType: 2 as const }), ...(isCapped && { EndPice: bottomPrice }) };
}
