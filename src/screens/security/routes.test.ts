import { getCertificate } from '@/core/api/verification';
import { callApi } from '@/core/net/callApi';
import { testRoutes } from '@/testing/testRoutes';

testRoutes('security', {
  '/AccountSecurity': {},
  '/BindPhone': {},
  '/ChangeNewPhone': { params: () => ({ token: '1' }) },
  '/ChangePhone': {},
  '/CommitLogout': {},
  '/Logout': {},
  '/RealNameAuth': {},
  '/RealNameAuthForeign': {},
  '/RealNameAuthResult': { params: async () => ({ info: (await callApi(getCertificate))! }) },
  '/StudentAuth': {},
  '/StudentAuthRecords': { isEmpty: true },
  '/StudentAuthResult': {
    params: () => ({ result: { State: 1, EdgraduationState: 1, Expectedgraduationdate: '2027-07-01' } }),
  },
  '/ThirdPartyBinding': {},
  '/TipRealAuth': {},
  '/WithdrawalFeeFree': { isWaiting: true },
});
