import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import {
  agree,
  counterOffersOf,
  draftCounterOffer,
  endCounterOffer,
  payCounterOffer,
  placeCounterOffer,
} from '@service/trade/orders/counterOffers';
import { cancelOrder } from '@service/trade/orders/delivery';
import { payIn } from '@service/trade/wallets';
import { demoPhone } from '@service/world';
import {
  agreeCounterOffer,
  CounterOfferState,
  getCounterOfferStates,
  getMyCounterOffers,
} from '@/core/api/counterOffers';
import { t } from '@/core/i18n/texts';
import { getOfferStatus, Role } from '@/core/api/orders';
import { Router } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { renderScreen } from '@/testing/renderScreen';
import { CounterOfferTabs } from './CounterOfferList';
import { OfferTab } from './source';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const enter = (phone: string) => {
  queryClient.clear();
  const user = world.userByPhone(phone);
  signIn(user.id, { LanguageAutoKey: false });
  return user;
};

test('the buyer finds the offer that was agreed', async () => {
  const user = enter('13911112222');
  const listing = [...world.listings.values()].find(
    ({ seller, trade, state, price }) => seller !== user && trade === 'sale' && state === 'live' && price > 10_000,
  )!;
  const offer = draftCounterOffer({ buyer: user, listing, price: 9_000, receiver: user.accounts[0] });
  placeCounterOffer(world, offer);
  payIn(world, offer.order, user, 9_000);
  payCounterOffer(world, offer);
  agree(world, offer);
  renderScreen(<CounterOfferTabs role={Role.buyer} />);
  // Whoever is here before it is known what waits for them sees where it is.
  const agreed = await screen.findByRole('tab', { name: /已同意.*待收货/ });
  expect(agreed).not.toBeSelected();
  screen.unmount();
  renderScreen(<CounterOfferTabs role={Role.buyer} />);
  expect(screen.getByRole('tab', { name: /已同意/ })).toBeSelected();
});

test.each([
  ['was withdrawn', false, '/OrderCounterOfferDetail'],
  ['became an order that was cancelled', true, '/OrderBuyDetail'],
])('a pre-sale’s offer that %s opens the page that knows it', async (_what, isAgreed, page) => {
  const user = enter('13911112222');
  const listing = [...world.listings.values()].find(
    ({ seller, trade, state, price }) => seller !== user && trade === 'presale' && state === 'live' && price > 10_000,
  )!;
  const offer = draftCounterOffer({ buyer: user, listing, price: 9_000, receiver: user.accounts[0] });
  placeCounterOffer(world, offer);
  payIn(world, offer.order, user, 9_000);
  payCounterOffer(world, offer);
  if (isAgreed) {
    agree(world, offer);
    cancelOrder(world, offer.order, { reason: ['', ''] });
  } else endCounterOffer(world, offer, 'cancelled');
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  renderScreen(<CounterOfferTabs role={Role.buyer} tab={isAgreed ? OfferTab.agreed : OfferTab.refused} />);
  fireEvent.press((await screen.findAllByText(listing.asset.type.name[0]))[0]!);
  expect(push).toHaveBeenCalledWith(page, expect.objectContaining({ orderId: offer.order.num }));
  push.mockRestore();
});

test('an offer whose answer is on its way says so, and the others can be answered', async () => {
  const user = enter(demoPhone);
  const waiting = counterOffersOf(world).filter(
    ({ stage, order }) => stage === 'waiting' && order.listing.seller === user,
  );
  let answer = () => undefined as void;
  service.before(agreeCounterOffer.path, () => new Promise<void>((resolve) => (answer = resolve)));
  renderScreen(<CounterOfferTabs role={Role.seller} />);
  const agreeTo = async (at: number) => {
    await act(async () => fireEvent.press(screen.getAllByText('同意')[at]!));
    await act(async () => fireEvent.press(screen.getByRole('button', { name: '确定' })));
  };
  await waitFor(() => expect(screen.getAllByText('同意')).toHaveLength(waiting.length));
  await agreeTo(0);
  expect(screen.getByRole('button', { busy: true })).toHaveAccessibleName('同意');
  await agreeTo(1);
  expect(service.count(agreeCounterOffer.path)).toBe(2);
  await act(async () => answer());
});

test('the platform is asked to look at Steam for what the seller has agreed to', async () => {
  const user = enter(demoPhone);
  const offer = counterOffersOf(world).find(
    ({ stage, order }) => stage === 'waiting' && order.listing.seller === user,
  )!;
  agree(world, offer);
  renderScreen(<CounterOfferTabs role={Role.seller} tab={OfferTab.agreed} />);
  await waitFor(() => expect(service.count(getOfferStatus.path)).toBe(1));
  expect(service.seen.find(({ path }) => path === getOfferStatus.path)?.sent).toContain(offer.order.num);
});

test('what the seller has agreed to can’t be agreed to again, also when it counts as waiting for them', async () => {
  enter(demoPhone);
  const agreed = { ID: '1', OrderNo: '1', State: CounterOfferState.waiting, GoodsName: 'M4A4', ExceptionTime: 600 };
  service.before(getMyCounterOffers.path, () => reply({ TotalRecord: 1, PageResult: [agreed] }));
  renderScreen(<CounterOfferTabs role={Role.seller} tab={OfferTab.agreed} />);
  await screen.findByText(new RegExp(t('sale_wait_send_offer')));
  expect(screen.queryByRole('button', { name: t('co_agree') })).toBeNull();
  service.before(getMyCounterOffers.path, undefined);
});

test('a rare pattern is named where its seller agrees to less', async () => {
  enter(demoPhone);
  const offer = { ID: '1', OrderNo: '1', State: CounterOfferState.waiting, GoodsName: 'AK-47', AssetId: '1' };
  service.before(getMyCounterOffers.path, () => reply({ TotalRecord: 1, PageResult: [offer] }));
  const facts = { AssetId: '1', PaintWear: 0.1, PaintLabel: '', PaintSeedLabel: 'Tier1' };
  service.before('SteamGoods/QueryPreviewAssets', () => reply([facts]));
  renderScreen(<CounterOfferTabs role={Role.seller} />);
  await screen.findByText('Tier1');
  for (const path of [getMyCounterOffers.path, 'SteamGoods/QueryPreviewAssets']) service.before(path, undefined);
});

test('an offer whose time is over leaves, also when the platform ends it a moment late', async () => {
  enter(demoPhone);
  const offer = { ID: '1', OrderNo: '1', State: CounterOfferState.waiting, GoodsName: 'M4A4', ExceptionTime: 5 };
  const endsAt = Date.now() + 6000;
  const isOver = () => Date.now() >= endsAt;
  service.before(getMyCounterOffers.path, () => reply({ PageResult: isOver() ? [] : [offer] }));
  service.before(getCounterOfferStates.path, () =>
    reply([{ OrderNum: '1', State: isOver() ? CounterOfferState.cancelled : CounterOfferState.waiting }]),
  );
  jest.useFakeTimers();
  renderScreen(<CounterOfferTabs role={Role.seller} />);
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(screen.getByText('M4A4')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(8000));
  expect(screen.queryByText('M4A4')).toBeNull();
  jest.useRealTimers();
  for (const { path } of [getMyCounterOffers, getCounterOfferStates]) service.before(path, undefined);
});
