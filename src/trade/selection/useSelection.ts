import { useState, useSyncExternalStore } from 'react';
import { countSelected, deselect, noSelection, select, selectedItems, type Selection } from './selection';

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

/** The selection of a list. It lives outside of React's state: a tap re-renders the row that it changes, and not the list. */
export const useSelection = (): SelectionStore => useState(makeSelection)[0];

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
