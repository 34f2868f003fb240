import { useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { CodeInputView, PhoneInputView, type InputHandle } from '@/components/forms/SmsInputs';
import { useSmsCode } from '@/components/forms/useSmsCode';
import { sendVerifyCode } from '@/core/api/login';
import type { LoginResult } from '@/core/api/user';
import { callApi } from '@/core/net/callApi';
import { isRightCode, isRightNormalPhone } from '@/core/helpers/checks';
import { space } from '@/core/theme/design';
import { Purpose } from '@/core/settings';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';

interface PhoneCodeForm {
  phone: string;
  code: string;
  /** Checks both fields. Shows an error and focuses the field if one is invalid. */
  isComplete: () => boolean;
  /**
   * Sends the login request. A code can be used only once, so after a failure in a later step, the next call returns the earlier response. `way`
   * distinguishes several kinds of login with the same fields.
   */
  send: (login: () => Promise<LoginResult>, way?: number) => Promise<LoginResult>;
  /** Renders both fields. `onSubmit` is called by the keyboard's submit key. */
  fields: (onSubmit: () => void) => ReactNode;
}

/** The fields for phone number and code, with their validation. */
export function usePhoneCodeForm(wrongPhone: TextKey, wrongCode: TextKey): PhoneCodeForm {
  const [phone, setPhone] = useState('');
  const [code, setCode] = useState('');
  const phoneInput = useRef<InputHandle>(null);
  const codeInput = useRef<InputHandle>(null);
  const answered = useRef<{ by: string; result: LoginResult }>(undefined);
  const t = useTexts();

  const sms = useSmsCode(async (proof) => {
    await callApi(sendVerifyCode, { Purpose, SendWay: '1', Address: phone, ...proof });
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
    send: async (login, way) => {
      const by = [phone, code, way].join();
      if (answered.current?.by !== by) answered.current = { by, result: await login() };
      return answered.current.result;
    },
    fields: (onSubmit) => (
      <View style={{ gap: space.l }}>
        <PhoneInputView ref={phoneInput} onChangePhoneText={setPhone} />
        <CodeInputView
          ref={codeInput}
          onChangeCodeText={setCode}
          sendPhoneCode={() => hasPhone() && sms.getCode()}
          countSecond={sms.countSecond}
          isBusy={sms.isBusy}
          onSubmit={onSubmit}
        />
        {sms.captcha}
      </View>
    ),
  };
}
