import type { GestureResponderEvent } from 'react-native';
import { pauseLeft } from './time';

let isOpen = true;

let typedAt = 0;
/**
 * Until the typed text has rendered. Busy phones hand over several events before that: a tap among them would send the text of before. For a
 * second at most: a field that has gone, or is on a covered page, never says that it has rendered.
 */
export const holdTaps = (): void => void (typedAt = Date.now());
export const freeTaps = (): void => void (typedAt = 0);
export const areTapsHeld = (): boolean => pauseLeft(1000, typedAt) > 0;

/** One throttle for the whole app: after an action, all other guarded actions are ignored for a moment. */
export function HandleSingleTap<Result>(action: () => Result, window = 500): Result | undefined {
  if (!isOpen || areTapsHeld()) return undefined;
  isOpen = false;
  setTimeout(() => (isOpen = true), window);
  return action();
}

/** How long a button ignores whoever goes on tapping the place where it has come up. */
export const SETTLED = 1000;
/** How long the second half of a double tap can take. */
export const DOUBLE_TAP = 300;
/** How long a finger is on its way to what it has seen. */
const REACTION = 300;
/** How far apart a finger taps when it means the same place, in points. */
const NEAR = 40;

/** What lies beside a dialog or menu, and closes it. */
export const OUTSIDE = 'outside';

const nowhere = { x: NaN, y: NaN, at: 0, button: undefined as unknown };
let last = nowhere;
let ignoredAt = 0;
let uncovered = { at: 0, pause: 0 };

/** A dialog, menu or toast has closed. Whoever has tapped beside it means what lies below, except by a double tap. */
export const uncover = (): void => {
  uncovered = { at: Date.now(), pause: last.button === OUTSIDE ? DOUBLE_TAP : SETTLED };
};

let turnedAt = 0;

/** Another page is in front. The second half of a double tap, on "back" say, doesn't mean what is there. */
export const turnPage = (): void => void (turnedAt = Date.now());

/** Somebody has swiped since they last tapped: they mean what has come there. */
export const forgetTap = (): void => void (last = nowhere);

/**
 * Whoever goes on tapping a place means the button that was there, not the one that has come there since: on the next page, in the next row, in
 * a question or below a dialog that has closed. Returns for how many milliseconds such taps are ignored, or 0 for a tap that counts. `cameAt`:
 * when the button came there; 0 for one that always counts, unless a dialog or page has just uncovered it. `commits`: it waits for a second without
 * taps. Others are heard after a second, however often they are tapped. Keyboards and screen readers press a button at no place. `movedAt`: when
 * other buttons have changed places with it. A first tap right after that was meant for what was there, too.
 */
export function ignoreTap(
  event: GestureResponderEvent | undefined,
  button: unknown,
  cameAt: number,
  commits = false,
  movedAt = 0,
): number {
  const { pageX: x = NaN, pageY: y = NaN, detail } = (event?.nativeEvent ?? {}) as Partial<MouseEvent>;
  const isFinger = detail !== 0 && !Number.isNaN(x);
  const goesOn = isFinger && button !== last.button && Math.hypot(x - last.x, y - last.y) < NEAR;
  const rest = Math.max(
    pauseLeft(SETTLED, Math.max(cameAt, movedAt)),
    // A choice may have closed its list, or opened something, and so moved this button below the finger.
    cameAt && pauseLeft(DOUBLE_TAP, last.at),
    pauseLeft(uncovered.pause, uncovered.at),
    pauseLeft(DOUBLE_TAP, turnedAt),
    commits ? pauseLeft(SETTLED, ignoredAt) : 0,
  );
  const isIgnored = (goesOn && rest > 0) || (isFinger && pauseLeft(REACTION, movedAt) > 0);
  last = { x, y, ...(isIgnored ? { at: last.at, button: last.button } : { at: Date.now(), button }) };
  if (!isIgnored) return 0;
  ignoredAt = Date.now();
  return commits ? SETTLED : rest;
}
