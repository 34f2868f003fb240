import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';
import type { BindSteamDetailParams, TipBindSteamParams } from './params';

export const steamRoutes = {
  '/SteamToken': page<AnyParams>(comingSoon, { headerShown: false }),
  '/SteamPriceDeal': page<AnyParams>(comingSoon, { headerShown: false }),
  '/SteamListing': page<AnyParams>(comingSoon, { headerShown: false }),
  '/SteamAccountManager': page<AnyParams>(comingSoon, { title: 'setting_steamaccount_manage' }),
  '/BindSteamView': overlay<BindSteamDetailParams | undefined>(() => import('./BindSteamView')),
  '/BindSteamViewDetail': page<BindSteamDetailParams | undefined>(() => import('./BindSteamViewDetail'), {
    title: 'mine_steam_id_verify',
  }),
  '/TipBindSteam': overlay<TipBindSteamParams>(() => import('./TipBindSteam')),
  '/MoreSteamAccountManager': page<AnyParams>(comingSoon),
  '/SteamAccountCheck': page<AnyParams>(comingSoon),
  '/SteamBindTipDialog': page<AnyParams>(comingSoon),
  '/SteamBindToken': page<AnyParams>(comingSoon),
};
