let isOpen = true;

/** Whether a tap that comes now is the second half of a double tap on something guarded. */
export const isSecondTap = (): boolean => !isOpen;

/** One guard for the whole app: an action runs at once, and for a moment after it no other guarded one does. */
export function HandleSingleTap<Result>(action: () => Result, window = 500): Result | undefined {
  if (!isOpen) return undefined;
  isOpen = false;
  setTimeout(() => (isOpen = true), window);
  return action();
}
