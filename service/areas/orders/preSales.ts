import { OrderState, TradeType } from '@/core/api/orders';
import { sameId } from '@/core/helpers/sameId';
import {
  changeReceiver,
  editResale,
  endResale,
  getReceivers,
  getReferencePrices,
  getResale,
  getResales,
  publishResale,
} from '@/screens/orders/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { fen, say, yuan } from '@service/records/records';
import { isOpen, onOrder, orderFor, ordersOf, type Order, type Resale } from '@service/trade/orders/orders';
import { orderRecord } from '@service/trade/orders/records';
import type { World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { matchesWords } from '../home/market';
import { tips } from '../shell/tips';

/** What the buyer of a pre-sale can do before its delivery: sell the item on, or have it sent to another account. */

Object.assign(tips, {
  14: [
    '<p>1. 转售成功后，由您的卖家在冷却结束后发货。</p><p>2. 转售期间您可以修改价格或取消转售。</p><p>3. 您仍需按时支付尾款，否则转售随订单一并取消。</p>',
    '<p>1. The item is delivered once its cool-down is over.</p><p>2. Until it is sold you can change the price, or end the resale.</p><p>3. You still have to make the final payment in time, or the resale ends with your order.</p>',
  ],
} satisfies typeof tips);

const ownPreSale = (num: string, visit: SignedVisit): Order => {
  const order = orderFor(visit, num);
  return order.buyer === visit.user && order.state === OrderState.preSale
    ? order
    : refuse(500, ['该订单当前不支持此操作', 'This isn’t possible any more']);
};

interface Resold {
  order: Order;
  resale: Resale;
}

const [ON_SALE, SOLD, CANCELLED] = [1, 2, 3];
const statusOf = ({ order, resale }: Resold): number =>
  order.resale !== resale || order.state === OrderState.cancelled ? CANCELLED : resale.isSold ? SOLD : ON_SALE;

const random = randomFrom(`resales ${Date.now()}`);

/** The purchase that is sold on by this listing. */
const findResold = (world: World, num: string): Order | undefined =>
  [...ordersOf(world).values()].find(({ resale }) => resale?.num === num);

/** Resales that have ended without a buyer. */
const endedResales = (world: World): Resold[] => world.part('endedResales', () => []);

/** All that a user has sold on, or tried to, with its purchases. */
const resalesOf = ({ world, user }: SignedVisit): Resold[] =>
  [
    ...[...ordersOf(world).values()].flatMap((order) => (order.resale ? { order, resale: order.resale } : [])),
    ...endedResales(world),
  ].filter(({ order }) => order.buyer === user);

/** The item can be sold on again. */
function forget(world: World, order: Order): void {
  endedResales(world).push({ order, resale: order.resale! });
  order.resale = undefined;
}

serveSignedIn(getResales, ({ PageIndex, PageSize, ResellStatus, GoodsName = '' }, visit) => {
  const found = resalesOf(visit).filter(
    (each) =>
      (!Number(ResellStatus) || statusOf(each) === Number(ResellStatus)) &&
      matchesWords(each.order.listing.asset.type, GoodsName),
  );
  const start = (Number(PageIndex) - 1) * Number(PageSize);
  return {
    TotalRecord: found.length,
    PageResult: found.slice(start, start + Number(PageSize)).map(({ order, resale }) => {
      const { GoodsName: name, GoodsImg, CdTime = '', CreateTime = '', ToTalSec = 0 } = orderRecord(order, visit);
      return {
        ID: resale.id,
        AssrtID: order.listing.asset.id,
        ResellStatus: statusOf({ order, resale }),
        GoodsName: name,
        GoodsImg,
        CdTime,
        CreateTime,
        ExceptionTime: ToTalSec,
        Price: yuan(resale.price),
      };
    }),
  };
});

serveSignedIn(getResale, ({ ID }, visit) => {
  const found = resalesOf(visit).find(({ resale: { id } }) => sameId(id, ID));
  if (!found) return refuse(3002, ['转售不存在', 'There is no such resale']);
  const { order, resale } = found;
  const { listing, preSale } = order;
  const { promises, delivery } = listing.seller;
  const record = orderRecord(order, visit);
  return {
    ResellStatus: statusOf(found),
    IsTrading: visit.world.listing(resale.num)?.state === 'ordered',
    AssrtID: listing.asset.id,
    GoodsNum: resale.num,
    GoodsName: record.GoodsName,
    GoodsImg: record.GoodsImg,
    CdTime: record.CdTime ?? '',
    BuyPrice: yuan(order.price),
    ReSellPrice: yuan(resale.price),
    Describe: resale.note,
    ExceptionTime: record.ToTalSec ?? 0,
    IsAutoShipping: delivery.automatic,
    IsCompensation: promises.compensation,
    IsAnXInBuy: promises.safeBuy,
    SaveReturn: promises.saveReturn,
    OrderInfo: {
      TradeType: say(
        order.tradeType === TradeType.resale ? ['购买转售', 'Bought from a resale'] : ['预售购买', 'Pre-sale'],
        visit,
      ),
      OrderNum: order.num,
      CreateTime: record.CreateTime ?? '',
      PayType: record.PayType ?? '',
      Amount: yuan(order.price),
      Bond: yuan(preSale?.deposit ?? 0),
      TransFee: yuan(preSale?.fee ?? 0),
    },
  };
});

/** What the next buyer pays, and loses of it if they cancel. */
function pricesIn(text: string): { price: number; deposit: number } {
  const price = fen(text);
  if (!(price > 0)) refuse(500, ['转售价格须大于0元', 'Please ask for more than nothing']);
  return { price, deposit: Math.round(price / 10) };
}

serveSignedIn(publishResale, ({ OrderNum, ReSellPrice, Remark }, visit) => {
  const { world, user } = visit;
  const order = ownPreSale(OrderNum, visit);
  if (order.resale) refuse(500, ['该饰品已在转售', 'It is on sale already']);
  const prices = pricesIn(ReSellPrice);
  const listing = world.offer(order.listing.asset, 'presale', {
    ...prices,
    listedAt: Date.now(),
    note: Remark,
    bargain: false,
    secret: false,
    by: order,
    resale: { paid: order.price, account: order.receiver ?? user.accounts[0]! },
  });
  order.resale = {
    id: random.whole(1_000_000, 9_999_999),
    num: listing.num,
    price: prices.price,
    note: Remark,
    isSold: false,
  };
  return true;
});

/** A resale that still waits for its buyer. Some from the world's beginning have no listing. */
function unsoldResale(num: string, visit: SignedVisit) {
  const found = resalesOf(visit).find(({ resale }) => resale.num === num);
  const listing = visit.world.listing(num);
  if (!found || statusOf(found) !== ON_SALE) return refuse(500, ['该转售已结束', 'This resale has ended']);
  if (listing?.state === 'ordered') refuse(500, ['该饰品已有买家下单', 'Somebody is buying it right now']);
  return { ...found, listing };
}

serveSignedIn(editResale, ({ GoodNum, Price, Remark }, visit) => {
  const { resale, listing } = unsoldResale(GoodNum, visit);
  const terms = { ...pricesIn(Price), note: Remark };
  Object.assign(resale, { price: terms.price, note: Remark });
  if (listing) {
    // The lists sort by price, so it has to leave them for the change.
    visit.world.withdraw(listing, 'ordered');
    Object.assign(listing, terms);
    visit.world.restore(listing);
  }
  return true;
});

serveSignedIn(endResale, ({ GoodNum }, visit) => {
  const { order, listing } = unsoldResale(GoodNum, visit);
  if (listing) visit.world.withdraw(listing, 'off');
  forget(visit.world, order);
  return true;
});

/** A resale is over once it is paid for, and when its own purchase ends. When one of its sides backs out, the item can be sold on again. */
onOrder((world, order) => {
  const source = order.listing.resale && findResold(world, order.listing.num);
  if (source?.resale && !isOpen(order)) {
    if (order.state !== OrderState.cancelled) source.resale.isSold = true;
    else if (order.fault) forget(world, source);
  }
  const { num = '' } = order.resale ?? {};
  const listing = world.listing(num);
  if (order.state === OrderState.preSale || listing?.state !== 'live') return;
  world.withdraw(listing, 'off');
  forget(world, order);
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
