import { useState } from 'react';
import { View, type TextStyle } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { HandleSingleTap } from '@/core/helpers/tap';
import { Common3959DC, CommonBlack, CommonMaskColor, CommonWhite } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';

export interface ConsentParams {
  onAgreeEvent: () => void;
  /** Returns whether the app has closed itself. */
  onNoAgreeEvent: () => boolean | void;
}

/** Opens the user agreement (101) or the privacy policy (102). */
export const openAgreement = (title: string, contentNo: 101 | 102): void =>
  frontPage().push('/HelpByTypeDetails', { title, contentNo });

/** Links to both agreements, to be used within a sentence. */
export function AgreementLinks({ style }: { style: TextStyle }) {
  const t = useTexts();
  const open = (title: string, contentNo: 101 | 102) => () => HandleSingleTap(() => openAgreement(title, contentNo));
  return (
    <>
      <AppText style={style} accessibilityRole="link" onPress={open(t('login_user_agreement'), 101)}>
        {t('login_user_agreement_with_bracket')}
      </AppText>
      {t('login_and')}
      <AppText style={style} accessibilityRole="link" onPress={open(t('login_policy'), 102)}>
        {t('login_policy_with_bracket')}
      </AppText>
    </>
  );
}

/** Asks for consent at the first start. The same in both themes. */
export default function PrivacyPolicyView() {
  const { onAgreeEvent, onNoAgreeEvent } = useParams('/PrivacyPolicyView');
  const { width } = useScreen();
  const t = useTexts();
  // If the app can't close itself, the dialog stays open with an explanation.
  const [isRefused, setRefused] = useState(false);
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: CommonMaskColor }}>
      <View
        role="dialog"
        aria-label={t('login_agreement_and_policy')}
        accessibilityViewIsModal
        style={{
          width: width - 80,
          maxWidth: 400,
          padding: 30,
          paddingBottom: 20,
          borderRadius: 10,
          backgroundColor: CommonWhite,
          boxShadow: '0px 0px 4px 0px rgba(0, 0, 0, 0.3)',
          alignItems: 'center',
        }}
      >
        <AppText size={15} bold colour={CommonBlack} align="center" accessibilityRole="header">
          {t('login_agreement_and_policy')}
        </AppText>
        <AppText size={13} colour="#262626" style={{ marginVertical: 20, lineHeight: 20 }}>
          {isRefused ? (
            t('consent_refused')
          ) : (
            <>
              {t('login_agreement_and_policy_content')}
              <AgreementLinks style={{ color: Common3959DC, fontSize: 14 }} />
              {t('login_click_agree_tip')}
            </>
          )}
        </AppText>
        <Touchable
          commits
          onPress={isRefused ? () => setRefused(false) : onAgreeEvent}
          style={{
            width: 195,
            height: 44,
            borderRadius: 22,
            backgroundColor: Common3959DC,
            alignItems: 'center',
            justifyContent: 'center',
          }}
        >
          <AppText size={15} colour="#F0F0F0">
            {t(isRefused ? 'consent_ask_again' : 'co_agree')}
          </AppText>
        </Touchable>
        {!isRefused && (
          <Touchable
            onPress={() => setRefused(onNoAgreeEvent() !== true)}
            style={{ width: 195, height: 44, marginTop: 4, alignItems: 'center', justifyContent: 'center' }}
          >
            <AppText size="small" colour="#6F7074">
              {t('login_not_agree_and_back')}
            </AppText>
          </Touchable>
        )}
      </View>
    </View>
  );
}
