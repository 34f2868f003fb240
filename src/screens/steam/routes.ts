import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const steamRoutes = {
  '/SteamToken': page<AnyParams>(later, { headerShown: false }),
  '/SteamPriceDeal': page<AnyParams>(later, { headerShown: false }),
  '/SteamListing': page<AnyParams>(later, { headerShown: false }),
  '/SteamAccountManager': page<AnyParams>(later, { title: 'setting_steamaccount_manage' }),
  '/BindSteamView': overlay<AnyParams>(later),
  '/BindSteamViewDetail': page<AnyParams>(later, { title: 'mine_steam_id_verify' }),
  '/TipBindSteam': overlay<AnyParams>(later),
  '/MoreSteamAccountManager': page<AnyParams>(later),
  '/SteamAccountCheck': page<AnyParams>(later),
  '/SteamBindTipDialog': page<AnyParams>(later),
  '/SteamBindToken': page<AnyParams>(later),
};
