import { testRoutes } from '@/testing/testRoutes';
import { getRecharges, getWithdrawals } from './api';
import { callApi } from '@/core/net/callApi';

const page = { IsApp: true, PageIndex: 1, PageSize: 20 } as const;

testRoutes('wallet', {
  '/AskBuyAccount': {},
  '/IncomeStatistics': {},
  '/MyCouponContainer': { params: () => ({ index: 1 }) },
  '/MyWallet': {},
  '/Recharge': {},
  '/RechargeDetails': {
    params: async () => ({ item: (await callApi(getRecharges, { ...page, Type: 4 }))!.PageResult[0]! }),
  },
  '/RechargeRecords': { params: () => ({ type: 1 }) },
  '/TransferOutToWallet': {},
  '/WalletBalanceTransfer': {},
  '/Withdraw': {},
  '/WithdrawDetails': {
    params: async () => ({ item: (await callApi(getWithdrawals, { ...page, Type: 2 }))!.PageResult[0]! }),
  },
  '/WithdrawRecords': { params: () => ({ type: 0 }) },
  '/WithdrawState': { params: () => ({ message: '<p>预计30分钟内到账</p>' }) },
});
