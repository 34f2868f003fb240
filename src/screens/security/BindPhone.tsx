import { useState } from 'react';
import { Keyboard } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { CodeInputView } from '@/components/forms/SmsInputs';
import { TextField } from '@/components/forms/TextField';
import { useSmsCode } from '@/components/forms/useSmsCode';
import { useBack } from '@/components/layout/useBack';
import { AppText } from '@/components/text/AppText';
import { sendVerifyCode } from '@/core/api/login';
import { geTel, isRightPhone } from '@/core/helpers/checks';
import { checkPhoneInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { bindFirstPhone } from './api';
import { hasPhone } from './hasPhone';

/** Adds a phone number to an account that has none: first the number, then its code. */
export default function BindPhone() {
  const t = useTexts();
  const page = usePage();
  const [phone, setPhone] = useState('');
  const [isSecondStep, setSecondStep] = useState(false);
  useBack(() => (isSecondStep ? setSecondStep(false) : page.close()));

  const next = () => {
    if (!phone) return ToastUtil.showText(t('bp_input_phone_frist'));
    if (!isRightPhone(phone)) return ToastUtil.showText(t('bp_phone_error_tip'));
    return setSecondStep(true);
  };
  if (isSecondStep) return <CodeStep phone={phone} onDone={page.close} />;
  return (
    <FormPage>
      <AppText size="head" bold>
        {t('bp_input_phone')}
      </AppText>
      <TextField
        value={phone}
        onChangeText={(typed) => setPhone(checkPhoneInput(typed))}
        placeholder={t('bp_input_phone')}
        keyboardType="number-pad"
        autoComplete="tel"
        size="large"
        style={{ height: 50 }}
      />
      <Button title={t('sy_nextstep')} onPress={next} />
    </FormPage>
  );
}

/** Mounted anew for each visit, so that another code can be requested at once. */
function CodeStep({ phone, onDone }: { phone: string; onDone: () => void }) {
  const t = useTexts();
  const [code, setCode] = useState('');
  const sms = useSmsCode(async (proof) => {
    await callApi(sendVerifyCode, {
      Purpose: 'Steam_用户中心_手机首次绑定',
      Address: phone,
      ...proof,
      TCodeType: '1',
    });
    ToastUtil.showText(t('sy_sendsuccee'));
  });
  const bind = useAction(async () => {
    if (!code) return ToastUtil.showText(t('input_code_please'));
    Keyboard.dismiss();
    const sent = { VerifyCode: code, PhoneNum: phone };
    await callApi(bindFirstPhone, sent, { ifUnanswered: onDone, hasArrived: () => hasPhone(phone) });
    onDone();
  });
  return (
    <FormPage>
      <AppText>{t('set_change_phone_tip')}</AppText>
      <AppText size="head" bold>
        {geTel(phone)}
      </AppText>
      <CodeInputView
        onChangeCodeText={setCode}
        sendPhoneCode={sms.getCode}
        countSecond={sms.countSecond}
        isBusy={sms.isBusy}
      />
      <Button title={t('mine_complete')} isBusy={bind.isBusy} onPress={() => void bind.run()} />
      {sms.captcha}
    </FormPage>
  );
}
