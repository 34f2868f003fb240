import { ScrollView } from 'react-native';
import { Outcome } from '@/components/states/Outcome';
import { ServerHtml } from '@/components/text/ServerHtml';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';

export interface WithdrawStateParams {
  /** An HTML text about the next steps. */
  message?: string;
}

/** Confirms that a withdrawal was requested. */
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
