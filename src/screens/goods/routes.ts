import { page } from '@/core/navigation/routes';
import { DarkThemeColors } from '@/core/theme/colours';
import type { GoodsPagerParams } from '@/trade/listings/goodsPager';
import type { GoodsDetailParams, PlayParams, View3DParams } from './params';

export const goodsRoutes = {
  '/View3D': page<View3DParams>(() => import('./View3D'), {
    title: 'sy_3d_inspect_title',
    headerStyle: { backgroundColor: '#000' },
    headerTintColor: 'white',
    headerTitleStyle: { color: 'white' },
  }),
  '/GoodsDetailContainer': page<GoodsPagerParams>(() => import('./GoodsDetailContainer'), {
    headerShown: false,
    statusBarStyle: 'light',
    restorable: true,
  }),
  '/GoodsDetail': page<GoodsDetailParams>(() => import('./GoodsDetail'), {
    headerShown: false,
    statusBarStyle: 'light',
    restorable: true,
  }),
  '/ViewCsPlay': page<PlayParams>(() => import('./inspect/ViewCsPlay'), {
    title: 'title_game_watch',
    colours: DarkThemeColors,
    headerShown: false,
    statusBarStyle: 'light',
    gestureEnabled: false,
  }),
};
