import { useEffect, useRef, useState } from 'react';
import { pauseLeft } from './time';

/** Throttles a value: it changes at once after a pause, else at most once in `every` milliseconds. */
export function useThrottled<Value>(value: Value, every: number): Value {
  const [shown, setShown] = useState(value);
  const last = useRef(0);
  useEffect(() => {
    const timer = setTimeout(
      () => {
        last.current = Date.now();
        setShown(value);
      },
      pauseLeft(every, last.current),
    );
    return () => clearTimeout(timer);
  }, [value, every]);
  return shown;
}
