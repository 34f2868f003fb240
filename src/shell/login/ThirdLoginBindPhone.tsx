import { Keyboard, ScrollView, View } from 'react-native';
import { Button } from '@/components/Button';
import { Touchable } from '@/components/Touchable';
import { Words } from '@/components/Words';
import { bindOutsideAccount, type RegisterType } from '@/core/api/login';
import { useAction } from '@/core/answers';
import { ask } from '@/core/ask';
import { encrypt } from '@/core/ciphers';
import { CommonF67027, useColours } from '@/core/colours';
import { space, useScreen } from '@/core/design';
import { logIn } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import { useTexts } from '@/core/texts';
import { useParams } from '@/shell/router';
import { usePhoneCodeForm } from './usePhoneCodeForm';

/** The end of a sign-in through an outside account that has no phone number yet, or that belongs to somebody already. */
export default function ThirdLoginBindPhone() {
  const { isAutonomously = false, registerType, authCode = '', steamCookie = '', isQuickLogin = false, ZelAccount, steamAccountName } = useParams('/ThirdLoginBindPhone');
  const { insets } = useScreen();
  const colours = useColours();
  const t = useTexts();
  const type = Number(registerType) as RegisterType;

  const form = usePhoneCodeForm('login_input_phone_please', 'login_input_right_code_please_tip');
  const login = useAction((IsBind: 1 | 2) =>
    logIn(
      async () =>
        ask(bindOutsideAccount, {
          ...(await getLoginOrigin()),
          PhoneNo: form.phone,
          VerfyCode: form.code,
          RegisterType: type,
          AuthorizeCode: authCode,
          IsBind,
          ...(steamCookie && { SteamCookie: await encrypt(steamCookie) }),
        }),
      isAutonomously,
      true,
    ),
  );
  const submit = () => {
    Keyboard.dismiss();
    if (form.isComplete()) void login.run(1);
  };

  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={{ backgroundColor: colours.ItemBackGroundColor }}
      contentContainerStyle={{ paddingHorizontal: space.xl, paddingTop: space.xl, paddingBottom: insets.bottom + space.xl }}
    >
      <View style={{ marginBottom: 2 * space.l, gap: space.s }}>
        <Words size="hero" bold accessibilityRole="header">
          {t(isQuickLogin ? 'login_quick_login' : 'login_has_bean_binded')}
        </Words>
        {isQuickLogin ? (
          <>
            <Words tone="sub" style={{ lineHeight: 22 }}>
              {t('login_tip_steam_account')}
              <Words colour={CommonF67027}>{steamAccountName}</Words>
              {t('login_tip_zel_account_has_bind')}
            </Words>
            <Words tone="sub">
              {t('login_tip_zel_account')} {ZelAccount}
            </Words>
          </>
        ) : (
          <Words tone="sub">{t('login_only_support_zh_phone')}</Words>
        )}
      </View>
      {form.fields(submit)}
      <Button title={t(isQuickLogin ? 'login' : 'login_bind')} height={48} isBusy={login.isBusy} onPress={submit} style={{ marginTop: space.xl }} />
      {/* Apple accounts always need a phone number. */}
      {type !== 3 && (
        <Touchable disabled={login.isBusy} onPress={() => void login.run(2)} style={{ height: 44, marginTop: space.s, alignItems: 'center', justifyContent: 'center' }}>
          <Words tone="theme">{t(isQuickLogin ? 'login_jrenewal_of_registration' : 'login_jump_and_logon')}</Words>
        </Touchable>
      )}
    </ScrollView>
  );
}
