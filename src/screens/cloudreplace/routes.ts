import { page } from '@/core/navigation/routes';
import type { CloudReplaceParams } from './CloudReplaceContainer';

export const cloudreplaceRoutes = {
  '/CloudReplaceContainer': page<CloudReplaceParams | undefined>(() => import('./CloudReplaceContainer'), {
    login: true,
    headerShown: false,
    restorable: true,
  }),
};
