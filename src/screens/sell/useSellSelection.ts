import { useEffect, useEffectEvent } from 'react';
import { Keyboard } from 'react-native';
import { useNavigation } from '@react-navigation/native';
import { emit, useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import type { PagedResult } from '@/core/net/pagedList';
import { ToastUtil } from '@/core/ToastUtil';
import {
  countSelected,
  deselect,
  keepPresent,
  noSelection,
  select,
  selectAll,
  selectCount,
  selectedItems,
  SELECTION_LIMIT,
} from '@/trade/selection/selection';
import { useSelection } from '@/trade/selection/useSelection';
import type { SellList } from './lists';

/** A selected row, with the ids of its selected items. */
export interface Chosen<Row> {
  row: Row;
  items: readonly string[];
}

interface Options<Row> {
  list: SellList;
  /** The list is in front, so the bar above the tab bar shows its selection. */
  isShown: boolean;
  /** The total that the bar shows after the slash. */
  total: number;
  idOf: (row: Row) => string;
  /** The items of a row that can be selected. */
  itemsOf: (row: Row) => readonly string[];
  /** Why a row can't be selected. The reason may be an empty text. */
  refusalOf?: (row: Row) => string | undefined;
  /** The actions of the bar's two buttons. They get the current selection, in the order in which it was made. */
  onOffShelf: (chosen: Chosen<Row>[]) => void;
  onEditPrice: (chosen: Chosen<Row>[]) => void;
}

/** The selected rows of a list on the Sell tab, and the actions of the bar's buttons. */
export function useSellSelection<Row>(
  { rows, key, answeredAt }: Pick<PagedResult<Row>, 'rows' | 'key' | 'answeredAt'>,
  { list, isShown, total, idOf, itemsOf, refusalOf = () => undefined, onOffShelf, onEditPrice }: Options<Row>,
) {
  const t = useTexts();
  const selection = useSelection();
  const clear = () => selection.set(noSelection);

  const updateBar = useEffectEvent(() => {
    if (!isShown) return;
    emit('SellSelectBottomChangeNoti', {
      selectData: selectedItems(selection.get()),
      totalNum: total,
      type: list,
    });
  });
  useEffect(() => selection.listen(() => updateBar()), [selection]);
  useEffect(() => {
    if (!isShown) return undefined;
    // Waits until the keyboard has closed, since the bar would jump above it.
    const closed = Keyboard.isVisible() ? Keyboard.addListener('keyboardDidHide', () => updateBar()) : undefined;
    if (!closed) updateBar();
    return () => {
      closed?.remove();
      emit('SellSelectBottomChangeNoti', {});
    };
  }, [isShown]);
  useEffect(() => updateBar(), [total]);
  // Other tabs clear the bar, so it is updated on focus.
  const navigation = useNavigation();
  useEffect(() => navigation.addListener('focus', () => updateBar()), [navigation]);

  // Another query clears the selection. After a reload of the same rows, those that are still selectable stay selected.
  useEffect(() => selection.set(noSelection), [selection, key]);
  const keepSelected = useEffectEvent(() => {
    const allowed = rows.filter((row) => refusalOf(row) === undefined);
    selection.set(keepPresent(selection.get(), allowed, idOf, itemsOf));
  });
  useEffect(() => keepSelected(), [answeredAt]);

  const isMeant = (code: number | string) => Number(code) === list;
  const chosen = (): Chosen<Row>[] =>
    [...selection.get()].flatMap(([id, items]) => {
      const row = items.length ? rows.find((each) => idOf(each) === id) : undefined;
      return row ? [{ row, items }] : [];
    });
  useEvent('SellBottomSelectAllNoti', (code) => {
    if (!isMeant(code) || countSelected(selection.get()) >= SELECTION_LIMIT) return;
    const refusals = new Set<string>();
    const allowed = rows.filter((row) => {
      const refusal = refusalOf(row);
      if (refusal) refusals.add(refusal);
      return refusal === undefined;
    });
    selection.set(selectAll(allowed, idOf, itemsOf));
    for (const refusal of refusals) ToastUtil.showText(refusal);
  });
  useEvent('SellBottomCancelSelectNoti', (code) => void (isMeant(code) && clear()));
  useEvent('SellBottomSellectSellOutNoti', (code) => void (isMeant(code) && onOffShelf(chosen())));
  useEvent('SellBottomSellectEditPriceNoti', (code) => void (isMeant(code) && onEditPrice(chosen())));

  const tellLimit = () => ToastUtil.showText(t('kc_max_select_tip', { max: SELECTION_LIMIT }));
  return {
    selection,
    clear,
    tap: (row: Row) => {
      const now = selection.get();
      const refusal = refusalOf(row);
      if (now.has(idOf(row))) selection.set(deselect(now, idOf(row)));
      else if (refusal !== undefined) void (refusal && ToastUtil.showText(refusal));
      else if (countSelected(now) >= SELECTION_LIMIT) tellLimit();
      else selection.set(select(now, idOf(row), itemsOf(row)));
    },
    setCount: (row: Row, count: number) => {
      const next = selectCount(selection.get(), idOf(row), itemsOf(row), count);
      if (next.get(idOf(row))!.length < count) tellLimit();
      selection.set(next);
    },
  };
}
