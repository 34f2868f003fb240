import { useState } from 'react';
import { useOwner } from '@/core/login/session';
import { stored } from '@/core/store';

/** Whether the user accepts the terms of sale or of pre-sales. After the first time, the box is ticked by default. */
export function useSaleAgreement(kind: '' | '0CD' = ''): { isAgreed: boolean; toggleAgreed: () => void } {
  const user = useOwner();
  const key = user ? (`${user}${kind}` as `${number}`) : undefined;
  const [isAgreed, setAgreed] = useState(() => !!key && stored.get(key) === true);
  return {
    isAgreed,
    toggleAgreed: () => {
      if (!isAgreed && key) stored.set(key, true);
      setAgreed(!isAgreed);
    },
  };
}
