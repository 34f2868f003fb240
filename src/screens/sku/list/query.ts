import type { SKUListQuery, TransferListQuery } from '@/core/api/market';
import { noConditions, propertyFields, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { inRow, type PickedSticker } from '@/trade/listings/stickers';
import { orderOf, type Sorting } from './sorts';

/** What an item's lists have in common: who has chosen wear, style or tier in one finds them in the others. */
const shared = ['startWear', 'endWear', 'style', 'paintSeed', 'selectedTier'] as const;
export type SharedConditions = Pick<PropertyFilterConditions, (typeof shared)[number]>;

export const sharedOf = (conditions: PropertyFilterConditions): SharedConditions =>
  Object.fromEntries(shared.map((name) => [name, conditions[name]])) as unknown as SharedConditions;

export const nothingShared = sharedOf(noConditions);

/** How one list is sorted and filtered. */
export interface ListState {
  sorting: Sorting;
  /** But for what the lists share. */
  conditions: PropertyFilterConditions;
  /** Only sellers who deliver fast. */
  isFast: boolean;
}

export interface MarketPresets {
  selectedStickers?: readonly PickedSticker[];
  selectedPendant?: readonly PickedSticker[];
  marketTradeProtect?: number | string;
}

/** Nothing was sorted or filtered but what the page was opened with: guests see the list so, and log in for more. */
export const isAsBegun = (
  { sorting, isFast, conditions }: ListState,
  begun: PropertyFilterConditions,
  common: SharedConditions,
): boolean =>
  !sorting &&
  !isFast &&
  (conditions === begun || !Object.keys(propertyFields({ ...conditions, ...common })).length) &&
  Object.values(common).every((value) => !value);

/** What somebody has looked for in the market is set in the list already. */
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

export type Query = Partial<SKUListQuery & TransferListQuery>;

/** A list's question, but for its page; and whether its filter is on, of which the sort and the fast delivery are no part. */
export function questionOf(
  GoodsId: string,
  state: ListState,
  common: SharedConditions,
  { TradeType, hasFast }: { TradeType?: 1 | 2; hasFast: boolean },
): { query: Query; isOn: boolean } {
  const fields = propertyFields({ ...state.conditions, ...common });
  return {
    query: {
      GoodsId,
      ...(TradeType && { TradeType }),
      ...orderOf(state.sorting),
      ...(hasFast && { IsFirst: state.isFast, IsAutoShipping: state.isFast }),
      // Any pattern: 0 is one, too.
      PaintSeed: '-1',
      ...fields,
    },
    isOn: Object.keys(fields).length > 0,
  };
}

/** The offers above the sale list: of the same kind, and no dearer than the cheapest on sale unless a price was asked for. */
export function offersQuery(query: Query, kind: 'presale' | 'transfer', bottomPrice: number | undefined): Query {
  const { IsFirst: _, IsAutoShipping: __, ...others } = query;
  const isCapped = !!bottomPrice && query.StartPice === undefined && query.EndPice === undefined;
  return { ...others, ...(kind === 'presale' && { TradeType: 2 as const }), ...(isCapped && { EndPice: bottomPrice }) };
}
