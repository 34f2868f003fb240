import { getBalance } from '@/core/api/payments';
import { useApiQuery } from '@/core/net/queries';
import { getTransferInConfig } from './api';
import { Transfer } from './Transfer';

/** Transfers money from the balance to the purchase fund. */
export default function WalletBalanceTransfer() {
  const balance = useApiQuery(getBalance, undefined, { fresh: true });
  const config = useApiQuery(getTransferInConfig, undefined);
  return (
    <Transfer
      direction="in"
      available={balance.data?.Remaining}
      totals={balance}
      config={config}
      tip={config.data?.MoneyToQGBalanceTips}
    />
  );
}
