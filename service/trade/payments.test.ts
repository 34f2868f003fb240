import '../areas';
import { PayType } from '@/core/api/payments';
import { LeaseState } from '@/core/api/rentOrders';
import type { GiftRecipient } from '@/screens/cashdesk/gifts/api';
import { dispatch } from '../core/dispatch';
import { rentOwed } from '../records/listingRecords';
import { writeCode } from '../records/shareCodes';
import { demoPhone, World, type Asset, type Trade, type User } from '../world';
import { formulasOf } from './formulas/formulas';
import { furnacesOf, takesAnyWear } from './furnaces/furnaces';
import { rentOrdersOf } from './leases/leases';
import { draftOrder, ordersOf, placeOrder } from './orders/orders';
import { cancelOrder, deliver, payOrder } from './orders/delivery';
import { stateRecord } from './orders/records';
import { paymentIn, receive } from './payments';
import { subsidyOf } from './subsidies';
import { activate } from './teams';
import { levels, transferableOf, trustOf } from './trust';
import { Flow, payIn, walletOf } from './wallets';

const world = new World();
const buyer = world.userByPhone(demoPhone);
const wallet = walletOf(world, buyer);

async function send(path: string, sent: object, user: User = buyer) {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const method = path === 'Pay/QueryPayState' ? 'GET' : 'POST';
  const { ResultCode, ResultData } = (await dispatch('main', method, path, sent, visit))!.StatusData;
  return {
    code: ResultCode,
    data: ResultData as { Id: string; ActionParam: string; OrderId: string; OrderNum: string[]; State: string },
  };
}

/** Something on sale that the buyer can afford, and the request that buys it. */
function purchase(more: object = {}) {
  const listing = [...world.listings.values()].find(
    ({ trade, state, price, seller }) =>
      trade === 'sale' && state === 'live' && price > 3000 && price < 5000 && seller !== buyer,
  )!;
  const Goods = [{ GoodsNum: listing.num, Price: listing.price / 100 }];
  const SteamID = buyer.accounts[0]!.steamId;
  return { listing, sent: { PayType: PayType.balance, OrderType: 1, SteamID, Goods, ...more } };
}

test('a purchase from the balance leaves a record that leads to its order', async () => {
  const before = wallet.balance;
  const { listing, sent } = purchase();
  const { data } = await send('Order/CreateOrdersNew', sent);
  expect(listing.state).toBe('sold');
  expect(before - wallet.balance).toBe(listing.price);
  expect(wallet.movements.at(-1)).toMatchObject({ amount: -listing.price, order: { num: data.OrderNum[0] } });
  expect((await send('Pay/QueryPayState', { payOrderId: data.OrderId })).data.State).toBe('支付成功');
  expect((await send('Pay/QueryPayState', { payOrderId: data.OrderId }, world.traders[0]!)).code).toBe(3002);
  expect((await send('Order/PayOrders', { PayType: PayType.balance, OrderIds: data.OrderNum })).code).toBe(300201);
});

test('a gift goes to the account behind the friend’s present trade link', async () => {
  const [before, now] = ['13800138007', '13800138001'].map((phone) => world.userByPhone(phone).accounts[0]!);
  const friend = { Remark: '', VerfyCode: '888888' };
  const { Id } = (await send('SteamUser/AddFriend', { ...friend, TradeLink: before!.tradeLink })).data;
  await send('SteamUser/EditFriend', { ...friend, ID: Id, TradeLink: now!.tradeLink });
  const { data } = await send('Order/CreateOrdersNew', purchase({ OrderType: 2, Receiver: Id }).sent);
  expect(ordersOf(world).get(data.OrderNum[0]!)!.receiver).toBe(now);

  // The friend's own new link: the old one leads to nobody, and the gift to no stranger either.
  const { tradeLink } = now!;
  now!.tradeLink = tradeLink.replace(/token=.*/, 'token=renewed1');
  expect((await send('Order/CreateOrdersNew', purchase({ OrderType: 2, Receiver: Id }).sent)).code).toBe(3002);
  now!.tradeLink = tradeLink;
});

