import { useState } from 'react';
import type { SteamAccount } from '@/core/api/steam';
import { useStored } from '@/core/store';

/**
 * The Steam account that gets what is bought, and how to choose another one: at first the given or the usual one. The usual one takes the
 * place of a choice that was unbound meanwhile, maybe on another device.
 */
export function useReceiver(first?: SteamAccount) {
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const usual = useStored('RECEIVEGOODSSTEAMINFO');
  const [chosen, choose] = useState(first?.SteamId ? first : usual);
  const receiver = accounts.some(({ SteamId }) => SteamId === chosen?.SteamId) ? chosen : usual;
  return [receiver, choose] as const;
}
