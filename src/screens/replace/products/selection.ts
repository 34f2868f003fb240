import type { Page } from '@/core/contract';
import { ProductState } from '@/trade/furnace/products/records';
import type { ReplaceProductRecord } from '@/trade/furnace/products/api';

/** What both lists of products need of `usePagedList`. Some servers leave out 0 and `false`. */
export const productRows = {
  idOf: ({ Id }: ReplaceProductRecord) => Id,
  complete: async (page: Page<ReplaceProductRecord>) => ({
    ...page,
    PageResult: page.PageResult.map((row) => ({
      ...row,
      State: row.State ?? ProductState.inStock,
      Tradable: row.Tradable ?? false,
    })),
  }),
};

/** Products that share one state: what can be done with them depends on it. */
export interface ProductSelection {
  /** -1 while nothing is selected. */
  state: number;
  ids: readonly string[];
}

export const nothing: ProductSelection = { state: -1, ids: [] };

type Row = Pick<ReplaceProductRecord, 'Id' | 'State'>;

export function without({ state, ids }: ProductSelection, gone: readonly string[]): ProductSelection {
  const left = ids.filter((id) => !gone.includes(id));
  return left.length ? { state, ids: left } : nothing;
}

export function toggled(selection: ProductSelection, { Id, State }: Row): ProductSelection {
  const { state, ids } = selection;
  if (ids.includes(Id)) return without(selection, [Id]);
  return ids.length && State !== state ? selection : { state: State, ids: [...ids, Id] };
}

/** Every loaded product in the state of those that are selected. */
export const withAll = ({ state }: ProductSelection, rows: readonly Row[]): ProductSelection => ({
  state,
  ids: rows.filter(({ State }) => State === state).map(({ Id }) => Id),
});

export const selectedRows = <Each extends Row>({ state, ids }: ProductSelection, rows: readonly Each[]): Each[] =>
  rows.filter(({ Id, State }) => State === state && ids.includes(Id));

/** The products of the stock that can be selected: the others are being sold, or gone. */
export const isFree = ({ State }: Row): boolean =>
  State !== ProductState.preSale && State !== ProductState.sold && State !== ProductState.inTrade;

/** The products that are being sold and can have another price. */
export const hasPrice = ({ State }: Row): boolean => State === ProductState.preSale || State === ProductState.onSale;

/**
 * The products with their one-click prices. Without a price above 0 for each of them there is none: an answer that lacks an entry
 * can't tell whose it is.
 */
export function priced<Each>(
  products: readonly Each[],
  prices: readonly ({ Price?: number | string | null } | null)[] | null | undefined,
): (Each & { Price: number | string })[] | undefined {
  if (prices?.length !== products.length || !prices.every((entry) => Number(entry?.Price) > 0)) return undefined;
  return products.map((product, at) => ({ ...product, Price: prices[at]!.Price! }));
}
