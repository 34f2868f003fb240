import { loadMissingSteamAccounts } from '@/core/account/steam';
import { showFailure } from '@/core/net/actions';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';

async function open(): Promise<void> {
  const page = frontPage();
  await ToastUtil.showLoading(loadMissingSteamAccounts());
  if (stored.get('STEAMINFO')?.SteamId) page.push('/TradeUpSimulateContainer');
  else ToastUtil.showLink(t('trade_up_bind_steam'), () => frontPage().push('/MoreSteamAccountManager'));
}

/** Opens the simulator for a new formula. The user needs a login and a Steam account. */
export const startFormula = (): void => Router.whenSignedIn(() => void open().catch(showFailure));
