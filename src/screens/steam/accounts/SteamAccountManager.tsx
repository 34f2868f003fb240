import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { usePull } from '@/components/lists/usePull';
import { Placeholder, FailedView, PageLoading } from '@/components/states/placeholders';
import { getCheckSteamCookie, renewStoredAccounts } from '@/core/account/steamAccounts';
import { getSteamSettings, getSteamAccounts } from '@/core/api/steam';
import { useQuickAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { reload } from '@/core/net/reload';
import { useColours } from '@/core/theme/colours';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { useBackKey } from '@/core/navigation/useBackKey';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { refreshInventoryStatus } from '../api';
import { pictureOf } from '../manager/rules';
import type { SteamAccountParams } from '../params';
import { forgetTokens } from '../relay/guardEntries';
import { AccountSettings } from './AccountSettings';
import { canBeTradedWith } from './rules';
import { SteamAccountDoubleSure } from './SteamAccountDoubleSure';
import { SteamAccountOneKeySet } from './SteamAccountOneKeySet';
import { useBinding } from './useBinding';
import { useUnbinding } from './useUnbinding';

const noAccount = {
  SteamId: '',
  TradeLink: null,
  Apikey: null,
  InventoryPublic: false,
  IsTradable: false,
  InventoryStatus: null,
};

/**
 * A bound Steam account: its trade settings, its authenticator, and a button to unbind it. Without an account, a button
 * to bind one.
 */
export default function SteamAccountManager() {
  const params = useParams('/SteamAccountManager');
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const [steamId, setSteamId] = useState(params?.steamID ?? '');
  const [isSetting, setSetting] = useState(false);
  const [isLeaving, setLeaving] = useState(false);

  const loaded = useApiQuery(getSteamSettings, { SteamID: steamId }, { when: !!steamId, empty: noAccount });
  const latest = useApiQuery(
    refreshInventoryStatus,
    { SteamID: steamId },
    { when: !!loaded.data?.SteamId, quiet: true },
  );
  // The account's name, picture and authenticator are only in the list of all accounts.
  const all = useApiQuery(getSteamAccounts, undefined, { when: !!steamId, quiet: true, empty: [] });
  const stored = useStored('STEAMINFOLIST');
  const known = (all.data ?? stored)?.find((each) => each.SteamId === steamId);
  // Once shown, the account stays mounted while the list reloads, since the user may have typed a trade link.
  const [shownId, setShownId] = useState('');
  const isReady = !!loaded.data?.SteamId && (shownId === steamId || !all.isLoading);
  if (isReady && shownId !== steamId) setShownId(steamId);
  // Reading from Steam takes time and can fail. Meanwhile, its previous response may be older than the last change.
  const news = latest.isRefreshing || latest.latestFailure ? undefined : latest.data;
  const account = isReady ? (news ?? loaded.data!) : undefined;
  const nick = known?.NickName || params?.nick || '';
  const header = (known && pictureOf(known)) || params?.header;
  const refresh = () => {
    reload();
    renewStoredAccounts();
  };
  // The user may have changed the account on Steam's own pages.
  useOnReturn(refresh);
  const { pull } = usePull(() => {
    renewStoredAccounts();
    return loaded.refresh();
  });

  const binding = useBinding((id) => {
    setSteamId(id);
    renewStoredAccounts();
  });
  const leave = () => {
    forgetTokens(steamId);
    renewStoredAccounts();
    // Closes all pages about the account, including its tabs. A page on which it was bound has no account in its
    // parameters.
    if (params?.isFromBind)
      Router.closeAbout(
        ({ name, params: shown }) =>
          ['/TokenContainner', '/SteamBindToken', '/SteamAccountManager'].includes(name) &&
          [undefined, steamId].includes((shown as SteamAccountParams | undefined)?.steamID),
      );
  };
  const unbinding = useUnbinding(steamId, () => {
    setSteamId('');
    leave();
  });
  // The account was unbound elsewhere, or the response to unbinding was lost.
  const isUnbound = !!loaded.data && !loaded.data.SteamId;
  const follow = useEffectEvent(leave);
  useEffect(() => {
    if (isUnbound) follow();
  }, [isUnbound]);
  const setting = useQuickAction(async () => {
    await ToastUtil.showLoading(getCheckSteamCookie('0', steamId));
    setSetting(true);
  });

  const endSetting = () => {
    setSetting(false);
    renewStoredAccounts();
  };

  useBackKey(() => setLeaving(true), !!account && !canBeTradedWith(account));

  return (
    <View style={{ flex: 1 }}>
      {params?.isFromBind && (
        <CommonNavigationHeader title={t('setting_steamaccount_manage')} titleColor={colours.MainTitleColor} />
      )}
      {!steamId || isUnbound ? (
        <Placeholder
          icon={ShieldCheck}
          title={t('bind_steam_explained')}
          button={t('mine_bind_steam')}
          onPress={binding.start}
        />
      ) : account ? (
        <AccountSettings
          account={account}
          isGuarded={known?.GuardStatus === 102}
          nick={nick}
          header={header}
          isInTabs={!!params?.isFromBind}
          isRefreshing={loaded.isRefreshing}
          onOneKeySet={() => void setting.run()}
          onRefresh={pull}
          onChange={refresh}
          // If it isn't known whether the account has an authenticator, the platform is asked for one before the
          // account is unbound.
          onUnbind={() => unbinding.start({ steamId, nick, isGuarded: !known || known.GuardStatus === 102 })}
        />
      ) : loaded.failure ? (
        <FailedView failure={loaded.failure} />
      ) : (
        <PageLoading />
      )}
      {binding.dialog}
      {unbinding.dialogs}
      {isSetting && <SteamAccountOneKeySet steamID={steamId} sureClick={endSetting} cancelClick={endSetting} />}
      {isLeaving && account && (
        <SteamAccountDoubleSure
          steamAccountInfo={account}
          cancelClick={page.close}
          sureClick={() => {
            setLeaving(false);
            void setting.run();
          }}
          closeClick={() => setLeaving(false)}
        />
      )}
    </View>
  );
}
