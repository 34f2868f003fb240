import { useEffect } from 'react';
import { useIsSignedIn, useUser } from '@/core/login/session';
import { keepConnected } from './keepConnected';

/** Keeps the signed-in user connected to the push hub. */
export function usePushHub(): void {
  const isSignedIn = useIsSignedIn();
  const userId = useUser()?.UserId;
  useEffect(() => (isSignedIn && userId ? keepConnected() : undefined), [isSignedIn, userId]);
}
