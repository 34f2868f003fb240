import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from './router';

const offers = { '/TipRealAuth': 'spb_auth_name_please', '/TipBindSteam': 'steam_check_failed' } as const;

/**
 * Opens the dialog that says why something was refused, and how to put it right. Whoever has left the screen that it began on (`from`) stays
 * where they are, and gets a link to the dialog.
 */
export function openPrompt(
  from: string | undefined,
  route: keyof typeof offers,
  params: Record<string, unknown>,
): void {
  ToastUtil.hideLoading();
  const inFront = Router.getCurrentRouteName();
  // Of several requests that are refused together, the first has opened it.
  if (from && !Router.isShown(from) && inFront !== route)
    ToastUtil.showLink(t(offers[route]), () => Router.navigate(route, params));
  // A cash desk whose own request was refused can't go on.
  else if (from && inFront === '/CashDeskView') Router.replace(route, params);
  else Router.navigate(route, params);
}
