import { page } from '@/core/navigation/routes';
import type { RechargeParams } from '@/trade/payment/payable';
import type { AskBuyAccountParams } from './AskBuyAccount';
import type { MyCouponParams } from './MyCouponContainer';
import type { MyWalletParams } from './MyWallet';
import type { RechargeDetailsParams } from './RechargeDetails';
import type { RecordsParams } from './RechargeRecords';
import type { WithdrawParams } from './Withdraw';
import type { WithdrawDetailsParams } from './WithdrawDetails';
import type { WithdrawStateParams } from './WithdrawState';

const login = true;

export const walletRoutes = {
  '/AskBuyAccount': page<AskBuyAccountParams | undefined>(() => import('./AskBuyAccount'), {
    title: 'wallet_ask_title',
    login,
  }),
  '/IncomeStatistics': page(() => import('./IncomeStatistics'), { title: 'mine_shouru', login }),
  '/MyCouponContainer': page<MyCouponParams | undefined>(() => import('./MyCouponContainer'), {
    title: 'mine_hongbao',
    login,
    restorable: true,
  }),
  '/MyWallet': page<MyWalletParams | undefined>(() => import('./MyWallet'), {
    title: 'wallet_title',
    login,
    restorable: true,
  }),
  '/Recharge': page<RechargeParams | undefined>(() => import('./Recharge'), { login }),
  '/RechargeDetails': page<RechargeDetailsParams>(() => import('./RechargeDetails'), {
    title: 'recharge_details',
    login,
  }),
  '/RechargeRecords': page<RecordsParams>(() => import('./RechargeRecords'), {
    title: 'wallet_recharge_records',
    login,
    restorable: true,
  }),
  '/TransferOutToWallet': page(() => import('./TransferOutToWallet'), { title: 'wallet_transfer_out_wallet', login }),
  '/WalletBalanceTransfer': page(() => import('./WalletBalanceTransfer'), {
    title: 'wallet_balance_transfer_in',
    login,
  }),
  '/Withdraw': page<WithdrawParams | undefined>(() => import('./Withdraw'), { login }),
  '/WithdrawDetails': page<WithdrawDetailsParams>(() => import('./WithdrawDetails'), {
    title: 'withdraw_details',
    login,
  }),
  '/WithdrawRecords': page<RecordsParams>(() => import('./WithdrawRecords'), {
    title: 'wallet_withdraw_records',
    login,
    restorable: true,
  }),
  '/WithdrawState': page<WithdrawStateParams>(() => import('./WithdrawState'), {
    title: 'wallet_withdraw_state',
    login,
  }),
};
