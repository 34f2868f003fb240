import { Onekeylogin } from '@/platform/onekeylogin';
import { CarrierPage } from '@/core/settings';
import { OneKeyLoginHelper } from './OneKeyLoginHelper';
import { playedCarrier } from './playedCarrier';

let attempt: OneKeyLoginHelper | undefined;

/** Opens the login. `isAutonomously`: the user has opened it; otherwise a navigation waits for it. */
export function openLogin(isAutonomously: boolean): void {
  attempt?.close();
  attempt = new OneKeyLoginHelper(Onekeylogin ?? (CarrierPage ? playedCarrier : undefined));
  void attempt.oneKeyLogin(isAutonomously);
}
