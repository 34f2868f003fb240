import { useEffect, useState, useSyncExternalStore } from 'react';
import { getCurrentDate } from '@/core/helpers/timeTexts';
import { generateSteamGuardCodeForTime, WINDOW } from './code';

const eachSecond = (listener: () => void) => {
  const timer = setInterval(listener, 1000);
  return () => clearInterval(timer);
};

/**
 * The current Steam Guard code, and the seconds until the next one. Both are computed from the clock, not counted down,
 * since a covered screen misses the end of its code.
 */
export function useGuardCode(secret: string): { code: string; left: number } {
  const now = useSyncExternalStore(eachSecond, getCurrentDate);
  const start = now - (now % WINDOW);
  const [code, setCode] = useState('');
  useEffect(() => {
    if (!secret) return undefined;
    let isOver = false;
    void generateSteamGuardCodeForTime(start, secret).then((made) => isOver || setCode(made));
    return () => void (isOver = true);
  }, [start, secret]);
  return { code, left: start + WINDOW - now };
}
