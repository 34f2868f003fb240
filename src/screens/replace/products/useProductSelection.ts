import { useState } from 'react';
import { useEvent } from '@/core/events';
import { isEmpty } from '@/core/helpers/checks';
import type { ReplaceProductRecord } from '@/trade/furnace/products/api';
import { useBarCommands, useBarNotice } from '@/trade/selection/useBar';
import { nothing, selectedRows, toggled, withAll, without, type ProductSelection } from './selection';

interface Options {
  /** The id of the list in the bar's events: its filter for products on sale, empty for the stock. */
  list: string;
  rows: readonly ReplaceProductRecord[];
  /** The list's query. Another query clears the selection. */
  query: string;
  total: number;
  /** The bar shows the selection of the list in front. */
  isInFront: boolean;
}

/** The selected products of a list. The bar above the tab bar shows their number. */
export function useProductSelection({ list, rows, query, total, isInFront }: Options) {
  const [held, hold] = useState({ selection: nothing, query });
  if (held.query !== query) hold({ selection: nothing, query });
  const chosen = held.query === query ? selectedRows(held.selection, rows) : [];
  // Products that were sold or have changed state are no longer selected.
  const selection = chosen.length ? { state: chosen[0]!.State, ids: chosen.map(({ Id }) => Id) } : nothing;
  const select = (next: ProductSelection) => hold({ selection: next, query });
  const canSupply = !list && chosen.length === 1 && !isEmpty(chosen[0]!.PurchaseModel);
  const notice = {
    selectNum: chosen.length,
    totalNum: total,
    type: selection.state,
    state: list,
    selectType: canSupply ? 'supply' : undefined,
  };
  useBarNotice('ProductSelectBottomChangeNoti', isInFront ? notice : undefined);
  const clear = () => select(nothing);
  useEvent('SelectionEnded', (items) => select(without(selection, items)));
  useBarCommands('ProductCancelBottomChangeNoti', (state) => void (String(state ?? '') === list && clear()));
  return {
    selection,
    chosen,
    toggle: (row: ReplaceProductRecord) => select(toggled(selection, row)),
    selectAll: () => select(withAll(selection, rows)),
    clear,
  };
}
