import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { space } from '@/core/theme/design';
import { fillInInvitationCode, getInviteInfo } from '../api';

interface InviteFriendCodeProps {
  visible: boolean;
  /** The title of the cancel button. Without it, there is none. */
  cancel?: string;
  sure: string;
  /** Called with the code that the server has accepted. */
  sureClick: (code: string) => void;
  cancelClick: () => void;
  closeClick?: () => void;
}

/** Asks for the code of the person who invited the user. */
export const InviteFriendCode = ({ visible, ...others }: InviteFriendCodeProps) =>
  visible && <CodeDialog {...others} />;

function CodeDialog({ cancel, sure, sureClick, cancelClick, closeClick }: Omit<InviteFriendCodeProps, 'visible'>) {
  const t = useTexts();
  const leave = closeClick ?? cancelClick;
  const [code, setCode] = useState('');
  const isNamed = async () => {
    const info = await callApi(getInviteInfo, undefined, { quiet: true });
    return !!info && !info.IsShow;
  };
  const send = useAction(async () => {
    await callApi(fillInInvitationCode, { invitationCode: code }, { ifUnanswered: leave, hasArrived: isNamed });
    ToastUtil.showText(t('invite_success_tip'));
    sureClick(code);
  });
  return (
    <Dialog title={t('invite_input_code')} onClose={leave} style={{ padding: space.l, gap: space.m }}>
      <TextField value={code} onChangeText={setCode} placeholder={t('invite_free_rent_day')} autoFocus />
      <AppText size="small" tone="danger" align="center">
        {t('invite_no_change')}
      </AppText>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        {cancel && <Button title={cancel} isMain={false} onPress={cancelClick} style={{ flex: 1 }} />}
        <Button
          title={sure}
          isDisabled={!code}
          isBusy={send.isBusy}
          onPress={() => void send.run()}
          style={{ flex: 1 }}
        />
      </View>
    </Dialog>
  );
}
