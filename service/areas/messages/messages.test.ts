import '..';
import { OrderState, TradeType } from '@/core/api/orders';
import { dispatch } from '@service/core/dispatch';
import { draftOrder, moveOrder, placeOrder } from '@service/trade/orders/orders';
import { isOnMarket, World, type Listing, type Trade } from '@service/world';

const world = new World();
const [seller, follower] = ['13800138002', '13800138003'].map((phone) => world.userByPhone(phone));

const offer = (trade: Trade, secret = false): Listing => {
  const asset = [...seller!.accounts[0]!.inventory].find(({ sale, rent }) => !sale && !rent)!;
  const terms = { price: 5000, deposit: 0, listedAt: Date.now(), note: '', bargain: false, secret };
  return world.offer(asset, trade, terms);
};

async function messages(msgType = '2'): Promise<string[]> {
  const visit = { world, user: follower, language: '1', origin: '', headers: {} };
  const query = { pageIndex: '1', pageSize: '50', msgType };
  const { StatusData } = (await dispatch('main', 'GET', 'Customer/MessageList', query, visit))!;
  const { PageResult } = StatusData.ResultData as { PageResult: { Title?: string; Content?: string }[] };
  return PageResult.map(({ Title, Content }) => Title ?? Content ?? '');
}

test.each([
  [1, 'a lower price', offer('sale'), { price: 4000 }],
  [0, 'a higher price', offer('sale'), { price: 6000 }],
  [0, 'a lower rent', offer('rent'), { price: 4000 }],
  [0, 'the lower price of what is private now', offer('sale'), { price: 4000, secret: true }],
])('%i messages about %s go to those who have it among their favourites', async (count, _what, listing, changes) => {
  expect(isOnMarket(listing)).toBe(true);
  follower!.favourites.listings.add(listing.num);
  const before = await messages();
  world.change(listing, changes);
  const news = (await messages()).slice(0, -before.length);
  expect(news).toEqual(Array(count).fill(`商品降价通知: “${listing.asset.type.name[1]}”`));
});

test.each([
  ['is in your inventory', follower!.accounts[0]],
  ['has arrived', seller!.accounts[0]],
])('the buyer learns that the item %s', async (end, receiver) => {
  const listing = [...world.listings.values()].find((each) => isOnMarket(each) && each.trade === 'sale')!;
  const order = draftOrder({ tradeType: TradeType.gift, buyer: follower!, listing, price: listing.price, receiver });
  placeOrder(world, order);
  moveOrder(world, order, OrderState.settling);
  expect((await messages('1'))[0]).toBe(`“${listing.asset.type.name[1]}” ${end}.`);
});
