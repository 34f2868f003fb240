import { useEffect, useEffectEvent } from 'react';
import type { SupplyItem } from '@/core/api/stock';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { deselect, keepPresent, noSelection, select } from '@/trade/selection/selection';
import { useSelectedCount, useSelection } from '@/trade/selection/useSelection';
import { selectUpTo } from './rules';

export const idOf = ({ StockId }: SupplyItem) => StockId;

interface Selectable {
  rows: readonly SupplyItem[];
  /** When the rows were loaded. Rows that have disappeared since are deselected. */
  answeredAt: number;
  /** The number of items that the buyer takes; `undefined` until it has loaded, which allows any number. */
  most: number | undefined;
}

/** The items that are selected for a buyer. */
export function useSupplySelection({ rows, answeredAt, most = Infinity }: Selectable) {
  const t = useTexts();
  const selection = useSelection();
  const count = useSelectedCount(selection);
  const sayMost = () => ToastUtil.showText(t('sy_cansupplymaxcount', { maxCount: most }));
  const keepSelected = useEffectEvent(() => {
    const present = [...keepPresent(selection.get(), rows, idOf)];
    if (present.length > most) sayMost();
    selection.set(new Map(present.slice(0, most)));
  });
  useEffect(() => keepSelected(), [answeredAt, most]);

  return {
    selection,
    count,
    isFull: count > 0 && count === Math.min(most, rows.length),
    clear: () => selection.set(noSelection),
    choose: (item: SupplyItem) => {
      const now = selection.get();
      if (now.has(item.StockId)) selection.set(deselect(now, item.StockId));
      else if (now.size >= most) sayMost();
      else selection.set(select(now, item.StockId, [item.StockId]));
    },
    chooseAll: () =>
      selection.set(new Map(selectUpTo(rows.map(idOf), [...selection.get().keys()], most).map((id) => [id, [id]]))),
  };
}
