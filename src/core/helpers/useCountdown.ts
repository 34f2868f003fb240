import { useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';
import { stored } from '@/core/store';

/**
 * Where a countdown ends: seconds left, counted on the phone's clock from when they were said
 * (an answer's `answeredAt`, the moment of a tap), or a moment on the server's clock. Never both.
 */
export type Target = { inSeconds: number; since?: number } | { atServerTime: number } | undefined;

/** The moment of the target on the phone's clock. */
export const momentOf = (target: Exclude<Target, undefined>): number =>
  'inSeconds' in target
    ? (target.since ?? Date.now()) + target.inSeconds * 1000
    : target.atServerTime - (stored.get('DiffTIME') ?? 0) * 1000;

const left = (moment: number | undefined) =>
  moment === undefined ? 0 : Math.max(0, Math.ceil((moment - Date.now()) / 1000));

/**
 * The whole seconds until a moment, counted against the clock. It rests in the background, and is right again after it.
 * `onEnd` is called once, at zero, and only if it was above zero before. A changed target starts anew.
 */
export function useCountdown(target: Target, onEnd?: () => void): number {
  const name = target && JSON.stringify(target);
  const [running, setRunning] = useState(() => ({ name, moment: target && momentOf(target) }));
  const [seconds, setSeconds] = useState(() => left(running.moment));
  if (running.name !== name) {
    const moment = target && momentOf(target);
    setRunning({ name, moment });
    setSeconds(left(moment));
  }
  const ended = useEffectEvent(() => onEnd?.());
  const { moment } = running;
  useEffect(() => {
    if (left(moment) <= 0) return undefined;
    let isOver = false;
    const tick = () => {
      if (isOver || AppState.currentState === 'background') return;
      const now = left(moment);
      setSeconds(now);
      if (now > 0) return;
      isOver = true;
      ended();
    };
    const timer = setInterval(tick, 1000);
    const state = AppState.addEventListener('change', tick);
    return () => {
      isOver = true;
      clearInterval(timer);
      state.remove();
    };
  }, [moment]);
  return seconds;
}
