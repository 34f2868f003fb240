import { Platform } from 'react-native';
import type { CarrierEvent, OneKeyLoginModule } from '@/platform/onekeylogin/types';
import { listen } from '@/core/events';
import { getAlipayUserInfoAuth, onAppleButtonPress, throttledAsyncLogin } from '@/core/login/signIns';
import { WEBSITE } from '@/core/settings';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';

/** Android returns JSON texts, iOS records. */
function read(answer: unknown): { innerCode?: number; number?: string; token?: string } {
  try {
    return (typeof answer === 'string' ? JSON.parse(answer) : answer) ?? {};
  } catch {
    return {};
  }
}

/** One login on the carrier's page, which needs no typing. Handles the page's events until it ends. */
export class OneKeyLoginHelper {
  private loginListener: (() => void) | undefined = listen('oneKeyLogin', (event) => this.onPage(event));
  private hasShown = false;

  constructor(private readonly carrier: OneKeyLoginModule | undefined) {}

  destroy(): void {
    this.loginListener?.();
    this.loginListener = undefined;
  }

  private isOver(): boolean {
    return !this.loginListener;
  }

  /** Shows the carrier's page. Without one, or without a phone number, the phone-code login opens. */
  async oneKeyLogin(isAutonomously: boolean): Promise<void> {
    const { carrier } = this;
    const hasNumber = !!carrier && (await ToastUtil.showLoading(this.hasNumber(carrier)));
    // Another login has replaced this one meanwhile.
    if (this.isOver()) return;
    if (!hasNumber) {
      this.byCode({ isAutonomously });
      return;
    }
    const page = carrier.quickAuthLoginWithProtocolUrl(
      stored.get('ShareUrlKey') ?? `${WEBSITE}/`,
      isAutonomously,
      Platform.OS !== 'android',
    );
    carrier.clearScripCache();
    try {
      const { token } = read(await page);
      this.close();
      if (token) await throttledAsyncLogin(token, isAutonomously);
    } catch {
      // The page's events have handled it, unless the page never showed.
      if (!this.hasShown && !this.isOver()) this.byCode({ isAutonomously });
    }
  }

  private async hasNumber(carrier: OneKeyLoginModule): Promise<boolean> {
    try {
      if (!(await carrier.isMobileEnableNet())) return false;
      const { innerCode, number } = read(await carrier.preGetPhoneNum());
      return Number(innerCode) === 1022 || !!number;
    } catch {
      return false;
    }
  }

  /** Stops handling events, and closes the page. */
  close(): void {
    this.destroy();
    this.carrier?.closeCurrent();
  }

  private byCode(params: { isAutonomously: boolean; isShowQuickLogin?: true }): void {
    this.carrier?.clearScripCache();
    this.close();
    Router.navigate('/PhoneCodeLogin', params);
  }

  private onPage({ domain, isAutonomously }: CarrierEvent): void {
    if (domain.includes('loginAuthShow')) {
      this.hasShown = true;
      if (Router.getCurrentRouteName() === '/PhoneCodeLogin') Router.loginMovesOn();
    }
    if (domain.includes('userClickCodeLogin')) this.byCode({ isAutonomously, isShowQuickLogin: true });
    if (domain.includes('userCancelCodeLogin')) {
      this.destroy();
      Router.loginLeft();
    }
    if (domain.includes('userClickZFBLogin')) {
      this.close();
      void getAlipayUserInfoAuth(isAutonomously);
    }
    // The page stays open under Apple's dialog, which the user may cancel. It would cover what follows.
    if (domain.includes('userClickAppleLogin')) void onAppleButtonPress(isAutonomously, () => this.close());
    if (domain.includes('userClickSteamLogin')) {
      this.close();
      Router.push('/BindSteamViewDetail', { isSteamLogin: true, isAutonomously });
    }
  }
}
