import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { Refreshable } from '@/components/lists/Refreshable';
import {
  CommonListViewFooter,
  CommonLoadingEmptyView,
  FailedView,
  RowsLoading,
} from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { hasId, sameId, type Id } from '@/core/helpers/sameId';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import type { SteamAccountGroup } from '@/core/api/steam';
import { useQuickAction } from '@/core/net/actions';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { AccountFilter, type Filter } from './AccountFilter';
import { AccountRows } from './AccountRows';
import { BindSteamAddDialog } from './BindSteamAddDialog';
import { DragRows } from './DragRows';
import { MoreSteamGroupSection } from './MoreSteamGroupSection';
import { DEFAULT_GROUP } from './useAccountChanges';
import { useAccountGroups } from './useAccountGroups';
import { useOpenAccount } from './useOpenAccount';
import { useSwipeHint } from './useSwipeHint';

const toggle = (list: readonly Id[], id: Id) =>
  hasId(list, id) ? list.filter((each) => !sameId(each, id)) : [...list, id];

/** All Steam accounts of the user, by group. */
export default function MoreSteamAccountManager() {
  const params = useParams('/MoreSteamAccountManager');
  const page = usePage();
  const t = useTexts();
  const [filter, setFilter] = useState<Filter>('-1');
  const [typed, setTyped] = useState('');
  const [search, setSearch] = useState('');
  const [expanded, setExpanded] = useState<readonly Id[]>([DEFAULT_GROUP]);
  const [managed, setManaged] = useState<readonly Id[]>([]);
  const [swiped, setSwiped] = useState<string>();
  const [isDragging, setDragging] = useState(false);
  const [isAdding, setAdding] = useState(false);
  const { list, groups, byDefault, custom, count, load, changes, reorder } = useAccountGroups(filter, search);
  const open = useOpenAccount(params?.failIds);

  // Waits for the closing animation of the previous screen.
  useEffect(() => {
    const timer = setTimeout(() => setAdding(!!params?.isFromBindSteam), 500);
    return () => clearTimeout(timer);
  }, [params]);

  const explain = () => page.tell({ title: t('wenxintishi'), message: t('steam_group_top_tip') });
  const isOpen = ({ GroupId, SteamGroupForSteams }: SteamAccountGroup) =>
    hasId(expanded, GroupId) && SteamGroupForSteams.length > 0;
  const isHidden = filter === '0';
  // The request toggles whether an account is hidden. While the list may be outdated, it could do the opposite of what
  // the user wants.
  const canSwipe = !list.isChanging && !list.latestFailure && (count > 1 || isHidden);
  const hint = useSwipeHint(canSwipe ? groups.find(isOpen)?.SteamGroupForSteams[0]?.SteamId : undefined);

  const added = useQuickAction(async (steamId: string) => {
    const accounts = await getQuerySteamAccountList().finally(() => void list.refresh());
    const account = accounts.find(({ SteamId }) => SteamId === steamId);
    if (account) open(account);
  });

  const section = (group: SteamAccountGroup, name: string) => {
    const { GroupId, SteamGroupForSteams: accounts } = group;
    const isManaged = hasId(managed, GroupId) && !typed && isOpen(group);
    return {
      title: t('group_with_count', { name, count: accounts.length }),
      isExpanded: isOpen(group),
      isManaged,
      onPress: () => {
        if (!accounts.length) return;
        setExpanded(toggle(expanded, GroupId));
        setManaged(managed.filter((each) => !sameId(each, GroupId)));
      },
      onManage:
        typed || !accounts.length
          ? undefined
          : () => {
              setManaged(toggle(managed, GroupId));
              if (!hasId(expanded, GroupId)) setExpanded([...expanded, GroupId]);
            },
      children: (
        <AccountRows
          accounts={accounts}
          changes={changes}
          onOpen={open}
          isManaged={isManaged}
          isHidden={isHidden}
          canSwipe={canSwipe}
          swiped={swiped}
          previewed={swiped ? undefined : hint}
          onSwipe={setSwiped}
        />
      ),
    };
  };
  const canDrag = custom.length > 1 && !custom.some(isOpen);
  const orderOf = (place: number) => ({
    up: place > 0 ? () => reorder(place, place - 1) : undefined,
    down: place < custom.length - 1 ? () => reorder(place, place + 1) : undefined,
  });

  return (
    <View style={styles.page}>
      <AccountFilter
        filter={filter}
        onFilter={(next) => {
          if (next === filter) return;
          setFilter(next);
          setSearch(typed.trim());
          setExpanded([]);
          setManaged([]);
        }}
        typed={typed}
        onType={(text) => {
          setTyped(text);
          if (!text) setSearch('');
        }}
        onSearch={setSearch}
      />
      <Refreshable onRefresh={load} isPaused={isDragging} style={styles.page}>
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
            {list.isLoading && <RowsLoading />}
            {list.failure && <FailedView failure={list.failure} onRetry={() => void load()} />}
            {list.data && list.latestFailure && <CommonListViewFooter state="failed" onRetry={() => void load()} />}
            {list.data && !count && !custom.length && <CommonLoadingEmptyView />}
            {byDefault && (count > 0 || custom.length > 0) && (
              <MoreSteamGroupSection {...section(byDefault, t('default_group'))} onHelp={() => void explain()} />
            )}
            {custom.length > 0 && (
              <AppText size="small" tone="light" style={styles.note}>
                {t('custom_groups')}
              </AppText>
            )}
            <DragRows
              rows={custom}
              idOf={({ GroupId }) => String(GroupId)}
              onDragging={setDragging}
              onMove={reorder}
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
          onPress={() => page.push('/SteamAccountManager', { isAddSteam: true })}
        />
      </BottomBar>

      {changes.dialog}
      {isAdding && (
        <BindSteamAddDialog
          closeClick={() => {
            setAdding(false);
            // The dialog may have bound the account before it was closed.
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
