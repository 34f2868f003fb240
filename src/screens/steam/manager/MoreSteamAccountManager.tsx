import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { SearchField } from '@/components/forms/SearchField';
import { BottomBar } from '@/components/layout/BottomBar';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { Refreshable } from '@/components/lists/Refreshable';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { measure } from '@/components/overlays/Layer';
import { SortFilterModal, type SortFilterHandle } from '@/components/overlays/SortFilterModal';
import { CommonLoadingEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import { getSteamGroups, type SteamAccount, type SteamAccountGroup } from '@/core/api/steam';
import { useEvent } from '@/core/events';
import { callApi } from '@/core/net/callApi';
import { useAction, useApiQuery } from '@/core/net/queries';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { renewStoredAccounts } from '../accounts/storedAccounts';
import { useUnbindCheck, type Leaving } from '../accounts/useUnbindCheck';
import {
  addSteamIdToGroup,
  getSteamAccount,
  moveGroup,
  refreshTradeState,
  setSteamIdIsHide,
  unbindSteam,
} from '../api';
import { BindSteamAddDialog } from './BindSteamAddDialog';
import { DragRows } from './DragRows';
import { MoreSteamAccountItem } from './MoreSteamAccountItem';
import { MoreSteamGroupSection } from './MoreSteamGroupSection';
import { MoreSteamSelectGroup } from './MoreSteamSelectGroup';
import { moved, pictureOf } from './rules';
import { useSwipeHint } from './useSwipeHint';

type Filter = '-1' | '0' | '1';
const filters: readonly [filter: Filter, label: TextKey][] = [
  ['-1', 'steam_all_account'],
  ['0', 'steam_hide_account'],
  ['1', 'steam_abnormal_account'],
];

const HIDE = '#F19940';
/** The group of the accounts that are in no other. */
const DEFAULT = '0';

/** All Steam accounts of the user, in their groups. */
export default function MoreSteamAccountManager() {
  const params = useParams('/MoreSteamAccountManager');
  const colours = useColours();
  const t = useTexts();
  const [filter, setFilter] = useState<Filter>('-1');
  const [typed, setTyped] = useState('');
  const [search, setSearch] = useState('');
  const [expanded, setExpanded] = useState<readonly string[]>([DEFAULT]);
  const [managed, setManaged] = useState<readonly string[]>([]);
  /** The custom groups in the order that the user has just made. */
  const [order, setOrder] = useState<readonly string[]>([]);
  /** Accounts that were read from Steam again since the list was loaded. */
  const [renewed, setRenewed] = useState<{ at: number; accounts: Record<string, SteamAccount> }>({
    at: 0,
    accounts: {},
  });
  const [refreshing, setRefreshing] = useState<readonly string[]>([]);
  const [swiped, setSwiped] = useState<string>();
  const [moving, setMoving] = useState<SteamAccount>();
  const [deleting, setDeleting] = useState<Leaving>();
  const [isAdding, setAdding] = useState(false);
  const [isHelping, setHelping] = useState(false);
  const [isPulled, setPulled] = useState(false);
  const [isDragging, setDragging] = useState(false);
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [passed, setPassed] = useState<readonly string[]>([]);
  const menu = useRef<SortFilterHandle>(null);
  const filterButton = useRef<View>(null);

  const loaded = useApiQuery(
    getSteamGroups,
    { type: 2, searchType: filter, SteamSearch: search },
    { keep: true, empty: [] },
  );
  const load = () => {
    renewStoredAccounts();
    return loaded.refresh();
  };
  useOnReturn(() => void load());
  useEvent('SteamTokenNoti', () => void load());

  const [byDefault, ...others] = loaded.data ?? [];
  const placeOf = ({ GroupId }: SteamAccountGroup) => {
    const place = order.indexOf(GroupId);
    return place < 0 ? order.length : place;
  };
  const custom = [...others].sort((one, other) => placeOf(one) - placeOf(other));
  const count = (loaded.data ?? []).reduce((sum, group) => sum + group.SteamGroupForSteams.length, 0);
  const canSwipe = count > 1 || (filter === '0' && count > 0);
  const isOpen = ({ GroupId, SteamGroupForSteams }: SteamAccountGroup) =>
    expanded.includes(GroupId) && SteamGroupForSteams.length > 0;
  const accountOf = (account: SteamAccount) =>
    (renewed.at === loaded.answeredAt && renewed.accounts[account.SteamId]) || account;
  const hint = useSwipeHint(
    canSwipe && !loaded.isChanging ? loaded.data?.find(isOpen)?.SteamGroupForSteams[0]?.SteamId : undefined,
  );

  // The page that has closed for this one is still on its way out.
  useEffect(() => {
    const timer = setTimeout(() => setAdding(!!params?.isFromBindSteam), 500);
    return () => clearTimeout(timer);
  }, [params]);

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

  const refresh = async (SteamId: string) => {
    if (refreshing.includes(SteamId)) return;
    setRefreshing((now) => [...now, SteamId]);
    const at = loaded.answeredAt;
    await callApi(refreshTradeState, { IsUpdateAvaAndNickName: true, SteamId })
      .then(() => callApi(getSteamAccount, { SteamId }))
      .then((account) =>
        setRenewed((now) => ({ at, accounts: { ...(now.at === at && now.accounts), [SteamId]: account } })),
      )
      .finally(() => setRefreshing((now) => now.filter((each) => each !== SteamId)));
  };
  const renewing = useAction(refresh);

  const hiding = useAction(async (SteamId: string) => {
    setSwiped(undefined);
    // The request toggles: after a lost response only the list can tell what has become of it.
    await callApi(setSteamIdIsHide, { SteamId }).finally(() => void load());
  });
  const unbinding = useAction(async ({ steamId }: Leaving) => {
    await callApi(unbindSteam, { SteamID: steamId, checkCookie: false });
    await load();
  });
  const unbindCheck = useUnbindCheck(setDeleting);
  const regrouping = useAction(async ({ SteamId, GroupId = DEFAULT }: SteamAccount, target: string) => {
    if (target === GroupId) return;
    await callApi(addSteamIdToGroup, { ExGroupId: GroupId, GroupId: target, SteamIds: [SteamId] });
    await load();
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
  const added = useAction(async (steamId: string) => {
    const accounts = await getQuerySteamAccountList();
    void loaded.refresh();
    const account = accounts.find(({ SteamId }) => SteamId === steamId);
    if (account) open(account);
  });

  const toggle = (list: readonly string[], id: string) =>
    list.includes(id) ? list.filter((each) => each !== id) : [...list, id];
  const section = (group: SteamAccountGroup) => {
    const { GroupId, SteamGroupForSteams: accounts } = group;
    const isManaged = managed.includes(GroupId) && !search && isOpen(group);
    const hasAccounts = accounts.length > 0;
    return {
      isExpanded: isOpen(group),
      isManaged,
      onPress: () => {
        if (!hasAccounts) return;
        setExpanded(toggle(expanded, GroupId));
        setManaged(managed.filter((each) => each !== GroupId));
      },
      onManage:
        typed || !hasAccounts
          ? undefined
          : () => {
              setManaged(toggle(managed, GroupId));
              if (!expanded.includes(GroupId)) setExpanded([...expanded, GroupId]);
            },
      children: accounts.map((account, place) => {
        const { SteamId, NickName, GuardStatus } = account;
        const isSwiped = swiped === SteamId || hint === SteamId;
        const row = (
          <MoreSteamAccountItem
            item={accountOf(account)}
            isManaged={isManaged}
            isRefreshing={refreshing.includes(SteamId)}
            onItemClick={() => open(accountOf(account))}
            refreshClick={() => void renewing.run(SteamId)}
            changeListClick={() => setMoving(account)}
            onMore={canSwipe ? () => setSwiped(isSwiped ? undefined : SteamId) : undefined}
          />
        );
        return (
          <View key={SteamId}>
            {place > 0 && <CommonSeparator leftMargin={70} />}
            {canSwipe && !isManaged ? (
              <SwipeRow
                isOpen={isSwiped}
                onChange={(isNowOpen) => setSwiped(isNowOpen ? SteamId : undefined)}
                actions={[
                  {
                    label: t(filter === '0' ? 'steam_cancel_hide' : 'steam_hide'),
                    colour: HIDE,
                    onPress: () => void hiding.run(SteamId),
                  },
                  {
                    label: t('sy_delete'),
                    colour: CommonE6432D,
                    onPress: () => {
                      setSwiped(undefined);
                      unbindCheck.check({ steamId: SteamId, nick: NickName, isGuarded: GuardStatus === 102 });
                    },
                  },
                ]}
              >
                {row}
              </SwipeRow>
            ) : (
              row
            )}
          </View>
        );
      }),
    };
  };

  const chooseFilter = (next: Filter) => {
    menu.current?.hideSortFilterModal();
    setMenuOpen(false);
    if (next === filter) return;
    setFilter(next);
    setExpanded([DEFAULT]);
    setManaged([]);
  };
  const openMenu = async () => {
    const { x, y, height } = await measure(filterButton.current);
    setMenuOpen(true);
    menu.current?.showSortFilterModal({
      titles: filters.map(([, label]) => t(label)),
      top: y + height,
      left: x,
      selectedIndex: filters.findIndex(([each]) => each === filter),
    });
  };
  const Arrow = isMenuOpen ? ChevronUp : ChevronDown;
  const canDrag = custom.length > 1 && !custom.some(isOpen);

  return (
    <View style={styles.page}>
      <View style={[styles.tools, { backgroundColor: colours.ItemBackGroundColor }]}>
        <SearchField
          text={typed}
          onChange={setTyped}
          onSearch={() => setSearch(typed.trim())}
          onClear={() => {
            setTyped('');
            setSearch('');
          }}
          placeholder={t('steam_search_tip')}
          style={styles.search}
        />
        <Touchable ref={filterButton} kind="plain" hitSlop={0} onPress={() => void openMenu()} style={styles.filter}>
          <AppText size={13} numberOfLines={1}>
            {t(filters.find(([each]) => each === filter)![1])}
          </AppText>
          <Arrow size={14} color={colours.SubTitleColor} />
        </Touchable>
      </View>
      <Refreshable
        isRefreshing={isPulled}
        onRefresh={() => {
          setPulled(true);
          return load().finally(() => setPulled(false));
        }}
        style={styles.page}
      >
        {({ refreshControl, onScroll }) => (
          <ScrollView
            refreshControl={refreshControl}
            onScroll={({ nativeEvent }) => onScroll?.(nativeEvent)}
            scrollEnabled={!isDragging}
            scrollEventThrottle={32}
            contentContainerStyle={styles.list}
            keyboardShouldPersistTaps="handled"
            style={loaded.isChanging && styles.old}
          >
            {loaded.isLoading && <LoadingView />}
            {loaded.failure && <FailedView failure={loaded.failure} onRetry={() => void load()} />}
            {loaded.data && !count && !custom.length && <CommonLoadingEmptyView />}
            {byDefault && (count > 0 || custom.length > 0) && (
              <MoreSteamGroupSection
                {...section(byDefault)}
                title={t('group_with_count', {
                  name: t('default_group'),
                  count: byDefault.SteamGroupForSteams.length,
                })}
                onHelp={() => setHelping(true)}
              />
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
              renderRow={(group, drag) => {
                const place = custom.indexOf(group);
                return (
                  <MoreSteamGroupSection
                    {...section(group)}
                    title={t('group_with_count', { name: group.GroupName, count: group.SteamGroupForSteams.length })}
                    order={
                      canDrag
                        ? {
                            ...drag,
                            up: place > 0 ? () => void reordering.run(place, place - 1) : undefined,
                            down: place < custom.length - 1 ? () => void reordering.run(place, place + 1) : undefined,
                          }
                        : undefined
                    }
                  />
                );
              }}
            />
          </ScrollView>
        )}
      </Refreshable>
      <BottomBar>
        <Button
          title={t(count ? 'bind_steam_continue' : 'mine_add_steam_account')}
          onPress={() => Router.navigate('/SteamAccountManager', { isAddSteam: true })}
          style={styles.add}
        />
      </BottomBar>

      <SortFilterModal
        ref={menu}
        tapSort={(index) => chooseFilter(filters[index]![0])}
        closeClick={() => chooseFilter(filter)}
      />
      <CommonAlert
        visible={isHelping}
        title={t('wenxintishi')}
        message={t('steam_group_top_tip')}
        sure={t('got_it')}
        sureClick={() => setHelping(false)}
        closeClick={() => setHelping(false)}
      />
      {unbindCheck.dialog}
      <CommonAlert
        visible={!!deleting}
        message={t('delete_account_tip')}
        cancel={t('cancel')}
        sure={t('sy_delete')}
        cancelClick={() => setDeleting(undefined)}
        closeClick={() => setDeleting(undefined)}
        sureClick={() => {
          setDeleting(undefined);
          void unbinding.run(deleting!);
        }}
      />
      {moving && (
        <MoreSteamSelectGroup
          defGroupId={moving.GroupId ?? DEFAULT}
          searchType={filter}
          closeClick={() => setMoving(undefined)}
          sureClick={(target) => {
            setMoving(undefined);
            void regrouping.run(moving, target);
          }}
        />
      )}
      {isAdding && (
        <BindSteamAddDialog
          closeClick={() => setAdding(false)}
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
  tools: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
  },
  search: { flex: 1 },
  filter: { height: 40, maxWidth: 130, flexDirection: 'row', alignItems: 'center', gap: 2 },
  list: { flexGrow: 1, paddingBottom: space.xl },
  old: { opacity: 0.5 },
  note: { paddingHorizontal: space.l, paddingTop: space.l, paddingBottom: space.xs },
  add: { flex: 1 },
});
