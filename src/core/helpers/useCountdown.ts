import { use, useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';
import { Router, ThisRoute } from '@/core/navigation/router';
import { useStored } from '@/core/store';

/**
 * The end of a countdown: either seconds from a moment on the phone's clock
 * (a response's `answeredAt`, the time of a tap), or a time on the server's clock.
 */
export type Target = { inSeconds: number; since?: number } | { atServerTime: number } | undefined;

/** The target's time on the phone's clock. `ahead`: by how many seconds the server's is. */
const momentOf = (target: Exclude<Target, undefined>, ahead: number): number =>
  'inSeconds' in target ? (target.since ?? Date.now()) + target.inSeconds * 1000 : target.atServerTime - ahead * 1000;

const left = (moment: number | undefined) =>
  moment === undefined ? 0 : Math.max(0, Math.ceil((moment - Date.now()) / 1000));

/**
 * The whole seconds until a time. Computed from the clock, so it is right again after the app was in the background.
 * `onEnd` is called once, at zero, also for a row that mounts only after its time. Zero seconds are no countdown: a response that still
 * says so after `onEnd` has loaded it again would go on forever. Another target restarts it.
 */
export function useCountdown(target: Target, onEnd?: () => void): number {
  // Known only after the start, and another one once somebody has set the phone's clock.
  const ahead = useStored('DiffTIME') ?? 0;
  const name = target && JSON.stringify('inSeconds' in target ? target : [target, ahead]);
  const [running, setRunning] = useState(() => ({ name, moment: target && momentOf(target, ahead) }));
  const [seconds, setSeconds] = useState(() => left(running.moment));
  if (running.name !== name) {
    const moment = target && momentOf(target, ahead);
    setRunning({ name, moment });
    setSeconds(left(moment));
  }
  const { key } = use(ThisRoute);
  const ended = useEffectEvent(() => onEnd?.());
  const { moment } = running;
  const counts = !!target && !('inSeconds' in target && target.inSeconds <= 0);
  useEffect(() => {
    if (!counts) return undefined;
    let isOver = false;
    const tick = () => {
      if (isOver || AppState.currentState === 'background') return;
      const now = left(moment);
      // Phones would render screens that nobody can see each second.
      if (now > 0 && Router.isBuried(key)) return;
      setSeconds(now);
      if (now > 0) return;
      isOver = true;
      ended();
    };
    tick();
    const timer = setInterval(tick, 1000);
    const state = AppState.addEventListener('change', tick);
    return () => {
      isOver = true;
      clearInterval(timer);
      state.remove();
    };
  }, [counts, moment, key]);
  return seconds;
}
