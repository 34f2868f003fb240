import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { callApi, Failure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { canCreateTeam, createTeam, getTeamRelation } from './api';

/** Why the user can't lead a team: in one sentence, or as the first of two points. */
interface TeamTip {
  message: string;
  hasSecondPoint: boolean;
}

const [REFUSED, NOTHING_ON_SALE] = [1, 1002];

/** The check, the dialogs, and what opens them, for whoever wants to lead a team. */
export function useTeamCreation() {
  const [isNaming, setNaming] = useState(false);
  const [tip, setTip] = useState<TeamTip>();
  const check = useAction(async () => {
    try {
      await callApi(canCreateTeam);
      setNaming(true);
    } catch (error) {
      if (!(error instanceof Failure) || error.shown || !error.is(REFUSED, NOTHING_ON_SALE)) throw error;
      setTip({ message: error.message, hasSecondPoint: error.is(NOTHING_ON_SALE) });
    }
  });
  return {
    goCreateTeam: () => void check.run(),
    isBusy: check.isBusy,
    dialogs: (
      <>
        {isNaming && (
          <CreateTeamModal
            onClose={() => setNaming(false)}
            showTipModal={(message) => setTip({ message, hasSecondPoint: false })}
          />
        )}
        {tip && <TeamTipModal tip={tip} onClose={() => setTip(undefined)} />}
      </>
    ),
  };
}

interface CreateTeamModalProps {
  onClose: () => void;
  /** Says above it what the server has against it: often the name is taken, and needs another word only. */
  showTipModal: (message: string) => void;
}

function CreateTeamModal({ onClose, showTipModal }: CreateTeamModalProps) {
  const t = useTexts();
  const page = usePage();
  const [name, setName] = useState('');
  const isLeader = async () => (await callApi(getTeamRelation, undefined, { quiet: true }))?.Role === 1;
  /** Closes the dialog and its page, since the page below shows the new team. */
  const leave = () => {
    onClose();
    page.close();
  };
  const creatTeamSumit = useAction(async () => {
    try {
      const team = await callApi(createTeam, { TeamName: name }, { ifUnanswered: leave, hasArrived: isLeader });
      ToastUtil.showText(t('spb_creat_successful'));
      onClose();
      page.replace('/IncomePlusView', { teamId: team.TeamId });
    } catch (error) {
      if (!(error instanceof Failure) || error.shown || !error.is(REFUSED, NOTHING_ON_SALE)) throw error;
      showTipModal(error.message);
    }
  });
  return (
    <Dialog
      title={t('spb_creat_team')}
      onClose={onClose}
      maskClosable={false}
      style={{ padding: space.l, gap: space.m }}
    >
      <TextField value={name} onChangeText={setName} maxLength={20} placeholder={t('spb_input_team_name')} autoFocus />
      <AppText size="small" tone="light">
        {t('spb_team_name_not_alter')}
      </AppText>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Button title={t('cancel')} isMain={false} onPress={onClose} style={{ flex: 1 }} />
        <Button
          title={t('sure')}
          isBusy={creatTeamSumit.isBusy}
          onPress={() => (name.trim() ? void creatTeamSumit.run() : ToastUtil.showText(t('spb_input_team_name')))}
          style={{ flex: 1 }}
        />
      </View>
    </Dialog>
  );
}

function TeamTipModal({ tip: { message, hasSecondPoint }, onClose }: { tip: TeamTip; onClose: () => void }) {
  const t = useTexts();
  return (
    <CommonAlert
      visible
      maskClosable={false}
      message={hasSecondPoint ? `1、${message}\n2、${t('spb_shop_wear_goods_tip')}` : message}
      textAlign={hasSecondPoint ? 'left' : 'center'}
      sure={t('got_it')}
      closeClick={onClose}
    />
  );
}
