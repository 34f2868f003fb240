let isOpen = true;

/** One guard for the whole app: an action runs at once, and for a moment after it no other guarded one does. */
export function HandleSingleTap<Result>(action: () => Result, window = 500): Result | undefined {
  if (!isOpen) return undefined;
  isOpen = false;
  setTimeout(() => (isOpen = true), window);
  return action();
}
