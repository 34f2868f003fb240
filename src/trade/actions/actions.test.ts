import { renderHook, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { World, demoPhone } from '@service/world';
import { listen } from '@/core/events';
import type { UserInfo } from '@/core/api/user';
import { t } from '@/core/i18n/texts';
import { showFailure } from '@/core/net/actions';
import { ToastUtil, useToasts } from '@/core/ToastUtil';
import { stored } from '@/core/store';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { checkStock, getSaleListing } from '@/core/api/market';
import { numberOf } from '@/trade/listings/listing';
import { buyListing, buyPreSale } from './buy';
import { needAllInStock } from './checks';
import { takeListingsOff } from './offShelf';
import { rentListing, takeOverLease } from './rent';
import { signIn } from '@/testing/signIn';

const JOB = 'UserStock/QueryListingStatus';
const world = new World();
const me = world.userByPhone(demoPhone);
const ours = [...world.listings.values()].filter(
  ({ seller, trade, secret }) => seller === me && trade === 'sale' && !secret,
);
const takeOff = ({ num, asset }: (typeof ours)[number]) => takeListingsOff('items', [asset.stockId], num);
const ACCOUNTS = 'SteamUser/QuerySteamAccountList';
const failing = reply(null, 500, '繁忙');
const lose = () => {
  throw new TypeError('Network request failed');
};

let says: jest.SpyInstance;
const soldOut = jest.fn();

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  says = jest.spyOn(ToastUtil, 'showText');
  soldOut.mockClear();
  signIn(me.id, {
    STEAMINFO: { SteamId: '1', NickName: '' },
    RECEIVEGOODSSTEAMINFO: { SteamId: '1', NickName: '' },
    LanguageAutoKey: false,
  });
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});
listen('SoldOutSuccessNoti', soldOut);

/** Runs the timers until the job has ended. */
async function end<Result>(work: Promise<Result>): Promise<Result> {
  let isOver = false;
  void work.finally(() => (isOver = true)).catch(() => undefined);
  for (let step = 0; step < 100 && !isOver; step++) await jest.advanceTimersByTimeAsync(1000);
  return work;
}

it('a listing is off sale when the platform says so, and not when only its status queries fail', async () => {
  const service = testService(world);
  const listing = ours[0]!;
  // Two queries get lost, two are refused, and all are repeated.
  let failures = 4;
  service.before(JOB, () => (failures-- > 2 ? lose() : failures >= 0 ? failing : undefined));
  expect(await end(takeOff(listing))).toBe(true);
  expect(service.count(JOB)).toBe(5);
  expect(soldOut).toHaveBeenCalledWith(listing.num);
  expect(world.listing(listing.num)?.state).toBe('off');
});

it.each([
  ['1', true],
  ['0', false],
  // Servers may leave out a 0.
  [undefined, false],
])('the end of a job is its success once it has counted something: %j', async (CompletedCount, isDone) => {
  const service = testService(world);
  service.before(JOB, () => reply({ Status: 'Finished', CompletedCount, Results: null }));
  says.mockClear();
  expect(await end(takeOff(ours[isDone ? 4 : 5]!))).toBe(isDone);
  expect(says.mock.calls.flat().includes('下架成功')).toBe(isDone);
});

it.each([
  ['gets lost', lose, []],
  ['is refused', () => failing, ['繁忙']],
])('an outcome isn’t called a success when the query for it %s', async (_name, answer, reasons) => {
  const service = testService(world);
  service.before('UserStock/DelistingGoodsV2', () => reply({ Status: 'Processing', QueryId: '1' }));
  service.before(JOB, answer);
  expect(await end(takeOff(ours[1]!))).toBe(false);
  expect(service.count(JOB)).toBe(5);
  expect([...new Set(says.mock.calls.flat())]).toEqual([...reasons, '暂时无法确认下架结果，请稍后查看']);
  expect(soldOut).not.toHaveBeenCalled();
});

