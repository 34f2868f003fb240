import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { Refreshable } from '@/components/lists/Refreshable';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { CommonLoadingEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import { getSteamGroups, type SteamAccount, type SteamAccountGroup } from '@/core/api/steam';
import { callApi } from '@/core/net/callApi';
import { useAction, useApiQuery } from '@/core/net/queries';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { renewStoredAccounts } from '../accounts/storedAccounts';
import { moveGroup } from '../api';
import { AccountFilter, type Filter } from './AccountFilter';
import { AccountRows } from './AccountRows';
import { BindSteamAddDialog } from './BindSteamAddDialog';
import { DragRows } from './DragRows';
import { MoreSteamGroupSection } from './MoreSteamGroupSection';
import { moved, pictureOf } from './rules';
import { DEFAULT_GROUP, useAccountChanges } from './useAccountChanges';
import { useSwipeHint } from './useSwipeHint';

const toggle = (list: readonly string[], id: string) =>
  list.includes(id) ? list.filter((each) => each !== id) : [...list, id];

/** All Steam accounts of the user, in their groups. */
export default function MoreSteamAccountManager() {
  const params = useParams('/MoreSteamAccountManager');
  const t = useTexts();
  const [filter, setFilter] = useState<Filter>('-1');
  const [typed, setTyped] = useState('');
  const [search, setSearch] = useState('');
  const [expanded, setExpanded] = useState<readonly string[]>([DEFAULT_GROUP]);
  const [managed, setManaged] = useState<readonly string[]>([]);
  const [swiped, setSwiped] = useState<string>();
  const [isDragging, setDragging] = useState(false);
  const [isHelping, setHelping] = useState(false);
  const [isAdding, setAdding] = useState(false);
  /** The custom groups in the order that the user has just made. */
  const [order, setOrder] = useState<readonly string[]>([]);
  /** Accounts that were read again since the list was loaded. */
  const [renewed, setRenewed] = useState<{ at: number; accounts: readonly SteamAccount[] }>({ at: 0, accounts: [] });
  /** Accounts that have passed the check that they had failed. */
  const [passed, setPassed] = useState<readonly string[]>([]);

  const list = useApiQuery(
    getSteamGroups,
    { type: 2, searchType: filter, SteamSearch: search },
    { keep: true, empty: [] },
  );
  const { answeredAt } = list;
  // An empty group may come without its list.
  const groups = (list.data ?? []).map((group) => ({
    ...group,
    SteamGroupForSteams: group.SteamGroupForSteams ?? [],
  }));
  const load = () => {
    renewStoredAccounts();
    return list.refresh();
  };
  const changes = useAccountChanges(filter, load, (account) =>
    setRenewed(({ at, accounts }) => ({
      at: answeredAt,
      accounts: [...(at === answeredAt ? accounts : []), account],
    })),
  );

  // The screen that has closed for this one is still on its way out.
  useEffect(() => {
    const timer = setTimeout(() => setAdding(!!params?.isFromBindSteam), 500);
    return () => clearTimeout(timer);
  }, [params]);

  const [byDefault, ...others] = groups;
  const placeOf = ({ GroupId }: SteamAccountGroup) => (order.includes(GroupId) ? order.indexOf(GroupId) : order.length);
  const custom = [...others].sort((one, other) => placeOf(one) - placeOf(other));
  const isOpen = ({ GroupId, SteamGroupForSteams }: SteamAccountGroup) =>
    expanded.includes(GroupId) && SteamGroupForSteams.length > 0;
  const count = groups.reduce((sum, { SteamGroupForSteams }) => sum + SteamGroupForSteams.length, 0);
  const isHidden = filter === '0';
  const canSwipe = count > 1 || isHidden;
  const hint = useSwipeHint(canSwipe ? groups.find(isOpen)?.SteamGroupForSteams[0]?.SteamId : undefined);

  const open = (account: SteamAccount) => {
    const { SteamId: steamID, NickName: nick } = account;
    const header = pictureOf(account);
    if (params?.failIds?.includes(steamID) && !passed.includes(steamID))
      Router.push('/SteamAccountCheck', {
        id: steamID,
        header,
        name: nick,
        onPassed: () => setPassed((now) => [...now, steamID]),
      });
    else if (account.GuardStatus === 102) Router.navigate('/TokenContainner', { steamID, nick, header });
    else if (account.SteamCookies) Router.push('/SteamAccountManager', { steamID, nick, header });
    else Router.push('/BindSteamView', { isFromAdd: true });
  };
  const added = useAction(async (steamId: string) => {
    const accounts = await getQuerySteamAccountList();
    void list.refresh();
    const account = accounts.find(({ SteamId }) => SteamId === steamId);
    if (account) open(account);
  });
  const reordering = useAction(async (from: number, to: number) => {
    const before = order;
    const after = moved(custom, from, to).map(({ GroupId }) => GroupId);
    setOrder(after);
    await callApi(moveGroup, { GroupId: after[to]!, UpGroupId: after[to - 1] ?? 0 }).catch((error: unknown) => {
      setOrder(before);
      throw error;
    });
    renewStoredAccounts();
  });

  const section = (group: SteamAccountGroup, name: string) => {
    const { GroupId, SteamGroupForSteams } = group;
    const accounts = SteamGroupForSteams.map(
      (account) =>
        (renewed.at === answeredAt && renewed.accounts.findLast(({ SteamId }) => SteamId === account.SteamId)) ||
        account,
    );
    const isManaged = managed.includes(GroupId) && !search && isOpen(group);
    return {
      title: t('group_with_count', { name, count: accounts.length }),
      isExpanded: isOpen(group),
      isManaged,
      onPress: () => {
        if (!accounts.length) return;
        setExpanded(toggle(expanded, GroupId));
        setManaged(managed.filter((each) => each !== GroupId));
      },
      onManage:
        typed || !accounts.length
          ? undefined
          : () => {
              setManaged(toggle(managed, GroupId));
              if (!expanded.includes(GroupId)) setExpanded([...expanded, GroupId]);
            },
      children: (
        <AccountRows
          accounts={accounts}
          changes={changes}
          onOpen={open}
          isManaged={isManaged}
          isHidden={isHidden}
          canSwipe={canSwipe}
          swiped={swiped ?? hint}
          onSwipe={setSwiped}
        />
      ),
    };
  };
  const canDrag = custom.length > 1 && !custom.some(isOpen);
  const orderOf = (place: number) => ({
    up: place > 0 ? () => void reordering.run(place, place - 1) : undefined,
    down: place < custom.length - 1 ? () => void reordering.run(place, place + 1) : undefined,
  });

  return (
    <View style={styles.page}>
      <AccountFilter
        filter={filter}
        onFilter={(next) => {
          if (next === filter) return;
          setFilter(next);
          setExpanded([]);
          setManaged([]);
        }}
        typed={typed}
        onType={setTyped}
        onSearch={setSearch}
      />
      <Refreshable onRefresh={load} style={styles.page}>
        {({ refreshControl, onScroll }) => (
          <ScrollView
            refreshControl={refreshControl}
            onScroll={({ nativeEvent }) => onScroll?.(nativeEvent)}
            scrollEventThrottle={32}
            scrollEnabled={!isDragging}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.list}
            style={list.isChanging && styles.old}
          >
            {list.isLoading && <LoadingView />}
            {list.failure && <FailedView failure={list.failure} onRetry={() => void load()} />}
            {list.data && !count && !custom.length && <CommonLoadingEmptyView />}
            {byDefault && (count > 0 || custom.length > 0) && (
              <MoreSteamGroupSection {...section(byDefault, t('default_group'))} onHelp={() => setHelping(true)} />
            )}
            {custom.length > 0 && (
              <AppText size="small" tone="light" style={styles.note}>
                {t('custom_groups')}
              </AppText>
            )}
            <DragRows
              rows={custom}
              idOf={({ GroupId }) => GroupId}
              onDragging={setDragging}
              onMove={(from, to) => void reordering.run(from, to)}
              renderRow={(group, drag) => (
                <MoreSteamGroupSection
                  {...section(group, group.GroupName)}
                  order={canDrag ? { ...drag, ...orderOf(custom.indexOf(group)) } : undefined}
                />
              )}
            />
          </ScrollView>
        )}
      </Refreshable>
      <BottomBar>
        <Button
          title={t(count ? 'bind_steam_continue' : 'mine_add_steam_account')}
          onPress={() => Router.navigate('/SteamAccountManager', { isAddSteam: true })}
          style={styles.page}
        />
      </BottomBar>

      <CommonAlert
        visible={isHelping}
        title={t('wenxintishi')}
        message={t('steam_group_top_tip')}
        sure={t('got_it')}
        sureClick={() => setHelping(false)}
        closeClick={() => setHelping(false)}
      />
      {changes.dialogs}
      {isAdding && (
        <BindSteamAddDialog
          closeClick={() => {
            setAdding(false);
            // The account may be bound by now.
            void load();
          }}
          successClick={(steamId) => {
            setAdding(false);
            void added.run(steamId);
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { flexGrow: 1, paddingBottom: space.xl },
  old: { opacity: 0.5 },
  note: { paddingHorizontal: space.l, paddingTop: space.l, paddingBottom: space.xs },
});
