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

/** A bound Steam account: its settings for trading, its authenticator, and the way to unbind it. Without one, the way to bind it. */
export default function SteamAccountManager() {
  const params = useParams('/SteamAccountManager');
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
  // Its name, its picture and its authenticator stand in the list of all accounts only.
  const all = useApiQuery(getSteamAccounts, undefined, { when: !!steamId, quiet: true, empty: [] });
  const stored = useStored('STEAMINFOLIST');
  const known = (all.data ?? stored)?.find((each) => each.SteamId === steamId);
  // What shows stays, also while that list loads again after a failure: a trade link may have been typed.
  const [shownId, setShownId] = useState('');
  const isReady = !!loaded.data?.SteamId && (shownId === steamId || !all.isLoading);
  if (isReady && shownId !== steamId) setShownId(steamId);
  // Steam takes its time, and can’t always be asked. What it said before the last change is out of date then.
  const news = latest.isRefreshing || latest.latestFailure ? undefined : latest.data;
  const account = isReady ? (news ?? loaded.data!) : undefined;
  const nick = known?.NickName || params?.nick || '';
  const header = (known && pictureOf(known)) || params?.header;
  const refresh = () => {
    reload();
    renewStoredAccounts();
  };
  // Steam's own pages change the account, too.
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
    // What shows the account closes with its tabs. A page that it was bound on doesn't name it.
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
  // The response was lost, or somebody else has unbound it.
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
        <CommonNavigationHeader
          title={t('setting_steamaccount_manage')}
          titleColor={colours.MainTitleColor}
          onGoBack={() => Router.pop()}
        />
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
          // Where nobody knows, the platform is asked for an authenticator before the account goes.
          onUnbind={() => unbinding.start({ steamId, nick, isGuarded: !known || known.GuardStatus === 102 })}
        />
      ) : loaded.failure ? (
        <FailedView failure={loaded.failure} />
      ) : (
        <PageLoading />
      )}
      {binding.dialogs}
      {unbinding.dialogs}
      {isSetting && <SteamAccountOneKeySet steamID={steamId} sureClick={endSetting} cancelClick={endSetting} />}
      {isLeaving && account && (
        <SteamAccountDoubleSure
          steamAccountInfo={account}
          cancelClick={() => Router.pop()}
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
