import { useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { sameId, type Id } from '@/core/helpers/sameId';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import type { SteamAccount } from '@/core/api/steam';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { useUnbindCheck, type Leaving } from '../accounts/useUnbindCheck';
import { addSteamIdToGroup, getSteamAccount, refreshTradeState, setSteamIdIsHide, unbindSteam } from '../api';
import type { Filter } from './AccountFilter';
import { MoreSteamSelectGroup } from './MoreSteamSelectGroup';

/** The group of the accounts that are in no other. */
export const DEFAULT_GROUP = '0';

interface AccountChanges {
  hide: (account: SteamAccount) => void;
  unbind: (account: SteamAccount) => void;
  /** Asks for the group that an account moves to. */
  regroup: (account: SteamAccount) => void;
  /** Reads an account from Steam again. */
  refresh: (account: SteamAccount) => void;
  /** One of these is under way for this account. */
  isBusy: (steamId: string) => boolean;
  dialogs: ReactNode;
}

/** Hides an account, or shows it again. The request only turns that over, and another phone may have done so already. */
async function turnHidden(SteamId: string, isHidden: boolean): Promise<void> {
  const alike = await getQuerySteamAccountList(isHidden);
  if (alike.some((each) => each.SteamId === SteamId)) await callApi(setSteamIdIsHide, { SteamId });
}

/** What can be done with the accounts of the list. `load` loads it again; `onRenewed` gets an account that was read again. */
export function useAccountChanges(
  filter: Filter,
  load: () => Promise<void>,
  onRenewed: (account: SteamAccount) => void,
): AccountChanges {
  const t = useTexts();
  const [moving, setMoving] = useState<SteamAccount>();
  const [deleting, setDeleting] = useState<Leaving>();

  // After a lost response only the list can tell what has become of it.
  const hiding = useRowAction((SteamId) => turnHidden(SteamId, filter === '0').finally(() => void load()));
  const unbinding = useRowAction(async (SteamID) => {
    await callApi(unbindSteam, { SteamID, checkCookie: false });
    await load();
  });
  const unbindCheck = useUnbindCheck(setDeleting);
  const regrouping = useRowAction(async (SteamId, ExGroupId: Id, GroupId: Id) => {
    if (sameId(GroupId, ExGroupId)) return;
    await callApi(addSteamIdToGroup, { ExGroupId, GroupId, SteamIds: [SteamId] });
    await load();
  });
  const refreshing = useRowAction(async (SteamId) => {
    await callApi(refreshTradeState, { IsUpdateAvaAndNickName: true, SteamId });
    onRenewed(await callApi(getSteamAccount, { SteamId }));
  });

  const keep = () => setDeleting(undefined);
  return {
    hide: ({ SteamId }) => void hiding.run(SteamId),
    unbind: ({ SteamId, NickName, GuardStatus }) =>
      unbindCheck.check({ steamId: SteamId, nick: NickName, isGuarded: GuardStatus === 102 }),
    regroup: setMoving,
    refresh: ({ SteamId }) => void refreshing.run(SteamId),
    isBusy: (steamId) => [hiding, unbinding, regrouping, refreshing].some(({ isBusy }) => isBusy(steamId)),
    dialogs: (
      <>
        {unbindCheck.dialog}
        <CommonAlert
          visible={!!deleting}
          message={t('delete_account_tip')}
          cancel={t('cancel')}
          sure={t('sy_delete')}
          closeClick={keep}
          sureClick={() => {
            keep();
            void unbinding.run(deleting?.steamId ?? '');
          }}
        />
        {moving && (
          <MoreSteamSelectGroup
            defGroupId={moving.GroupId ?? DEFAULT_GROUP}
            searchType={filter}
            closeClick={() => setMoving(undefined)}
            sureClick={(target) => {
              setMoving(undefined);
              void regrouping.run(moving.SteamId, moving.GroupId ?? DEFAULT_GROUP, target);
            }}
          />
        )}
      </>
    ),
  };
}
