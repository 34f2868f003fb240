import { useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { CodeInputView, PhoneInputView, type InputHandle } from '@/components/SmsInputs';
import { useSmsCode } from '@/components/useSmsCode';
import { sendVerifyCode } from '@/core/api/login';
import { ask } from '@/core/ask';
import { isRightCode, isRightNormalPhone } from '@/core/checks';
import { space } from '@/core/design';
import { Purpose } from '@/core/settings';
import { useTexts, type TextKey } from '@/core/texts';
import { ToastUtil } from '@/core/ToastUtil';

interface FormOptions {
  /** What is said about a number or a code that can't be right. */
  wrongPhone: TextKey;
  wrongCode: TextKey;
  onSubmit: () => void;
}

/** The two fields of a login by phone number, and the code that is sent to it. */
export function usePhoneCodeForm({ wrongPhone, wrongCode, onSubmit }: FormOptions): { phone: string; code: string; isComplete: () => boolean; fields: ReactNode } {
  const [phone, setPhone] = useState('');
  const [code, setCode] = useState('');
  const phoneInput = useRef<InputHandle>(null);
  const codeInput = useRef<InputHandle>(null);
  const t = useTexts();

  const sms = useSmsCode(async (proof) => {
    await ask(sendVerifyCode, { Purpose, SendWay: '1', Address: phone, ...proof });
    ToastUtil.showBottomToast(t('login_code_had_send'));
    codeInput.current?.textIputFocus();
  });

  const complain = (message: TextKey, input: InputHandle | null) => {
    ToastUtil.showBottomToast(t(message));
    input?.textIputFocus();
    return false;
  };
  const hasPhone = () => isRightNormalPhone(phone) || complain(wrongPhone, phoneInput.current);

  return {
    phone,
    code,
    isComplete: () => hasPhone() && (isRightCode(code) || complain(wrongCode, codeInput.current)),
    fields: (
      <View style={{ gap: space.l }}>
        <PhoneInputView ref={phoneInput} onChangePhoneText={setPhone} />
        <CodeInputView ref={codeInput} onChangeCodeText={setCode} sendPhoneCode={() => hasPhone() && sms.getCode()} countSecond={sms.countSecond} isBusy={sms.isBusy} onSubmit={onSubmit} />
        {sms.captcha}
      </View>
    ),
  };
}
