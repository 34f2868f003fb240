import type { OneKeyLoginModule } from '@/platform/onekeylogin/types';
import { emit } from '@/core/events';
import { canReachServers } from '@/core/net/callApi';
import { askOutsidePage } from '@/core/navigation/outsidePages';
import { CarrierPage } from '@/core/settings';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';

let openPage: symbol | undefined;

/** Replaces the carrier's login with a page of the local service. */
export const playedCarrier: OneKeyLoginModule = {
  initWithAppId: () => undefined,
  isMobileEnableNet: canReachServers,
  preGetPhoneNum: async () => ({ number: '138****8000' }),
  async quickAuthLoginWithProtocolUrl(_address, isAutonomously) {
    const page = (openPage = Symbol());
    emit('oneKeyLogin', { domain: 'loginAuthShow', isAutonomously });
    const said = await askOutsidePage(CarrierPage, t('login_with_carrier'));
    // The app has closed the page, so there is no choice to report.
    if (page !== openPage) throw said;
    openPage = undefined;
    if (said?.token) return said;
    emit('oneKeyLogin', { domain: String(said?.domain ?? 'userCancelCodeLogin'), isAutonomously });
    throw said;
  },
  closeCurrent: () => {
    if (openPage) Router.clearPage('/OutsidePage');
    openPage = undefined;
  },
  clearScripCache: () => undefined,
};
