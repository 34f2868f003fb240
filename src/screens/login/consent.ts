import { emit } from '@/core/events';
import { stored } from '@/core/store';
import { leaveApp } from '@/platform/leave';
import { Router } from '@/core/navigation/router';

/** Asks for consent at the first start. Until then no outside service starts, and the tabs don't switch. */
export function askForConsent(): void {
  Router.push('/PrivacyPolicyView', {
    onAgreeEvent: () => {
      stored.set('AGREEMENTPOLICYEDITINGTIME', 'true');
      Router.pop();
      emit('UserFirstAgreeNoti');
    },
    onNoAgreeEvent: leaveApp,
  });
  // The browser's back button closes the dialog without a choice.
  Router.whenClosed('/PrivacyPolicyView', () => {
    if (!stored.has('AGREEMENTPOLICYEDITINGTIME')) setTimeout(askForConsent);
  });
}
