import '..';
import { dispatch } from '@service/core/dispatch';
import { isOnMarket, World, type Listing, type Trade } from '@service/world';

const world = new World();
const [seller, follower] = ['13800138002', '13800138003'].map((phone) => world.userByPhone(phone));

const offer = (trade: Trade, secret = false): Listing => {
  const asset = [...seller!.accounts[0]!.inventory].find(({ sale, rent }) => !sale && !rent)!;
  const terms = { price: 5000, deposit: 0, listedAt: Date.now(), note: '', bargain: false, secret };
  return world.offer(asset, trade, terms);
};

async function messages(): Promise<string[]> {
  const visit = { world, user: follower, language: '1', origin: '', headers: {} };
  const query = { pageIndex: '1', pageSize: '50', msgType: '2' };
  const { StatusData } = (await dispatch('main', 'GET', 'Customer/MessageList', query, visit))!;
  return (StatusData.ResultData as { PageResult: { Title: string }[] }).PageResult.map(({ Title }) => Title);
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
