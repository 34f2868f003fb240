import { Onekeylogin } from '@/platform/onekeylogin';
import { CarrierPage } from '@/core/settings';
import { OneKeyLoginHelper } from './OneKeyLoginHelper';
import { playedCarrier } from './playedCarrier';

let attempt: OneKeyLoginHelper | undefined;

/** Opens the login. `isAutonomously`: whether the user has asked for it, instead of a navigation that needs it. */
export function openLogin(isAutonomously: boolean): void {
  attempt?.close();
  attempt = new OneKeyLoginHelper(Onekeylogin ?? (CarrierPage ? playedCarrier : undefined));
  void attempt.oneKeyLogin(isAutonomously);
}
