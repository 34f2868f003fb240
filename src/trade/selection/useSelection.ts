import { useState, useSyncExternalStore } from 'react';
import { emit, useEvent } from '@/core/events';
import { countSelected, deselect, noSelection, select, selectedItems, without, type Selection } from './selection';

/** A list's selected rows. */
export interface SelectionStore {
  get: () => Selection;
  set: (next: Selection) => void;
  /** Runs the listener after each change. Returns how to stop it. */
  listen: (listener: () => void) => () => void;
}

function makeSelection(): SelectionStore {
  let now = noSelection;
  const listeners = new Set<() => void>();
  return {
    get: () => now,
    set: (next) => {
      if (next === now) return;
      now = next;
      listeners.forEach((tell) => tell());
    },
    listen: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/**
 * Something was done with these items, by the ids that lists select: they aren't selected any more, wherever that was. What has failed stays
 * selected.
 */
export const endSelection = (items: readonly string[]): void => emit('SelectionEnded', items);

/**
 * The selection of a list. It lives outside of React's state: a tap re-renders the row that it changes, and not the list. It ends with what
 * it was made for: see `endSelection`.
 */
export function useSelection(): SelectionStore {
  const [selection] = useState(makeSelection);
  useEvent('SelectionEnded', (items) => selection.set(without(selection.get(), items)));
  return selection;
}

/** The selected items of a row; `undefined` when it isn't selected. */
export const useSelectedItems = ({ listen, get }: SelectionStore, row: string): readonly string[] | undefined =>
  useSyncExternalStore(
    listen,
    () => get().get(row),
    () => get().get(row),
  );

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
export const useSelectedIds = ({ listen, get }: SelectionStore): readonly string[] =>
  selectedItems(useSyncExternalStore(listen, get, get));

/** How many items are selected in all. */
export const useSelectedCount = ({ listen, get }: SelectionStore): number =>
  useSyncExternalStore(
    listen,
    () => countSelected(get()),
    () => countSelected(get()),
  );