test('a friend whose trade link has stopped working gets no gift, and is saved with the right code only', async () => {
  const giver = world.userByPhone('13800138002');
  const ID = world.traders[19]!.accounts[0]!.steamId;
  const SteamID = giver.accounts[0]!.steamId;
  const { listing, sent } = purchase({ OrderType: 2, Receiver: ID, SteamID });
  expect((await send('Order/CreateOrdersNew', sent, giver)).code).toBe(3002);
  expect(listing.state).toBe('live');
  const friends = (await send('SteamUser/RefreshFriend', { ID: [ID] }, giver)).data as unknown as GiftRecipient[];
  const { TradeLink } = friends[0]!;
  const save = async (more: object) =>
    (await send('SteamUser/EditFriend', { ID, Remark: 'Ann', TradeLink, ...more }, giver)).code;
  expect(await save({ VerfyCode: '000000' })).toBe(60002);
  expect(await save({ VerfyCode: '', IsSkipVerfy: true })).toBe(0);
});

test('a pre-sale is bought as one, also in a batch', async () => {
  const { num, price } = [...world.listings.values()].find(
    ({ trade, state, price: fen, seller, resale }) =>
      trade === 'presale' && state === 'live' && fen < 5000 && seller !== buyer && !resale,
  )!;
  const buyAs = async (path: string, OrderType: number) => {
    const Goods = [{ GoodsNum: num, Price: price / 100, OrderType }];
    return (await send(path, { ...purchase({ OrderType }).sent, Goods })).code;
  };
  expect(await buyAs('Order/CreateOrdersNew', 1)).toBe(300201);
  expect(await buyAs('Order/BatchCreateOrders', 7)).toBe(300201);
  expect(await buyAs('Order/BatchCreateOrders', 6)).toBe(0);
});

test('a member gets the subsidy of a share code once the order is paid, and loses it with the order', async () => {
  const { listing, sent } = purchase();
  const [goods] = sent.Goods;
  activate(world, buyer);
  const before = wallet.balance;
  const { data } = await send('Order/CreateOrdersNew', {
    ...sent,
    Goods: [{ ...goods, PnCode: writeCode(0, listing.num) }],
  });
  expect(before - wallet.balance).toBe(listing.price - Math.floor(listing.price / 100));
  cancelOrder(world, ordersOf(world).get(data.OrderNum[0]!)!);
  expect(wallet.balance).toBe(before);
});

test('so does who takes over a lease; rentals promise none, since their orders carry no code', async () => {
  wallet.balance = 1_000_000;
  const of = (wanted: Trade) =>
    [...world.listings.values()].find(
      ({ trade, state, price, lease }) =>
        trade === wanted && state === 'live' && price > 1000 && price < 500_000 && lease?.renter !== buyer,
    )!;
  const { num, price, lease } = of('transfer');
  const owed = rentOwed(lease!);
  const Goods = [
    { GoodsNum: num, Price: price / 100, RentAmount: (owed.plain + owed.renewed) / 100, PnCode: writeCode(0, num) },
  ];
  expect((await send('Rent/CreateRentTransferOrders', { PayType: PayType.balance, Goods })).code).toBe(0);
  expect(wallet.movements.at(-1)).toMatchObject({ amount: Math.floor(price / 100), flow: Flow.adjusted });
  expect(subsidyOf(of('rent'), 1000)).toBe(0);
});

