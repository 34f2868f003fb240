import { openLogin } from './openLogin';
import { Router } from '@/core/navigation/router';
import { staysAt } from './staysAt';

/** The back arrow of the login by phone number. */
export function leavePhoneLogin(isAutonomously: boolean, isShowQuickLogin: boolean): void {
  const below = Router.getLastRouteName();
  if (below === '/SwitchAccount' || staysAt.includes(below)) Router.pop();
  // The carrier's page takes this one away when it shows. What waits for the login goes on waiting.
  else if (isShowQuickLogin) openLogin(isAutonomously);
  else Router.navigate('/Mine');
}
