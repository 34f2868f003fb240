import { later, page, type AnyParams } from '@/shell/routes';
import type { RechargeParams } from '@/trade/shortcuts';

export const walletRoutes = {
  '/AskBuyAccount': page<AnyParams>(later),
  '/RezazodizeveWithDraw': page<AnyParams>(later),
  '/FundsAlreadyUsed': page<AnyParams>(later),
  '/IncomeStatistics': page<AnyParams>(later),
  '/MyCouponContainer': page<AnyParams>(later),
  '/MyWallet': page<AnyParams>(later),
  '/PenaltyPage': page<AnyParams>(later),
  '/Recharge': page<RechargeParams>(() => import('./Recharge'), { login: true }),
  '/RechargeDetails': page<AnyParams>(later),
  '/RechargeRecords': page<AnyParams>(later),
  '/TransferOutToWallet': page<AnyParams>(later),
  '/WaitSettlementList': page<AnyParams>(later),
  '/WalletBalanceTransfer': page<AnyParams>(later),
  '/Withdraw': page<AnyParams>(later),
  '/WithdrawDetails': page<AnyParams>(later),
  '/WithdrawRecords': page<AnyParams>(later),
  '/WithdrawState': page<AnyParams>(later),
};
