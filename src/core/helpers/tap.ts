let isOpen = true;

/** Whether a tap at this moment would be ignored as the second half of a double tap. */
export const isSecondTap = (): boolean => !isOpen;

/** One throttle for the whole app: after an action, all other guarded actions are ignored for a moment. */
export function HandleSingleTap<Result>(action: () => Result, window = 500): Result | undefined {
  if (!isOpen) return undefined;
  isOpen = false;
  setTimeout(() => (isOpen = true), window);
  return action();
}
