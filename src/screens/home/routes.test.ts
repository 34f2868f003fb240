import { noticesOf } from '@service/areas/home/notices';
import { itemTypeRecord } from '@service/trade/itemTypeRecord';
import { testRoutes } from '@/testing/testRoutes';

testRoutes('home', {
  '/HomeContainer': {},
  '/PublicSearch': { params: () => ({ userName: '库存', onSearch: () => undefined }) },
  '/HomeMarket': {},
  '/HomeSearch': {},
  '/SKUMarketContainer': {
    params: (start) => {
      const sku = itemTypeRecord(
        start.world.types.find(({ kind }) => kind === 'sticker')!,
        start,
      );
      return { sku, info: sku.StickerInfo };
    },
  },
  '/NoticeDetail': { params: ({ world }) => ({ id: noticesOf(world, 1)[0]!.id, noticeType: 1 }) },
  '/NoticeHistory': { params: () => ({ noticeType: 1 }) },
});
