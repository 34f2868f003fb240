import { useEffect } from 'react';
import { useStored } from '@/core/store';
import { keepConnected } from './keepConnected';

/** Keeps the push hub's line open for whoever is signed in. Another key of his needs another line. */
export function usePushHub(): void {
  const user = useStored('USERINFO');
  const [userId, key] = [user?.UserId, user?.UserToken];
  useEffect(() => (userId ? keepConnected() : undefined), [userId, key]);
}
