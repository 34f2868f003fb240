import type { RouteName } from '@/core/navigation/router';

/** Leaving the login returns to these screens. From all others it leads to the Mine tab. */
export const staysAt: readonly (RouteName | undefined)[] = [
  '/SKUNew',
  '/SellerStoreContainer',
  '/GoodsDetailContainer',
  '/NewGoodsTreasureView',
  '/Setting',
];
