import { comingSoon, page, type AnyParams } from '@/core/navigation/routes';
import type { RechargeParams } from '@/trade/payment/shortcuts';

export const walletRoutes = {
  '/AskBuyAccount': page<AnyParams>(comingSoon, { login: true }),
  '/RezazodizeveWithDraw': page<AnyParams>(comingSoon),
  '/FundsAlreadyUsed': page<AnyParams>(comingSoon),
  '/IncomeStatistics': page<AnyParams>(comingSoon),
  '/MyCouponContainer': page<AnyParams>(comingSoon),
  '/MyWallet': page<AnyParams>(comingSoon, { login: true }),
  '/PenaltyPage': page<AnyParams>(comingSoon),
  '/Recharge': page<RechargeParams>(() => import('./Recharge'), { login: true }),
  '/RechargeDetails': page<AnyParams>(comingSoon),
  '/RechargeRecords': page<AnyParams>(comingSoon),
  '/TransferOutToWallet': page<AnyParams>(comingSoon),
  '/WaitSettlementList': page<AnyParams>(comingSoon),
  '/WalletBalanceTransfer': page<AnyParams>(comingSoon),
  '/Withdraw': page<AnyParams>(comingSoon),
  '/WithdrawDetails': page<AnyParams>(comingSoon),
  '/WithdrawRecords': page<AnyParams>(comingSoon),
  '/WithdrawState': page<AnyParams>(comingSoon),
};
