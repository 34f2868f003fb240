/*
 * Checks when a voucher can be used, and that an order which comes to nothing gives it back.
 * Requests go through `dispatch`, while `voucherFor` and the functions that end an order are
 * called directly on the same `World`. The tests share that world and its demo user, so none may
 * leave a voucher tied up or the user barred.
 */
import '../areas';
import { PayType } from '@/core/api/payments';
import type { CashCoupon } from '@/screens/wallet/api';
import type { VoucherInfo } from '@/trade/payment/api';
import { dispatch } from '../core/dispatch';
import { demoPhone, World, type Trade } from '../world';
import { counterOffersOf, endCounterOffer } from './orders/counterOffers';
import { cancelOrder } from './orders/delivery';
import { ordersOf } from './orders/orders';
import { cancelRentOrder } from './leases/delivery';
import { rentOrdersOf } from './leases/leases';
import { trustOf } from './trust';
import { voucherFor, VoucherUse } from './vouchers';

const world = new World();
const user = world.userByPhone(demoPhone);

/**
 * Asserts success before handing back the data, so a refused request fails right here, showing its
 * code and message.
 */
async function send<Answer>(method: 'GET' | 'POST', path: string, sent: object): Promise<Answer> {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const { ResultCode, ResultMsg, ResultData } = (await dispatch('main', method, path, sent, visit))!.StatusData;
  expect([ResultCode, ResultMsg]).toEqual([0, '']);
  return ResultData as Answer;
}

test('vouchers say who doesn’t take them, and can’t be used there', async () => {
  // `supportOf` lets sellers whose id ends in 7 take no vouchers. Above 9,000 fen the welcome
  // voucher, which needs 3,000, is offered, and it comes first.
  const listing = [...world.listings.values()].find(
    ({ trade, state, price, seller }) =>
      trade === 'sale' && state === 'live' && price > 9_000 && price < 50_000 && seller.id.endsWith('7'),
  )!;
  const query = { GoodsNum: listing.num, money: String(listing.price / 100), tradeType: '1' };
  const [voucher] = await send<VoucherInfo[]>('GET', 'Voucher/GetVoucherList', query);
  expect(voucher).toMatchObject({ BuyerSupport: true, SellerSupport: false });
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const use = { use: VoucherUse.purchase, amount: listing.price };
  expect(() => voucherFor(voucher!.ID, { ...use, listing }, visit)).toThrow();
  // Without a listing there is no seller to object, so the same voucher and amount pass.
  expect(voucherFor(voucher!.ID, use, visit)).toBeDefined();
  // `supportOf` asks only whether a reason is set. The voucher stays in the list, marked as
  // unsupported, but `voucherFor` refuses it.
  trustOf(world, user).barred = ['', ''];
  expect((await send<VoucherInfo[]>('GET', 'Voucher/GetVoucherList', query))[0]!.BuyerSupport).toBe(false);
  expect(() => voucherFor(voucher!.ID, use, visit)).toThrow();
  trustOf(world, user).barred = undefined;
});

/**
 * Sellers with an id ending in 7 would refuse the voucher. A sale must allow bargaining because
 * `offerLess` picks from here too, and 50,000 fen is well within the demo user's starting balance
 * of 268,050.
 */
const findListing = (trade: Trade) =>
  [...world.listings.values()].find(
    (each) =>
      each.trade === trade &&
      each.state === 'live' &&
      (trade !== 'sale' || each.bargain) &&
      each.seller !== user &&
      !each.seller.id.endsWith('7') &&
      each.price > (trade === 'rent' ? 100 : 9_000) &&
      each.price < 50_000 &&
      each.asset.tradableAt <= Date.now(),
  )!;
const reason = { renter: ['', ''], owner: ['', ''] } as const;

const buy = async (CouponId: string, way: number) => {
  const { num, price } = findListing('sale');
  const Goods = [{ GoodsNum: num, Price: price / 100 }];
  const { OrderNum } = await send<{ OrderNum: string[] }>('POST', 'Order/CreateOrdersNew', {
    ...{ PayType: way, OrderType: 1, SteamID: user.accounts[0]!.steamId, Goods, CouponId },
  });
  const order = ordersOf(world).get(OrderNum[0]!)!;
  return { num: order.num, end: () => cancelOrder(world, order, { fault: 'seller' }) };
};
const offerLess = async (CouponId: string, way: number) => {
  const { num, price } = findListing('sale');
  const { OrderNum } = await send<{ OrderNum: string }>('POST', 'CounterOfferApplication/CreateCounterOfferAndPay', {
    ...{ PayType: way, SteamID: user.accounts[0]!.steamId, GoodsNum: num, Amount: price / 100 - 0.1, CouponId },
  });
  const offer = counterOffersOf(world).find(({ order }) => order.num === OrderNum)!;
  // The empty number makes the test skip its look at the used vouchers.
  return { num: '', end: () => endCounterOffer(world, offer, 'refused') };
};
const rent = async (CouponId: string, way: number) => {
  const { num, rent: terms } = findListing('rent');
  const { Orders } = await send<{ Orders: { OrderId: string }[] }>('POST', 'Rent/CreateOrders', {
    ...{ Goods: [{ GoodsNum: num, RentDay: terms!.maxDays }], DepositsType: 101, CouponId },
    SteamID: user.accounts[0]!.steamId,
  });
  const order = rentOrdersOf(world).get(Orders[0]!.OrderId)!;
  // Creating the lease already ties up the voucher; this second call pays. With Alipay it is left
  // out, so the lease stays unpaid.
  if (way === PayType.balance)
    await send('POST', 'Rent/PayOrders', { PayType: way, OrderIds: [order.num], DepositsType: 101 });
  return { num: order.num, end: () => cancelRentOrder(world, order, reason) };
};

test.each([
  ['an unpaid purchase', 1, buy, PayType.alipay],
  ['a purchase', 1, buy, PayType.balance],
  ['a counter-offer', 1, offerLess, PayType.balance],
  ['an unpaid lease', 5, rent, PayType.alipay],
  ['a lease', 5, rent, PayType.balance],
])(
  'the voucher of %s is with its order, and free again when nothing comes of that',
  async (_about, use, order, way) => {
    const free = async () =>
      (await send<{ PageResult: CashCoupon[] }>('GET', 'Voucher/GetVoucherPages', { status: '1' })).PageResult;
    const before = await free();
    // 100 yuan is 10,000 fen: enough for the welcome voucher's 3,000, too little for the rifle
    // one's 20,000. So the first three rows take the same voucher, and each later one needs it
    // freed by the row before.
    const offered = await send<{ ID: string }[]>('GET', 'Voucher/GetVoucherList', {
      ...{ GoodsNum: '', money: '100', tradeType: order === offerLess ? 4 : use },
    });
    const { num, end } = await order(offered[0]!.ID, way);
    expect(await free()).toHaveLength(before.length - 1);
    const { PageResult } = await send<{ PageResult: CashCoupon[] }>('GET', 'Voucher/GetVoucherPages', { status: '2' });
    // The single expected entry also means that no other voucher counts as used.
    if (num) expect(PageResult).toMatchObject([{ OrderNum: num, OrderTreadType: use }]);
    end();
    expect(await free()).toEqual(before);
  },
);
