import { act, renderHook, waitFor } from '@testing-library/react-native';
import { QueryClientProvider } from '@tanstack/react-query';
import { inProcess } from '@service/inProcess';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { queryClient } from '@/core/net/queries';
import { emit } from '@/core/events';
import { stored } from '@/core/store';
import { useChanges, useGoods } from './useGoods';

it('hands on the present listing after a price change, not what its opener knew', async () => {
  const service = inProcess();
  const { world } = service;
  const me = world.userByPhone(demoPhone);
  stored.change({ ISLOGIN: true, TokenKey: makeToken('access', me.id) });
  // Without Steam's facts, the row is all that is known of the item itself.
  service.before('SteamGoods/QueryPreviewAssets', () => ({
    StatusCode: 0,
    StatusMsg: '',
    StatusData: { ResultCode: 500, ResultMsg: '繁忙', ResultData: null },
  }));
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
    { wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider> },
  );
  await waitFor(() => expect(result.current).toMatchObject({ isLoaded: true, code: { word: before.num } }));

  const now = world.change(before, { price: 12345 });
  act(() => emit('AlterGoodsPricesNoti', {}));
  await waitFor(() => expect(result.current.code.word).toBe(now.num));
  expect(result.current.record).toMatchObject({ GoodsNum: now.num, SellingPrice: 123.45, PaintWear: '0.12' });
});
