import '..';
import { findListing } from './listings';
import { PayType } from '@/core/api/payments';
import { getListingJob, takeOffSale, type ListingJob } from '@/core/api/listingJobs';
import { dispatch, type Visit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { demoPhone, takesOffers, World, type Listing } from '@service/world';

const world = new World();
const me = world.userByPhone(demoPhone);
const [first, second, third] = [...world.listings.values()].filter(
  ({ seller, trade }) => seller === me && trade === 'sale',
);
const seenBy = (user: Visit['user'], num: string) => findListing(num, ['sale'], { world, user } as Visit);

it('a listing that is ordered, off sale or repriced is there for its owner alone', () => {
  expect(seenBy(undefined, first!.num)).toBe(first);
  world.withdraw(first!, 'off');
  world.withdraw(second!, 'ordered');
  const repriced = world.change(third!, { price: 5000 });
  expect([first, second, third].map((listing) => seenBy(world.traders[0], listing!.num))).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  // The owner still finds the present listing by the old number.
  expect([first, second, third].map((listing) => seenBy(me, listing!.num)?.num)).toEqual([
    first!.num,
    second!.num,
    repriced.num,
  ]);
  expect(seenBy(undefined, repriced.num)).toBe(repriced);
});

it('a private sale that is repriced is there for whoever has its code, until it is taken off', () => {
  const listing = world.change(third!.asset.sale!, { secret: true });
  const found = () => seenBy(world.traders[0], listing.num)?.num;
  const repriced = world.change(world.change(listing, { price: 6000 }), { price: 7000 });
  expect(found()).toBe(repriced.num);
  const open = world.change(repriced, { secret: false });
  expect(found()).toBeUndefined();
  world.withdraw(world.change(open, { secret: true }), 'off');
  expect(found()).toBeUndefined();
});

it('what somebody buys while it is taken off sale isn’t reported as taken off', async () => {
  const listing = [...world.listings.values()].find(
    ({ seller, trade, state }) => seller === me && trade === 'sale' && state === 'live',
  )!;
  const visit = { world, user: me, language: '2', headers: {}, origin: '' };
  const ask = async ({ path }: { path: string }, method: string, sent: object) =>
    (await dispatch('main', method, path, sent, visit))!.StatusData.ResultData as ListingJob;
  jest.useFakeTimers();
  // One job that nobody asks for, since its response was lost, runs all the same.
  const [lost, other] = [...world.listings.values()].filter(
    (each) => each.seller === me && each.trade === 'sale' && each.state === 'live' && each !== listing,
  );
  await ask(takeOffSale, 'POST', { GoodsNums: [lost!.num] });
  const { QueryId: queryId } = await ask(takeOffSale, 'POST', { GoodsNums: [listing.num, other!.num] });
  expect(await ask(getListingJob, 'GET', { queryId })).toMatchObject({ Status: 'Processing' });
  world.withdraw(listing, 'sold');
  const tell = jest.spyOn(hub, 'tell');
  jest.advanceTimersByTime(5_000);
  expect(await ask(getListingJob, 'GET', { queryId })).toMatchObject({ Status: 'Finished', CompletedCount: 1 });
  expect([lost!.state, other!.state]).toEqual(['off', 'off']);
  expect(tell).toHaveBeenCalledWith(me);
  jest.useRealTimers();
});

const paid = { PayType: PayType.alipay, SteamID: me.accounts[0]!.steamId };
it.each<[string, Listing['trade'], string, (listing: Listing) => object]>([
  [
    'buys',
    'sale',
    'Order/CreateOrdersNew',
    ({ num, price }) => ({ ...paid, OrderType: 1, Goods: [{ GoodsNum: num, Price: price / 100 }] }),
  ],
  [
    'makes an offer',
    'sale',
    'CounterOfferApplication/CreateCounterOfferAndPay',
    ({ num, price }) => ({ ...paid, GoodsNum: num, Amount: (price - 1) / 100 }),
  ],
  [
    'rents',
    'rent',
    'Rent/CreateOrders',
    ({ num, rent }) => ({
      SteamID: paid.SteamID,
      Goods: [{ GoodsNum: num, RentDay: rent!.maxDays }],
      DepositsType: 101,
    }),
  ],
])('nobody %s in a shop that has closed since its page was opened', async (_does, trade, path, sentFor) => {
  const listing = [...world.listings.values()].find(
    (each) =>
      each.trade === trade && each.state === 'live' && each.seller !== me && each.price > 100 && takesOffers(each),
  )!;
  const order = async () => {
    const visit = { world, user: me, language: '2', headers: {}, origin: '' };
    return (await dispatch('main', 'POST', path, sentFor(listing), visit))!.StatusData.ResultCode;
  };
  world.openShop(listing.seller, false);
  expect(await order()).toBe(300201);
  world.openShop(listing.seller, true);
  expect(await order()).toBe(0);
});
