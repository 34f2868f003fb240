import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';

/** The user whose screens are open. An expired login doesn't change it: the same user may come back to them. */
let owner: string | undefined;

/**
 * Closes the open screens when another user takes over: by a login, by the account switcher, or in another browser tab.
 * The first login of a guest closes nothing. Returns how to stop it.
 */
export function closeScreensOfLastUser(): () => void {
  owner = stored.get('USERINFO')?.UserId;
  return stored.listen((key) => {
    const user = key === 'USERINFO' ? stored.get('USERINFO')?.UserId : undefined;
    if (!user || user === owner) return;
    if (owner) Router.startOver();
    owner = user;
  });
}

/** After a sign-out the user's screens close at once, and whatever opens next is a guest's. */
export function releaseScreens(): void {
  owner = undefined;
  Router.startOver();
}
