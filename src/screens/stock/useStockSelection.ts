import { useEffect, useEffectEvent, useRef } from 'react';
import { Keyboard } from 'react-native';
import { useNavigation } from '@react-navigation/native';
import type { StockItem } from '@/core/api/stock';
import { emit, useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { useQuickAction } from '@/core/net/actions';
import { type PagedResult } from '@/core/net/pagedList';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import {
  countSelected,
  deselect,
  keepPresent,
  noSelection,
  selectCount,
  SELECTION_LIMIT,
  type Selection,
} from '@/trade/selection/selection';
import { useSelection } from '@/trade/selection/useSelection';
import { selectableItems } from '@/trade/stock/rules';
import { selectAllRows, tapRow } from '@/trade/stock/selecting';
import type { MergeGoodsDetailParams } from '@/trade/stock/shelving';
import { sell, type WayToSell } from './sell';

const idOf = ({ AssetId }: StockItem) => AssetId;

interface Options {
  /** Identical items are merged into one row. */
  merging: boolean;
  /** The number of all items, including those that haven't loaded. */
  total: number;
  /** The list's page is in front. Otherwise the bar is hidden. */
  isShown: boolean;
}

/** The selected items of the inventory. The bar above the tab bar shows their number, and sends its commands here. */
export function useStockSelection(
  { rows, key, answeredAt }: Pick<PagedResult<StockItem>, 'rows' | 'key' | 'answeredAt'>,
  { merging, total, isShown }: Options,
) {
  const t = useTexts();
  const selection = useSelection();
  const source = { rows, merging };
  const update = (next: Selection | string) => {
    if (typeof next === 'string') ToastUtil.showText(next);
    else selection.set(next);
  };

  const updateBar = useEffectEvent(() =>
    emit('StockSelectBottomChangeNoti', {
      selectDataNum: isShown ? countSelected(selection.get()) : 0,
      totalNum: String(isShown ? total : 0),
      type: isShown ? 0 : 1,
    }),
  );
  useEffect(() => {
    const unlisten = selection.listen(() => updateBar());
    return () => {
      unlisten();
      emit('StockSelectBottomChangeNoti', {});
    };
  }, [selection]);
  useEffect(() => {
    // Waits until the keyboard has closed, since the bar would jump above it.
    if (!Keyboard.isVisible()) return updateBar();
    const closed = Keyboard.addListener('keyboardDidHide', () => {
      closed.remove();
      updateBar();
    });
    return () => closed.remove();
  }, [isShown, total]);
  const navigation = useNavigation();
  useEffect(() => navigation.addListener('focus', () => updateBar()), [navigation]);

  // Another query clears the selection. After a reload of the same rows, the items that still exist stay selected.
  useEffect(() => selection.set(noSelection), [selection, key]);
  const keepSelected = useEffectEvent(() =>
    selection.set(
      keepPresent(selection.get(), rows, idOf, (row) =>
        merging ? row.Items.filter(({ CanPublish }) => CanPublish).map(idOf) : selectableItems(row, merging),
      ),
    ),
  );
  useEffect(() => keepSelected(), [answeredAt]);

  const page = usePage();
  const selling = useQuickAction((way: WayToSell) => sell(page, way, rows, selection.get()));
  useEvent('StockBottomEventNoti', (command) => {
    if (command === '1') selection.set(selectAllRows(selection.get(), source));
    else if (command === '2') selection.set(noSelection);
    else void selling.run(command);
  });

  /** The selected items of a row before its count field was emptied, so that typing a new count selects them again. */
  const emptied = useRef<readonly string[]>([]);
  const setCount = (row: StockItem, count: number, only?: readonly string[]) => {
    const chosen = selection.get().get(idOf(row));
    if (chosen?.length) emptied.current = chosen;
    const items = only ?? selectableItems(row, merging, emptied.current);
    const now = new Map(selection.get()).set(idOf(row), emptied.current);
    const next = selectCount(now, idOf(row), items, count);
    if (next.get(idOf(row))!.length < Math.min(count, items.length))
      ToastUtil.showText(t('kc_max_select_tip', { max: SELECTION_LIMIT }));
    selection.set(next);
  };

  /** Selects items of a merged row that were chosen on its own page. */
  const setItems = (row: StockItem, chosen: readonly string[]) => {
    const others = deselect(selection.get(), idOf(row));
    const items = selectableItems(row, merging, chosen).filter((id) => chosen.includes(id));
    // Like a tapped item, the chosen ones may not be sellable together with the rest of the selection.
    const next = items.length ? tapRow(others, row, source, t, chosen) : others;
    update(next);
    if (typeof next === 'string') return false;
    if (items.length) setCount(row, items.length, items);
    return true;
  };

  return {
    selection,
    clear: () => selection.set(noSelection),
    tap: (row: StockItem) => update(tapRow(selection.get(), row, source, t)),
    setCount: (row: StockItem, count: number) => setCount(row, count),
    openMerged: (row: StockItem) => {
      const index = rows.indexOf(row);
      const items = selection.get().get(idOf(row));
      page.push('/MergeGoodsDetailView', {
        data: row,
        index,
        selectedIndexes: items ? [{ index, items }] : [],
        onChosen: (chosen) => setItems(row, chosen),
      } satisfies MergeGoodsDetailParams);
    },
  };
}
