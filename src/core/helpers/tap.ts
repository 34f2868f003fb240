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
export const SETTLED = 1000;
const NEAR = 20;

/** Beside a dialog or menu, which closes it. */
export const OUTSIDE = 'outside';

let last = { x: 0, y: 0, button: undefined as unknown };
let ignoredAt = 0;
let uncoveredAt = 0;

/** A dialog, menu or toast has closed. Who has tapped beside it means what lies below. */
export const uncover = (): void => {
  if (last.button !== OUTSIDE) uncoveredAt = Date.now();
};

/** Somebody has swiped since they last tapped: they mean what has come there. */
export const forgetTap = (): void => void (last = { x: NaN, y: NaN, button: undefined });

/** Whether the last button that was tapped was lower in the window than this. */
export const isLastTapBelow = (y: number): boolean => last.y > y;

/**
 * Whoever goes on tapping a place means the button that was there, not that of the next row or of a question, which has come there since, nor what
 * a dialog has covered. Keyboards and screen readers press a button at no place. `changedAt`: when it came there; `null` for what always counts.
 */
export function isMisplaced(
  event: GestureResponderEvent | undefined,
  button: unknown,
  changedAt: number | null,
): boolean {
  const { pageX: x = NaN, pageY: y = NaN, detail } = (event?.nativeEvent ?? {}) as Partial<MouseEvent>;
  const isIgnored =
    changedAt !== null &&
    Date.now() - Math.max(changedAt, uncoveredAt, ignoredAt) < SETTLED &&
    Math.hypot(x - last.x, y - last.y) < NEAR &&
    button !== last.button &&
    detail !== 0;
  if (isIgnored) ignoredAt = Date.now();
  last = { x, y, button: isIgnored ? last.button : button };
  return isIgnored;
}
