import { useEffect, useState } from 'react';
import { useEvent } from '@/core/events';

const PATIENCE = 60_000;

/**
 * The payment app reports a success before the server has the money. Until it has, or a minute is over, nobody should be asked to pay once
 * more.
 */
export function useAwaitedPayment(
  success: 'BoxPayDepositSuccessNoti' | 'BoxBondSuccessNoti',
  isMissing: boolean,
): boolean {
  const [isAwaited, setAwaited] = useState(false);
  if (isAwaited && !isMissing) setAwaited(false);
  useEvent(success, () => setAwaited(true));
  useEffect(() => {
    if (!isAwaited) return undefined;
    const timer = setTimeout(() => setAwaited(false), PATIENCE);
    return () => clearTimeout(timer);
  }, [isAwaited]);
  return isAwaited;
}
