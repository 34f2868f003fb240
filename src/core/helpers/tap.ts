import type { GestureResponderEvent } from 'react-native';

let isOpen = true;

/**
 * One throttle for the whole app: after a tap that opens or sends something, all taps are ignored for a moment. With a `window` of 0, the
 * action itself begins no such pause.
 */
export function HandleSingleTap<Result>(action: () => Result, window = 500): Result | undefined {
  if (!isOpen) return undefined;
  if (window) {
    isOpen = false;
    setTimeout(() => (isOpen = true), window);
  }
  return action();
}

/** How far apart a finger taps when it means the same place, in points. */
const NEAR = 40;
let last = { x: NaN, y: NaN };

/** Whether somebody taps where they have tapped last. Keyboards and screen readers press at no place, or at 0. */
export function isSamePlace(event: GestureResponderEvent | undefined): boolean {
  const { pageX, pageY } = event?.nativeEvent ?? {};
  const before = last;
  last = { x: pageX || NaN, y: pageY || NaN };
  return Math.hypot(last.x - before.x, last.y - before.y) < NEAR;
}
