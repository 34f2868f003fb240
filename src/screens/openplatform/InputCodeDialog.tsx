import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { CodeInputView } from '@/components/forms/SmsInputs';
import { useSmsCode } from '@/components/forms/useSmsCode';
import { Dialog } from '@/components/overlays/Layer';
import { AppText } from '@/components/text/AppText';
import { sendCodeToOwnPhone } from '@/core/api/login';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { space, tabularNums } from '@/core/theme/design';
import type { OpenApplyState } from './api';
import { changePowers, powers, PURPOSE, withTurned } from './powers';

export interface InputCodeDialogProps {
  visible: boolean;
  /** The user's own number: the code goes there. */
  phone: string;
  cancel?: string;
  /** The power that is turned round: 0 buying, 1 letting, 2 selling. */
  selectType: number;
  buy: boolean;
  rent: boolean;
  sale: boolean;
  /** Called with the new record. */
  sureClick: (state: OpenApplyState) => void;
  cancelClick?: () => void;
  closeClick?: () => void;
}

/** Confirms a change of the API's powers with a code by text message. */
export const InputCodeDialog = ({ visible, ...others }: InputCodeDialogProps) => visible && <CodeDialog {...others} />;

function CodeDialog({
  phone,
  cancel,
  selectType,
  buy,
  rent,
  sale,
  sureClick,
  cancelClick,
  closeClick,
}: Omit<InputCodeDialogProps, 'visible'>) {
  const t = useTexts();
  const [code, setCode] = useState('');
  const sms = useSmsCode(async ({ TCodeRandstr, TCodeTicket }) => {
    await callApi(sendCodeToOwnPhone, {
      Purpose: PURPOSE,
      SendWay: '1',
      ...(TCodeRandstr && { TCodeRandstr }),
      ...(TCodeTicket && { TCodeTicket }),
    });
    ToastUtil.showText(t('sy_sendsuccee'));
  });
  const confirm = useAction(async () => {
    const wanted = withTurned({ IsBuy: buy, IsRent: rent, IsSell: sale }, powers[selectType] ?? 'IsBuy');
    sureClick(await changePowers(wanted, code));
  });
  return (
    <Dialog label={t('sy_safetycheck')} onClose={closeClick}>
      <View style={{ padding: space.l, gap: space.m }}>
        <AppText size="title" bold align="center" accessibilityRole="header">
          {t('sy_safetycheck')}
        </AppText>
        <AppText tone="sub" align="center">
          {t('sy_pleaseinputcode')}
        </AppText>
        <AppText size="large" bold align="center" style={tabularNums}>
          {phone}
        </AppText>
        <CodeInputView
          onChangeCodeText={setCode}
          sendPhoneCode={() => {
            Keyboard.dismiss();
            sms.getCode();
          }}
          countSecond={sms.countSecond}
          isBusy={sms.isBusy}
        />
        <View style={{ flexDirection: 'row', gap: space.m }}>
          <Button title={cancel ?? t('cancel')} isMain={false} onPress={cancelClick} style={{ flex: 1 }} />
          <Button
            title={t('sy_confirm')}
            isDisabled={!code}
            isBusy={confirm.isBusy}
            onPress={() => void confirm.run()}
            style={{ flex: 1 }}
          />
        </View>
      </View>
      {sms.captcha}
    </Dialog>
  );
}
