/*
 * Lets a buyer and a seller settle the price of a listing by naming prices and sending ready-made
 * messages. Handlers look a conversation up with `find` or `about`, change it and pass it to
 * `speak`, which stores it if it is new. `speak` then tells a user about unread messages, or has a
 * trader respond through `answer` after some seconds. Once the prices meet, `keepWord` carries the
 * agreement over to counter-offers. The status is worked out afresh from the listing and the
 * prices, so a change to either shows at once.
 */
import {
  BargainStatus,
  findBargainingMessages,
  getBargain,
  getBargainMessages,
  getBargainTemplates,
  nameBargainPrice,
  sendBargainMessage,
  type BargainingInfo,
} from '@/core/api/bargaining';
import type { Id } from '@/core/helpers/sameId';
import { refuse, serveSignedIn, type SignedVisit, type Visit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { later } from '@service/core/later';
import { listingDetail, previewRecord } from '@service/records/listingRecords';
import { fen, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import { agree, counterOffersOf, endCounterOffer, makeCounterOffer } from '@service/trade/orders/counterOffers';
import { demoPhone, isFree, type Listing, type User, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, minute, serverTime } from '@service/world/time';
import { counted } from '../mine/counts';
import { tips } from '../shell/tips';

/** Conversations in which a buyer and a seller name prices for a listing, and send ready-made messages. */

type Side = 'buyer' | 'seller';
/**
 * The numbers that requests use for the sides. Any other gives undefined, which handlers turn into
 * a refusal with `none()`.
 */
const sides = { 1: 'buyer', 2: 'seller' } as const;
const other = (side: Side): Side => (side === 'buyer' ? 'seller' : 'buyer');

/**
 * One buyer's talk about one listing. The seller isn't stored but read from the listing, and both
 * listing and buyer are compared by identity.
 */
interface Bargain {
  id: string;
  listing: Listing;
  buyer: User;
  /** The price that each side has named, in fen. */
  prices: Partial<Record<Side, number>>;
  /**
   * Oldest first; the code takes the last one as the latest.
   */
  messages: { from: Side; content: Name; at: number }[];
  /**
   * Time of the last reading by each side, 0 before the first.
   */
  readAt: Record<Side, number>;
  latest: (visit: Pick<Visit, 'language'>) => string;
}

Object.assign(tips, {
  39: [
    '<p>1. 卖家可以喊出愿意出售的价格。</p><p>2. 双方都出价后，才能看到对方的价格。</p><p>3. 还价达到喊价时，即达成一致。</p>',
    '<p>1. The seller names a price that they would sell for.</p><p>2. You see the other price once both of you have named one.</p><p>3. You agree as soon as the buyer offers what the seller asks.</p>',
  ],
  40: [
    '<p>1. 买家可以输入愿意支付的价格，无需先付款。</p><p>2. 双方都出价后，才能看到对方的价格。</p><p>3. 达成一致后，买家按还价支付。</p>',
    '<p>1. The buyer names a price, and pays nothing yet.</p><p>2. You see the other price once both of you have named one.</p><p>3. When you agree, the buyer pays what they have offered.</p>',
  ],
} satisfies typeof tips);

/**
 * Requests count these from 1, so a seller's `3` is the one about the lowest price. `answer` and
 * `demoBargains` pick them by index, so a new order here changes what those say.
 */
const templates: Record<Side, Name[]> = {
  buyer: [
    ['你好，价格可以再低一点吗？', 'Hello! Could you go a little lower?'],
    ['诚心想要，今天就可以付款', 'I really want it, and can pay today'],
    ['这个价格比市场价高了一些', 'That’s a bit more than others ask'],
    ['我已经出价了，请看一下', 'I have named a price. Please have a look.'],
    ['可以按我的还价出售吗？', 'Would you sell for what I offer?'],
    ['谢谢，我再考虑一下', 'Thanks, I’ll think about it'],
  ],
  seller: [
    ['你好，可以小刀，请出价', 'Hello! There is some room. What do you offer?'],
    ['磨损和图案都很好，值这个价', 'Wear and pattern are very good. It’s worth it.'],
    ['已经是最低价了', 'That’s the lowest I can go'],
    ['我已经喊价了，请看一下', 'I have named a price. Please have a look.'],
    ['您的出价有点低，可以再加一些吗？', 'That’s a little low. Can you add something?'],
    ['达成一致后请尽快付款', 'Please pay soon once we agree'],
  ],
};

const random = randomFrom(`bargains ${Date.now()}`);

/** Listings have numbers of twelve digits. */
const newBargain = (listing: Listing, buyer: User, id = random.digits(10)): Bargain => {
  const bargain: Bargain = {
    id,
    listing,
    buyer,
    prices: {},
    messages: [],
    readAt: { buyer: 0, seller: 0 },
    // Looks `messages` up at each call, since `demoBargains` puts another array in its place.
    latest: (visit) => {
      const last = bargain.messages.at(-1);
      return last ? say(last.content, visit) : '';
    },
  };
  return bargain;
};

const bargainsOf = (world: World): Bargain[] =>
  world.part('bargains', () => {
    const all = demoBargains(world);
    // A listing with a new price has a new number, which it has only after this call.
    world.onWithdraw.add((listing) =>
      queueMicrotask(() => {
        // The conversation moves to the new listing with its messages and named prices. If the
        // listing wasn't changed but withdrawn in another way, it stays with the old one.
        const next = listing.state === 'changed' && world.successor(listing);
        for (const bargain of all) if (next && bargain.listing === listing) bargain.listing = next;
      }),
    );
    return all;
  });

const sellerOf = ({ listing }: Bargain) => listing.seller;
/**
 * Gives undefined for anyone who is neither buyer nor seller; `find` relies on that to keep
 * outsiders out.
 */
const sideOf = (bargain: Bargain, user: User): Side | undefined =>
  bargain.buyer === user ? 'buyer' : sellerOf(bargain) === user ? 'seller' : undefined;

export const bargainOn = (world: World, listing: Listing, buyer: User): Bargain | undefined =>
  bargainsOf(world).find((bargain) => bargain.listing === listing && bargain.buyer === buyer);

/**
 * The listing's state comes before the prices, so even an agreement ends when the item is sold or
 * taken off sale. An ordered listing still counts as open. Buyer 8800 and seller 9000 are apart;
 * buyer 9000 and seller 9000 have agreed.
 */
function statusOf({ listing, prices: { buyer, seller } }: Bargain): number {
  if (listing.state === 'sold') return BargainStatus.sold;
  if (listing.state !== 'live' && listing.state !== 'ordered') return BargainStatus.offSale;
  if (buyer && seller) return buyer >= seller ? BargainStatus.agreed : BargainStatus.apart;
  return buyer ? BargainStatus.buyerNamed : seller ? BargainStatus.sellerNamed : BargainStatus.nothingNamed;
}

/** What a buyer and the seller have agreed on, in fen. */
export function agreedPrice(world: World, listing: Listing, buyer: User): number | undefined {
  const bargain = bargainOn(world, listing, buyer);
  // The buyer's price counts if the two cross: with 9500 offered and 9000 asked, this gives 9500.
  return bargain && statusOf(bargain) === BargainStatus.agreed ? bargain.prices.buyer : undefined;
}

function infoOf(bargain: Bargain, visit: SignedVisit): BargainingInfo {
  const { id, listing, buyer, prices, messages } = bargain;
  const { asset } = listing;
  const facts = previewRecord(asset, visit);
  const status = statusOf(bargain);
  // Callers pass only conversations in which the visitor takes part.
  const own = sideOf(bargain, visit.user)!;
  const hasBoth = !!prices.buyer && !!prices.seller;
  // 0 means that no price is named, and -1 that there is one which the visitor may not see yet. If
  // only the buyer has named 880 fen, the buyer gets 8.80 yuan and the seller -1; once the seller
  // names one too, both see both.
  const priceOf = (side: Side) => {
    const price = prices[side];
    return !price ? 0 : side === own || hasBoth ? yuan(price) : -1;
  };
  // The id stays empty until something is said or named, because a fresh conversation isn't in the
  // world's list and couldn't be found by it.
  return {
    Id: messages.length || prices.buyer || prices.seller ? id : '',
    Status: status,
    BuyerPrice: priceOf('buyer'),
    SellerPrice: priceOf('seller'),
    BuyerName: buyer.name,
    SellerName: listing.seller.name,
    GoodsName: say(asset.type.name, visit),
    Img: iconOf(asset.type),
    Property: propertiesOf(asset.type, visit),
    CDTime: facts.CDTime,
    SellingPrice: yuan(listing.price),
    GoodsInfo: {
      ...listingDetail(listing, visit),
      Img: iconOf(asset.type),
      CDTime: facts.CDTime,
      CDTimeSec: facts.CDTimeSec,
    },
  };
}

/**
 * Never returns, so it can stand after `??` wherever a value is required.
 */
const none = (): never => refuse(3002, ['该留言不存在', 'There is no such conversation']);

const find = (id: string | undefined, { world, user }: SignedVisit): Bargain | undefined =>
  bargainsOf(world).find((bargain) => bargain.id === id && sideOf(bargain, user));

/** The buyer's conversation about a listing; a new one until something is said in it. */
function about(num: Id | undefined, { world, user }: SignedVisit): Bargain {
  const listing = world.listing(String(num)) ?? none();
  if (listing.seller === user) none();
  // A new conversation isn't stored here, so merely looking at a listing leaves no trace. `speak`
  // stores it.
  return bargainOn(world, listing, user) ?? newBargain(listing, user);
}

serveSignedIn(getBargain, ({ BargainingId, goodsNum }, visit) =>
  infoOf(BargainingId ? (find(BargainingId, visit) ?? none()) : about(goodsNum, visit), visit),
);

const LATEST = 100;
/**
 * A message shows its time if it comes more than this after the one before. Of messages at 12:00,
 * 12:04 and 12:10, the first and the third do; the first is compared with 0.
 */
const APART = 5 * minute;

serveSignedIn(getBargainMessages, ({ BargainingId, PageIndex }, visit) => {
  // The id may be a conversation's or, for a buyer who has said nothing yet, a listing's. Their
  // different lengths keep the two apart.
  const bargain = find(String(BargainingId), visit) ?? about(BargainingId, visit);
  const side = sideOf(bargain, visit.user)!;
  // Fetching the messages marks them as read. The count is pushed only if something was unread, so
  // repeated requests stay quiet.
  if (isUnread(bargain, side)) {
    bargain.readAt[side] = Date.now();
    tellCount(visit.world, visit.user);
  }
  // Everything that is kept in view goes out as the first page; later pages are empty.
  const messages = bargain.messages.slice(-LATEST);
  return {
    TotalRecord: messages.length,
    PageResult:
      Number(PageIndex) > 1
        ? []
        : messages.map(({ from, content, at }, place) => ({
            RoleType: from === 'buyer' ? 1 : 2,
            Content: say(content, visit),
            CreateTime: serverTime(at),
            IsDiffTime: at - (messages[place - 1]?.at ?? 0) > APART,
          })),
  };
});

/**
 * A side's own messages never count as unread for it.
 */
const isUnread = ({ messages, readAt }: Bargain, side: Side) =>
  messages.some(({ from, at }) => from !== side && at > readAt[side]);

const unreadOf = (world: World, user: User) =>
  bargainsOf(world).filter((bargain) => {
    const side = sideOf(bargain, user);
    return side && isUnread(bargain, side);
  });

// Counts for one game, whereas `tellCount` pushes the number over all games.
counted.PushBargainingMessageModel = ({ world, user }, game) => ({
  NoReadCount: unreadOf(world, user).filter(({ listing }) => listing.asset.type.game === game).length,
});
const tellCount = (world: World, user: User) =>
  hub.push(user.id, { type: 15, content: { NoReadCount: unreadOf(world, user).length } });

/**
 * Every new message has to pass through here: it stores a new conversation, and gets the other
 * side to notice. For a trader that means an `answer` 3 to 6 seconds later. That answer comes back
 * through here, and then only a count is pushed if the other side is a user.
 */
function speak(world: World, bargain: Bargain, from: Side, content: Name): void {
  if (!bargainsOf(world).includes(bargain)) bargainsOf(world).push(bargain);
  bargain.messages.push({ from, content, at: Date.now() });
  const to = from === 'buyer' ? sellerOf(bargain) : bargain.buyer;
  if (!world.traders.includes(to)) tellCount(world, to);
  else later(random.between(3000, 6000), () => answer(world, bargain, other(from)));
}

/** The conversation that a request names: buyers send the listing's number, sellers the conversation's. */
const named = (Type: number, num: Id | undefined, visit: SignedVisit): Bargain =>
  Number(Type) === 1 ? about(num, visit) : (find(String(num), visit) ?? none());

/**
 * Relies on the statuses for sold and off sale being the negative ones.
 */
const isOver = (bargain: Bargain) => statusOf(bargain) < 0;
/** Nobody may fill the conversation alone. */
const PATIENCE = 5;

serveSignedIn(sendBargainMessage, ({ Type, MsgTemplateId, BusinessNo }, visit) => {
  const side = sides[Type] ?? none();
  const bargain = named(Type, BusinessNo, visit);
  const content = templates[side][Number(MsgTemplateId) - 1] ?? none();
  // After five messages in a row from one side, a sixth isn't sent until the other side speaks.
  // The notes about named prices count as messages too.
  const last = bargain.messages.slice(-PATIENCE);
  if (isOver(bargain) || (last.length === PATIENCE && last.every(({ from }) => from === side)))
    return { SendFlag: false };
  speak(visit.world, bargain, side, content);
  return { SendFlag: true };
});

/** What the conversation says when a price is named; the price itself may be hidden. */
const priceNamed: Record<Side, Name> = {
  buyer: ['我出价了，请查看', 'I have named a price. Please have a look.'],
  seller: ['我喊价了，请查看', 'I have said what I ask. Please have a look.'],
};

serveSignedIn(nameBargainPrice, ({ Type, Price, BusinessNo }, visit) => {
  const side = sides[Type] ?? none();
  const bargain = named(Type, BusinessNo, visit);
  const price = fen(Price);
  if (isOver(bargain)) refuse(300201, ['饰品已售出或下架', 'The item isn’t for sale any more']);
  // Written this way round so that a price that isn't a number is refused as well.
  if (!(price > 0)) refuse(300203, ['请输入有效金额', 'Name a price above 0']);
  if (price > bargain.listing.price) refuse(300203, ['出价不能高于售价', 'That is more than the selling price']);
  // Replaces what this side named before. Nothing checks for an agreement here: `statusOf` sees it
  // from now on, and a trader acts on it when `answer` runs.
  bargain.prices[side] = price;
  speak(visit.world, bargain, side, priceNamed[side]);
  return true;
});

serveSignedIn(getBargainTemplates, ({ type, PageIndex, PageSize }, visit) => {
  // Ids are given before the page is cut out, so they don't depend on its size. Page 2 with a size
  // of 4 holds the ids 5 and 6.
  const all = templates[sides[type] ?? none()].map((content, at) => ({
    ID: String(at + 1),
    Content: say(content, visit),
  }));
  const start = (Number(PageIndex) - 1) * Number(PageSize);
  return { TotalRecord: all.length, PageResult: all.slice(start, start + Number(PageSize)) };
});

/** What was agreed is paid by a trader who buys, and taken by one who sells. What was paid before at another price doesn't count. */
function keepWord(world: World, { listing, buyer, prices }: Bargain, side: Side): void {
  // Despite its name this may also be undefined: it is the offer by this buyer that still waits
  // for the seller.
  const paid = counterOffersOf(world).find(
    ({ stage, order }) => stage === 'waiting' && order.listing === listing && order.buyer === buyer,
  );
  // Adding the discount gives the price before a voucher, which is what was named. An offer of
  // 9000 paid with 500 off has a price of 8500, and still matches 9000.
  const isAsAgreed = paid && paid.order.price + (paid.order.discount ?? 0) === prices.buyer;
  if (!isFree(listing)) return;
  if (side === 'seller') {
    // Without a matching offer a selling trader does nothing, as the buyer has yet to pay.
    if (isAsAgreed) agree(world, paid);
  } else if (!isAsAgreed) {
    // The old offer ends first, so that this buyer doesn't have two waiting for one listing.
    if (paid)
      endCounterOffer(world, paid, 'cancelled', [
        '买家改按双方同意的价格支付',
        'The buyer pays the agreed price instead',
      ]);
    makeCounterOffer(world, listing, buyer, prices.buyer!);
  }
}

/** A trader names a price, and comes closer each time. */
function answer(world: World, bargain: Bargain, side: Side): void {
  const { prices, listing, messages } = bargain;
  // Some seconds have passed since the message, so the listing may have gone meanwhile.
  if (isOver(bargain)) return;
  if (statusOf(bargain) === BargainStatus.agreed) return keepWord(world, bargain, side);
  // Two quick messages schedule two answers; the second finds the trader's own message last and
  // stops.
  if (messages.at(-1)?.from === side) return;
  const theirs = prices[other(side)];
  const before = prices[side];
  // A trader names no price before the other side has, and sends the first ready-made message
  // instead.
  if (!theirs) return speak(world, bargain, side, templates[side][0]!);
  const step = Math.round(listing.price * 0.02);
  // For a listing at 10000 the step is 200. A seller asks 9500 first, then 9300, and never less
  // than 8600. A buyer offers 8700 first, then 8900, and never more than 9500.
  const next =
    side === 'seller'
      ? Math.max(Math.round(listing.price * 0.86), (before ?? Math.round(listing.price * 0.97)) - step)
      : Math.min(Math.round(listing.price * 0.95), (before ?? Math.round(listing.price * 0.85)) + step);
  // Compared with the price that the trader would name next, not the last one. A seller about to
  // ask 9500 accepts an offer of 9600, and both prices become 9600.
  const agrees = side === 'seller' ? theirs >= next : next >= theirs;
  // Whoever is content takes the other's price.
  prices[side] = agrees ? theirs : next;
  speak(world, bargain, side, priceNamed[side]);
  if (agrees) keepWord(world, bargain, side);
}

const RECENT = 7 * day;

serveSignedIn(findBargainingMessages, ({ GameId, MsgType, PageIndex, PageSize }, visit) => {
  const { world, user } = visit;
  // `0` means both sides. `1` finds 'buyer' in `sides`, which the next step turns into 'seller'.
  const wanted = Number(MsgType) ? sides[Number(MsgType) as 1 | 2] : undefined;
  // `1` stands for the seller here.
  const side = wanted && other(wanted);
  // Conversations without a message drop out here, since their time counts as 0. The code below
  // can therefore rely on a last message.
  const all = bargainsOf(world).filter(
    (bargain) =>
      sideOf(bargain, user) &&
      bargain.listing.asset.type.game === String(GameId) &&
      (bargain.messages.at(-1)?.at ?? 0) > Date.now() - RECENT,
  );
  // Looks at both sides whatever side was asked for, so the marks cover the other list too.
  const unread = (of: Side) => all.some((bargain) => sideOf(bargain, user) === of && isUnread(bargain, of));
  const found = all
    .filter((bargain) => !side || sideOf(bargain, user) === side)
    .sort((one, another) => another.messages.at(-1)!.at - one.messages.at(-1)!.at);
  const start = (PageIndex - 1) * PageSize;
  // The mark adds 1 for unread messages as seller and 2 as buyer, so 3 means both. The seller's
  // page is suggested only if the buyer's has nothing unread.
  return {
    CurentPage: unread('seller') && !unread('buyer') ? 1 : 2,
    LaterRedType: (unread('seller') ? 1 : 0) + (unread('buyer') ? 2 : 0),
    ResultList: {
      TotalRecord: found.length,
      PageResult: found.slice(start, start + PageSize).map((bargain) => {
        const { Id = bargain.id, BuyerName, SellerName, Img, Property, CDTime, SellingPrice } = infoOf(bargain, visit);
        return {
          Id,
          BuyerName: BuyerName!,
          SellerName: SellerName!,
          Img: Img!,
          Property: Property!,
          CDTime: CDTime!,
          SellingPrice: SellingPrice!,
          IsRead: !isUnread(bargain, sideOf(bargain, user)!),
          LatestMsgTime: serverTime(bargain.messages.at(-1)!.at),
          LatestMsgContent: bargain.latest(visit),
        };
      }),
    },
  };
});

/** The first user bargains on both sides. One of the conversations has come to an agreement. */
function demoBargains(world: World): Bargain[] {
  const user = world.userByPhone(demoPhone);
  // Draws depend on the world's seed. `pick` and `make` share this source, so another draw or
  // another order changes the ones that follow.
  const chance = randomFrom(`${world.seed} bargains`);
  const live = [...world.listings.values()].filter(
    ({ state, secret, trade, asset, price }) =>
      state === 'live' && !secret && trade === 'sale' && asset.type.game === '730' && price > 500 && price < 90_000,
  );
  const own = live.filter(({ seller }) => seller === user);
  // The user's listings with an offer waiting. The conversation about the first of them has the
  // same buyer as the offer, so that an agreement there meets an offer already paid.
  const offered = counterOffersOf(world).flatMap(({ stage, order }) =>
    stage === 'waiting' && order.listing.seller === user ? [order.listing] : [],
  );
  const others = live.filter(({ seller, bargain }) => seller !== user && bargain);
  const make = (
    listing: Listing | undefined,
    shares: Partial<Record<Side, number>>,
    said: readonly [Side, number][],
    age: number,
    isRead = true,
  ): Bargain[] => {
    // An empty list lets the caller spread the result even when no listing fits.
    if (!listing) return [];
    const offer = counterOffersOf(world).find(({ order }) => order.listing === listing);
    const buyer = listing.seller === user ? (offer?.order.buyer ?? chance.pick(world.traders)) : user;
    const bargain = newBargain(listing, buyer, chance.digits(10));
    // Shares are parts of the listing's price: 0.88 of 10000 gives 8800. A side without a share
    // has named nothing.
    for (const side of ['buyer', 'seller'] as const)
      if (shares[side]) bargain.prices[side] = Math.round(listing.price * shares[side]);
    // Messages lie three minutes apart, the first `age` minutes before the world's start. With an
    // age of 34, four of them come 34, 31, 28 and 25 minutes before it.
    bargain.messages = said.map(([from, which], at) => ({
      from,
      content: templates[from][which]!,
      at: world.start - (age - at * 3) * minute,
    }));
    if (isRead) bargain.readAt = { buyer: world.start, seller: world.start };
    return [bargain];
  };
  const pick = () => others[chance.whole(0, others.length - 1)];
  return [
    ...make(
      pick(),
      { buyer: 0.88, seller: 0.95 },
      [
        ['buyer', 0],
        ['seller', 0],
        ['buyer', 3],
        ['seller', 4],
      ],
      34,
      false,
    ),
    ...make(
      pick(),
      { buyer: 0.93, seller: 0.93 },
      [
        ['buyer', 1],
        ['seller', 0],
        ['buyer', 3],
        ['seller', 5],
      ],
      130,
    ),
    ...make(pick(), { buyer: 0.9 }, [['buyer', 4]], 1600),
    ...make(
      offered[0],
      { buyer: 0.88 },
      [
        ['buyer', 0],
        ['buyer', 3],
      ],
      20,
      false,
    ),
    ...make(
      own.find((listing) => !offered.includes(listing)),
      {},
      [
        ['buyer', 2],
        ['seller', 1],
      ],
      700,
    ),
  ];
}
