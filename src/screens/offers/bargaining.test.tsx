import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { listingDetail } from '@service/records/listingRecords';
import {
  agree,
  draftCounterOffer,
  endCounterOffer,
  payCounterOffer,
  placeCounterOffer,
} from '@service/trade/orders/counterOffers';
import { payIn } from '@service/trade/wallets';
import { bargainOn } from '@service/areas/offers/bargains';
import { demoPhone } from '@service/world';
import { firstGame } from '@/core/account/games';
import { DOTA2 } from '@/core/account/selectedGame';
import { BargainStatus, findBargainingMessages, getBargain, nameBargainPrice } from '@/core/api/bargaining';
import { getMyCounterOffers } from '@/core/api/counterOffers';
import { getMyOrders } from '@/core/api/orders';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { queryClient } from '@/core/net/queryClient';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import type { Payable } from '@/trade/payment/payable';
import { renderScreen } from '@/testing/renderScreen';
import GoodsBargaining from './GoodsBargaining';
import NegotiatingPrice from './NegotiatingPrice';
import NegotiatingPriceContainer from './NegotiatingPriceContainer';
import type { NegotiatingPriceInputParams } from './params';
import { signIn } from '@/testing/signIn';

const mockPay = jest.fn<Promise<void>, [Payable]>(async () => undefined);
jest.mock('@/trade/payment/shortcuts', () => ({
  getGotoCashDesk: (_page: unknown, payment: Payable) => mockPay(payment),
}));

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const [one, other, third, fourth, fifth, sixth, seventh, eighth, ninth, tenth, eleventh, twelfth] = [
  ...world.listings.values(),
].filter(
  ({ seller, trade, state, price }) => seller !== user && trade === 'sale' && state === 'live' && price > 10_000,
);

beforeEach(() => {
  signIn(user.id, { LanguageAutoKey: false });
  mockPay.mockClear();
});
afterEach(() => queryClient.clear());

/** The user has paid an offer, and bargains from it. Both agree on another price. */
async function agreeOn(
  listing: NonNullable<typeof one>,
  paid: number,
  agreed: number,
  { Status = BargainStatus.agreed as number, showPay = false } = {},
) {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const offer = draftCounterOffer({ buyer: user, listing, price: paid, receiver: user.accounts[0] });
  placeCounterOffer(world, offer);
  payIn(world, offer.order, user, paid);
  payCounterOffer(world, offer);
  const GoodsInfo = listingDetail(listing, visit);
  service.before('CounterOfferApplication/GetBargainingInfo', () =>
    reply({ Id: '1', Status, BuyerPrice: agreed / 100, SellerPrice: agreed / 100, GoodsInfo }),
  );
  service.before('CounterOfferApplication/GetMinsellingPrice', () => reply({ MinPrice: agreed / 100 }));
  // Counter-offers have it as text.
  const goodsInfo = { GoodsNum: Number(listing.num), GoodsName: 'AK-47' };
  renderScreen(<NegotiatingPrice />, { name: '/NegotiatingPrice', params: { goodsInfo, showPay } });
  return offer;
}
const pay = async () => {
  const button = await screen.findByRole('button', { name: '立即支付' });
  await act(async () => fireEvent.press(button));
};

test('who has paid less than what was agreed pays the difference', async () => {
  const { order } = await agreeOn(one!, 9_000, 9_075);
  await screen.findByText('双方同意¥90.75，还需支付¥0.75');
  await pay();
  expect(mockPay.mock.lastCall).toMatchObject([{ type: 212, money: '0.75', orderIds: [order.num] }]);
});

test('what was paid counts, whichever game is selected', async () => {
  stored.set('SELECTGAME', { ...firstGame, SteamGameID: DOTA2 });
  const { order } = await agreeOn(fifth!, 9_000, 9_075);
  await screen.findByText('双方同意¥90.75，还需支付¥0.75');
  await pay();
  expect(mockPay.mock.lastCall).toMatchObject([{ type: 212, money: '0.75', orderIds: [order.num] }]);
});

test('who has just paid the difference doesn’t pay it again, though the page is late to show it', async () => {
  mockPay.mockClear();
  const offer = await agreeOn(fourth!, 9_000, 9_075);
  await screen.findByText('双方同意¥90.75，还需支付¥0.75');
  payIn(world, offer.order, user, 75);
  offer.order.price += 75;
  await pay();
  await screen.findByText('买家已支付¥90.75，等待卖家确认');
  expect(mockPay).not.toHaveBeenCalled();
});

