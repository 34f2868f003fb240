import { DarkThemeColors } from '@/core/theme/colours';
import { page } from '@/core/navigation/routes';
import type { OpenServiceParams } from './ApplyOpenService';
import type { UnBindParams } from './ApplyOpenServiceUnBind';

export const openplatformRoutes = {
  '/ApplyOpenMouth': page(() => import('./ApplyOpenMouth'), {
    title: 'open_platform',
    headerShown: false,
    colours: DarkThemeColors,
    login: true,
  }),
  '/ApplyOpenService': page<OpenServiceParams>(() => import('./ApplyOpenService'), {
    title: 'open_api_apply',
    login: true,
  }),
  '/ApplyOpenSetting': page(() => import('./ApplyOpenSetting'), { title: 'open_platform', login: true }),
  '/ApplySuccessId': page<{ publicKey?: string }>(() => import('./ApplySuccessId'), {
    title: 'open_api_edit_rsa',
    login: true,
    gestureEnabled: false,
  }),
  '/CallbackAddress': page(() => import('./CallbackAddress'), { title: 'open_api_receive_notice', login: true }),
  '/ApplyOpenServiceUnBind': page<UnBindParams>(() => import('./ApplyOpenServiceUnBind'), { login: true }),
};
