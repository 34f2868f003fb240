import { useRef } from 'react';
import { compareMoney } from '@/core/helpers/money';

/**
 * For a button below an amount. In a browser the tap blurs the field first, which may correct the amount: the user has to see the new one
 * before anything is sent. Put `onPointerDown` on a view around the button, and send nothing when `hasChanged()`.
 */
export function useSeenAmount(amount: string) {
  const seen = useRef<string>(undefined);
  return {
    onPointerDown: () => void (seen.current = amount),
    hasChanged: (): boolean => {
      const before = seen.current;
      seen.current = undefined;
      return before !== undefined && compareMoney(before, amount) !== 0;
    },
  };
}
