import { leaveApp } from '@/platform/leave';
import { emit } from '@/core/events';
import { t } from '@/core/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/shell/router';

let lastBack = 0;

/** Android's back key, by the screen in front. Answers whether it was dealt with here. */
export function backAction(now = Date.now()): boolean {
  switch (Router.getCurrentRouteName()) {
    case '/StockContainer':
      emit('StockContainerBackNoti', '');
      return true;
    case '/Sell':
      emit('SellBackNoti', '');
      return true;
    case '/HomeContainer':
    case '/Buy':
    case '/PrivacyPolicyView':
    case '/Mine':
      if (now - lastBack < 2000) leaveApp();
      else {
        lastBack = now;
        ToastUtil.showBottomToast(t('press_again_to_leave'));
      }
      return true;
    case '/TradeUPContainer':
    case '/FurnaceContainer':
    case '/BountyReplaceContaier':
    case '/ReplaceProductContainer':
      Router.pop();
      return true;
    default:
      return false;
  }
}
