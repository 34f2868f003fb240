import { reply, testService } from '@service/testService';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { rentListing } from '@/trade/actions/rent';
import { isInRange, settledDays, sumsOf } from './rules';

const listing = { Price: 1.1, LongRentPrice: 0.9, LongRentDay: 21, Deposits: 300, RentMinDay: 8, RentMaxDay: 60 };

test.each([
  // The long price counts above so many days, not from them on.
  [21, undefined, { rentType: 1, rent: 23.1, total: 323.1 }],
  [22, undefined, { rentType: 2, rent: 19.8, total: 319.8 }],
  [10, { Face: 5 }, { rentType: 1, rent: 11, discount: 5, total: 306 }],
  // A voucher never pays for the deposit.
  [10, { Face: 50 }, { rentType: 1, rent: 11, discount: 11, total: 300 }],
])('%i days with the voucher %o', (days, voucher, sums) => expect(sumsOf(listing, days, voucher)).toMatchObject(sums));

/** What the confirmation is opened with. */
async function rented(...from: Parameters<typeof rentListing>) {
  const open = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const account = { SteamId: '1', NickName: '' };
  stored.change({ TokenKey: 'T', STEAMINFO: account, RECEIVEGOODSSTEAMINFO: account });
  await rentListing(...from);
  return (open.mock.lastCall![1] as { goodsInfo: typeof listing }).goodsInfo;
}

test('in the rent-free zone a lease costs its deposit alone, however long it is', async () =>
  expect(sumsOf(await rented(frontPage(), { ...listing, LongRentDay: 7 }, '免租专区'), 8)).toMatchObject({
    daily: 0,
    rent: 0,
    total: 300,
  }));

test('an item of a shop, whose list doesn’t name the longest lease, can be rented for as long as any other', async () => {
  const service = testService();
  service.before('Rent/QueryRentGoodsDetail', () => reply({ ...listing, GoodsNum: '7', GoodsImg: '' }));
  const row = { RentGoodsNum: '7', RentPrice: 1.1, RentDeposits: 300, RentMinDay: 8, GoodsImg: 'x' };
  const goodsInfo = await rented(frontPage(), row);
  expect(settledDays(30, goodsInfo)).toBe(30);
  expect(sumsOf(goodsInfo, 30)).toMatchObject({ rentType: 2, rent: 27, total: 327 });
  expect(goodsInfo).toMatchObject({ GoodsImg: 'x' });
  expect(service.seen).toMatchObject([{ sent: { goodsNum: '7' } }]);
});

test('a listing without a long price keeps its price', () =>
  expect(sumsOf({ ...listing, LongRentPrice: 0 }, 60)).toMatchObject({ rentType: 1, rent: 66 }));

test('days are within the bounds, whatever is being typed', () =>
  expect([0, 3, 12, 60].map((typed) => settledDays(typed, listing))).toEqual([8, 8, 12, 60]));

test('the range of instalments includes its bounds, and is empty while unknown', () => {
  const config = { MinPrice: 50, MaxPrice: 3000, HBFQNumConfigs: null };
  expect([9.99, 10, 5000, 5000.01].map((total) => isInRange(total, config))).toEqual([false, true, true, false]);
  expect(isInRange(100, null)).toBe(false);
  expect(isInRange(100, { MinPrice: 0, MaxPrice: 0, HBFQNumConfigs: null })).toBe(false);
  expect(isInRange(100, { ...config, MaxPrice: null as never })).toBe(false);
});
