import { useSyncExternalStore } from 'react';

/** A value that lives outside of React's state, and that components follow. */
export interface Shared<Value> {
  get: () => Value;
  set: (next: Value) => void;
  /** Runs the listener after each change. Returns how to stop it. */
  listen: (listener: () => void) => () => void;
}

export function makeShared<Value>(value: Value): Shared<Value> {
  const listeners = new Set<() => void>();
  return {
    get: () => value,
    set: (next) => {
      if (Object.is(next, value)) return;
      value = next;
      listeners.forEach((tell) => tell());
    },
    listen: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

const asItIs = (value: unknown): unknown => value;

/** Re-renders when the value changes or, with `read`, what that takes from it. A new array or object each time would re-render for ever. */
export function useShared<Value>(shared: Shared<Value>): Value;
export function useShared<Value, Taken>(shared: Shared<Value>, read: (value: Value) => Taken): Taken;
export function useShared<Value>({ get, listen }: Shared<Value>, read: (value: Value) => unknown = asItIs) {
  return useSyncExternalStore(
    listen,
    () => read(get()),
    () => read(get()),
  );
}
