import { useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { mayJoinTeams } from '@/core/account/programme';
import { sameId } from '@/core/helpers/sameId';
import { callApi, Failure } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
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

/** The seller's team, and the way into it. Render `dialogs` beside the page. */
export function useTeam({ UserID, TeamInfo }: StoreParams['userInfo']): { team: Team | undefined; dialogs: ReactNode } {
  const t = useTexts();
  const [isAsking, setAsking] = useState(false);
  const [refusal, setRefusal] = useState('');
  // The server's yes counts, whatever becomes of the records that are loaded afterwards.
  const [joined, setJoined] = useState<string>();
  const isMember = !!TeamInfo && (TeamInfo.IsJoinTeam || sameId(joined, TeamInfo.TeamID));
  const invitation = { TeamId: TeamInfo?.TeamID ?? '', InviterId: UserID };

  /** Shows the reason of a refusal in a dialog, since it tells the user what to do first. */
  const explained = <Read,>(response: Promise<Read>): Promise<Read | undefined> =>
    response.catch((error: unknown) => {
      if (!(error instanceof Failure) || error.shown || !error.message) throw error;
      setRefusal(error.message);
      return undefined;
    });

  const check = useQuickAction(async () => {
    needLogin(true);
    if (!(await mayJoinTeams())) ToastUtil.showText(t('sy_openspbfirst'));
    else if (!isMember && (await explained(callApi(canJoinTeam, invitation)))) setAsking(true);
  });

  const join = useQuickAction(async () => {
    if (!(await explained(callApi(joinTeamFromShop, invitation)))) return;
    setJoined(invitation.TeamId);
    ToastUtil.showText(t('sy_joinsuccess'));
  });

  const close = () => setAsking(false);
  const closeRefusal = () => setRefusal('');
  return {
    team: TeamInfo
      ? {
          name: TeamInfo.TeamName,
          isMember,
          isBusy: check.isBusy || join.isBusy,
          join: () => void check.run(),
        }
      : undefined,
    dialogs: (
      <>
        <CommonAlert
          visible={isAsking}
          title={`${t('sy_yousurejointeam')}${TeamInfo?.TeamName ?? ''}${t('sy_surejointeam2')}`}
          sure={t('sy_jointeam')}
          cancel={t('cancel')}
          closeClick={close}
          sureClick={() => {
            close();
            void join.run();
          }}
        />
        <CommonAlert visible={!!refusal} title={refusal} sure={t('got_it')} closeClick={closeRefusal} />
      </>
    ),
  };
}