it.each([{ Status: 'Finished', CompletedCount: 0, Results: null }, null])(
  'a platform that takes a listing off at once needn’t name or count it: %j',
  async (answer) => {
    const service = testService(world);
    service.before('UserStock/DelistingGoodsV2', () => reply(answer));
    expect(await end(takeOff(ours[2]!))).toBe(true);
    expect(says).toHaveBeenLastCalledWith('下架成功');
  },
);

it('a lease is off the market only when the platform says so', async () => {
  const service = testService(world);
  service.before('Rent/RentTransferDelisting', () => reply(null));
  await expect(end(takeListingsOff('transfers', ['1']))).rejects.toMatchObject({ isUnanswered: true });
  expect(soldOut).not.toHaveBeenCalled();
});

it('whoever signs in while a job runs hears nothing of it', async () => {
  const service = testService(world);
  const enter = ({ id }: typeof me) => signIn(id, { USERINFO: { UserId: id } as UserInfo });
  enter(me);
  const job = takeOff(ours[3]!).catch((error: unknown) => error);
  await jest.advanceTimersByTimeAsync(1000);
  enter(world.userByPhone('13900139000'));
  await jest.advanceTimersByTimeAsync(1500);
  expect(service.count(JOB)).toBe(0);
  expect(renderHook(useToasts).result.current).toEqual([]);
  expect(await end(job)).toMatchObject({ cancelled: true });
  expect(says).not.toHaveBeenCalled();
  stored.remove('USERINFO');
});

it('says why a listing stays on sale', async () => {
  testService(world);
  const listing = ours[2]!;
  world.withdraw(listing, 'ordered');
  expect(await end(takeOff(listing))).toBe(false);
  expect(says).toHaveBeenLastCalledWith('该饰品已有买家下单，暂不能下架');
});

it.each(['sale', 'rent', 'transfer'] as const)('what is off sale already is said to be so: %s', async (trade) => {
  testService(world);
  const listing = [...world.listings.values()].findLast(
    (each) => each.seller === me && each.trade === trade && each.state === 'live',
  )!;
  const off = () =>
    takeListingsOff(({ sale: 'sales', rent: 'preSales', transfer: 'transfers' } as const)[trade], [listing.num]);
  const first = off();
  // Its answer was lost, say, and the list still shows the listing.
  const again = off().catch(showFailure);
  expect(await end(first)).toBe(true);
  await end(again);
  expect(says).toHaveBeenLastCalledWith('该饰品已售出或已下架');
});

it.each([null, 0, false])('an answer of %s doesn’t take what is cooling down off sale', async (answer) => {
  testService(world).before('SteamUserProfile/LargeDelistingGoods', () => reply(answer));
  const off = takeListingsOff('preSales', ['1']).catch(() => 'failed');
  expect(await end(off)).toBe('failed');
  expect(soldOut).not.toHaveBeenCalled();
});

