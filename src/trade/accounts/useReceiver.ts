import { useState } from 'react';
import type { SteamAccount } from '@/core/api/steam';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useStored } from '@/core/store';

/**
 * The Steam account that gets what is bought, and how to choose another one: at first the given or the usual one. Where only one is left,
 * maybe since others were unbound on another device, nothing can be chosen, so it is that one. Of several, none takes another's place by itself.
 */
export function useReceiver(first?: SteamAccount) {
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const usual = useFirstKnown(useStored('RECEIVEGOODSSTEAMINFO'));
  const [chosen, choose] = useState(first?.SteamId ? first : usual);
  const receiver = accounts.length === 1 ? accounts[0] : (chosen ?? usual);
  return [receiver, choose] as const;
}
