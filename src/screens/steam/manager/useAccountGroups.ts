import { useState } from 'react';
import type { Id } from '@/core/helpers/sameId';
import { getSteamGroups, type SteamAccount, type SteamAccountGroup } from '@/core/api/steam';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { latestReload } from '@/core/net/reload';
import { useApiQuery } from '@/core/net/queries';
import { renewStoredAccounts } from '@/core/account/steamAccounts';
import { moveGroup } from '../api';
import type { Filter } from './AccountFilter';
import { moved } from './rules';
import { useAccountChanges } from './useAccountChanges';

/** The user's Steam accounts by group: first the default group, then the user's own groups in their order. */
export function useAccountGroups(searchType: Filter, SteamSearch: string) {
  /** The order of the groups after the user has changed it, until the list has reloaded. */
  const [order, setOrder] = useState<readonly Id[]>([]);
  /** Accounts that were reloaded from Steam after the list. */
  const [renewed, setRenewed] = useState<{ at: number; accounts: readonly SteamAccount[] }>({ at: 0, accounts: [] });
  const list = useApiQuery(getSteamGroups, { type: 2, searchType, SteamSearch }, { keep: true, empty: [] });
  const { answeredAt } = list;
  const latest = (account: SteamAccount) =>
    (renewed.at === answeredAt && renewed.accounts.findLast(({ SteamId }) => SteamId === account.SteamId)) || account;
  const groups = (list.data ?? []).map((group) => ({
    ...group,
    // The server may leave out the list of an empty group.
    SteamGroupForSteams: (group.SteamGroupForSteams ?? []).map((account) => ({
      ...latest(account),
      GroupId: group.GroupId,
    })),
  }));
  const [byDefault, ...others] = groups;
  const placeOf = ({ GroupId }: SteamAccountGroup) => (order.includes(GroupId) ? order.indexOf(GroupId) : order.length);
  const custom = others.sort((one, other) => placeOf(one) - placeOf(other));

  const load = () => {
    renewStoredAccounts();
    return list.refresh();
  };
  const changes = useAccountChanges(searchType, load, (account) =>
    setRenewed(({ at, accounts }) => ({
      at: answeredAt,
      accounts: [...(at === answeredAt ? accounts : []), account],
    })),
  );
  const reordering = useQuickAction(async (from: number, to: number) => {
    const after = moved(custom, from, to).map(({ GroupId }) => GroupId);
    setOrder(after);
    const drop = () => setOrder((now) => (now === after ? [] : now));
    await callApi(moveGroup, { GroupId: after[to]!, UpGroupId: after[to - 1] ?? 0 }).finally(
      () => void latestReload().then(drop),
    );
    renewStoredAccounts();
  });
  return {
    list,
    groups,
    byDefault,
    custom,
    /** The number of accounts in all groups. */
    count: groups.reduce((sum, { SteamGroupForSteams }) => sum + SteamGroupForSteams.length, 0),
    load,
    changes,
    reorder: (from: number, to: number) => void reordering.run(from, to),
  };
}
