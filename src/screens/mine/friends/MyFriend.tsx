import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import EyeOff from 'lucide-react-native/icons/eye-off';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { PagedList } from '@/components/lists/PagedList';
import {
  BindSteamBindSteamView,
  CommonLoadingEmptyView,
  FailedView,
  RowsLoading,
  Placeholder,
} from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { getQuerySteamAccountList, getSteamGroupForSteamList } from '@/core/account/steamAccounts';
import type { SteamAccount } from '@/core/api/steam';
import { Failure } from '@/core/net/callApi';
import { noId } from '@/core/net/pagedQuery';
import { usePagedList } from '@/core/net/pagedList';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { stored, useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { SteamAccountModal } from '@/trade/accounts/SteamAccountModal';
import { getSteamFriends, type SteamFriend } from '../api';

const ONLINE = '#359B13';

/** The error code for a private Steam profile, whose friends can't be loaded. */
const PRIVATE = 1000102;
const UNBOUND = 900101;

/** Shown when the account's Steam profile is private. Links to its privacy settings. */
function PublishOwenInfoView({ steamInfo }: { steamInfo: SteamAccount | undefined }) {
  const page = usePage();
  const t = useTexts();
  const steamId = steamInfo?.SteamId ?? '';
  return (
    <Placeholder
      icon={EyeOff}
      title={t('kc_no_public_tip')}
      button={steamId && t('mine_go_to_public')}
      onPress={() => page.navigate('/BindSteamView', { steamId, urlValue: 'PrivacySetting' })}
    />
  );
}

function Friend({ friend }: { friend: SteamFriend }) {
  const colours = useColours();
  const t = useTexts();
  const { FriendAvatar, FriendSteamName, FriendState, IsJoin } = friend;
  return (
    <View style={[styles.row, { borderColor: colours.separatorColor }]}>
      <Avatar address={FriendAvatar} size={40} />
      <View style={styles.names}>
        <AppText numberOfLines={1}>{FriendSteamName}</AppText>
        <AppText size="small" colour={FriendState === t('steam_onLine') ? ONLINE : colours.LightGrayTitleColor}>
          {FriendState}
        </AppText>
      </View>
      {IsJoin && (
        <AppText size="small" tone="theme">
          {t('joined_steam')}
        </AppText>
      )}
    </View>
  );
}

/** The Steam friends of one of the user's accounts, and which of them use the platform. */
export default function MyFriend() {
  const colours = useColours();
  const t = useTexts();
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const account = useStored('MYFRIENDSTEAMINFO');
  const [isChoosing, setChoosing] = useState(false);
  const [top, setTop] = useState(0);
  const row = useRef<View>(null);

  const list = usePagedList(
    getSteamFriends,
    { SteamID: account?.SteamId ?? '' },
    {
      idOf: noId,
      // The response contains all friends at once.
      rowsOf: (friends) => friends,
      empty: [],
      paging: () => ({}),
      pageSize: Infinity,
      when: !!account,
      scope: account?.SteamId,
    },
  );
  const [isLoaded, setLoaded] = useState(false);
  const [accountsFailure, setAccountsFailure] = useState<Failure>();
  const loadAccounts = () => {
    getSteamGroupForSteamList({ quiet: true }).catch(() => undefined);
    getQuerySteamAccountList(false, false, { quiet: true })
      .then(
        () => setAccountsFailure(undefined),
        (error: unknown) => setAccountsFailure(error instanceof Failure ? error : undefined),
      )
      .finally(() => setLoaded(true));
  };
  const start = useEffectEvent(loadAccounts);
  useEffect(() => start(), []);
  // Runs on return, since the user may have changed the privacy settings.
  const reload = () => {
    loadAccounts();
    void list.refresh();
  };
  useOnReturn(reload);

  // A failure to load the accounts doesn't hide friends that have loaded, since stored accounts are available.
  const failure = list.failure ?? (list.first ? undefined : accountsFailure);
  const instead =
    !accounts.length && !accountsFailure ? (
      isLoaded ? (
        <CommonLoadingEmptyView />
      ) : (
        <RowsLoading />
      )
    ) : failure?.is(PRIVATE) ? (
      <PublishOwenInfoView steamInfo={account} />
    ) : failure?.is(UNBOUND) ? (
      <BindSteamBindSteamView type="好友" />
    ) : failure ? (
      <FailedView failure={failure} onRetry={reload} />
    ) : undefined;

  const hasChoice = accounts.length > 1;
  const Arrow = isChoosing ? ChevronUp : ChevronDown;
  const open = () =>
    row.current?.measureInWindow((_x, y, _width, height) => {
      setTop(y + height);
      setChoosing(true);
    });
  return (
    <View style={[styles.page, { backgroundColor: colours.ItemBackGroundColor }]}>
      {accounts.length > 0 && (
        <View ref={row} collapsable={false}>
          <Touchable
            hitSlop={0}
            disabled={!hasChoice}
            label={hasChoice ? account?.NickName : undefined}
            onPress={open}
            style={styles.account}
          >
            {hasChoice && (
              <>
                <Avatar address={account?.Img || account?.Avatar} size={24} />
                <AppText numberOfLines={1} style={{ flexShrink: 1 }}>
                  {account?.NickName}
                </AppText>
                <Arrow size={16} color={colours.LightGrayTitleColor} />
              </>
            )}
            {!instead && list.rows.length > 0 && (
              <AppText size="small" tone="light" style={[styles.count, tabularNums]}>
                {t('all_steam_frends_num', { count: list.rows.length })}
              </AppText>
            )}
          </Touchable>
        </View>
      )}
      {instead ?? <PagedList list={list} idOf={noId} renderRow={(friend) => <Friend friend={friend} />} />}
      <SteamAccountModal
        visible={isChoosing}
        modalTop={top}
        left={15}
        isSort
        steamInfo={account}
        tagSteam={(chosen) => {
          setChoosing(false);
          stored.set('MYFRIENDSTEAMINFO', chosen);
        }}
        closeClick={() => setChoosing(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  account: { height: 44, paddingHorizontal: 15, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  count: { flexGrow: 1, textAlign: 'right' },
  row: {
    paddingHorizontal: 15,
    paddingVertical: space.m,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
  },
  names: { flex: 1, gap: 3 },
});
