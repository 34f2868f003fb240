import { Keyboard, ScrollView, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { bindOutsideAccount, type RegisterType } from '@/core/api/login';
import { useAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { encrypt } from '@/core/net/ciphers';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { logIn } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { usePhoneCodeForm } from './usePhoneCodeForm';

/** The last step of logging in with another company's account, if that has no phone number yet or belongs to an existing user. */
export default function ThirdLoginBindPhone() {
  const {
    isAutonomously = false,
    registerType,
    authCode = '',
    steamCookie = '',
    isQuickLogin = false,
    ZelAccount,
    steamAccountName,
  } = useParams('/ThirdLoginBindPhone');
  const { insets } = useScreen();
  const colours = useColours();
  const t = useTexts();
  const type = Number(registerType) as RegisterType;

  const form = usePhoneCodeForm('login_input_phone_please', 'login_input_right_code_please_tip');
  const login = useAction((IsBind: 1 | 2) =>
    logIn(
      () =>
        form.send(
          async () =>
            callApi(bindOutsideAccount, {
              ...(await getLoginOrigin()),
              PhoneNo: form.phone,
              VerfyCode: form.code,
              RegisterType: type,
              AuthorizeCode: authCode,
              IsBind,
              ...(steamCookie && { SteamCookie: await encrypt(steamCookie) }),
            }),
          IsBind,
        ),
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
      contentContainerStyle={{
        paddingHorizontal: space.xl,
        paddingTop: space.xl,
        paddingBottom: insets.bottom + space.xl,
      }}
    >
      <View style={{ marginBottom: 2 * space.l, gap: space.s }}>
        <AppText size="hero" bold accessibilityRole="header">
          {t(isQuickLogin ? 'login_quick_login' : 'login_has_bean_binded')}
        </AppText>
        {isQuickLogin ? (
          <>
            <AppText tone="sub" style={{ lineHeight: 22 }}>
              {t('login_tip_steam_account')}
              <AppText colour={CommonF67027}>{steamAccountName}</AppText>
              {t('login_tip_zel_account_has_bind')}
            </AppText>
            <AppText tone="sub">
              {t('login_tip_zel_account')} {ZelAccount}
            </AppText>
          </>
        ) : (
          <AppText tone="sub">{t('login_only_support_zh_phone')}</AppText>
        )}
      </View>
      {form.fields(submit)}
      <Button
        title={t(isQuickLogin ? 'login' : 'login_bind')}
        isBusy={login.isBusy}
        onPress={submit}
        style={{ marginTop: space.xl }}
      />
      {/* Apple accounts always need a phone number, so this button is missing there. */}
      {type !== 3 && (
        <Touchable
          disabled={login.isBusy}
          onPress={() => void login.run(2)}
          style={{ height: 44, marginTop: space.s, alignItems: 'center', justifyContent: 'center' }}
        >
          <AppText tone="theme">{t(isQuickLogin ? 'login_jrenewal_of_registration' : 'login_jump_and_logon')}</AppText>
        </Touchable>
      )}
    </ScrollView>
  );
}
