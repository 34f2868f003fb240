import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';
import type { TipRealAuthParams } from './TipRealAuth';

export const securityRoutes = {
  '/AccountSecurity': page<AnyParams>(comingSoon),
  '/ApplyIntegrityPassage': page<AnyParams>(comingSoon),
  '/ApplySelectIntegrity': page<AnyParams>(comingSoon),
  '/BindPhone': page<AnyParams>(comingSoon),
  '/ChangeNewPhone': page<AnyParams>(comingSoon),
  '/ChangePhone': page<AnyParams>(comingSoon),
  '/CommitLogout': page<AnyParams>(comingSoon),
  '/Logout': page<AnyParams>(comingSoon),
  '/OpenHonestyResultView': page<AnyParams>(comingSoon),
  '/OpenHonestySignatureView': page<AnyParams>(comingSoon),
  '/RealNameAuth': page<AnyParams>(comingSoon),
  '/RealNameAuthResult': page<AnyParams>(comingSoon),
  '/RealNameAuthForeign': page<AnyParams>(comingSoon),
  '/StudentAuth': page<AnyParams>(comingSoon),
  '/StudentAuthRecords': page<AnyParams>(comingSoon),
  '/StudentAuthResult': page<AnyParams>(comingSoon),
  '/ThirdPartyBinding': page<AnyParams>(comingSoon),
  '/TipRealAuth': overlay<TipRealAuthParams | undefined>(() => import('./TipRealAuth')),
  '/WithdrawalFeeFree': page<AnyParams>(comingSoon),
};
