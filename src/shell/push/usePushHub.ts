import { useEffect } from 'react';
import { useIsSignedIn, useUser } from '@/core/login/session';
import { keepConnected } from './keepConnected';

/** Keeps the signed-in user connected to the push hub. A new `UserToken` needs a new connection. */
export function usePushHub(): void {
  const isSignedIn = useIsSignedIn();
  const user = useUser();
  const [userId, key] = [user?.UserId, user?.UserToken];
  useEffect(() => (isSignedIn && userId ? keepConnected() : undefined), [isSignedIn, userId, key]);
}
