import { OrderState, TradeType } from '@/core/api/orders';
import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import type { MessageKind } from '@/core/events';
import { findMessages, getMessage, markAsRead, type CentreMessage } from '@/screens/messages/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { inYuan, say } from '@service/records/records';
import { onNews, quoted } from '@service/trade/news';
import { onOrder, ordersOf, sellerOf, whoseTurn, type Order } from '@service/trade/orders/orders';
import { onRentOrder, whoseRentTurn, type RentOrder } from '@service/trade/leases/leases';
import { beginnings, demoPhone, isOnMarket, type Listing, type User, type World } from '@service/world';
import type { Name } from '@service/world/terms';
import { hour, serverTime } from '@service/world/time';
import { noticeContent, noticesOf } from '../home/notices';
import { counted } from '../mine/counts';

/** A message to a user. System messages have a title. */
interface Message {
  kind: MessageKind;
  at: number;
  title?: Name;
  content: Name;
  /** The order or thing that the message is about, by its number. */
  order?: Pick<CentreMessage, 'OrderId'> & Partial<Pick<CentreMessage, 'TradeType' | 'SellType'>>;
  isRead: boolean;
}

const SELLER = 1;
const BUYER = 2;

/** What an order's news are for one of its sides; nothing where nobody has to know. */
function newsFor(order: Order, user: User): Name | undefined {
  const [zh, en] = quoted(order.listing.asset.type.name);
  const isSeller = sellerOf(order) === user;
  // A gift's offer is its recipient's.
  if (whoseTurn(order) === user && (isSeller || order.tradeType !== TradeType.gift))
    return order.state === OrderState.toSend
      ? [`${zh}已付款，请尽快发送报价`, `${en} is paid for. Please send the trade offer.`]
      : order.state === OrderState.toAccept
        ? [`${zh}的报价等待您接收`, `The trade offer for ${en} waits for you to accept it.`]
        : [`${zh}的报价等待您在Steam确认`, `Please confirm the trade offer for ${en} on Steam.`];
  switch (order.state) {
    case OrderState.settling:
      // The end of the protection moves the order once more.
      if (order.isPayoutDue) return undefined;
      if (isSeller)
        return [
          `${zh}已交付，货款将在保护期后到账`,
          `${en} was delivered. You get the money when its protection ends.`,
        ];
      // A gift is in a friend's, and a furnace's material in its owner's.
      return !order.receiver || user.accounts.includes(order.receiver)
        ? [`${zh}已到达您的库存`, `${en} is in your inventory.`]
        : [`${zh}已送达`, `${en} has arrived.`];
    case OrderState.completed:
      return isSeller
        ? [`${zh}的货款已到账`, `The money for ${en} is in your wallet.`]
        : [`${zh}的订单已完成`, `Your order of ${en} is complete.`];
    case OrderState.cancelled:
      return order.isUnpaid ? undefined : [`${zh}的订单已取消`, `The order of ${en} was cancelled.`];
    default:
      return undefined;
  }
}

/** What a lease's news are for its owner or its renter. */
function leaseNewsFor(order: RentOrder, user: User): Name | undefined {
  const [zh, en] = quoted(order.asset.type.name);
  const isOwner = order.owner === user;
  if (whoseRentTurn(order) === user)
    switch (order.step) {
      case LeaseStep.toSend:
        return [
          `${zh}的租赁订单已付款，请尽快发送报价`,
          `The lease of ${en} is paid for. Please send the trade offer.`,
        ];
      case LeaseStep.toAccept:
        return [`${zh}的报价等待您接收`, `The trade offer for ${en} waits for you to accept it.`];
      case LeaseStep.plain:
        return [`${zh}的租期已结束，请尽快归还`, `The lease of ${en} has ended. Please return it.`];
      default:
        return [`${zh}的报价等待您在Steam确认`, `Please confirm the trade offer for ${en} on Steam.`];
    }
  switch (order.state) {
    case LeaseState.running:
      // Renewals move the order, too.
      if (order.step !== LeaseStep.protected || order.renewals.length) return undefined;
      return isOwner ? [`${zh}已租出`, `${en} is rented out.`] : [`${zh}已到达您的库存`, `${en} is in your inventory.`];
    case LeaseState.returned:
      return isOwner
        ? [`${zh}已归还，租金已到账`, `${en} is back, and the rent is in your wallet.`]
        : [`${zh}已归还`, `You have returned ${en}.`];
    case LeaseState.boughtOut:
      return isOwner
        ? [`${zh}已被租客买断，款项已到账`, `The renter keeps ${en}. The money is in your wallet.`]
        : [`您已买断${zh}`, `${en} is yours now.`];
    case LeaseState.defaulted:
      return isOwner
        ? [`租客未归还${zh}，平台将为您赔付`, `The renter hasn’t returned ${en}. You are compensated.`]
        : [`您未按时归还${zh}，请支付违约金`, `You haven’t returned ${en}. Please pay the penalty.`];
    case LeaseState.cancelled:
      return order.isUnpaid ? undefined : [`${zh}的租赁订单已取消`, `The lease of ${en} was cancelled.`];
    default:
      return undefined;
  }
}

/** Purchases with pages of their own; all others share one. */
const purchases: readonly TradeType[] = [TradeType.purchase, TradeType.gift, TradeType.supply, TradeType.counterOffer];

function aboutOrder(order: Order, user: User, at: number): Message | undefined {
  const content = newsFor(order, user);
  return (
    content && {
      kind: '1',
      at,
      content,
      order: {
        OrderId: order.num,
        TradeType: purchases.includes(order.tradeType) ? order.tradeType : TradeType.purchase,
        SellType: sellerOf(order) === user ? SELLER : BUYER,
      },
      isRead: false,
    }
  );
}

