import { testRoutes, type Start } from '@/testing/testRoutes';

const goodsNum = ({ world }: Start) => [...world.listings.values()].find(({ trade }) => trade === 'package')!.num;

testRoutes('packages', {
  '/PackageZoneView': {},
  '/PackageDetailsView': { params: (start) => ({ goodsNum: goodsNum(start) }) },
  '/CommonPackageFillter': {
    params: () => ({ comeInType: 4, onSureRestClick: () => undefined, onRestClick: () => undefined }),
  },
});
