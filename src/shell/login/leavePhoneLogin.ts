import { Router, type RouteName } from '@/shell/router';

/** Who came to the login from one of these is where he was when he leaves it; from everywhere else he gets to his own tab. */
export const staysAt: readonly (RouteName | undefined)[] = ['/SKUNew', '/SellerStoreContainer', '/GoodsDetailContainer', '/NewGoodsTreasureView', '/Setting'];

/** The back arrow of the login by phone number. */
export function leavePhoneLogin(isAutonomously: boolean, isShowQuickLogin: boolean): void {
  const below = Router.getLastRouteName();
  if (below === '/SwitchAccount' || staysAt.includes(below)) Router.pop();
  // The carrier's page takes this one away when it shows. What waits for the login goes on waiting.
  else if (isShowQuickLogin) Router.login(isAutonomously);
  else Router.navigate('/Mine');
}
