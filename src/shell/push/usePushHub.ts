import { useEffect } from 'react';
import { useStored } from '@/core/store';
import { keepConnected } from './keepConnected';

/** Keeps the signed-in user connected to the push hub. A new `UserToken` needs a new connection. */
export function usePushHub(): void {
  const user = useStored('USERINFO');
  const [userId, key] = [user?.UserId, user?.UserToken];
  useEffect(() => (userId ? keepConnected() : undefined), [userId, key]);
}
