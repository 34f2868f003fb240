/*
 * Tests counter-offers, and the bargains that lead to them, by sending requests as the demo user.
 * The first import is there for its side effects. All tests share one world and its wallets,
 * listings and offers, so balances and counts are compared with values taken just before, and
 * switches are turned on again after use.
 */
import '..';
import type { CounterOfferDetail } from '@/core/api/counterOffers';
import type { BargainingInfo, BargainingMsgEntry } from '@/core/api/bargaining';
import type { Page } from '@/core/contract';
import { PayType } from '@/core/api/payments';
import { dispatch } from '@service/core/dispatch';
import { pages } from '@service/core/pages';
import { counterOffersOf } from '@service/trade/orders/counterOffers';
import { receive } from '@service/trade/payments';
import { orderWith, vouchersOf, VoucherUse } from '@service/trade/vouchers';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, takesOffers, World, type Listing } from '@service/world';

const world = new World();
const buyer = world.userByPhone(demoPhone);

/**
 * Goes through `dispatch` like a real request, and returns only the result. A refused request
 * shows up as null, which several tests expect.
 */
async function ask<T>(method: 'GET' | 'POST', path: string, sent: object): Promise<T> {
  const visit = { world, user: buyer, language: '1', headers: {}, origin: '' };
  const answer = await dispatch('main', method, `CounterOfferApplication/${path}`, sent, visit);
  return answer!.StatusData.ResultData as T;
}

test('nobody offers less to a seller who has turned that off', async () => {
  const { num, price, seller } = [...world.listings.values()].find(
    (listing) => listing.trade === 'sale' && listing.seller !== buyer && takesOffers(listing),
  )!;
  // Offers one fen less than the price: for 1000 fen it sends 9.99. It is a function because the
  // same offer is tried with the switch off and on.
  const offer = () =>
    ask('POST', 'CreateCounterOfferAndPay', {
      PayType: PayType.alipay,
      GoodsNum: num,
      Amount: ((price - 1) / 100).toFixed(2),
    });
  seller.takesOffers = false;
  expect(await offer()).toBeNull();
  seller.takesOffers = true;
  expect(await offer()).toBeTruthy();

  // Drawing this page makes a trader's offer to the demo user, so here the user is the seller
  // whose switch counts.
  const letTraderOffer = () =>
    pages.find(({ path }) => path === '/play/offers')!.draw({ offer: '1' }, { world, origin: '' });
  // Taken first, as the world may already hold offers.
  const made = counterOffersOf(world).length;
  buyer.takesOffers = false;
  letTraderOffer();
  expect(counterOffersOf(world)).toHaveLength(made);
  buyer.takesOffers = true;
  letTraderOffer();
  expect(counterOffersOf(world)).toHaveLength(made + 1);
});

test('a voucher comes off a counter-offer that is paid later, and is used up by that', async () => {
  const listing = [...world.listings.values()].find(
    ({ trade, state, price, seller }) => trade === 'sale' && state === 'live' && price > 9000 && seller !== buyer,
  )!;
  const voucher = vouchersOf(world, buyer).find(
    ({ lapsed, uses }) => !lapsed && uses.includes(VoucherUse.counterOffer),
  )!;
  // In yuan, while listing prices are in fen: 10000 fen gives 90.
  const Amount = (listing.price * 0.9) / 100;
  const { OrderNum } = await ask<{ OrderNum: string }>('POST', 'CreateCounterOfferAndPay', {
    PayType: PayType.alipay,
    SteamID: buyer.accounts[0]!.steamId,
    GoodsNum: listing.num,
    Amount: Amount.toFixed(2),
    CouponId: voucher.id,
  });
  // Read after the offer is made, so that the difference is what the second request takes.
  const before = walletOf(world, buyer).balance;
  const unpaid = await ask<CounterOfferDetail>('GET', 'GetCounterOfferOrderDetail', { orderId: OrderNum });
  await ask('POST', 'PayCounterOfferOrders', { PayType: PayType.balance, OrderIds: [OrderNum] });
  // The cash desk shows the price of the unpaid one.
  expect(before - walletOf(world, buyer).balance).toBe(Math.round(Number(unpaid.Price) * 100));
  expect(Number(unpaid.Price)).toBeCloseTo(Number(Amount.toFixed(2)) - voucher.face / 100);
  // The voucher now belongs to this very order, which shows that paying later has used it up.
  expect(orderWith(world, voucher)).toMatchObject({ num: OrderNum });
});

