import { day } from '../world/time';

/** For what no request waits for: an error in it is reported, and stops nothing else. */
export function attempt(run: () => void): void {
  try {
    run();
  } catch (error) {
    console.error(error);
  }
}

/** Runs something once, after so many milliseconds. */
export function later(time: number, run: () => void): void {
  if (time === Infinity) return;
  // Node's timers take 24 days at most.
  const step = Math.min(time, day);
  setTimeout(() => (step < time ? later(time - step, run) : attempt(run)), Math.max(0, step)).unref();
}

/** Runs something again and again. */
export const every = (time: number, run: () => void): void => void setInterval(() => attempt(run), time).unref();

const plans = new WeakMap<object, object>();

/** What becomes of a thing by itself at that moment. It has one such step at a time: the next takes its place, and `Infinity` ends it. */
export function plan(thing: object, moment: number, run: () => void): void {
  const step = {};
  plans.set(thing, step);
  later(moment - Date.now(), () => plans.get(thing) === step && run());
}
