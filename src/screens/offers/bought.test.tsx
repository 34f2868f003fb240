import { act, fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { agree, draftCounterOffer, payCounterOffer, placeCounterOffer } from '@service/trade/orders/counterOffers';
import { payIn } from '@service/trade/wallets';
import { demoPhone } from '@service/world';
import { BargainStatus } from '@/core/api/bargaining';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { reply } from '@service/testService';
import { renderScreen } from '@/testing/renderScreen';
import NegotiatingPrice from './NegotiatingPrice';

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);

test('who has bought the item after bargaining is told so, and finds the order', async () => {
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', user.id) });
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const listing = [...world.listings.values()].find(
    ({ seller, trade, state, price }) => seller !== user && trade === 'sale' && state === 'live' && price > 10_000,
  )!;
  const offer = draftCounterOffer({ buyer: user, listing, price: 9_000, receiver: user.accounts[0] });
  placeCounterOffer(world, offer);
  payIn(world, offer.order, user, 9_000);
  payCounterOffer(world, offer);
  agree(world, offer);
  service.before('CounterOfferApplication/GetBargainingInfo', () =>
    reply({ Id: '1', Status: BargainStatus.sold, BuyerPrice: 90, SellerPrice: 90 }),
  );
  renderScreen(<NegotiatingPrice />, {
    name: '/NegotiatingPrice',
    params: { goodsInfo: { GoodsNum: listing.num, GoodsName: 'AK-47' } },
  });
  const button = await screen.findByRole('button', { name: '查看订单' }, { timeout: 4000 });
  expect(screen.queryByText('饰品已被购买，还价结束')).toBeNull();
  await act(async () => fireEvent.press(button));
  expect(push.mock.lastCall).toMatchObject(['/OrderCounterOfferDetail', { orderId: offer.order.num }]);
});
