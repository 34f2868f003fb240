import { ScrollView } from 'react-native';
import { Outcome } from '@/components/states/Outcome';
import { ServerHtml } from '@/components/text/ServerHtml';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';

export interface WithdrawStateParams {
  /** HTML: what happens next. */
  message?: string;
}

/** After a withdrawal was sent. */
export default function WithdrawState() {
  const { message } = useParams('/WithdrawState');
  const t = useTexts();
  return (
    <ScrollView>
      <Outcome isGood title={t('wallet_withdraw_success_tip')}>
        {!!message && <ServerHtml html={message} />}
      </Outcome>
    </ScrollView>
  );
}
