import { comingSoon, overlay, page } from '@/core/navigation/routes';
import type {
  BindSteamDetailParams,
  MoreSteamAccountParams,
  SteamAccountCheckParams,
  SteamAccountManagerParams,
  SteamAccountParams,
  SteamBindTipParams,
  SteamKeySetParams,
  TipBindSteamParams,
  TokenContainerParams,
} from './params';

export const steamRoutes = {
  '/SteamToken': page<TokenContainerParams | undefined>(comingSoon, { headerShown: false }),
  '/SteamPriceDeal': page<TokenContainerParams | undefined>(comingSoon, { headerShown: false }),
  '/SteamListing': page<TokenContainerParams | undefined>(comingSoon, { headerShown: false }),
  '/SteamAccountManager': page<SteamAccountManagerParams | undefined>(() => import('./accounts/SteamAccountManager'), {
    title: 'setting_steamaccount_manage',
    login: true,
  }),
  '/BindSteamView': overlay<BindSteamDetailParams | undefined>(() => import('./login/BindSteamView')),
  '/BindSteamViewDetail': page<BindSteamDetailParams | undefined>(() => import('./login/BindSteamViewDetail'), {
    title: 'mine_steam_id_verify',
  }),
  '/TipBindSteam': overlay<TipBindSteamParams>(() => import('./login/TipBindSteam')),
  '/MoreSteamAccountManager': page<MoreSteamAccountParams | undefined>(
    () => import('./manager/MoreSteamAccountManager'),
    { title: 'setting_steamaccount_manage', login: true },
  ),
  '/SteamAccountCheck': page<SteamAccountCheckParams | undefined>(() => import('./accounts/SteamAccountCheck'), {
    title: 'mine_steam_id_verify',
  }),
  '/SteamKeySet': page<SteamKeySetParams | undefined>(() => import('./accounts/SteamKeySet'), {
    title: 'title_steam_key',
  }),
  '/SteamBindTipDialog': overlay<SteamBindTipParams | undefined>(comingSoon),
  '/SteamBindToken': page<SteamAccountParams>(comingSoon),
};
