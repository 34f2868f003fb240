import { leaveApp } from '@/platform/leave';
import { emit, isHeard } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { containers } from './registry';

let lastBack = 0;

/** On a main tab, a second press within two seconds leaves the app. */
function leaveOnSecondPress(now: number): void {
  if (now - lastBack < 2000) leaveApp();
  else {
    lastBack = now;
    ToastUtil.showBottomToast(t('press_again_to_leave'));
  }
}

/** The tabs whose selection the back key clears first. */
const selections = { '/StockContainer': 'StockContainerBackNoti', '/Sell': 'SellBackNoti' } as const;

/** These tabs close together: the key doesn't lead back to the first of them. */
const closingTabs: readonly (string | undefined)[] = containers['/PlayReplace'];

/** Handles Android's back key by the screen in front. Returns false where the navigation handles it. */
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
      // Nobody waits for a screen that they have left: its spinner would block the next one.
      ToastUtil.hideLoading();
      if (!closingTabs.includes(name)) return false;
      Router.pop();
      return true;
  }
}
