import { screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { counterOffersOf } from '@service/trade/orders/counterOffers';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import OrderCounterOfferDetail from './OrderCounterOfferDetail';

const { world } = testService();
const me = world.userByPhone(demoPhone);

test.each([
  [60_000, 1],
  [0, 0],
])('with %i ms left to pay, the page asks for it in %i texts', async (left, texts) => {
  stored.change({ TokenKey: makeToken('access', me.id), LanguageAutoKey: false });
  const { order } = counterOffersOf(world).find(({ stage, order: { buyer } }) => stage === 'unpaid' && buyer === me)!;
  order.until = Date.now() + left;
  const params = { orderId: order.num, roleType: 0 };
  renderScreen(<OrderCounterOfferDetail />, { name: '/OrderCounterOfferDetail', params });
  await screen.findByText('立即支付');
  expect(screen.queryAllByText(/请在.*内完成支付/)).toHaveLength(texts);
});
