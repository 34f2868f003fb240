import { useSyncExternalStore } from 'react';
import type { UserInfo } from '@/core/api/user';
import { stored, useStored } from '@/core/store';

/*
 * Who is signed in. Nobody else reads the stored user, tokens or consent to find out.
 */

/** An expired login leaves the user's record in the store, and takes the tokens. A sign-out takes both. */
const isSignedIn = (): boolean => stored.has('TokenKey');

let owner = isSignedIn() ? stored.get('USERINFO')?.UserId : undefined;
let login = 0;
let wasSignedIn = isSignedIn();

stored.listen((key, isElsewhere) => {
  const isIn = isSignedIn();
  const user = stored.get('USERINFO');
  // After an expired login, another browser tab removes the record when it starts. Here that is a sign-out.
  const isSignOut = (wasSignedIn && !isIn) || (key === 'USERINFO' && !isElsewhere);
  const next = user ? user.UserId : isSignOut ? undefined : owner;
  wasSignedIn = isIn;
  if (next === owner) return;
  owner = next;
  login++;
});

export const session = {
  /** The user whose screens are open: survives an expired login, ends with a sign-out or another user. Query keys contain it. */
  get owner(): string | undefined {
    return owner;
  },
  /** Another number whenever somebody else is there, also by another browser tab: what began before is no longer wanted. */
  get login(): number {
    return login;
  },
  get isSignedIn(): boolean {
    return isSignedIn();
  },
  /** The owner's record. In components: `useUser()`. */
  get user(): UserInfo | undefined {
    return stored.get('USERINFO');
  },
  /** The access token of requests; "" for guests. */
  get token(): string {
    return stored.get('TokenKey') ?? '';
  },
};

const useSession = <Value>(read: () => Value): Value => useSyncExternalStore(stored.listen, read, read);

export const useOwner = (): string | undefined => useSession(() => owner);
export const useIsSignedIn = (): boolean => useSession(isSignedIn);
export const useToken = (): string => useSession(() => session.token);
export const useUser = (): UserInfo | undefined => useStored('USERINFO');

/** Runs the listener when the user's record has changed. Returns how to stop it. */
export const onUserChange = (listener: () => void): (() => void) =>
  stored.listen((key) => {
    if (key === 'USERINFO') listener();
  });

/** Runs the listener when another browser tab has signed somebody in or out. Returns how to stop it. */
export const onLoginElsewhere = (listener: () => void): (() => void) =>
  stored.listen((key, isElsewhere) => {
    if (isElsewhere && key === 'TokenKey') listener();
  });

/** Stores the user's record as the server has it now. */
export const keepUser = (user: UserInfo): void => stored.set('USERINFO', user);

/** When the user consented, if that was since the start. */
export let consentTime: number | undefined;

/** Whether the user has agreed to the terms. Until then no outside service starts, and no device id is sent. */
export const hasConsent = (): boolean => stored.get('AGREEMENTPOLICYEDITINGTIME') === 'true';
export const giveConsent = (): void => {
  consentTime = Date.now();
  stored.set('AGREEMENTPOLICYEDITINGTIME', 'true');
};
export const useConsent = (): boolean => useStored('AGREEMENTPOLICYEDITINGTIME') === 'true';
