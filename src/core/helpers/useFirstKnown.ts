import { useState } from 'react';

/**
 * Keeps the first value that isn't `undefined`, for preselected choices: the record behind one may load again just before the tap on "OK",
 * and name another.
 */
export function useFirstKnown<Value>(value: Value | undefined): Value | undefined {
  const [first, setFirst] = useState(value);
  if (first === undefined && value !== undefined) setFirst(value);
  return first ?? value;
}
