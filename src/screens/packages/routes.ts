import { overlay, page } from '@/core/navigation/routes';
import type { PackageFilterParams } from '@/trade/packages/filter';

interface PackageDetailsParams {
  goodsNum?: string;
}

export const packagesRoutes = {
  '/PackageZoneView': page(() => import('./PackageZoneView'), { title: '打包专区' }),
  '/PackageDetailsView': page<PackageDetailsParams>(() => import('./PackageDetailsView'), {
    headerShown: false,
    restorable: true,
  }),
  '/CommonPackageFillter': overlay<PackageFilterParams>(() => import('./CommonPackageFillter')),
};
