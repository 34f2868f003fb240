import type { GestureResponderEvent } from 'react-native';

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

/** How long nobody may have tapped a place before what has come there counts. */
const SETTLED = 1000;
const NEAR = 20;

let last = { x: 0, y: 0 };
let movedAt = 0;

/** When a row leaves a list, the next one comes to its place, with the same buttons. */
export const noteRowsMoved = (): void => void (movedAt = Date.now());

/** Whoever goes on tapping the same place means what was there before the rows moved. */
export function isMisplaced(event: GestureResponderEvent | undefined): boolean {
  const { pageX: x = NaN, pageY: y = NaN } = event?.nativeEvent ?? {};
  const isSame = Date.now() - movedAt < SETTLED && Math.hypot(x - last.x, y - last.y) < NEAR;
  if (isSame) noteRowsMoved();
  last = { x, y };
  return isSame;
}
