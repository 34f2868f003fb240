import { Platform } from 'react-native';
import type { CarrierEvent, OneKeyLoginModule } from '@/platform/onekeylogin/types';
import { listen } from '@/core/events';
import { getAlipayUserInfoAuth, onAppleButtonPress, throttledAsyncLogin } from '@/core/login/signIns';
import { WEBSITE } from '@/core/settings';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';

/** Parses a response of the carrier's module, which is JSON on Android, and an object on iOS. */
function read(answer: unknown): { innerCode?: number; number?: string; token?: string } {
  try {
    return (typeof answer === 'string' ? JSON.parse(answer) : answer) ?? {};
  } catch {
    return {};
  }
}

/** A login through the page of the phone's carrier, which needs no typing. Handles the page's events until the login ends. */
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

  /** Opens the carrier's page. If there is none, or no phone number, opens the login by text message. */
  async oneKeyLogin(isAutonomously: boolean): Promise<void> {
    const { carrier } = this;
    const hasNumber = !!carrier && (await ToastUtil.showLoading(this.hasNumber(carrier)));
    // Another login has started meanwhile.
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
      // Rejects also after a choice on the page, which its events have handled. The fallback is only needed if the page never appeared.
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
    frontPage().navigate('/PhoneCodeLogin', params);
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
    // The carrier's page stays open below Apple's dialog, which the user may cancel. After a login it must close, or it would cover the next screen.
    if (domain.includes('userClickAppleLogin')) void onAppleButtonPress(isAutonomously, () => this.close());
    if (domain.includes('userClickSteamLogin')) {
      this.close();
      frontPage().push('/BindSteamViewDetail', { isSteamLogin: true, isAutonomously });
    }
  }
}
