import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { AntiFraudTipDialog } from '@/trade/payment/AntiFraudTipDialog';

/** Asks for confirmation when the server takes a purchase for possible fraud, then opens the cash desk. */
export default function AntiFraudTipModal() {
  const { totalParams, tip } = useParams('/AntiFraudTipModal');
  const page = usePage();
  return (
    <AntiFraudTipDialog
      isInScreen
      tip={tip}
      sureClick={() => Router.replace('/CashDeskView', { ...totalParams })}
      closeClick={page.close}
    />
  );
}
