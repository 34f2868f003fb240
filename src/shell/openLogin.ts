import { Router } from '@/shell/router';

/** Opens the login. `isAutonomously`: the user asked for it himself; else something waits for it. */
export function openLogin(isAutonomously: boolean): void {
  Router.push('/PhoneCodeLogin', { isAutonomously });
}
