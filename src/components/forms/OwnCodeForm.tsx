import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { space, tabularNums } from '@/core/theme/design';
import { CodeInputView } from './SmsInputs';
import { useSmsCode, type CodeProof } from './useSmsCode';

interface OwnCodeFormProps {
  /** The user's own number, to which the code is sent. */
  phone: string;
  /** Requests the code, as in `useSmsCode`. */
  send: (proof: CodeProof, way: string) => Promise<unknown>;
  onCode: (code: string) => Promise<unknown>;
  onCancel?: () => void;
  cancel?: string;
}

/** Confirms something with a code by text message to the user's own phone: the content of a dialog. */
export function OwnCodeForm({ phone, send, onCode, onCancel, cancel }: OwnCodeFormProps) {
  const t = useTexts();
  const [code, setCode] = useState('');
  const sms = useSmsCode(async (proof, way) => {
    await send(proof, way);
    ToastUtil.showText(t('sy_sendsuccee'));
  });
  const confirm = useAction(() => onCode(code));
  const submit = () => {
    Keyboard.dismiss();
    if (code) void confirm.run();
  };
  return (
    <>
      <View style={{ gap: space.xs }}>
        <AppText tone="sub" align="center">
          {t('sy_pleaseinputcode')}
        </AppText>
        <AppText size="large" bold align="center" style={tabularNums}>
          {phone}
        </AppText>
      </View>
      <CodeInputView
        onChangeCodeText={setCode}
        sendPhoneCode={() => {
          Keyboard.dismiss();
          sms.getCode();
        }}
        countSecond={sms.countSecond}
        isBusy={sms.isBusy}
        onSubmit={submit}
      />
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Button title={cancel ?? t('cancel')} isMain={false} onPress={onCancel} style={{ flex: 1 }} />
        <Button title={t('sure')} isDisabled={!code} isBusy={confirm.isBusy} onPress={submit} style={{ flex: 1 }} />
      </View>
      {sms.captcha}
    </>
  );
}
