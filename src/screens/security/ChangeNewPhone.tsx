import { useState } from 'react';
import { Keyboard } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { CodeInputView, PhoneInputView } from '@/components/forms/SmsInputs';
import { useSmsCode } from '@/components/forms/useSmsCode';
import { AppText } from '@/components/text/AppText';
import { sendVerifyCode } from '@/core/api/login';
import { isRightPhone } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { changePhone } from './api';
import { purpose } from './ChangePhone';
import { hasPhone } from './hasPhone';

export interface ChangeNewPhoneParams {
  /** The proof from the first step that the user still has the old number. */
  token: string;
}

/** The second step of changing the phone number: the new number and its code. */
export default function ChangeNewPhone() {
  const { token } = useParams('/ChangeNewPhone');
  const page = usePage();
  const t = useTexts();
  const [phone, setPhone] = useState('');
  const [code, setCode] = useState('');

  const sms = useSmsCode(async (proof) => {
    await callApi(sendVerifyCode, { Purpose: purpose, SendWay: '2', Address: phone, ...proof });
    ToastUtil.showText(`${t('set_chang_phone_code_length')}${phone}`);
  });
  const getCode = () => (isRightPhone(phone) ? sms.getCode() : ToastUtil.showText(t('login_input_right_phone_please')));
  // The page below shows the number. The first step closes too, since its code is used.
  const leave = () => {
    if (page.isInFront()) Router.backToPage('/AccountSecurity');
    page.close();
  };
  const submit = useAction(async () => {
    Keyboard.dismiss();
    const sent = { PhoneNum: phone, VerifyCode: code, Token: token };
    await callApi(changePhone, sent, { ifUnanswered: leave, hasArrived: () => hasPhone(phone) });
    ToastUtil.showText(t('set_chang_phone_success'));
    leave();
  });
  return (
    <FormPage>
      <AppText size="head" bold>
        {t('set_chang_phone_new')}
      </AppText>
      <PhoneInputView onChangePhoneText={setPhone} />
      <CodeInputView
        onChangeCodeText={setCode}
        sendPhoneCode={getCode}
        countSecond={sms.countSecond}
        isBusy={sms.isBusy}
      />
      <Button title={t('sure')} isDisabled={!phone || !code} isBusy={submit.isBusy} onPress={() => void submit.run()} />
      {sms.captcha}
    </FormPage>
  );
}
