import { later, overlay, page, type AnyParams } from '@/shell/routes';
import type { BindSteamDetailParams, TipBindSteamParams } from './params';

export const steamRoutes = {
  '/SteamToken': page<AnyParams>(later, { headerShown: false }),
  '/SteamPriceDeal': page<AnyParams>(later, { headerShown: false }),
  '/SteamListing': page<AnyParams>(later, { headerShown: false }),
  '/SteamAccountManager': page<AnyParams>(later, { title: 'setting_steamaccount_manage' }),
  '/BindSteamView': overlay<BindSteamDetailParams | undefined>(() => import('./BindSteamView')),
  '/BindSteamViewDetail': page<BindSteamDetailParams | undefined>(() => import('./BindSteamViewDetail'), { title: 'mine_steam_id_verify' }),
  '/TipBindSteam': overlay<TipBindSteamParams>(() => import('./TipBindSteam')),
  '/MoreSteamAccountManager': page<AnyParams>(later),
  '/SteamAccountCheck': page<AnyParams>(later),
  '/SteamBindTipDialog': page<AnyParams>(later),
  '/SteamBindToken': page<AnyParams>(later),
};
