import { View } from 'react-native';
import { Button } from '@/components/Button';
import { Touchable } from '@/components/Touchable';
import { Words } from '@/components/Words';
import { CommonTransparentBlack_60, useColours } from '@/core/colours';
import { useScreen } from '@/core/design';
import { useTexts } from '@/core/texts';
import { openAgreement } from '@/shell/PrivacyPolicyView';
import { useParams } from '@/shell/router';

/** Stands in for the login's tick box when somebody logs in without ticking it. */
export default function PrivacyPolicyLoginView() {
  const { onAgreeEvent, onNoAgreeEvent } = useParams('/PrivacyPolicyLoginView');
  const { width, insets } = useScreen();
  const colours = useColours();
  const t = useTexts();
  const link = { color: colours.AgreementColor, fontSize: 13 };
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'flex-end', backgroundColor: CommonTransparentBlack_60 }}>
      <View
        accessibilityViewIsModal
        style={{ width: width - 48, marginBottom: insets.bottom + 20, paddingVertical: 28, paddingHorizontal: 40, borderRadius: 10, alignItems: 'center', backgroundColor: colours.ItemBackGroundColor }}
      >
        <Words size="title" accessibilityRole="header" align="center">
          {t('login_agreement_and_policy')}
        </Words>
        <Words size={13} style={{ lineHeight: 20, marginTop: 16, marginBottom: 32 }}>
          {t('login_read_and_agreed')}
          <Words style={link} accessibilityRole="link" onPress={() => openAgreement(t('login_user_agreement'), 101)}>
            {t('login_user_agreement_with_bracket')}
          </Words>
          {t('login_and')}
          <Words style={link} accessibilityRole="link" onPress={() => openAgreement(t('login_policy'), 102)}>
            {t('login_policy_with_bracket')}
          </Words>
        </Words>
        <Button title={t('login_agree_and_continue')} onPress={onAgreeEvent} style={{ width: width - 184 }} />
        <Touchable onPress={onNoAgreeEvent} style={{ width: width - 184, height: 44, marginTop: 8, alignItems: 'center', justifyContent: 'center' }}>
          <Words size="small" tone="light">
            {t('login_not_agree')}
          </Words>
        </Touchable>
      </View>
    </View>
  );
}
