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
let last = { x: NaN, y: NaN, at: 0 };

/** When somebody tapped this place last; 0 if they have tapped elsewhere since. Keyboards and screen readers press at no place, or at 0. */
export function lastTapHere(event: GestureResponderEvent | undefined): number {
  const { pageX, pageY } = event?.nativeEvent ?? {};
  const before = last;
  last = { x: pageX || NaN, y: pageY || NaN, at: Date.now() };
  return Math.hypot(last.x - before.x, last.y - before.y) < NEAR ? before.at : 0;
}
