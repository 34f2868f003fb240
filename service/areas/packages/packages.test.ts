/*
 * Tests search, purchase and return to sale of packages by sending calls through `dispatch` to one
 * shared world. What a test changes there stays for the next, so the two purchase tests take
 * different listings and count afresh. The bare import runs its module for the side effects alone.
 */
import '..';
import { PayType } from '@/core/api/payments';
import type { Page } from '@/core/contract';
import type { PackageDetail, PackageGoods, PackageQuery } from '@/trade/packages/api';
import { dispatch } from '@service/core/dispatch';
import { ordersOf } from '@service/trade/orders/orders';
import { acceptOffer, cancelOrder, sendOffer } from '@service/trade/orders/delivery';
import { demoPhone, World, type Listing } from '@service/world';

const world = new World();
const buyer = world.userByPhone(demoPhone);
const packages = [...world.listings.values()].filter(({ trade }) => trade === 'package');
/**
 * Prices are in fen, so these cost less than 1,000 yuan. The buyer's own packages are left out.
 */
const affordable = packages.filter(({ seller, price }) => seller !== buyer && price < 100_000);

async function send<Read>(method: string, path: string, sent: object): Promise<Read> {
  const visit = { world, user: buyer, language: '2', headers: {}, origin: '' };
  return (await dispatch('main', method, path, sent, visit))!.StatusData.ResultData as Read;
}

/**
 * Conditions that exclude nothing; each search overrides a few of them. The page size is large so
 * that one page holds every package, which lets a page's length stand for the total.
 */
const everything = {
  GameId: '730',
  GoodsName: '',
  GoodsType: [],
  AssetGroupCount: '0',
  MinAssetCount: 0,
  MaxAssetCount: 0,
  MinAvgPaintWear: 0,
  MaxAvgPaintWear: 0,
  MinPrice: 0,
  MaxPrice: 0,
  Sort: 0,
  SortType: 2,
  PageIndex: 1,
  PageSize: 500,
} satisfies PackageQuery;
const find = (query: Partial<typeof everything | PackageQuery>) =>
  send<Page<PackageGoods>>('POST', 'GoodsV2/QueryPackageGoods', { ...everything, ...query });

/**
 * The name comes from the last item, so a search that looked at the first item alone could miss
 * the package.
 */
const name = packages[5]!.items!.at(-1)!.type.name[0];
test.each<[string, Partial<PackageQuery>, (row: PackageGoods) => boolean]>([
  ['the name of any item', { GoodsName: name }, ({ Assets }) => Assets.some(({ Name }) => Name === name)],
  ['one kind of item', { AssetGroupCount: '1' }, ({ Assets }) => new Set(Assets.map(({ Name }) => Name)).size === 1],
  ['a number of items', { MinAssetCount: 3, MaxAssetCount: 5 }, ({ Assets: { length } }) => length > 2 && length < 6],
  ['an average wear', { MaxAvgPaintWear: '0.2' }, ({ AvgPaintWear }) => Number(AvgPaintWear) <= 0.2],
  ['a price', { MaxPrice: 500 }, ({ SellPrice }) => SellPrice <= 500],
])('packages are found by %s', async (_, query, fits) => {
  // The result must be neither empty nor everything. Otherwise a search that finds nothing, or one
  // that ignores its condition, could pass.
  const { PageResult } = await find(query);
  expect(PageResult.length).toBeGreaterThan(0);
  expect(PageResult.length).toBeLessThan(packages.length);
  expect(PageResult.filter((row) => !fits(row))).toEqual([]);
});

/**
 * The call takes yuan while listings hold fen, hence the division by 100.
 */
async function order(listing: Listing, way: number) {
  const { OrderNums } = await send<{ OrderNums: string[] }>('POST', 'OrderV2/CreateOrdersV2', {
    PayType: way,
    SteamId: buyer.accounts[0]!.steamId,
    Goods: [{ GoodsNum: listing.num, Price: listing.price / 100 }],
  });
  return ordersOf(world).get(OrderNums[0]!)!;
}
const statusOf = async ({ num }: Listing) =>
  (await send<PackageDetail>('GET', 'GoodsV2/QueryPackageGoodsDetail', { goodsNum: num })).Status;

test('a package that is bought hands over all its items', async () => {
  const listing = affordable[0]!;
  const bought = await order(listing, PayType.balance);
  expect(await statusOf(listing)).toBe(0);
  sendOffer(world, bought);
  acceptOffer(world, bought);
  expect(listing.items!.every(({ account }) => account === buyer.accounts[0])).toBe(true);
});

test('one whose order isn’t paid in time is on sale again', async () => {
  const listing = affordable[1]!;
  // Counted before the order is made: the unpaid order must lower the total by one, and cancelling
  // must restore it.
  const { length } = (await find({})).PageResult;
  const unpaid = await order(listing, PayType.alipay);
  expect([await statusOf(listing), (await find({})).TotalRecord]).toEqual([2, length - 1]);
  cancelOrder(world, unpaid);
  expect([await statusOf(listing), (await find({})).TotalRecord]).toEqual([1, length]);
});
