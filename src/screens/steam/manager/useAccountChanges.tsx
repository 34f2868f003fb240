import { useState, type ReactNode } from 'react';
import { sameId, type Id } from '@/core/helpers/sameId';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import type { SteamAccount } from '@/core/api/steam';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { mayUnbind, type Leaving } from '../accounts/mayUnbind';
import { addSteamIdToGroup, getSteamAccount, refreshTradeState, setSteamIdIsHide, unbindSteam } from '../api';
import type { Filter } from './AccountFilter';
import { MoreSteamSelectGroup } from './MoreSteamSelectGroup';

/** The id of the default group, for accounts without another group. */
export const DEFAULT_GROUP = '0';

interface AccountChanges {
  hide: (account: SteamAccount) => void;
  unbind: (account: SteamAccount) => void;
  regroup: (account: SteamAccount) => void;
  /** Reloads an account from Steam. */
  refresh: (account: SteamAccount) => void;
  /** Whether one of these actions is running for the account. */
  isBusy: (steamId: string) => boolean;
  /** The dialog that selects another group. */
  dialog: ReactNode;
}

/**
 * Hides an account, or shows it again. The request only toggles the state, so the current one is loaded first: another
 * phone may have changed it.
 */
async function turnHidden(SteamId: string, isHidden: boolean): Promise<void> {
  const alike = await getQuerySteamAccountList(isHidden);
  if (alike.some((each) => each.SteamId === SteamId)) await callApi(setSteamIdIsHide, { SteamId });
}

/**
 * The actions for the accounts in the list. `load` reloads the list; `onRenewed` gets an account that was reloaded from
 * Steam.
 */
export function useAccountChanges(
  filter: Filter,
  load: () => Promise<void>,
  onRenewed: (account: SteamAccount) => void,
): AccountChanges {
  const page = usePage();
  const t = useTexts();
  const [moving, setMoving] = useState<SteamAccount>();

  // Reloads the list even after an error, since only the list shows whether the toggle has worked.
  const hiding = useRowAction((SteamId) => turnHidden(SteamId, filter === '0').finally(() => void load()));
  const unbinding = useRowAction(async (SteamID, account: Leaving) => {
    if (!(await mayUnbind(page, account))) return;
    // A late question would otherwise seem to be about the account that was tapped since.
    if (!(await page.ask({ title: account.nick, message: t('delete_account_tip'), sure: t('sy_delete') }))) return;
    await callApi(unbindSteam, { SteamID, checkCookie: false });
    await load();
  });
  const regrouping = useRowAction(async (SteamId, ExGroupId: Id, GroupId: Id) => {
    if (sameId(GroupId, ExGroupId)) return;
    await callApi(addSteamIdToGroup, { ExGroupId, GroupId, SteamIds: [SteamId] });
    await load();
  });
  const refreshing = useRowAction(async (SteamId) => {
    await callApi(refreshTradeState, { IsUpdateAvaAndNickName: true, SteamId });
    onRenewed(await callApi(getSteamAccount, { SteamId }));
  });

  return {
    hide: ({ SteamId }) => void hiding.run(SteamId),
    unbind: ({ SteamId, NickName, GuardStatus }) =>
      void unbinding.run(SteamId, { steamId: SteamId, nick: NickName, isGuarded: GuardStatus === 102 }),
    regroup: setMoving,
    refresh: ({ SteamId }) => void refreshing.run(SteamId),
    isBusy: (steamId) => [hiding, unbinding, regrouping, refreshing].some(({ isBusy }) => isBusy(steamId)),
    dialog: moving && (
      <MoreSteamSelectGroup
        defGroupId={moving.GroupId ?? DEFAULT_GROUP}
        searchType={filter}
        closeClick={() => setMoving(undefined)}
        sureClick={(target) => {
          setMoving(undefined);
          void regrouping.run(moving.SteamId, moving.GroupId ?? DEFAULT_GROUP, target);
        }}
      />
    ),
  };
}
