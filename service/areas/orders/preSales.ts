import { OrderState } from '@/core/api/orders';
import {
  changeReceiver,
  editResale,
  getReceivers,
  getReferencePrices,
  getResales,
  publishResale,
} from '@/screens/orders/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { fen, yuan } from '@service/records/records';
import { isOpen, onOrder, orderFor, ordersOf, type Order } from '@service/trade/orders/orders';
import { orderRecord } from '@service/trade/orders/records';
import type { World } from '@service/world';
import { tips } from '../shell/tips';

/** What the buyer of a pre-sale can do before its delivery: sell the item on, or have it sent to another account. */

Object.assign(tips, {
  14: [
    '<p>1. 转售成功后，由您的卖家在冷却结束后发货。</p><p>2. 转售期间您可以修改价格或取消转售。</p><p>3. 您仍需按时支付尾款，否则转售随订单一并取消。</p>',
    '<p>1. The item is delivered once its cool-down is over.</p><p>2. Until it is sold you can change the price, or end the resale.</p><p>3. You still have to pay the rest in time, or the resale ends with your order.</p>',
  ],
} satisfies typeof tips);

const ownPreSale = (num: string, visit: SignedVisit): Order => {
  const order = orderFor(visit, num);
  return order.buyer === visit.user && order.state === OrderState.preSale
    ? order
    : refuse(500, ['该订单当前不支持此操作', 'This isn’t possible any more']);
};

const [ON_SALE, SOLD, CANCELLED] = [1, 2, 3];
const statusOf = ({ resale, state }: Order): number =>
  state === OrderState.cancelled ? CANCELLED : resale?.isSold ? SOLD : ON_SALE;

serveSignedIn(getResales, ({ PageIndex, PageSize, ResellStatus, GoodsName = '' }, visit) => {
  const found = [...ordersOf(visit.world).values()].filter(
    (order) =>
      order.buyer === visit.user &&
      order.resale &&
      (!Number(ResellStatus) || statusOf(order) === Number(ResellStatus)) &&
      order.listing.asset.type.name.join(' ').toLowerCase().includes(GoodsName.toLowerCase()),
  );
  const start = (Number(PageIndex) - 1) * Number(PageSize);
  return {
    TotalRecord: found.length,
    PageResult: found.slice(start, start + Number(PageSize)).map((order) => {
      const { GoodsName: name, GoodsImg, CdTime = '', CreateTime = '', ToTalSec = 0 } = orderRecord(order, visit);
      return {
        ID: order.resale!.num,
        AssrtID: order.listing.asset.id,
        ResellStatus: statusOf(order),
        GoodsName: name,
        GoodsImg,
        CdTime,
        CreateTime,
        ExceptionTime: ToTalSec,
        Price: yuan(order.resale!.price),
      };
    }),
  };
});

/** The purchase that is sold on by this listing. */
const findResold = (world: World, num: string): Order | undefined =>
  [...ordersOf(world).values()].find(({ resale }) => resale?.num === num);

const priceIn = (text: string): number => {
  const price = fen(text);
  return price > 0 ? price : refuse(500, ['转售价格须大于0元', 'Please ask for more than nothing']);
};

serveSignedIn(publishResale, ({ OrderNum, ReSellPrice, Remark }, visit) => {
  const { world, user } = visit;
  const order = ownPreSale(OrderNum, visit);
  if (order.resale) refuse(500, ['该饰品已在转售', 'It is on sale already']);
  const price = priceIn(ReSellPrice);
  const listing = world.offer(order.listing.asset, 'presale', {
    price,
    deposit: Math.round(price / 10),
    listedAt: Date.now(),
    note: Remark,
    bargain: false,
    secret: false,
    by: order,
    resale: { paid: order.price, account: order.receiver ?? user.accounts[0]! },
  });
  order.resale = { num: listing.num, price, note: Remark, isSold: false };
  return true;
});

serveSignedIn(editResale, ({ GoodNum, Price, Remark }, visit) => {
  const { world, user } = visit;
  const order = findResold(world, GoodNum);
  if (order?.buyer !== user || !order.resale || order.resale.isSold)
    return refuse(500, ['该转售已结束', 'This resale has ended']);
  const terms = { price: priceIn(Price), note: Remark };
  Object.assign(order.resale, terms);
  const listing = world.listing(GoodNum);
  if (listing?.state === 'live') {
    // The lists sort by price, so it has to leave them for the change.
    world.withdraw(listing, 'ordered');
    Object.assign(listing, terms);
    world.restore(listing);
  }
  return true;
});

/** A resale is over once it is paid for, and when its own purchase ends. When one of its sides backs out, the item can be sold on again. */
onOrder((world, order) => {
  const source = order.listing.resale && findResold(world, order.listing.num);
  if (source?.resale && !isOpen(order)) {
    if (order.state !== OrderState.cancelled) source.resale.isSold = true;
    else if (order.fault) source.resale = undefined;
  }
  const listing = order.resale && order.state !== OrderState.preSale && world.listing(order.resale.num);
  if (listing && listing.state === 'live') world.withdraw(listing, 'off');
});

serveSignedIn(getReferencePrices, ({ AssetIds }, { world }) =>
  AssetIds.flatMap((id) => {
    const asset = world.assets.get(String(id));
    return asset ? [{ ReferencePrice: yuan(asset.type.price) }] : [];
  }),
);

serveSignedIn(getReceivers, ({ OrderId }, visit) => {
  const order = ownPreSale(OrderId, visit);
  return visit.user.accounts
    .filter((account) => !account.hidden && account !== order.receiver)
    .map(({ steamId, name, avatar }) => ({ SteamId: steamId, NickName: name, Avatar: avatar }));
});

serveSignedIn(changeReceiver, ({ SteamId, OrderId }, visit) => {
  const order = ownPreSale(OrderId, visit);
  order.receiver =
    visit.user.accounts.find(({ steamId }) => steamId === SteamId) ??
    refuse(500, ['该Steam账号不属于当前用户', 'This Steam account belongs to somebody else']);
  return true;
});
