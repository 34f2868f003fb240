import { clearCookies } from '@/platform/cookies';
import { session } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';

/**
 * When the user has signed out or another one takes over, here or in another browser tab: closes the open screens, and signs out of the
 * web pages in the app. After an expired login the same user finds the screens as they were, and they load again. The first login of a
 * guest closes nothing. Returns how to stop it.
 */
export function followSession(): () => void {
  let { login, owner, isSignedIn } = session;
  return stored.listen(() => {
    const last = { login, owner, isSignedIn };
    ({ login, owner, isSignedIn } = session);
    if (login !== last.login) {
      if (!last.owner) return;
      Router.startOver();
      void clearCookies();
      // Each browser tab has its own, which a sign-out in another one doesn't reach.
      stored.remove('MyFormulaDatas', 'STEAMINFO', 'STEAMGROUP', 'STEAMINFOWeaponBox');
    } else if (isSignedIn && !last.isSignedIn) reload();
  });
}
