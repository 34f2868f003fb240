import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { callApi, Failure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { canCreateTeam, createTeam, getTeamRelation } from './api';

const [REFUSED, NOTHING_ON_SALE] = [1, 1002];

/** The server's reason why the user can't lead a team. Rethrows any other failure. */
function refusalOf(error: unknown): Failure {
  if (!(error instanceof Failure) || error.shown || !error.is(REFUSED, NOTHING_ON_SALE)) throw error;
  return error;
}

/** Creates a team: checks whether the user is allowed to lead one, and asks for its name. */
export function useTeamCreation() {
  const page = usePage();
  const t = useTexts();
  const [isNaming, setNaming] = useState(false);
  const check = useAction(async () => {
    try {
      await callApi(canCreateTeam);
      setNaming(true);
    } catch (error) {
      const refusal = refusalOf(error);
      const points = `1、${refusal.message}\n2、${t('spb_shop_wear_goods_tip')}`;
      await page.tell(
        refusal.is(NOTHING_ON_SALE) ? { message: points, textAlign: 'left' } : { message: refusal.message },
      );
    }
  });
  return {
    goCreateTeam: () => void check.run(),
    isBusy: check.isBusy,
    dialog: isNaming && <CreateTeamModal onClose={() => setNaming(false)} />,
  };
}

function CreateTeamModal({ onClose }: { onClose: () => void }) {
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
      // The dialog with the name stays open, since the name is often just taken.
      await page.tell({ message: refusalOf(error).message });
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
