import { emit } from '@/core/events';
import { giveConsent, hasConsent } from '@/core/login/session';
import { leaveApp } from '@/platform/leave';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';

/** Asks for consent at the first start. Before that, no other company's service starts, and the tabs can't be used. */
export function askForConsent(): void {
  if (Router.isContainRouterName('/PrivacyPolicyView')) return;
  frontPage().push('/PrivacyPolicyView', {
    onAgreeEvent: () => {
      giveConsent();
      Router.pop();
      emit('UserFirstAgreeNoti');
    },
    onNoAgreeEvent: leaveApp,
  });
  // The browser's back button closes the dialog without a choice, so it opens again.
  Router.whenClosed('/PrivacyPolicyView', () => {
    if (!hasConsent()) setTimeout(askForConsent);
  });
}
