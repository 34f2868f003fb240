import { page } from '@/core/navigation/routes';
import { DarkThemeColors, type Colours } from '@/core/theme/colours';
import type { AddGoodsParams } from './AddGoodsContaier';
import type { LuckyFurnaceParams } from './LuckyReplaceContaier';

/** Lucky furnaces are dark in both themes. */
const colours: Colours = { ...DarkThemeColors, BackGroundColor: '#151618' };

export const luckyfurnaceRoutes = {
  '/LuckyReplaceContaier': page<LuckyFurnaceParams | undefined>(() => import('./LuckyReplaceContaier'), {
    login: true,
    headerShown: false,
    colours,
    restorable: true,
  }),
  '/AddGoodsContaier': page<AddGoodsParams>(() => import('./AddGoodsContaier'), {
    login: true,
    title: 'lucky_replace_title',
    colours,
  }),
};
