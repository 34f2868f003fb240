import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';

/** Opens the simulator for a new formula. It needs a user with a Steam account. */
export const startFormula = () =>
  Router.whenSignedIn(() => {
    if (stored.get('STEAMINFO')?.SteamId) Router.push('/TradeUpSimulateContainer', { formulaId: '' });
    else ToastUtil.showText(t('trade_up_bind_steam'));
  });
