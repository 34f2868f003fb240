import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { TextField } from '@/components/forms/TextField';
import { BottomBar } from '@/components/layout/BottomBar';
import { AppText } from '@/components/text/AppText';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { cancelAccount, getCancellation } from './api';

const sections: readonly [heading: TextKey, ...items: TextKey[]][] = [
  [
    'know_agreement_content_option1',
    'know_agreement_content_option1_1',
    'know_agreement_content_option1_2',
    'know_agreement_content_option1_3',
  ],
  ['know_agreement_content_option2', 'know_agreement_content_option2_1'],
  [
    'know_agreement_content_option3',
    'know_agreement_content_option3_1',
    'know_agreement_content_option3_2',
    'know_agreement_content_option3_3',
    'know_agreement_content_option3_4',
  ],
  [
    'know_agreement_content_option4',
    'know_agreement_content_option4_1',
    'know_agreement_content_option4_2',
    'know_agreement_content_option4_3',
    'know_agreement_content_option4_4',
    'know_agreement_content_option4_5',
  ],
  ['know_agreement_content_option5', 'know_agreement_content_option5_1'],
];
/** The paragraphs about what can't be undone. */
const warnings: readonly TextKey[] = ['know_agreement_content_option3_4', 'know_agreement_content_option4_5'];

const READING = 30;

/** Applies for the deletion of the account, after half a minute to read the consequences. */
export default function Logout() {
  const page = usePage();
  const t = useTexts();
  const [opened] = useState(() => ({ inSeconds: READING, since: Date.now() }));
  const left = useCountdown(opened);
  const [reason, setReason] = useState('');
  const leave = () => page.replace('/CommitLogout');
  const hasArrived = async () => (await callApi(getCancellation, undefined, { quiet: true }))?.IsShowWait;
  const apply = useAction(async () => {
    Keyboard.dismiss();
    if (!reason.trim()) return ToastUtil.showText(t('login_out_reason'));
    if (!(await page.ask({ title: t('sure_cancle_account') }))) return;
    await callApi(cancelAccount, { applyReason: reason }, { ifUnanswered: leave, hasArrived });
    leave();
  });
  return (
    <>
      <FormPage
        contentContainerStyle={{ padding: space.l, gap: space.l }}
        bottom={
          <BottomBar>
            <Button
              title={left > 0 ? t('know_agreement_left', { second: left }) : t('know_agreement')}
              isDisabled={left > 0}
              isBusy={apply.isBusy}
              onPress={() => void apply.run()}
            />
          </BottomBar>
        }
      >
        <AppText size="large" bold>
          {t('know_agreement_content1')}
          {t('colon')}
        </AppText>
        {sections.map(([heading, ...items]) => (
          <View key={heading} style={{ gap: space.xs }}>
            <AppText bold>{t(heading)}</AppText>
            {items.map((item) => (
              <AppText
                key={item}
                size={13}
                tone={warnings.includes(item) ? 'danger' : 'sub'}
                style={{ lineHeight: 20 }}
              >
                · {t(item)}
              </AppText>
            ))}
          </View>
        ))}
        <View style={{ gap: space.s }}>
          <AppText bold>
            {t('know_agreement_content_option6')} <AppText tone="danger">*</AppText>
          </AppText>
          <TextField
            multiline
            maxLength={200}
            showsCount
            value={reason}
            onChangeText={setReason}
            placeholder={t('login_out_reason_tip')}
            style={{ height: 130 }}
          />
        </View>
      </FormPage>
    </>
  );
}
