import { openLogin } from './openLogin';
import { Router } from '@/core/navigation/router';
import { staysAt } from './staysAt';

/** The back arrow of the phone-code login. */
export function leavePhoneLogin(isAutonomously: boolean, isShowQuickLogin: boolean): void {
  const below = Router.getLastRouteName();
  if (below === '/SwitchAccount' || staysAt.includes(below)) Router.pop();
  // The carrier's page closes this screen when it shows. The interrupted navigation goes on waiting.
  else if (isShowQuickLogin) openLogin(isAutonomously);
  else Router.navigate('/Mine');
}
