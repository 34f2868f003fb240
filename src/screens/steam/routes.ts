import { overlay, page } from '@/core/navigation/routes';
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
  '/SteamToken': page<TokenContainerParams | undefined>(() => import('./guard/SteamToken'), { headerShown: false }),
  '/SteamPriceDeal': page<TokenContainerParams | undefined>(() => import('./guard/SteamPriceDeal'), {
    headerShown: false,
  }),
  '/SteamListing': page<TokenContainerParams | undefined>(() => import('./guard/SteamListing'), { headerShown: false }),
  '/SteamAccountManager': page<SteamAccountManagerParams | undefined>(() => import('./accounts/SteamAccountManager'), {
    title: 'setting_steamaccount_manage',
    login: true,
    restorable: true,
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
  '/SteamBindTipDialog': overlay<SteamBindTipParams | undefined>(() => import('./guard/SteamBindTipDialog')),
  '/SteamBindToken': page<SteamAccountParams>(() => import('./guard/SteamBindToken'), {
    title: 'move_guard',
    login: true,
    gestureEnabled: false,
  }),
};
