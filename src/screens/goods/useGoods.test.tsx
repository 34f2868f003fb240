import { act, renderHook, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { reload } from '@/core/net/reload';
import { TestScreen } from '@/testing/renderScreen';
import { useChanges, useGoods } from './useGoods';
import { signIn } from '@/testing/signIn';

it('hands on the present listing after a price change, not what its opener knew', async () => {
  const service = testService();
  const { world } = service;
  const me = world.userByPhone(demoPhone);
  signIn(me.id);
  // Without Steam's facts, the row is all that is known of the item itself.
  service.before('SteamGoods/QueryPreviewAssets', () => reply(null, 500, '繁忙'));
  const before = [...world.listings.values()].find(
    ({ seller, trade, secret }) => seller === me && trade === 'sale' && secret,
  )!;
  const goodsInfo = {
    GoodsNum: before.num,
    StockId: before.asset.stockId,
    AssetId: before.asset.id,
    SellingPrice: before.price / 100,
    PaintWear: '0.12',
  };
  const { result } = renderHook(
    () => {
      const goods = useGoods({ goodsInfo, type: 'buy', from: '私密' });
      useChanges(goods);
      return goods;
    },
    { wrapper: TestScreen },
  );
  await waitFor(() => expect(result.current).toMatchObject({ isLoaded: true, code: { word: before.num } }));

  const now = world.change(before, { price: 12345 });
  act(() => reload());
  await waitFor(() => expect(result.current.code.word).toBe(now.num));
  expect(result.current.listing).toMatchObject({ GoodsNum: now.num, SellingPrice: 123.45, PaintWear: '0.12' });
});
