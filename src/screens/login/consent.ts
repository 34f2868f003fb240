import { emit } from '@/core/events';
import { stored } from '@/core/store';
import { leaveApp } from '@/platform/leave';
import { Router } from '@/core/navigation/router';

/** The first start: until the user has agreed, no outside service starts and no tab can be changed. */
export function askForConsent(): void {
  Router.push('/PrivacyPolicyView', {
    onAgreeEvent: () => {
      stored.set('AGREEMENTPOLICYEDITINGTIME', 'true');
      Router.pop();
      emit('UserFirstAgreeNoti');
    },
    onNoAgreeEvent: leaveApp,
  });
  // The browser's back button is no answer.
  Router.whenClosed('/PrivacyPolicyView', () => {
    if (!stored.has('AGREEMENTPOLICYEDITINGTIME')) setTimeout(askForConsent);
  });
}
