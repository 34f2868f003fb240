import { useState } from 'react';
import { Image, Keyboard, ScrollView, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Check from 'lucide-react-native/icons/check';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { loginByPhone } from '@/core/api/login';
import { useAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { logIn } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import { useTexts } from '@/core/i18n/texts';
import { openAgreement } from './PrivacyPolicyView';
import { frontPage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { Backdrop } from './Backdrop';
import { openLogin } from './openLogin';
import { OutsideLogins } from './OutsideLogins';
import { usePhoneCodeForm } from './usePhoneCodeForm';

const logo = require('../../../assets/icon.png') as number;

/** The touch area of the links, limited so that it doesn't cover the text above and beside them. */
const below = { top: 4, bottom: 16 };

/** The checkbox of the agreements, with links to them. */
function Agreements({ isAgreed, onToggle }: { isAgreed: boolean; onToggle: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const link = { color: colours.AgreementColor };
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', flexWrap: 'wrap' }}>
      <Touchable
        role="checkbox"
        aria-checked={isAgreed}
        label={`${t('spb_read_and_agree')}${t('login_user_agreement_with_bracket')}${t('login_and')}${t('login_policy_with_bracket')}`}
        onPress={onToggle}
        hitSlop={12}
        style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}
      >
        <View
          style={{
            width: 16,
            height: 16,
            borderRadius: 8,
            borderWidth: 1,
            alignItems: 'center',
            justifyContent: 'center',
            borderColor: isAgreed ? colours.ThemeColor : colours.SubLightGrayTitleColor,
            backgroundColor: isAgreed ? colours.ThemeColor : 'transparent',
          }}
        >
          {isAgreed && <Check size={11} strokeWidth={3.5} color={CommonWhite} />}
        </View>
        <AppText size="small" tone="light">
          {t('spb_read_and_agree')}
        </AppText>
      </Touchable>
      <Touchable onPress={() => openAgreement(t('login_user_agreement_short'), 101)} hitSlop={below}>
        <AppText size="small" style={link}>
          {t('login_user_agreement_with_bracket')}
        </AppText>
      </Touchable>
      <AppText size="small" tone="light">
        {t('login_and')}
      </AppText>
      <Touchable onPress={() => openAgreement(t('login_policy'), 102)} hitSlop={below}>
        <AppText size="small" style={link}>
          {t('login_policy_with_bracket')}
        </AppText>
      </Touchable>
    </View>
  );
}

/** The login by phone number and a code from a text message, with buttons for other companies' accounts. */
export default function PhoneCodeLogin() {
  const { isAutonomously = false, isShowQuickLogin = false } = useParams('/PhoneCodeLogin');
  const { height, insets } = useScreen();
  const colours = useColours();
  const t = useTexts();
  const [isAgreed, setAgreed] = useState(false);

  const form = usePhoneCodeForm('login_input_right_phone_please', 'login_input_right_code_please');
  const login = useAction(() =>
    logIn(
      () =>
        form.send(async () =>
          callApi(loginByPhone, { ...(await getLoginOrigin()), PhoneNo: form.phone, VerfyCode: form.code }),
        ),
      isAutonomously,
    ),
  );

  /** Runs an action at once, or after the user has accepted the agreements in a dialog. */
  const withConsent = (action: () => void) => {
    if (isAgreed) action();
    else
      frontPage().push('/PrivacyPolicyLoginView', {
        onAgreeEvent: () => {
          setAgreed(true);
          Router.pop();
          action();
        },
        onNoAgreeEvent: () => Router.pop(),
      });
  };
  const submit = () => {
    Keyboard.dismiss();
    if (form.isComplete()) withConsent(() => void login.run());
  };

  return (
    <View style={{ flex: 1 }}>
      <Backdrop />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{
          minHeight: height,
          paddingTop: insets.top,
          paddingBottom: insets.bottom + space.xl,
          paddingHorizontal: space.xl,
        }}
      >
        <View style={{ height: topBarHeight, justifyContent: 'center', alignItems: 'flex-start' }}>
          {/* When the user returns to the carrier's page, that page closes this screen once it appears. */}
          <Touchable label={t('back')} onPress={() => (isShowQuickLogin ? openLogin(isAutonomously) : Router.pop())}>
            <ArrowLeft size={22} color={colours.MainTitleColor} />
          </Touchable>
        </View>
        <View style={{ marginVertical: 2 * space.l, gap: space.s }}>
          <Image source={logo} aria-hidden style={{ width: 56, height: 56, borderRadius: 14, marginBottom: space.s }} />
          <AppText size="hero" bold accessibilityRole="header">
            {t('login_use_other_phone_login')}
          </AppText>
          <AppText tone="sub">{t('login_top_tip')}</AppText>
        </View>
        {form.fields(submit)}
        <Button
          title={t('login')}
          isBusy={login.isBusy}
          onPress={submit}
          style={{ marginTop: space.xl, marginBottom: space.l }}
        />
        <Agreements isAgreed={isAgreed} onToggle={() => setAgreed(!isAgreed)} />
        <View style={{ flexGrow: 1, minHeight: space.xl }} />
        <OutsideLogins isAutonomously={isAutonomously} withConsent={withConsent} />
      </ScrollView>
    </View>
  );
}