test('before both have agreed, who has paid a counter-offer gets to it, also when the page doesn’t know of it', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  service.before(getMyCounterOffers.path, () => reply(null, 500, 'busy'));
  await agreeOn(sixth!, 9_000, 9_500, { Status: BargainStatus.apart, showPay: true });
  const button = await screen.findByRole('button', { name: '还价支付' });
  // It waits for the listing, which loads after the bargain.
  await waitFor(() => expect(button).toBeEnabled());
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  service.before(getMyCounterOffers.path, undefined);
  await act(async () => fireEvent.press(button));
  await waitFor(() => expect(navigate.mock.lastCall).toMatchObject(['/OrderCounterOfferListController', { tab: '2' }]));
  expect(mockPay).not.toHaveBeenCalled();
});

test('who has paid an offer isn’t asked for the whole price when the server says nothing about it', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  push.mockClear();
  await agreeOn(seventh!, 9_000, 9_075);
  await screen.findByText('双方同意¥90.75，还需支付¥0.75');
  service.before(getMyCounterOffers.path, () => reply(null));
  await pay();
  service.before(getMyCounterOffers.path, undefined);
  await screen.findByText(t('refused'));
  expect(push).not.toHaveBeenCalled();
  expect(mockPay).not.toHaveBeenCalled();
});

test('who has agreed on a lower price on another phone isn’t led to pay the earlier one', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  push.mockClear();
  await agreeOn(eleventh!, 8_000, 9_500);
  await screen.findByText(/双方同意¥95\.00/);
  const GoodsInfo = listingDetail(eleventh!, { world, user, language: '1', headers: {}, origin: '' });
  service.before(getBargain.path, () =>
    reply({ Id: '1', Status: BargainStatus.agreed, BuyerPrice: 90, SellerPrice: 90, GoodsInfo }),
  );
  await pay();
  await screen.findByText(/双方同意¥90\.00/);
  expect(push).not.toHaveBeenCalled();
  expect(mockPay).not.toHaveBeenCalled();
});

/** Opens the form that pays an agreed price below the one that the buyer has paid already. */
async function openLowerPrice(listing: NonNullable<typeof one>) {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const offer = await agreeOn(listing, 9_500, 9_000);
  await screen.findByText('双方同意¥90.00，支付前将先撤回原还价，退回¥95.00');
  await pay();
  const [name, params] = push.mock.lastCall! as unknown as [string, object];
  screen.unmount();
  renderScreen(<GoodsBargaining />, { name, params });
  return offer;
}

test('who has paid more gets that back, and pays what was agreed', async () => {
  const offer = await openLowerPrice(other!);
  await pay();
  await waitFor(() => expect(mockPay.mock.lastCall).toMatchObject([{ money: '90.00', goodsNums: [other!.num] }]));
  expect(offer.stage).toBe('cancelled');
  // Whoever has closed the cash desk can open it again: the first offer is withdrawn already.
  await waitFor(() => expect(screen.getByRole('button', { name: '立即支付' })).toBeEnabled());
  await pay();
  await waitFor(() => expect(mockPay).toHaveBeenCalledTimes(2));
  expect(service.count('CounterOfferApplication/CanceMyCounterOffer')).toBe(1);
});

test('who leaves while they join for a subsidy keeps the earlier offer, and pays nothing', async () => {
  const offer = await openLowerPrice(twelfth!);
  stored.set('USERINFO', { ...stored.get('USERINFO')!, SpbInfo: { Status: 0 } as never });
  stored.set('ShareOpenRecords', [{ GoodsNum: twelfth!.num, PnCode: 'X' }]);
  let join = () => undefined as void;
  service.before('SPBUser/ActivateSpb', () => new Promise<void>((resolve) => (join = resolve)));
  await pay();
  fireEvent.press(await screen.findByText(t('spb_open_pay')));
  await waitFor(() => expect(service.count('SPBUser/ActivateSpb')).toBe(1));
  expect(screen.queryByText(t('spb_user_only'))).toBeNull();
  expect(screen.getByRole('button', { name: '立即支付' })).toBeBusy();
  screen.unmount();
  await act(async () => join());
  expect([offer.stage, mockPay.mock.calls]).toEqual(['waiting', []]);
});

test('what was agreed on can be paid although the earlier offer has ended meanwhile', async () => {
  const offer = await openLowerPrice(eighth!);
  endCounterOffer(world, offer, 'refused');
  await pay();
  await waitFor(() => expect(mockPay.mock.lastCall).toMatchObject([{ money: '90.00' }]));
});