test('of two offers for one item that were made before either was paid, one is paid', async () => {
  // Searches from the end, whereas the test before takes the first match.
  const listing = [...world.listings.values()].findLast(
    ({ trade, state, price, seller }) => trade === 'sale' && state === 'live' && price > 9000 && seller !== buyer,
  )!;
  const make = (share: number) =>
    ask<{ OrderNum: string; OrderId: string }>('POST', 'CreateCounterOfferAndPay', {
      PayType: PayType.alipay,
      GoodsNum: listing.num,
      Amount: ((listing.price * share) / 100).toFixed(2),
    });
  const [first, second] = [await make(0.9), await make(0.91)];
  const before = walletOf(world, buyer).balance;
  // Lets both payments arrive, in the order in which the offers were made.
  for (const { OrderId } of [first, second]) receive(world, OrderId);
  // The money for the second offer lands in the wallet, at 0.91 of the price, because the first
  // has already been paid.
  expect(walletOf(world, buyer).balance - before).toBe(Math.round(listing.price * 0.91));
  const pay = { PayType: PayType.balance, OrderIds: [second.OrderNum] };
  expect(await ask('POST', 'PayCounterOfferOrders', pay)).toBeNull();
});

test('a reserve price ends with its listing, and once that costs less', async () => {
  const own = [...world.listings.values()].findLast(
    ({ trade, state, price, seller }) => trade === 'sale' && state === 'live' && price > 9000 && seller === buyer,
  )!;
  // Converts yuan to fen, to compare with listing prices.
  const lowest = async (listing: Listing) =>
    (await ask<{ MinPrice: number }>('GET', 'GetMinsellingPrice', { goodsNum: listing.num })).MinPrice * 100;
  await ask('POST', 'SetReservePrice', { GoodsNum: own.num, Amount: '85' });
  // The reserve of 85 yuan outlives a change of price as long as it lies below the new one, so the
  // lowest offer is 8500.
  const dearer = world.change(own, { price: 10_000 });
  expect(await lowest(dearer)).toBe(8500);
  // At 8000 the listing costs less than the reserve, which ends. The lowest is then 80% of the
  // price: 6400.
  expect(await lowest(world.change(dearer, { price: 8000 }))).toBe(6400);

  const { asset, price, deposit, listedAt, note, bargain, secret } = own;
  world.hold([asset], own);
  world.handOver(own, world.traders[0]!.accounts[0]!);
  // The same item, now listed by a trader, must not bring the earlier owner's reserve with it.
  const theirs = world.offer(asset, 'sale', { price, deposit, listedAt, note, bargain, secret });
  expect(await lowest(theirs)).toBe(Math.round(price * 0.8));
});

test('a trader who has paid an offer, and agrees on another price, pays that one', async () => {
  jest.useFakeTimers();
  // Uses `listing`, which is declared further down, so it may be called only after that line.
  const offers = () =>
    counterOffersOf(world).filter(({ stage, order }) => stage === 'waiting' && order.listing === listing);
  // `MsgType` 1 asks for conversations in which the user sells, and the newest comes first.
  const { ResultList } = await ask<{ ResultList: Page<BargainingMsgEntry> }>('POST', 'BargainingMsgList', {
    GameId: '730',
    MsgType: 1,
    PageIndex: 1,
    PageSize: 1,
  });
  const { Id } = ResultList.PageResult![0]!;
  const { GoodsInfo } = await ask<BargainingInfo>('GET', 'GetBargainingInfo', { BargainingId: Id });
  const listing = world.listing(GoodsInfo!.GoodsNum!)!;
  const [before] = offers();
  // The same share that `demoBargains` lets the buyer name, so the two prices meet at once.
  const agreed = Math.round(listing.price * 0.88);
  // If the offer already had this price, nothing would be cancelled and the test would show
  // nothing.
  expect(before!.order.price).not.toBe(agreed);
  await ask('POST', 'SetBargainingPrice', { Type: 2, Price: String(agreed / 100), BusinessNo: Id });
  // The longest delay that `speak` gives a trader, so the answer has run by now.
  jest.advanceTimersByTime(6_000);
  expect(before!.stage).toBe('cancelled');
  // The new offer has taken the place of the old one, and no second one waits beside it.
  expect(offers().map(({ order }) => order.price)).toEqual([agreed]);
  jest.useRealTimers();
});