const trader = world.traders[0]!.accounts[0]!;
test.each<[about: string, path: string, more: object, code: number]>([
  ['somebody else’s receiving account', 'Order/CreateOrdersNew', { SteamID: trader.steamId }, 300107],
  ['a listing that doesn’t exist', 'Order/CreateOrdersNew', { Goods: [{ GoodsNum: '1', Price: 10 }] }, 300201],
  ['nothing at all', 'Order/CreateOrdersNew', { Goods: [] }, 300201],
  ['no way to pay', 'Order/CreateOrdersNew', { PayType: undefined }, 300106],
  ['a voucher that isn’t there', 'Order/CreateOrdersNew', { CouponId: '1' }, 300103],
  ['an order that doesn’t exist', 'Order/PayOrders', { OrderIds: ['1'] }, 3002],
  ['a recharge from the balance', 'UserFundManage/UserRecharge', { Money: '10', RechargeType: -1 }, 300104],
  ['a recharge from the purchase fund', 'UserFundManage/UserRecharge', { Money: '10', RechargeType: 8 }, 300104],
])('%s is refused, and changes nothing', async (_about, path, more, code) => {
  const before = wallet.balance;
  const { listing, sent } = purchase(more);
  expect((await send(path, sent)).code).toBe(code);
  expect(listing.state).toBe('live');
  expect(wallet.balance).toBe(before);
  expect([...ordersOf(world).values()].filter((order) => order.listing === listing)).toEqual([]);
});

test('an item that is only for rent can’t be bought for a day’s rent', async () => {
  const listing = [...world.listings.values()].find(({ trade, state }) => trade === 'rent' && state === 'live')!;
  const { sent } = purchase({ Goods: [{ GoodsNum: listing.num, Price: listing.price / 100 }] });
  expect((await send('Order/CreateOrdersNew', sent)).code).toBe(300201);
  expect(listing.state).toBe('live');
});

test('money of a sale that isn’t settled yet is used once: for a purchase, or in the balance', async () => {
  const seller = world.userByPhone('13900000002');
  trustOf(world, seller).level = levels[2]!;
  const [own] = [...seller.accounts[0]!.inventory].filter(({ sale, rent, pack }) => !sale && !rent && !pack);
  const terms = { deposit: 0, listedAt: 0, note: '', bargain: false, secret: false };
  const sold = world.offer(own!, 'sale', { ...terms, price: 10_000 });
  const from = world.traders[0]!;
  const order = draftOrder({ tradeType: 1, buyer: from, listing: sold, price: sold.price, receiver: from.accounts[0] });
  placeOrder(world, order);
  payIn(world, order, from, order.price);
  payOrder(world, order);
  deliver(world, order);
  expect(transferableOf(world, seller)).toBe(5_940);

  const { listing, sent } = purchase({ SteamID: seller.accounts[0]!.steamId });
  listing.seller.promises.saveReturn = true;
  const before = walletOf(world, seller).balance;
  const { data } = await send('Order/CreateOrdersNew', sent, seller);
  expect(walletOf(world, seller).advanced).toBe(listing.price);
  expect(transferableOf(world, seller)).toBe(5_940 - listing.price);
  // Nor does it become cash by a purchase that comes to nothing.
  cancelOrder(world, ordersOf(world).get(data.OrderNum[0]!)!);
  expect(walletOf(world, seller)).toMatchObject({ balance: before, advanced: 0 });
});

test('who can’t afford it holds no listing', async () => {
  const poor = world.userByPhone('13900000001');
  const { listing, sent } = purchase({ SteamID: poor.accounts[0]!.steamId });
  expect((await send('Order/CreateOrdersNew', sent, poor)).code).toBe(300102);
  expect(listing.state).toBe('live');
});

test('money that arrives after the order has run out goes to the balance', async () => {
  const before = wallet.balance;
  const { listing, sent } = purchase({ PayType: PayType.alipay });
  const { data } = await send('Order/CreateOrdersNew', sent);
  cancelOrder(world, ordersOf(world).get(data.OrderNum[0]!)!);
  receive(world, paymentIn(data.ActionParam));
  receive(world, paymentIn(data.ActionParam));
  expect(listing.state).toBe('live');
  expect(wallet.balance - before).toBe(listing.price);
  expect((await send('Pay/QueryPayState', { payOrderId: data.OrderId })).data.State).toBe('支付失败');
  const reasonFor = (user: User) => {
    const visit = { world, user, language: '2', headers: {}, origin: '' };
    return stateRecord(ordersOf(world).get(data.OrderNum[0]!)!, visit).CurrentReasons;
  };
  expect([buyer, listing.seller].map(reasonFor)).toEqual([
    '订单超时未支付，已自动取消，迟到的付款已退回余额',
    '订单超时未支付，已自动取消',
  ]);
});

