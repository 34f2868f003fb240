import { sameId } from '@/core/helpers/sameId';
import type { StockItem } from '@/core/api/stock';
import type { LookUp } from '@/core/i18n/texts';
import {
  countSelected,
  deselect,
  select,
  selectAll,
  SELECTION_LIMIT,
  type Selection,
} from '@/trade/selection/selection';
import { isRowCooling, refusalOf, selectableItems } from './rules';

/** The rows of an inventory, and whether identical items are merged. */
interface Source {
  rows: readonly StockItem[];
  merging: boolean;
}

/**
 * Whether the selected items are in their cool-down, since only items in the same state can be added. `undefined` if
 * nothing is selected.
 */
function areCooling(selection: Selection, { rows, merging }: Source): boolean | undefined {
  const [first] = selection;
  const row = first && rows.find(({ AssetId }) => sameId(AssetId, first[0]));
  return row && isRowCooling(row, merging, first[1]);
}

/**
 * Toggles the selection of a row. Returns the new selection, or the reason why it can't change. `chosen`: items of a
 * merged row that the user has chosen one by one.
 */
export function tapRow(
  selection: Selection,
  row: StockItem,
  source: Source,
  t: LookUp,
  chosen?: readonly string[],
): Selection | string {
  const { merging } = source;
  if (selection.has(row.AssetId)) return deselect(selection, row.AssetId);
  if (countSelected(selection) >= SELECTION_LIMIT) return t('kc_max_select_tip', { max: SELECTION_LIMIT });
  const items = selectableItems(row, merging, chosen);
  if (!items.length) return refusalOf(row, merging, t);
  const cools = isRowCooling(row, merging, chosen);
  if ((areCooling(selection, source) ?? cools) !== cools) return t('kc_not_together_trade_tip');
  return select(selection, row.AssetId, items);
}

/** Selects all rows that can be sold together with the current selection. */
export function selectAllRows(selection: Selection, source: Source): Selection {
  const { rows, merging } = source;
  const cools = areCooling(selection, source) ?? false;
  const chosen = ({ AssetId }: StockItem) => selection.get(AssetId);
  return selectAll(
    rows.filter((row) => isRowCooling(row, merging, chosen(row)) === cools),
    ({ AssetId }) => AssetId,
    (row) => selectableItems(row, merging, chosen(row)),
  );
}
