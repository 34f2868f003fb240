import { useState } from 'react';
import { mayJoinTeams } from '@/core/account/programme';
import { sameId } from '@/core/helpers/sameId';
import { callApi, Failure } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { needLogin } from '@/trade/actions/checks';
import { canJoinTeam, joinTeamFromShop } from './api';
import type { StoreParams } from './params';

export interface Team {
  name: string;
  isMember: boolean;
  isBusy: boolean;
  join: () => void;
}

/** The seller's team, with the action to join it. */
export function useTeam({ UserID, TeamInfo }: StoreParams['userInfo']): Team | undefined {
  const page = usePage();
  const t = useTexts();
  // The team that the user has joined. The server's confirmation counts, even if the records fail to reload.
  const [joined, setJoined] = useState<string>();
  const isMember = !!TeamInfo && (TeamInfo.IsJoinTeam || sameId(joined, TeamInfo.TeamID));
  const invitation = { TeamId: TeamInfo?.TeamID ?? '', InviterId: UserID };

  /** Shows the reason of a refusal in a dialog, since it tells the user what to do first. */
  const explained = <Read,>(response: Promise<Read>): Promise<Read | undefined> =>
    response.catch(async (error: unknown) => {
      if (!(error instanceof Failure) || error.shown || !error.message) throw error;
      await page.tell({ title: error.message });
      return undefined;
    });

  const join = useQuickAction(async () => {
    needLogin(true);
    if (!(await mayJoinTeams())) return ToastUtil.showText(t('sy_openspbfirst'));
    if (isMember || !(await explained(callApi(canJoinTeam, invitation)))) return;
    const title = `${t('sy_yousurejointeam')}${TeamInfo?.TeamName ?? ''}${t('sy_surejointeam2')}`;
    if (!(await page.ask({ title, sure: t('sy_jointeam') }))) return;
    if (!(await explained(callApi(joinTeamFromShop, invitation)))) return;
    setJoined(invitation.TeamId);
    ToastUtil.showText(t('sy_joinsuccess'));
  });

  if (!TeamInfo) return undefined;
  return { name: TeamInfo.TeamName, isMember, isBusy: join.isBusy, join: () => void join.run() };
}
