import type { Page } from '@/core/contract';
import { ProductState } from '@/trade/furnace/products/records';
import type { ReplaceProductRecord } from '@/trade/furnace/products/api';

/** Options of `usePagedList` for both lists of products. Some servers leave out 0 and `false`. */
export const productRows = {
  idOf: ({ Id }: ReplaceProductRecord) => Id,
  enrich: async (page: Page<ReplaceProductRecord>) => ({
    ...page,
    PageResult: page.PageResult.map((row) => ({
      ...row,
      State: row.State ?? ProductState.inStock,
      Tradable: row.Tradable ?? false,
    })),
  }),
};

/** The selected products. All have the same state, since the possible actions depend on it. */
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

/** Selects all loaded products that have the selection's state. */
export const withAll = ({ state }: ProductSelection, rows: readonly Row[]): ProductSelection => ({
  state,
  ids: rows.filter(({ State }) => State === state).map(({ Id }) => Id),
});

export const selectedRows = <Each extends Row>({ state, ids }: ProductSelection, rows: readonly Each[]): Each[] =>
  rows.filter(({ Id, State }) => State === state && ids.includes(Id));

/** Whether a product of the stock can be selected: it is neither on sale nor sold. */
export const isFree = ({ State }: Row): boolean =>
  State !== ProductState.preSale && State !== ProductState.sold && State !== ProductState.inTrade;

/** Whether the price of a product on sale can be edited. */
export const hasPrice = ({ State }: Row): boolean => State === ProductState.preSale || State === ProductState.onSale;

/**
 * Adds the one-click prices to the products. Returns `undefined` unless every product has a price above 0: in a shorter
 * response, nobody can tell which price is missing.
 */
export function priced<Each>(
  products: readonly Each[],
  prices: readonly ({ Price?: number | string | null } | null)[] | null | undefined,
): (Each & { Price: number | string })[] | undefined {
  if (prices?.length !== products.length || !prices.every((entry) => Number(entry?.Price) > 0)) return undefined;
  return products.map((product, at) => ({ ...product, Price: prices[at]!.Price! }));
}
