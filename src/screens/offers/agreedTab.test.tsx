import { screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { agree, draftCounterOffer, payCounterOffer, placeCounterOffer } from '@service/trade/orders/counterOffers';
import { payIn } from '@service/trade/wallets';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import OrderCounterOfferListController from './OrderCounterOfferListController';

const { world } = testService();

test('the list of offers says where the one is that was agreed', async () => {
  const user = world.userByPhone('13911112222');
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', user.id) });
  const listing = [...world.listings.values()].find(
    ({ seller, trade, state, price }) => seller !== user && trade === 'sale' && state === 'live' && price > 10_000,
  )!;
  const offer = draftCounterOffer({ buyer: user, listing, price: 9_000, receiver: user.accounts[0] });
  placeCounterOffer(world, offer);
  payIn(world, offer.order, user, 9_000);
  payCounterOffer(world, offer);
  agree(world, offer);
  renderScreen(<OrderCounterOfferListController />, { name: '/OrderCounterOfferListController' });
  await screen.findByRole('tab', { name: /已同意.*待收货/ }, { timeout: 4000 });
});
