import { useState } from 'react';
import type { SteamAccount } from '@/core/api/steam';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useStored } from '@/core/store';

/**
 * The Steam account that receives a purchase, and a function to choose another one. It starts with `first`, or with the
 * user's default account. If the user has only one account left, it is always that one. With several accounts, it never
 * changes by itself.
 */
export function useReceiver(first?: SteamAccount) {
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const usual = useFirstKnown(useStored('RECEIVEGOODSSTEAMINFO'));
  const [chosen, choose] = useState(first?.SteamId ? first : usual);
  const receiver = accounts.length === 1 ? accounts[0] : (chosen ?? usual);
  return [receiver, choose] as const;
}
