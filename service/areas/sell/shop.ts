import { getShop, saveShelfPreference, setShopClosingTime, setShopName, setShopOnline } from '@/screens/sell/api';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { plan } from '@service/core/later';
import { preferenceOf } from '@service/trade/shelf';
import type { User, World } from '@service/world';
import { day, momentOf, serverTime } from '@service/world/time';
import { tips } from '../shell/tips';

/** A seller's preferences, and the shop: its name, whether it is open, and when it closes by itself. */

tips[1] = [
  '<p>店铺在线时，请留意新订单并及时发货。多次超时未发货会影响您的发货率。</p><p>自动离线只隐藏饰品，不会取消已有订单。重新营业需要手动开启。</p>',
  '<p>While your shop is open, watch for new orders and deliver in time. Missed deliveries lower your delivery rate.</p><p>When it closes automatically, only your listings are hidden. You open it again by hand.</p>',
];

interface Shop {
  name: string;
  closesItself: boolean;
  /** "22:30" */
  closesAt: string;
}

const shopOf = (world: World, user: User): Shop => {
  const shops = world.part('shops', () => new Map<User, Shop>());
  const shop = shops.get(user) ?? { name: '', closesItself: false, closesAt: '' };
  shops.set(user, shop);
  return shop;
};

/** Opens or closes a shop, and tells the open apps of its owner. */
function open(world: World, user: User, isOpen: boolean): void {
  world.openShop(user, isOpen);
  hub.push(user.id, { type: 17, content: { IsOnLine: isOpen } });
}

/** Closes the shop at its hour, every day. */
function planClosing(world: World, user: User): void {
  const shop = shopOf(world, user);
  if (!shop.closesItself) return plan(shop, Infinity, () => undefined);
  const today = momentOf(`${serverTime(Date.now()).slice(0, 10)} ${shop.closesAt}:00`);
  const next = today > Date.now() ? today : today + day;
  plan(shop, next, () => {
    if (user.shop.online) open(world, user, false);
    planClosing(world, user);
  });
}

serveSignedIn(getShop, (_sent, { world, user }) => {
  const { name, closesItself, closesAt } = shopOf(world, user);
  return {
    ShopName: name,
    ShopIsOnLine: user.shop.online,
    ShopIsAutoOffLine: closesItself,
    AutoOffLineTime: closesAt,
  };
});

serveSignedIn(setShopOnline, ({ IsOnline }, { world, user }) => {
  open(world, user, IsOnline === 'true');
  return true;
});

serveSignedIn(setShopClosingTime, ({ isAutoOffLine, time }, { world, user }) => {
  if (!/^([01]\d|2[0-3]):[0-5]\d$/.test(time)) refuse(500, ['时间不正确', 'This isn’t a time of day']);
  Object.assign(shopOf(world, user), { closesItself: isAutoOffLine === 'true', closesAt: time });
  planClosing(world, user);
  return true;
});

serveSignedIn(setShopName, ({ ShopName }, { world, user }) => {
  if (!/^[a-zA-Z\d\u4e00-\u9fa5]{1,10}$/.test(ShopName)) refuse(500, ['店铺名称不符合规范', 'This name can’t be used']);
  shopOf(world, user).name = ShopName;
  return true;
});

serveSignedIn(saveShelfPreference, (preference, { world, user }) => {
  Object.assign(preferenceOf(world, user), preference);
  return true;
});
