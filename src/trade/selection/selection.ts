/** As many items as one action takes. */
export const SELECTION_LIMIT = 500;

/** The selected rows in the order of their selection: a row's id, and the ids of its selected items (a merged row has several). */
export type Selection = ReadonlyMap<string, readonly string[]>;

export const noSelection: Selection = new Map();

export const countSelected = (selection: Selection): number =>
  [...selection.values()].reduce((sum, items) => sum + items.length, 0);

export const selectedItems = (selection: Selection): string[] => [...selection.values()].flat();

/** Selects a row with as many of its items as still fit. Of a row that doesn't fit at all nothing changes. */
export function select(
  selection: Selection,
  row: string,
  items: readonly string[],
  limit = SELECTION_LIMIT,
): Selection {
  const others = countSelected(selection) - (selection.get(row)?.length ?? 0);
  const fitting = items.slice(0, Math.max(0, limit - others));
  return fitting.length ? new Map(selection).set(row, fitting) : selection;
}

/**
 * Selects so many of a row's items, as far as they fit: those that are selected already come first, since they may have been chosen one by
 * one. With 0 the row stays selected, while its count is typed anew.
 */
export function selectCount(
  selection: Selection,
  row: string,
  items: readonly string[],
  count: number,
  limit = SELECTION_LIMIT,
): Selection {
  const before = new Set(selection.get(row));
  const others = countSelected(selection) - before.size;
  const inOrder = [...items.filter((item) => before.has(item)), ...items.filter((item) => !before.has(item))];
  return new Map(selection).set(row, inOrder.slice(0, Math.min(count, limit - others)));
}

export function deselect(selection: Selection, row: string): Selection {
  const next = new Map(selection);
  next.delete(row);
  return next;
}

/** What is left of a selection without some items. Servers send their ids as texts or as numbers. */
export function without(selection: Selection, items: readonly string[]): Selection {
  const ended = new Set(items.map(String));
  const next = new Map<string, readonly string[]>();
  for (const [row, selected] of selection) {
    const left = selected.filter((item) => !ended.has(String(item)));
    if (left.length || !selected.length) next.set(row, left);
  }
  return countSelected(next) < countSelected(selection) ? next : selection;
}

/** Selects rows from the first on, until the limit is reached. Rows without items are passed over. */
export function selectAll<Row>(
  rows: readonly Row[],
  idOf: (row: Row) => string,
  itemsOf: (row: Row) => readonly string[] = (row) => [idOf(row)],
  limit = SELECTION_LIMIT,
): Selection {
  const selection = new Map<string, readonly string[]>();
  let left = limit;
  for (const row of rows) {
    if (!left) break;
    const fitting = itemsOf(row).slice(0, left);
    if (fitting.length) selection.set(idOf(row), fitting);
    left -= fitting.length;
  }
  return selection;
}

/** What of a selection is still there after the rows were renewed. A merged row may have another id by then: its items tell. */
export function keepPresent<Row>(
  selection: Selection,
  rows: readonly Row[],
  idOf: (row: Row) => string,
  itemsOf: (row: Row) => readonly string[] = (row) => [idOf(row)],
): Selection {
  const rowOf = new Map(rows.flatMap((row) => itemsOf(row).map((item) => [item, idOf(row)] as const)));
  const next = new Map<string, string[]>();
  for (const [id, items] of selection) {
    // Its count is being typed anew.
    if (!items.length && rows.some((row) => idOf(row) === id)) next.set(id, next.get(id) ?? []);
    for (const item of items) {
      const row = rowOf.get(item);
      if (row !== undefined) next.set(row, [...(next.get(row) ?? []), item]);
    }
  }
  return next;
}
