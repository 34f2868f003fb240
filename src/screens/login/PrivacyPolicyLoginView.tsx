import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { CommonTransparentBlack_60, useColours } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { AgreementLinks } from './PrivacyPolicyView';
import { useParams } from '@/core/navigation/router';

/** Asks for consent when the user logs in without having ticked the checkbox. */
export default function PrivacyPolicyLoginView() {
  const { onAgreeEvent, onNoAgreeEvent } = useParams('/PrivacyPolicyLoginView');
  const { width, insets } = useScreen();
  const colours = useColours();
  const t = useTexts();
  return (
    <View
      style={{ flex: 1, alignItems: 'center', justifyContent: 'flex-end', backgroundColor: CommonTransparentBlack_60 }}
    >
      <View
        role="dialog"
        aria-label={t('login_agreement_and_policy')}
        accessibilityViewIsModal
        style={{
          width: width - 48,
          marginBottom: insets.bottom + 20,
          paddingVertical: 28,
          paddingHorizontal: 40,
          borderRadius: 10,
          alignItems: 'center',
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        <AppText size="title" accessibilityRole="header" align="center">
          {t('login_agreement_and_policy')}
        </AppText>
        <AppText size={13} style={{ lineHeight: 20, marginTop: 16, marginBottom: 32 }}>
          {t('login_read_and_agreed')}
          <AgreementLinks style={{ color: colours.AgreementColor, fontSize: 13 }} />
        </AppText>
        <Button commits title={t('login_agree_and_continue')} onPress={onAgreeEvent} style={{ width: width - 184 }} />
        <Touchable
          onPress={onNoAgreeEvent}
          style={{ width: width - 184, height: 44, marginTop: 8, alignItems: 'center', justifyContent: 'center' }}
        >
          <AppText size="small" tone="light">
            {t('login_not_agree')}
          </AppText>
        </Touchable>
      </View>
    </View>
  );
}
