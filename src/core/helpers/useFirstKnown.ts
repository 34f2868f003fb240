import { useState } from 'react';

/**
 * For what is preselected: it stays what it was at first. What it was taken from may load again just before the tap on "OK", and name
 * another by then.
 */
export function useFirstKnown<Value>(value: Value | undefined): Value | undefined {
  const [first, setFirst] = useState(value);
  if (first === undefined && value !== undefined) setFirst(value);
  return first ?? value;
}