/** "商品降价通知" stands in the title in both languages: the app knows these messages by it. */
const aboutPrice = (listing: Listing, before: number, at: number): Message => {
  const [zh, en] = quoted(listing.asset.type.name);
  const [from, to] = [before, listing.price].map(inYuan);
  return {
    kind: '2',
    at,
    title: [`商品降价通知：${zh}`, `商品降价通知: ${en}`],
    content: [
      `您关注的${zh}已从${from}降至${to}`,
      `${en}, one of your favourites, now costs ${to} instead of ${from}.`,
    ],
    order: { OrderId: listing.num },
    isRead: false,
  };
};

const UNREAD = 2;

/** What was written before the start: the platform's notices, and the news of the first user's orders. */
function pastMessages(world: World, user: User): Message[] {
  const notices = noticesOf(world, 1).map((notice): Message => ({
    kind: '2',
    at: notice.moment,
    title: notice.title,
    content: [noticeContent(notice, { language: '2' }), noticeContent(notice, { language: '1' })],
    isRead: true,
  }));
  if (user.phone !== demoPhone) return notices;
  const orders = [...ordersOf(world).values()]
    .filter((order) => order.buyer === user || sellerOf(order) === user)
    .flatMap((order) => aboutOrder(order, user, order.since) ?? [])
    .sort((one, other) => other.at - one.at)
    .map((message, at) => ({ ...message, isRead: at >= UNREAD }));
  const cheaper = [...user.favourites.listings]
    .map((num) => world.listing(num))
    .find((listing) => listing?.trade === 'sale' && listing.state === 'live');
  return [...orders, ...notices, ...(cheaper ? [aboutPrice(cheaper, cheaper.price * 1.1, world.start - hour)] : [])];
}

/** A user's messages, the newest last. A message's id is its place. */
const messagesOf = (world: World, user: User): Message[] =>
  world.part(`messages ${user.id}`, () => pastMessages(world, user).sort((one, other) => one.at - other.at));

function countUnread({ world, user }: Pick<SignedVisit, 'world' | 'user'>) {
  const unread = messagesOf(world, user).filter(({ isRead }) => !isRead);
  const count = (kind: MessageKind) => unread.filter((message) => message.kind === kind).length;
  return { TradeNumber: count('1'), SystemNumber: count('2') };
}
counted.PushMessage = countUnread;

const tellCounts = (visit: Pick<SignedVisit, 'world' | 'user'>) =>
  hub.push(visit.user.id, { type: 7, content: countUnread(visit) });

/** Writes to a user. Open apps are told at once. */
export function sendMessage(world: World, user: User, message: Message): void {
  messagesOf(world, user).push(message);
  tellCounts({ world, user });
}

onNews((world, user, news) => sendMessage(world, user, { kind: '2', at: Date.now(), ...news, isRead: false }));

onOrder((world, order) => {
  for (const user of [order.buyer, sellerOf(order)]) {
    const message = world.traders.includes(user) ? undefined : aboutOrder(order, user, Date.now());
    if (message) sendMessage(world, user, message);
  }
});

onRentOrder((world, order) => {
  for (const user of [order.renter, order.owner]) {
    const content = world.traders.includes(user) ? undefined : leaseNewsFor(order, user);
    if (!content) continue;
    const SellType = order.owner === user ? SELLER : BUYER;
    const about = { OrderId: order.num, TradeType: TradeType.rent, SellType };
    sendMessage(world, user, { kind: '1', at: Date.now(), content, order: about, isRead: false });
  }
});

/** Whoever has a listing among their favourites is told when it becomes cheaper. */
beginnings.push((world) =>
  world.onChange.add((listing, before) => {
    if (listing.trade !== 'sale' || listing.price >= before.price || !isOnMarket(listing)) return;
    for (const user of world.users.values())
      if (user.favourites.listings.has(listing.num) && user !== listing.seller)
        sendMessage(world, user, aboutPrice(listing, before.price, Date.now()));
  }),
);

const rowOf = (message: Message, id: number, visit: SignedVisit): CentreMessage => ({
  Id: String(id),
  CreateTime: serverTime(message.at),
  Title: message.title ? say(message.title, visit) : null,
  // Lists leave the text of system messages to their own page.
  Content: message.title ? '' : say(message.content, visit),
  TradeType: message.order?.TradeType ?? 0,
  OrderId: message.order?.OrderId ?? '',
  SellType: message.order?.SellType ?? 0,
});

serveSignedIn(findMessages, ({ pageIndex, pageSize, msgType }, visit) => {
  const rows = messagesOf(visit.world, visit.user)
    .flatMap((message, id) => (message.kind === msgType ? [rowOf(message, id, visit)] : []))
    .reverse();
  const from = (Number(pageIndex) - 1) * Number(pageSize);
  return { PageResult: rows.slice(from, from + Number(pageSize)), TotalRecord: rows.length };
});

serveSignedIn(getMessage, ({ id }, visit) => {
  const message = messagesOf(visit.world, visit.user)[Number(id)];
  return message
    ? { ...rowOf(message, Number(id), visit), Content: say(message.content, visit) }
    : refuse(3002, ['该消息不存在', 'There is no such message']);
});

serveSignedIn(markAsRead, ({ enumMsgType }, visit) => {
  for (const message of messagesOf(visit.world, visit.user)) if (message.kind === enumMsgType) message.isRead = true;
  tellCounts(visit);
  return true;
});
