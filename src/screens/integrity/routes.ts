import { page } from '@/core/navigation/routes';
import type { IntegrityRouteParams } from '@/trade/actions/integrity';
import type { FundsAlreadyUsedParams } from './FundsAlreadyUsed';

type Params = IntegrityRouteParams | undefined;

const login = true;
const headerShown = false;
/** No swiping back, since these pages override the back button or need the gesture for drawing. */
const gestureEnabled = false;

export const integrityRoutes = {
  '/ApplyIntegrityPassage': page<Params>(() => import('./ApplyIntegrityPassage'), { login, headerShown }),
  '/ApplySelectIntegrity': page<Params>(() => import('./ApplySelectIntegrity'), { login, headerShown }),
  '/FundsAlreadyUsed': page<FundsAlreadyUsedParams>(() => import('./FundsAlreadyUsed'), {
    title: 'used_title',
    login,
  }),
  '/OpenHonestyResultView': page<Params>(() => import('./OpenHonestyResultView'), {
    login,
    headerShown,
    gestureEnabled,
  }),
  '/OpenHonestySignatureView': page<Params>(() => import('./OpenHonestySignatureView'), {
    title: 'integrity_sign_title',
    login,
    gestureEnabled,
  }),
  '/PenaltyPage': page(() => import('./PenaltyPage'), { title: 'penalty_title', login, gestureEnabled }),
  '/RezazodizeveWithDraw': page(() => import('./RezazodizeveWithDraw'), { title: 'rezazodizeve_title', login }),
  '/WaitSettlementList': page(() => import('./WaitSettlementList'), { title: 'settlement_title', login }),
};
