import { writeCode } from '@service/records/shareCodes';
import { canPublish, isCooling, stockOf, stockRecord } from '@service/trade/stock';
import { updateShelfData } from '@/trade/shelf/prepare';
import { testRoutes, type Start } from '@/testing/testRoutes';

const stock = (start: Start) =>
  stockOf(start, { SteamGameId: '730', SteamId: '-1', SteamGroups: [] })
    .filter((asset) => canPublish(asset) && !isCooling(asset))
    .slice(0, 2)
    .map((asset) => stockRecord([asset], start));

testRoutes('private', {
  '/PrivateShelfView': { params: (start) => ({ data: stock(start) }) },
  '/PrivateShelfFinishView': {
    params: (start) => ({
      data: updateShelfData(stock(start).slice(0, 1), {}, []).map((row) => ({ ...row, SellPrice: '36.50' })),
      pnCode: writeCode(0, '123456789012'),
      goodsNum: '123456789012',
    }),
  },
});
