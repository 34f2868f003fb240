import { testRoutes } from '@/testing/testRoutes';

testRoutes('cases', {
  '/GoodsBoxDetail': { params: () => ({ title: 'Neon Rain Case', hashName: 'Neon Rain Case' }) },
  '/GoodsBoxController': {},
  '/GoodsBoxListParent': {
    params: () => ({ itemData: [{ GroupName: '地图收藏品', Items: [] }] }),
  },
});
