import { leaveApp } from '@/platform/leave';
import { emit, isHeard } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { containers } from './registry';

let lastBack = 0;

/** Closes the app on a main tab if the back key is pressed twice within two seconds. */
function leaveOnSecondPress(now: number): void {
  if (now - lastBack < 2000) leaveApp();
  else {
    lastBack = now;
    ToastUtil.showBottomToast(t('press_again_to_leave'));
  }
}

/** On these tabs, the back key clears the selection first. */
const selections = { '/StockContainer': 'StockContainerBackNoti', '/Sell': 'SellBackNoti' } as const;

/** These tabs close together. The back key doesn't return to the first of them. */
const closingTabs: readonly (string | undefined)[] = containers['/PlayReplace'];

/** Handles Android's back key, depending on the screen in front. Returns false if the navigation should handle it. */
export function backAction(now = Date.now()): boolean {
  const name = Router.getCurrentRouteName();
  switch (name) {
    case '/StockContainer':
    case '/Sell':
      if (isHeard(selections[name])) emit(selections[name], '');
      else leaveOnSecondPress(now);
      return true;
    case '/HomeContainer':
    case '/Buy':
    case '/PrivacyPolicyView':
    case '/Mine':
      leaveOnSecondPress(now);
      return true;
    default:
      // Hides the spinner of the screen that is left, which would block the next one.
      ToastUtil.hideLoading();
      if (!closingTabs.includes(name)) return false;
      Router.pop();
      return true;
  }
}
