/** The highest number of items in one action. */
export const SELECTION_LIMIT = 500;

/**
 * The selected rows, in the order of their selection: the id of each row, with the ids of its selected items. Merged
 * rows have several.
 */
export type Selection = ReadonlyMap<string, readonly string[]>;

export const noSelection: Selection = new Map();

export const countSelected = (selection: Selection): number =>
  [...selection.values()].reduce((sum, items) => sum + items.length, 0);

export const selectedItems = (selection: Selection): string[] => [...selection.values()].flat();

/** Selects a row with as many of its items as the limit allows. If it allows none, the selection stays unchanged. */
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
 * Selects a number of a row's items, as far as the limit allows. Items that are already selected come first, since the
 * user may have chosen them one by one. With 0 the row stays selected, while the user types a new count.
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

/** Removes items from a selection. Their ids may be numbers or texts. */
export function without(selection: Selection, items: readonly string[]): Selection {
  const ended = new Set(items.map(String));
  const next = new Map<string, readonly string[]>();
  for (const [row, selected] of selection) {
    const left = selected.filter((item) => !ended.has(String(item)));
    if (left.length || !selected.length) next.set(row, left);
  }
  return countSelected(next) < countSelected(selection) ? next : selection;
}

/** Selects rows from the top until the limit is reached. Rows without selectable items are skipped. */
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

/**
 * Updates a selection after the rows were reloaded: keeps the items that still exist. Merged rows are found by their
 * items, since their id may have changed.
 */
export function keepPresent<Row>(
  selection: Selection,
  rows: readonly Row[],
  idOf: (row: Row) => string,
  itemsOf: (row: Row) => readonly string[] = (row) => [idOf(row)],
): Selection {
  const rowOf = new Map(rows.flatMap((row) => itemsOf(row).map((item) => [item, idOf(row)] as const)));
  const next = new Map<string, string[]>();
  for (const [id, items] of selection) {
    // The user is typing a new count for this row.
    if (!items.length && rows.some((row) => idOf(row) === id)) next.set(id, next.get(id) ?? []);
    for (const item of items) {
      const row = rowOf.get(item);
      if (row !== undefined) next.set(row, [...(next.get(row) ?? []), item]);
    }
  }
  return next;
}
