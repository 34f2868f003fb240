import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { CodeInputView } from '@/components/forms/SmsInputs';
import { useSmsCode } from '@/components/forms/useSmsCode';
import { AppText } from '@/components/text/AppText';
import { useAction } from '@/core/net/queries';
import { sendCodeToOwnPhone } from '@/core/api/login';
import { callApi } from '@/core/net/callApi';
import { isRightCode } from '@/core/helpers/checks';
import { tabularNums, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { addRecipient, editRecipient } from './gifts/api';
import { Card } from './gifts/Card';
import { leaveEditor } from './gifts/useRecipientEditor';

/** Saves a recipient of gifts with a code sent to the user's own phone. */
export default function SendVerifyCodeView() {
  const { Id, remark, link, phoneNum } = useParams('/SendVerifyCodeView');
  const key = useScreenKey();
  const t = useTexts();
  const [code, setCode] = useState('');

  const sms = useSmsCode(async ({ TCodeTicket = '', TCodeRandstr = '' }, SendWay) => {
    await callApi(sendCodeToOwnPhone, { Purpose: 'steam_添加赠送对象', SendWay, TCodeTicket, TCodeRandstr });
    ToastUtil.showText(t('sy_sendsuccee'));
  });
  const save = useAction(async () => {
    if (!isRightCode(code)) return ToastUtil.showText(t('login_input_right_code_please'));
    const recipient = { Remark: remark, TradeLink: link, VerfyCode: code };
    await (Id ? callApi(editRecipient, { ID: Id, ...recipient }) : callApi(addRecipient, recipient));
    leaveEditor();
  });
  const submit = () => {
    Keyboard.dismiss();
    if (code) void save.run();
  };

  return (
    <Card title={t('sy_safetycheck')} maskClosable={false} onClose={() => Router.close(key)}>
      <View style={{ gap: space.xs }}>
        <AppText tone="sub" align="center">
          {t('sy_pleaseinputcode')}
        </AppText>
        <AppText size="large" bold align="center" style={tabularNums}>
          {phoneNum}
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
        <Button title={t('cancel')} isMain={false} onPress={() => Router.close(key)} style={{ flex: 1 }} />
        <Button title={t('sure')} isBusy={save.isBusy} onPress={submit} style={{ flex: 1 }} />
      </View>
      {sms.captcha}
    </Card>
  );
}
