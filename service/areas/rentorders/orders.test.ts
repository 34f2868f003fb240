import '..';
import { PayType } from '@/core/api/payments';
import { LeaseState, type LeaseSecurity, type RentOrderRecord } from '@/core/api/rentOrders';
import type { RentTransferRecord } from '@/screens/rent/api';
import { termsOf } from '@/screens/rent/transfer/rules';
import { buyOutSums } from '@/trade/leases/lease';
import { pendingRent } from '@/trade/leases/sums';
import { dispatch } from '@service/core/dispatch';
import { fen } from '@service/records/records';
import { beginLease, leaseBehind, payRentOrder, takeBack, transferLease } from '@service/trade/leases/delivery';
import { compensationFor, draftRentOrder, moveRentOrder, paidFor, placeRentOrder } from '@service/trade/leases/leases';
import { receive } from '@service/trade/payments';
import { payIn, walletOf } from '@service/trade/wallets';
import { demoPhone, World, type User } from '@service/world';
import { day } from '@service/world/time';

let world: World;
let owner: User;
let renter: User;
beforeEach(() => {
  world = new World();
  owner = world.userByPhone(demoPhone);
  renter = world.userByPhone('13800138007');
});

async function send<Data>(path: string, sent: object, user: User, method = 'POST'): Promise<Data> {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const { ResultCode, ResultMsg, ResultData } = (await dispatch('main', method, path, sent, visit))!.StatusData;
  if (ResultCode) throw new Error(ResultMsg ?? '');
  return ResultData as Data;
}

/** The renter is late by three days. */
function lateLease(security: LeaseSecurity) {
  const listing = [...world.listings.values()].find(
    ({ trade, state, seller, asset }) =>
      trade === 'rent' && state === 'live' && seller === owner && asset.tradableAt <= Date.now(),
  )!;
  walletOf(world, renter).balance = 10_000_000;
  const days = listing.rent!.minDays;
  const order = draftRentOrder({ listing, renter, days, receiver: renter.accounts[0], security });
  placeRentOrder(world, order);
  payIn(world, order, renter, paidFor(order));
  payRentOrder(world, order);
  beginLease(world, order);
  order.endsAt = Date.now() - 3.5 * day;
  moveRentOrder(world, order, LeaseState.overdue);
  return order;
}

test.each<[LeaseSecurity, 'returned' | 'bought out']>([
  ['101', 'returned'],
  ['301', 'returned'],
  ['101', 'bought out'],
  ['301', 'bought out'],
])(
  'each late day of a lease secured by %s that is %s costs twice the rent, which goes to the owner',
  async (by, end) => {
    const order = lateLease(by);
    const load = (user: User) => send<RentOrderRecord>('Rent/QueryOrderDetail', { orderId: order.num }, user, 'GET');
    const expected = (await load(owner)).RentAmount;
    const before = walletOf(world, owner).balance;
    if (end === 'returned') takeBack(world, order);
    else await send('Rent/Buyout', { OrderIds: [order.num], PayType: PayType.balance }, renter);

    const kept = end === 'returned' ? 0 : order.deposit;
    const income = walletOf(world, owner).balance - before;
    expect(income).toBe(fen(expected) + (kept && compensationFor(order)));
    const { BuyerPay, RefundAmount } = await load(renter);
    expect(fen(BuyerPay) - fen(RefundAmount)).toBe(order.price * (order.days + 3 * 2) + kept);
  },
);

test('whoever keeps an item that they rent on credit, and without rent, pays what they were shown', async () => {
  const order = Object.assign(lateLease('301'), { isFree: true, endsAt: Date.now() + 5.5 * day });
  moveRentOrder(world, order, LeaseState.running);
  const load = () => send<RentOrderRecord>('Rent/QueryOrderDetail', { orderId: order.num }, renter, 'GET');
  const { total, deposit } = buyOutSums(await load(), { PayAmount: 0, EarlyDay: 5 });
  await send('Rent/Buyout', { OrderIds: [order.num], PayType: PayType.balance }, renter);
  expect((await load()).BuyerPay).toBeCloseTo(total + deposit);
});

test.each([
  ['renews it', 'Rent/Relet', { ReletDay: 2 }, LeaseState.running],
  ['keeps the item', 'Rent/Buyout', {}, LeaseState.boughtOut],
])('a renter whose money %s late has it, though the lease was sold meanwhile', async (_what, path, more, state) => {
  const order = lateLease('101');
  const sent = { OrderIds: [order.num], PayType: PayType.alipay, ...more };
  const { OrderId } = await send<{ OrderId: string }>(path, sent, renter);
  const next = transferLease(world, order, { buyer: world.userByPhone('13800138003'), num: '7' });
  receive(world, OrderId);
  expect(next.state).toBe(state);
});

test.each([
  ['at once', 0],
  ['after the renter has renewed it', 1],
])('who sells a lease %s gets the rent so far that the app shows', async (_when, ReletDay) => {
  const { num: GoodsNum, price } = [...world.listings.values()].find(
    ({ trade, state, seller }) => trade === 'transfer' && state === 'live' && seller === owner,
  )!;
  const lease = leaseBehind(world, world.listing(GoodsNum)!);
  for (const user of [renter, lease.renter]) walletOf(world, user).balance = 10_000_000;
  const clock = jest.spyOn(Date, 'now');
  if (ReletDay) {
    const { endsAt } = lease;
    await send('Rent/Relet', { OrderIds: [lease.num], PayType: PayType.balance, ReletDay }, lease.renter);
    clock.mockReturnValue(endsAt + day / 2);
  }
  const asked = { Assets: [{ OrderNum: '', GoodsNum }] };
  const [offer] = await send<RentTransferRecord[]>('Rent/QueryRentOrdersByTransfer', asked, owner);
  const shown = pendingRent(termsOf(offer!.Order!));
  const before = walletOf(world, owner).balance;
  const Goods = [{ GoodsNum, Price: price / 100, RentAmount: Number(shown) }];
  await send('Rent/CreateRentTransferOrders', { PayType: PayType.balance, Goods }, renter);
  expect(walletOf(world, owner).balance - before).toBe(price + fen(shown));
  clock.mockRestore();
});
