import { useState } from 'react';
import { emit, useEvent } from '@/core/events';
import { useSelecting } from '@/core/navigation/leaving';
import { makeShared, useShared, type Shared } from '@/core/shared';
import { countSelected, deselect, noSelection, select, selectedItems, without, type Selection } from './selection';

/** A list's selected rows. */
export type SelectionStore = Shared<Selection>;

/**
 * Deselects items in all lists after an action on them. Pass only those that have succeeded, by the ids that the lists
 * use.
 */
export const endSelection = (items: readonly string[]): void => emit('SelectionEnded', items);

/**
 * The selection of a list. It is stored outside of React's state, so that a tap only re-renders its row and not the
 * list. Items are deselected after an action on them: see `endSelection`. `isHandedBack`: the page below receives the
 * selection when this one closes.
 */
export function useSelection({ isHandedBack = false } = {}): SelectionStore {
  const [selection] = useState(() => makeShared(noSelection));
  useEvent('SelectionEnded', (items) => selection.set(without(selection.get(), items)));
  useSelecting(() => !isHandedBack && countSelected(selection.get()) > 0);
  return selection;
}

/** The selected items of a row; `undefined` if the row isn't selected. */
export const useSelectedItems = (selection: SelectionStore, row: string): readonly string[] | undefined =>
  useShared(selection, (rows) => rows.get(row));

/** Whether a row without further items is selected, and a function that toggles it. There is no limit. */
export function useRowSelection(selection: SelectionStore, row: string): [isSelected: boolean, toggle: () => void] {
  const isSelected = !!useSelectedItems(selection, row);
  const toggle = () => {
    const now = selection.get();
    selection.set(now.has(row) ? deselect(now, row) : select(now, row, [row], Infinity));
  };
  return [isSelected, toggle];
}

/** The ids of all selected items, for rendering. Handlers read `selection.get()`. */
export const useSelectedIds = (selection: SelectionStore): readonly string[] => selectedItems(useShared(selection));

/** The number of selected items. */
export const useSelectedCount = (selection: SelectionStore): number => useShared(selection, countSelected);