test('the seller may change the listing’s price while both bargain: what they agree on can still be paid', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  service.before(getBargain.path, undefined);
  const goodsInfo = listingDetail(ninth!, { world, user, language: '1', headers: {}, origin: '' });
  const named = { Type: 1, Price: '90', BusinessNo: ninth!.num } as const;
  await callApi(nameBargainPrice, named, { ifUnanswered: () => undefined });
  renderScreen(<NegotiatingPrice />, { name: '/NegotiatingPrice', params: { goodsInfo } });
  await screen.findByText('等待对方输入喊价金额');
  const bargain = bargainOn(world, ninth!, user)!;
  const edit = await screen.findByRole('button', { name: /90\.00, / });
  await waitFor(() => expect(edit).toBeEnabled());
  await act(async () => fireEvent.press(edit));
  const { onPrice } = push.mock.lastCall![1] as unknown as NegotiatingPriceInputParams;
  const { num } = world.change(ninth!, { price: ninth!.price - 100 });
  // What is typed meanwhile is still named for the same item.
  await act(async () => void (await onPrice('91', () => undefined)));
  expect(bargain.prices).toEqual({ buyer: 9_100 });
  bargain.prices.seller = 9_000;
  act(() => reload());
  await pay();
  expect(push.mock.lastCall).toMatchObject(['/GoodsBargaining', { goodsInfo: { GoodsNum: num }, buyerPrice: '91.00' }]);
});

test('a price that is typed stays until the other side can see it', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  service.before(getBargain.path, undefined);
  const goodsInfo = listingDetail(tenth!, { world, user, language: '1', headers: {}, origin: '' });
  renderScreen(<NegotiatingPrice />, { name: '/NegotiatingPrice', params: { goodsInfo } });
  const edit = await screen.findByRole('button', { name: /^--, / });
  await waitFor(() => expect(edit).toBeEnabled());
  await act(async () => fireEvent.press(edit));
  const { onPrice } = push.mock.lastCall![1] as unknown as NegotiatingPriceInputParams;
  const leave = jest.fn();
  const name = () => act(async () => void (await onPrice('91', leave).catch(() => undefined)));
  service.before(nameBargainPrice.path, () => Promise.reject(new TypeError('lost')));
  await name();
  expect(leave).not.toHaveBeenCalled();
  service.before(nameBargainPrice.path, undefined);
  service.loseAnswer(nameBargainPrice.path);
  await name();
  expect(leave).toHaveBeenCalledTimes(1);
});

test('who pays just when the seller changes the price sees the new one first, and then pays for that', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const listed = (GoodsNum: string, SellingPrice: number) => ({ GoodsNum, SellingPrice, AssetId: one!.asset.id });
  const agreed = { Id: 7, Status: BargainStatus.agreed, BuyerPrice: 80, SellerPrice: 80 };
  service.before(getBargain.path, () => reply({ ...agreed, GoodsInfo: listed('1', 100) }));
  renderScreen(<NegotiatingPrice />, { name: '/NegotiatingPrice', params: { bargainInfo: { Id: 7 } } });
  await screen.findByRole('button', { name: '立即支付' });
  push.mockClear();
  service.before(getBargain.path, () => reply({ ...agreed, GoodsInfo: listed('2', 90) }));
  await pay();
  await screen.findByText(t('listing_repriced'));
  expect(push).not.toHaveBeenCalled();
  await pay();
  expect(push.mock.lastCall).toMatchObject(['/GoodsBargaining', { goodsInfo: { GoodsNum: '2' } }]);
});

test('who has bought the item finds the order, and never reads that it was sold', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  let answer = () => undefined as void;
  service.before(getMyOrders.path, () => new Promise<void>((resolve) => (answer = resolve)));
  const offer = await agreeOn(third!, 9_000, 9_000, { Status: BargainStatus.sold });
  agree(world, offer);
  await waitFor(() => expect(service.count(getMyOrders.path)).toBe(1));
  expect(screen.queryByText('饰品已被购买，还价结束')).toBeNull();
  service.before(getMyOrders.path, undefined);
  await act(async () => answer());
  const button = await screen.findByRole('button', { name: '查看订单' });
  expect(screen.queryByText('饰品已被购买，还价结束')).toBeNull();
  await act(async () => fireEvent.press(button));
  expect(push.mock.lastCall).toMatchObject(['/OrderCounterOfferDetail', { orderId: offer.order.num }]);
});