it('a purchase stops at the first thing that is missing', async () => {
  const service = testService(world);
  const login = jest.spyOn(Router, 'login').mockImplementation(() => undefined);
  const open = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const removed = jest.fn();
  const stop = listen('RemoveSellGoods', removed);
  const sold = [...world.listings.values()].find(
    ({ seller, trade, state }) => seller !== me && trade === 'sale' && state === 'live',
  )!;
  const buy = () => buyListing(frontPage(), { GoodsNum: sold.num, SellingPrice: 1 });

  const token = stored.get('TokenKey')!;
  stored.remove('TokenKey', 'STEAMINFO');
  await expect(buy()).rejects.toMatchObject({ shown: true });
  expect([login.mock.calls.length, open.mock.calls.length]).toEqual([1, 0]);
  stored.set('TokenKey', token);
  service.before(ACCOUNTS, () => ({ ...failing, StatusData: { ResultCode: 0, ResultMsg: '', ResultData: [] } }));
  await expect(buy()).rejects.toMatchObject({ shown: true });
  expect(open).toHaveBeenCalledWith('/TipBindSteam', { errorCode: '900101' });
  expect(service.seen.map(({ path }) => path)).toEqual([ACCOUNTS]);

  stored.change({ STEAMINFO: { SteamId: '1', NickName: '' }, RECEIVEGOODSSTEAMINFO: { SteamId: '1', NickName: '' } });
  world.withdraw(sold, 'sold');
  await expect(buy()).rejects.toMatchObject({ shown: true });
  expect(removed).toHaveBeenCalledWith([sold.num]);
  expect(says).toHaveBeenLastCalledWith(t('sy_cannotbuy'));

  // Unless it was this user who has bought it. Servers send numbers as such, too.
  const PageResult = [{ OrderNo: 'O1', GoodsNo: Number(sold.num), State: 1, TradeType: 1 }];
  service.before('Order/GetMyOrdersList', () => reply({ PageResult, TotalRecord: 1 }));
  await expect(buy()).rejects.toMatchObject({ shown: true });
  expect(says).toHaveBeenLastCalledWith('您已下单');
  expect(open).toHaveBeenLastCalledWith('/OrderBuyDetail', { orderId: 'O1', roleType: 0, orderType: 1 });
  stop();
});

it('a private sale with a new price isn’t called sold, and one that is sold is', async () => {
  const service = testService(world);
  const listing = [...world.listings.values()].find(
    ({ seller, trade, state }) => seller !== me && trade === 'sale' && state === 'live',
  )!;
  const secret = world.change(listing, { secret: true });
  world.change(secret, { price: 7000 });
  const buy = () => buyListing(frontPage(), { GoodsNum: secret.num, SellingPrice: 1, IsSecret: true });
  await expect(buy()).rejects.toMatchObject({ shown: true });
  expect(says).toHaveBeenLastCalledWith(t('listing_repriced'));
  service.before('Goods/SellGoodsDetailQuery', () => reply({ GoodsNum: Number(secret.num), Total: 0 }));
  await expect(buy()).rejects.toMatchObject({ shown: true });
  expect(says).toHaveBeenLastCalledWith(t('sy_cannotbuy'));
});

it('listings whose ids came as numbers are bought and taken off sale by numbers', async () => {
  const service = testService(world);
  service.hasNumericIds = true;
  const theirs = [...world.listings.values()].find(
    ({ seller, trade, state, secret }) => seller !== me && trade === 'sale' && state === 'live' && !secret,
  )!;
  const own = ours.find(({ state }) => state === 'live')!;
  const [bought, ended] = await Promise.all(
    [theirs, own].map(({ num }) => callApi(getSaleListing, { goodsNum: num }, { quiet: true })),
  );
  const open = jest.spyOn(Router, 'navigate').mockImplementation();
  await buyListing(frontPage(), bought!);
  expect(open).toHaveBeenCalledWith('/CashDeskView', expect.objectContaining({ goodsNums: [Number(theirs.num)] }));
  expect(await end(takeListingsOff('sales', [numberOf(ended!)]))).toBe(true);
});

it('who has ordered the whole batch is led to that order, and not told that it is gone', async () => {
  const service = testService();
  const open = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const remove = jest.fn();
  const batch = [...service.world.listings.values()]
    .filter(({ seller, trade, state }) => seller.id !== me.id && trade === 'sale' && state === 'live')
    .slice(0, 2);
  const check = () =>
    needAllInStock(
      frontPage(),
      batch.map(({ num }) => ({ GoodsNum: num })),
      remove,
    );
  const PageResult = batch.map(({ num }) => ({ OrderNo: 'O1', GoodsNo: num, State: 1, TradeType: 1 }));
  service.before('Order/GetMyOrdersList', () => reply({ PageResult, TotalRecord: 2 }));

  service.world.withdraw(batch[0]!, 'sold');
  await expect(check()).rejects.toMatchObject({ shown: true });
  expect(remove).toHaveBeenCalledWith([batch[0]!.num]);
  expect(open).not.toHaveBeenCalled();

  service.world.withdraw(batch[1]!, 'sold');
  await expect(check()).rejects.toMatchObject({ shown: true });
  expect(remove).toHaveBeenCalledTimes(1);
  expect(says).toHaveBeenLastCalledWith(t('listing_ordered'));
});

