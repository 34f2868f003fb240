import { useEffect } from 'react';
import { reload } from '@/core/net/reload';

/** The server may be a moment late. */
const MOMENT = 1000;
/** A timer that is set for longer runs at once. */
const LONGEST = 2 ** 31 - 1;

interface Row {
  RemainingTime?: number | string | null;
  /** When it came, on the phone's clock. */
  answeredAt?: number;
}

/** Loads again when the time of the first of these rows is over, wherever it is scrolled. */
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
