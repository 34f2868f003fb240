import { page } from '@/core/navigation/routes';

export const shellRoutes = {
  '/AppDescScrollview': page(() => import('@/shell/overlays/AppDescScrollview'), {
    headerTransparent: true,
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
    headerTintColor: '#FFFFFF',
    statusBarStyle: 'light',
  }),
};
