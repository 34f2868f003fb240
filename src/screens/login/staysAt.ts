import type { RouteName } from '@/core/navigation/router';

/** Who came to the login from one of these is where he was when he leaves it; from everywhere else he gets to his own tab. */
export const staysAt: readonly (RouteName | undefined)[] = [
  '/SKUNew',
  '/SellerStoreContainer',
  '/GoodsDetailContainer',
  '/NewGoodsTreasureView',
  '/Setting',
];
