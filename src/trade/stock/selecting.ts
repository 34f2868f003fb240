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

/** The rows of an inventory that can be selected from, and whether identical items are one row. */
interface Source {
  rows: readonly StockItem[];
  merging: boolean;
}

/** Whether the selected items are in their cool-down: then only such can join them. `undefined` while nothing is selected. */
function areCooling(selection: Selection, { rows, merging }: Source): boolean | undefined {
  const [first] = selection.keys();
  const row = rows.find(({ AssetId }) => sameId(AssetId, first));
  return row && isRowCooling(row, merging);
}

/** Selects a row or takes it out again. Returns the new selection, or why it stays as it is. */
export function tapRow(selection: Selection, row: StockItem, source: Source, t: LookUp): Selection | string {
  const { merging } = source;
  if (selection.has(row.AssetId)) return deselect(selection, row.AssetId);
  if (countSelected(selection) >= SELECTION_LIMIT) return t('kc_max_select_tip', { max: SELECTION_LIMIT });
  const items = selectableItems(row, merging);
  if (!items.length) return refusalOf(row, merging, t);
  if ((areCooling(selection, source) ?? isRowCooling(row, merging)) !== isRowCooling(row, merging))
    return t('kc_not_together_trade_tip');
  return select(selection, row.AssetId, items);
}

/** Selects all rows that can be sold together with those that are selected already. */
export function selectAllRows(selection: Selection, source: Source): Selection {
  const { rows, merging } = source;
  const cools = areCooling(selection, source) ?? false;
  return selectAll(
    rows.filter((row) => isRowCooling(row, merging) === cools),
    ({ AssetId }) => AssetId,
    (row) => selectableItems(row, merging),
  );
}
