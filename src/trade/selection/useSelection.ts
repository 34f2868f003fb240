import { useState } from 'react';
import { emit, useEvent } from '@/core/events';
import { useSelecting } from '@/core/navigation/leaving';
import { makeShared, useShared, type Shared } from '@/core/shared';
import { countSelected, deselect, noSelection, select, selectedItems, without, type Selection } from './selection';

/** A list's selected rows. */
export type SelectionStore = Shared<Selection>;

/**
 * Something was done with these items, by the ids that lists select: they aren't selected any more, wherever that was. What has failed stays
 * selected.
 */
export const endSelection = (items: readonly string[]): void => emit('SelectionEnded', items);

/**
 * The selection of a list. It lives outside of React's state: a tap re-renders the row that it changes, and not the list. It ends with what
 * it was made for: see `endSelection`. `isHandedBack`: the page below gets it, however this one closes.
 */
export function useSelection({ isHandedBack = false } = {}): SelectionStore {
  const [selection] = useState(() => makeShared(noSelection));
  useEvent('SelectionEnded', (items) => selection.set(without(selection.get(), items)));
  useSelecting(() => !isHandedBack && countSelected(selection.get()) > 0);
  return selection;
}

/** The selected items of a row; `undefined` when it isn't selected. */
export const useSelectedItems = (selection: SelectionStore, row: string): readonly string[] | undefined =>
  useShared(selection, (rows) => rows.get(row));

/** Whether a row that stands for itself alone is selected, and how to turn that round. There is no limit. */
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

/** How many items are selected in all. */
export const useSelectedCount = (selection: SelectionStore): number => useShared(selection, countSelected);
