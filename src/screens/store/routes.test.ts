import { testRoutes } from '@/testing/testRoutes';

testRoutes('store', {
  '/SellerStoreContainer': {
    params: ({ world }) => ({ userInfo: { UserID: world.traders[2]!.id, UserName: world.traders[2]!.name } }),
  },
  '/HomeSearchGoods': { params: ({ world }) => ({ userId: world.traders[2]!.id, type: 'rent' }) },
});
