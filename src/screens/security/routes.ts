import { later, overlay, page, type AnyParams } from '@/shell/routes';
import type { TipRealAuthParams } from './TipRealAuth';

export const securityRoutes = {
  '/AccountSecurity': page<AnyParams>(later),
  '/ApplyIntegrityPassage': page<AnyParams>(later),
  '/ApplySelectIntegrity': page<AnyParams>(later),
  '/BindPhone': page<AnyParams>(later),
  '/ChangeNewPhone': page<AnyParams>(later),
  '/ChangePhone': page<AnyParams>(later),
  '/CommitLogout': page<AnyParams>(later),
  '/Logout': page<AnyParams>(later),
  '/OpenHonestyResultView': page<AnyParams>(later),
  '/OpenHonestySignatureView': page<AnyParams>(later),
  '/RealNameAuth': page<AnyParams>(later),
  '/RealNameAuthResult': page<AnyParams>(later),
  '/RealNameAuthForeign': page<AnyParams>(later),
  '/StudentAuth': page<AnyParams>(later),
  '/StudentAuthRecords': page<AnyParams>(later),
  '/StudentAuthResult': page<AnyParams>(later),
  '/ThirdPartyBinding': page<AnyParams>(later),
  '/TipRealAuth': overlay<TipRealAuthParams | undefined>(() => import('./TipRealAuth')),
  '/WithdrawalFeeFree': page<AnyParams>(later),
};
