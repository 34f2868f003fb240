import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { ordersOf } from '@service/trade/orders/orders';
import { demoPhone } from '@service/world';
import { OrderState } from '@/core/api/orders';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { changePreSalePrice } from '@/trade/actions/prices';
import type { ListingRecord } from '@/trade/listings/listing';
import { publishResale } from './api';
import OrderResellDatail from './OrderResellDatail';
import type { ResellChangePriceParams } from './params';

test('another price for a resale begins with that of now, from its page and from a list', async () => {
  const { world } = testService();
  const me = world.userByPhone(demoPhone);
  signIn(me.id, { LanguageAutoKey: false });
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const order = [...ordersOf(world).values()].find(
    ({ buyer, state, resale }) => buyer === me && state === OrderState.preSale && !resale,
  )!;
  const sent = { OrderNum: order.num, Price: order.price / 100, ReSellPrice: '80.00', Remark: '旧' };
  await callApi(publishResale, sent, { ifUnanswered: () => undefined });
  const { id, num } = order.resale!;
  renderScreen(<OrderResellDatail />, { name: '/OrderResellDatail', params: { orderId: String(id) } });
  const button = await screen.findByRole('button', { name: '改价' });
  // On another phone.
  for (const each of [order.resale!, world.listing(num)!]) Object.assign(each, { price: 9000, note: '' });

  const pushed = async (time: number) => {
    await waitFor(() => expect(push).toHaveBeenCalledTimes(time));
    const [name, opened] = push.mock.lastCall!;
    const { resellPrice, remark = '', orderDetail } = opened as ResellChangePriceParams;
    return [name, Number(resellPrice), remark, (orderDetail as ListingRecord).GoodsNum];
  };
  fireEvent.press(button);
  expect(await pushed(1)).toEqual(['/OrderResellChangePrice', 90, '', num]);
  const row = { TradeType: 7, SellGoodsNum: num, SellPrice: 80, SellDescription: '旧' } as ListingRecord;
  await changePreSalePrice(frontPage(), row);
  expect(await pushed(2)).toEqual(['/OrderResellChangePrice', 90, '', num]);
});
