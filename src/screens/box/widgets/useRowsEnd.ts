import { useEffect } from 'react';
import { reload } from '@/core/net/reload';

/** The server may need a moment after the end of the time. */
const MOMENT = 1000;
/** The longest delay of `setTimeout`; with a longer one it would run at once. */
const LONGEST = 2 ** 31 - 1;

interface Row {
  RemainingTime?: number | string | null;
  /** When the response arrived. */
  answeredAt?: number;
}

/** Reloads when the remaining time of any of these rows is over, even if that row isn't rendered. */
export function useRowsEnd(rows: readonly Row[]): void {
  const first = Math.min(
    ...rows.map(({ RemainingTime, answeredAt = 0 }) =>
      Number(RemainingTime) > 0 ? answeredAt + Number(RemainingTime) * 1000 : Infinity,
    ),
  );
  useEffect(() => {
    if (first === Infinity) return undefined;
    const timer = setTimeout(() => reload(), Math.min(Math.max(0, first - Date.now()) + MOMENT, LONGEST));
    return () => clearTimeout(timer);
  }, [first]);
}
