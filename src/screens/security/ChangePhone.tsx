import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { CodeInputView } from '@/components/forms/SmsInputs';
import { useSmsCode } from '@/components/forms/useSmsCode';
import { FailedPart } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { sendCodeToOwnPhone } from '@/core/api/login';
import { getCertificate } from '@/core/api/verification';
import { useTexts } from '@/core/i18n/texts';
import { useAppReturn } from '@/core/navigation/appReturn';
import { callApi } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { reload } from '@/core/net/reload';
import { useUser } from '@/core/login/session';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { checkOwnPhone } from './api';
import { openAlipay } from './openAlipay';

export const purpose = 'steam_用户中心_手机换绑';

/** The first step of changing the phone number: a code proves that the user still has the old one. */
export default function ChangePhone() {
  const t = useTexts();
  const page = usePage();
  const phone = useUser()?.BindMobile;
  const [before] = useState(phone);
  const { data: certificate, failure } = useApiQuery(getCertificate, undefined, { quiet: true });
  const [code, setCode] = useState('');

  useAppReturn(reload);
  // Closes the screen if the number was changed in the mini program.
  const close = useEffectEvent(page.close);
  const isChanged = !!before && !!phone && phone !== before;
  useEffect(() => {
    if (isChanged) close();
  }, [isChanged]);

  const sms = useSmsCode(async ({ TCodeRandstr, TCodeTicket }) => {
    await callApi(sendCodeToOwnPhone, {
      Purpose: purpose,
      SendWay: '2',
      ...(TCodeTicket && { TCodeRandstr, TCodeTicket }),
    });
    ToastUtil.showText(t('sy_sendsuccee'));
  });
  const next = useAction(async () => {
    if (!code) return ToastUtil.showText(t('input_code_please'));
    Keyboard.dismiss();
    const { VerifyResult, Token } = await callApi(checkOwnPhone, { verifyCode: code });
    if (VerifyResult) page.push('/ChangeNewPhone', { token: Token });
    else ToastUtil.showText(t('steam_token_wrong_tip'));
  });
  const changeInAlipay = useQuickAction(async () => {
    if (!(await openAlipay(certificate?.MiniProgramAddress ?? '', t('change_phone'))))
      ToastUtil.showText(t('install_alipay'));
    reload();
  });

  return (
    <FormPage>
      <AppText>{t('set_change_phone_tip')}</AppText>
      <AppText size="head" bold>
        {phone}
      </AppText>
      <CodeInputView
        onChangeCodeText={setCode}
        sendPhoneCode={sms.getCode}
        countSecond={sms.countSecond}
        isBusy={sms.isBusy}
      />
      <Button title={t('sy_nextstep')} isBusy={next.isBusy} onPress={() => void next.run()} />
      {/* Without the certificate, the link below is missing: the only way for users who no longer have the old number. */}
      {failure && <FailedPart style={{ alignItems: 'center' }} />}
      {certificate?.IsCertificate === 1 && (
        <Touchable onPress={() => void changeInAlipay.run()} style={{ minHeight: 40, justifyContent: 'center' }}>
          <AppText tone="theme" align="center">
            {t('setting_change_phone')}
          </AppText>
        </Touchable>
      )}
      {sms.captcha}
    </FormPage>
  );
}
