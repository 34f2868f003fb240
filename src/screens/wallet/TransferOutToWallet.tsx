import { getPurchaseFund } from '@/core/api/payments';
import { useApiQuery } from '@/core/net/queries';
import { getTransferOutConfig } from './api';
import { Transfer } from './Transfer';

/** Transfers money from the purchase fund to the balance. */
export default function TransferOutToWallet() {
  const fund = useApiQuery(getPurchaseFund, undefined, { fresh: true });
  const config = useApiQuery(getTransferOutConfig, undefined);
  return (
    <Transfer
      direction="out"
      available={fund.data?.TransferOut}
      totals={fund}
      config={config}
      tip={config.data?.QGBalanceToMoneyTips}
    />
  );
}
