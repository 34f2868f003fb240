import { luckyOf } from '@service/trade/luckyFurnaces/luckyFurnaces';
import { testRoutes } from '@/testing/testRoutes';

testRoutes('luckyfurnace', {
  '/LuckyReplaceContaier': {},
  '/AddGoodsContaier': {
    params: ({ world }) => {
      const { id, grade, receiver } = [...luckyOf(world).furnaces.values()].find(({ isKept }) => isKept)!;
      return { rarity: grade, luckyFurnaceId: id, steamId: receiver.steamId };
    },
  },
});