const renewed = () =>
  [...rentOrdersOf(world).values()].find(({ renter, state }) => renter === buyer && state === LeaseState.running)!;
const formula = () => [...formulasOf(world).values()].find((each) => takesAnyWear(each, world))!;

test.each<[what: string, path: string, sent: () => object, count: () => number]>([
  ['furnace', 'Furnace/FurnacePayHandle', () => ({ FormulaID: formula().id }), () => furnacesOf(world).size],
  ['renewal', 'Rent/Relet', () => ({ OrderIds: [renewed().num], ReletDay: 1 }), () => renewed().renewals.length],
])('a %s that is paid again while its first payment is on its way, is paid once', async (_what, path, sent, count) => {
  wallet.balance = 1_000_000;
  const [before, balance] = [count(), wallet.balance];
  const outside = { ...sent(), PayType: PayType.alipay };
  const first = await send(path, outside);
  await send(path, { ...sent(), PayType: PayType.balance });
  receive(world, paymentIn(first.data.ActionParam));
  expect(count()).toBe(before + 1);
  expect(wallet.balance).toBe(balance);
  // Another one that is begun later is meant.
  receive(world, paymentIn((await send(path, outside)).data.ActionParam));
  expect(count()).toBe(before + 2);
});

test('a debt that is paid by two visits to the payment app is paid once', async () => {
  const user = world.userByPhone('13800138005');
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const penalty = (await dispatch('main', 'GET', 'IntegrityPay/IntegrityRevokeInfo', {}, visit))!.StatusData.ResultData;
  const PayMoney = (penalty as { NeedPayMoney: number }).NeedPayMoney;
  const pay = () => send('IntegrityPay/IntegrityRevokePay', { PayType: PayType.alipay, PayMoney }, user);
  const visits = [await pay(), await pay()];
  const before = walletOf(world, user).balance;
  for (const { data } of visits) receive(world, paymentIn(data.ActionParam));
  expect(walletOf(world, user).balance - before).toBe(Math.round(PayMoney * 100));
});

test.each<[ending: string, end: (asset: Asset, by: object) => void]>([
  ['is traded up', (_asset, by) => world.useUp(by)],
  ['is back from a lease', (asset, by) => world.handOver(by, asset.account)],
])('the bond of a pre-sale that nobody has bought goes back when the item %s', (_ending, end) => {
  const asset = [...buyer.accounts[0]!.inventory].find(
    ({ sale, rent, pack, heldBy }) => !sale && !rent && !pack && !heldBy,
  )!;
  const before = wallet.fund;
  payIn(world, asset, buyer, 500, { flow: Flow.deposit, purse: 'fund' });
  world.offer(asset, 'presale', { price: 5_000, deposit: 500, listedAt: 0, note: '', bargain: false, secret: false });
  const game = {};
  world.hold([asset], game);
  end(asset, game);
  expect(wallet.fund).toBe(before);
});

test('so does one that was on sale from the start, if nobody has paid for anything before', () => {
  const fresh = new World();
  const user = fresh.userByPhone(demoPhone);
  const before = walletOf(fresh, user).fund;
  const listing = [...fresh.listings.values()].find(({ seller, trade }) => seller === user && trade === 'presale')!;
  fresh.hold([listing.asset], {});
  fresh.useUp(listing.asset.heldBy!);
  expect(walletOf(fresh, user).fund - before).toBe(listing.deposit);
});
