import { overlay, page } from '@/core/navigation/routes';
import type { ChangeNewPhoneParams } from './ChangeNewPhone';
import type { CommitLogoutParams } from './CommitLogout';
import type { RealNameAuthResultParams } from './RealNameAuthResult';
import type { StudentAuthResultParams } from './StudentAuthResult';
import type { TipRealAuthParams } from './TipRealAuth';

const login = true;
/** The back button of these pages has its own action, which a swipe back would skip. */
const gestureEnabled = false;

export const securityRoutes = {
  '/AccountSecurity': page(() => import('./AccountSecurity'), {
    title: 'setting_account_security',
    login,
    gestureEnabled,
  }),
  '/BindPhone': page(() => import('./BindPhone'), { title: 'bind_phone', login, gestureEnabled }),
  '/ChangeNewPhone': page<ChangeNewPhoneParams>(() => import('./ChangeNewPhone'), { title: 'change_phone', login }),
  '/ChangePhone': page(() => import('./ChangePhone'), { title: 'change_phone', login }),
  '/CommitLogout': page<CommitLogoutParams | undefined>(() => import('./CommitLogout'), {
    title: 'cancellation_state',
    login,
  }),
  '/Logout': page(() => import('./Logout'), { title: 'set_account_cancleaccount', login }),
  '/RealNameAuth': page(() => import('./RealNameAuth'), {
    title: 'spb_auth_name',
    login,
  }),
  '/RealNameAuthResult': page<RealNameAuthResultParams>(() => import('./RealNameAuthResult'), {
    title: 'account_identity',
    login,
    gestureEnabled,
  }),
  '/RealNameAuthForeign': page(() => import('./RealNameAuthForeign'), {
    title: 'spb_auth_name',
    login,
  }),
  '/StudentAuth': page(() => import('./StudentAuth'), { title: 'mine_zaixiaosheng', login }),
  '/StudentAuthRecords': page(() => import('./StudentAuthRecords'), { title: 'yanzhengjilu', login }),
  '/StudentAuthResult': page<StudentAuthResultParams>(() => import('./StudentAuthResult'), {
    title: 'mine_zaixiaosheng',
    login,
  }),
  '/ThirdPartyBinding': page(() => import('./ThirdPartyBinding'), { title: 'setting_thirdparty_binding', login }),
  '/TipRealAuth': overlay<TipRealAuthParams | undefined>(() => import('./TipRealAuth')),
  '/WithdrawalFeeFree': page(() => import('./WithdrawalFeeFree'), { title: 'free_withdrawal', login }),
};