it('opens no cash desk for somebody who has left the page while the stock was checked', async () => {
  const service = testService();
  const offered = [...world.listings.values()].find(
    ({ seller, trade, state }) => seller !== me && trade === 'sale' && state === 'live',
  )!;
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const open = jest.spyOn(Router, 'navigate').mockImplementation();
  service.before('SteamUserProfile/CheckStockIsOK', () => void front.mockReturnValue('home'));
  await buyListing(frontPage(), { GoodsNum: offered.num, SellingPrice: 1 });
  expect(open).not.toHaveBeenCalled();
});

it('of two listings, the cash desk opens for the one tapped later, also if the other’s answer comes first', async () => {
  const service = testService(world);
  const rows = [...world.listings.values()]
    .filter(({ seller, trade, state, secret }) => seller !== me && trade === 'sale' && state === 'live' && !secret)
    .slice(0, 2);
  const answers: (() => void)[] = [];
  service.before(checkStock.path, () => new Promise<undefined>((answer) => answers.push(() => answer(undefined))));
  const open = jest.spyOn(Router, 'navigate').mockImplementation();
  const buying = rows.map(({ num }) => buyListing(frontPage(), { GoodsNum: num, SellingPrice: 1 }));
  await waitFor(() => expect(answers).toHaveLength(2));
  for (const [at, answer] of answers.entries()) {
    answer();
    await buying[at];
  }
  expect(open.mock.calls).toEqual([['/CashDeskView', expect.objectContaining({ goodsNums: [rows[1]!.num] })]]);
});

it('what a lease has cost so far comes from its detail, though lists may name it, too', async () => {
  testService(world);
  const open = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const { num } = [...world.listings.values()].find(
    ({ trade, state, seller }) => trade === 'transfer' && state === 'live' && seller !== me,
  )!;
  await end(takeOverLease(frontPage(), { GoodsNum: num, Total: 0, RentAmount: 0 }));
  const [name, params] = open.mock.calls[0]! as unknown as [string, { goodsInfo: { RentAmount: number } }];
  expect(name).toBe('/ConfirmTransferOrder');
  expect(params.goodsInfo.RentAmount).toBeGreaterThan(0);
});

it.each([
  ['RemoveRentGoods', 'Rent/QueryRentGoodsDetail', rentListing, 'RentGoodsNum'],
  ['RemoveTransferGoods', 'GoodsV2/QueryRentTransferGoodsDetail', takeOverLease, 'GoodsNum'],
] as const)('what somebody else has rented meanwhile leaves the lists: %s', async (event, path, rent, number) => {
  testService(world).before(path, () => reply(null, 3002, '已下架'));
  const removed = jest.fn();
  const stop = listen(event, removed);
  await expect(end(rent(frontPage(), { [number]: '7' }))).rejects.toMatchObject({ message: '已下架' });
  expect(removed).toHaveBeenCalledWith(['7']);
  stop();
});

it('who hasn’t proved their name yet gets from the toast to where they can, also from another page', async () => {
  const service = testService(world);
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('listing');
  service.before('Customer/CheckUserCertificateAndBindPhone', () => reply({ IsCertificate: false }));
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const link = jest.spyOn(ToastUtil, 'showLink');
  const left = { ...frontPage(), push: () => undefined };
  await expect(end(buyPreSale(left, { GoodsNum: '1', TradeType: 6 }))).rejects.toMatchObject({ shown: true });
  expect([link.mock.lastCall![0], push.mock.calls]).toEqual(['请先完成实名认证', []]);
  front.mockReturnValue('home');
  link.mock.lastCall![1]();
  expect(push.mock.calls).toEqual([['/RealNameAuth']]);
});