test('a pre-sale is paid as one, and the conversation goes by its number, whatever the item’s facts leave empty', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const GoodsInfo = {
    ...listingDetail(other!, { world, user, language: '1', headers: {}, origin: '' }),
    CDTimeSec: 600,
  };
  const agreed = { Id: 77, Status: BargainStatus.agreed, BuyerPrice: 90, SellerPrice: 90, GoodsInfo };
  service.before('CounterOfferApplication/GetBargainingInfo', () => reply(agreed));
  service.before('SteamGoods/QueryPreviewAssets', () => reply([{ AssetId: other!.asset.id, CDTimeSec: null }]));
  renderScreen(<NegotiatingPrice />, { name: '/NegotiatingPrice', params: { bargainInfo: { Id: 77 } } });
  await waitFor(() => expect(service.count('SteamGoods/QueryPreviewAssets')).toBeGreaterThan(0));
  await pay();
  expect(push.mock.lastCall).toMatchObject([
    '/GoodsBargaining',
    { goodsInfo: { CDTimeSec: 600 }, buyerPrice: '90.00' },
  ]);
  const messages = service.seen.filter(({ path }) => path === 'CounterOfferApplication/BargainingMsgRecord');
  expect(messages.at(-1)?.sent).toMatchObject({ BargainingId: 77 });
});

test('whoever is the first to bargain for an item can begin, also when the server has no record of that yet', async () => {
  service.before('CounterOfferApplication/GetBargainingInfo', () => reply(null));
  const goodsInfo = listingDetail(one!, { world, user, language: '2', headers: {}, origin: '' });
  renderScreen(<NegotiatingPrice />, { name: '/NegotiatingPrice', params: { goodsInfo } });
  await screen.findByText('等待您输入还价金额');
});

test('the item has room for its wear before that has loaded, or when it doesn’t', async () => {
  service.before('SteamGoods/QueryPreviewAssets', () => reply(null));
  const goodsInfo = {
    ...listingDetail(one!, { world, user, language: '2', headers: {}, origin: '' }),
    Asset: undefined,
  };
  renderScreen(<NegotiatingPrice />, { name: '/NegotiatingPrice', params: { goodsInfo } });
  await screen.findByText('磨损:--');
});

test.each([
  [null, 0],
  [{ SendFlag: true }, 0],
  [{ SendFlag: false }, 1],
  [{}, 1],
])('a message is marked as not sent only when the server says so: %j', async (answer, marks) => {
  service.before('CounterOfferApplication/GetBargainingInfo', undefined);
  service.before('CounterOfferApplication/SendBargainingMsg', () => reply(answer));
  service.before('CounterOfferApplication/FontBargainMsgTemplateList', () =>
    reply({ PageResult: [{ ID: '1', Content: '还能便宜吗' }], TotalRecord: 1 }),
  );
  const goodsInfo = listingDetail(one!, { world, user, language: '2', headers: {}, origin: '' });
  renderScreen(<NegotiatingPrice />, { name: '/NegotiatingPrice', params: { goodsInfo } });
  await waitFor(() => expect(screen.getByRole('button', { name: t('bargain_say') })).toBeEnabled());
  fireEvent.press(screen.getByRole('button', { name: t('bargain_say') }));
  fireEvent.press(await screen.findByRole('button', { name: '还能便宜吗' }));
  expect(screen.getByRole('button', { name: t('bargain_say') })).toBeBusy();
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
  expect(screen.queryAllByLabelText(t('bargain_not_sent'))).toHaveLength(marks);
});

test('whoever goes on tapping the button that lists the messages sends none', async () => {
  service.before('CounterOfferApplication/GetBargainingInfo', undefined);
  service.before('CounterOfferApplication/FontBargainMsgTemplateList', () =>
    reply({ PageResult: [{ ID: '1', Content: '还能便宜吗' }], TotalRecord: 1 }),
  );
  const goodsInfo = listingDetail(one!, { world, user, language: '2', headers: {}, origin: '' });
  renderScreen(<NegotiatingPrice />, { name: '/NegotiatingPrice', params: { goodsInfo } });
  const say = await screen.findByRole('button', { name: t('bargain_say') });
  await waitFor(() => expect(say).toBeEnabled());
  const at = { nativeEvent: { pageX: 160, pageY: 538 } };
  fireEvent.press(say, at);
  fireEvent.press(await screen.findByRole('button', { name: '还能便宜吗' }), at);
  expect(say).not.toBeBusy();
});

test('a conversation in which nothing was said yet is listed among the others', async () => {
  const PageResult = [{ Id: 7, BuyerName: 'Wen', LatestMsgTime: null, LatestMsgContent: null }];
  service.before(findBargainingMessages.path, () => reply({ LaterRedType: 0, ResultList: { PageResult } }));
  renderScreen(<NegotiatingPriceContainer />, { params: { from: 'sell' } });
  await screen.findByText('Wen');
  service.before(findBargainingMessages.path, undefined);
});
