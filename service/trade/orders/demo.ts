/*
 * Builds the first user's sample orders from three tables and files them by number when
 * `demo.begin` runs. `make` turns each row into an item, a listing and an order, then the last
 * loop reserves the listing, pays in what the state implies and sets the time limit. Rows share
 * one seeded generator and the lists of the user's free items, which they use up. Adding or moving
 * a row therefore changes what later rows get.
 */
import { OrderState, TradeType } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import { demoPhone, type Asset, type Listing, type SteamAccount, type World } from '@service/world';
import { rollAsset, worthOf } from '@service/world/assets';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { hour, minute } from '@service/world/time';
import { notSent, restUnpaid, takenBack } from './endings';
import { demo, hasEnded, isOpen, isRestDue, limitTime, sellerOf, type Order, type PreSale } from './orders';
import { payIn } from '../wallets';

/** What an order of the first user has besides its state. Times in minutes: until it ends, and since when it is so. */
interface Sample extends Partial<
  Pick<Order, 'tradeType' | 'sender' | 'isOffered' | 'fault' | 'isUnpaid' | 'isPayoutDue' | 'isReversed'>
> {
  state: OrderState;
  /**
   * Left out, the order runs for twelve hours, and a pre-sale's item gets no cool-down from
   * `make`.
   */
  left?: number;
  /**
   * Left out, it is one hour more for each row of the table: the third row, `at` 2, has waited 180
   * minutes.
   */
  waited?: number;
  reason?: Name;
  /**
   * With 'deposit' the rest is still owed, and the other three count as fully paid. 'resold' has
   * the buyer offering it again, and 'soldOn' has that offer taken.
   */
  preSale?: 'deposit' | 'paid' | 'resold' | 'soldOn';
  /** The item comes from, or goes to, this one of his accounts. */
  account?: number;
  claim?: true;
}

/**
 * In minutes, like the samples: `3 * day` is 4320, which `make` multiplies by `minute`.
 */
const day = 24 * 60;
const { gift, preSale, rentTransfer, counterOffer } = TradeType;
const S = OrderState;

/**
 * The first user is the seller here. `account` indexes his accounts, so he needs at least three:
 * for a row not yet delivered, `make` throws if that account is missing.
 */
const sold: Sample[] = [
  { state: S.toSend, sender: 'seller', account: 0, waited: 4 },
  { state: S.toSend, sender: 'seller', account: 2, waited: 9 },
  { state: S.toSend, sender: 'seller', account: 1, tradeType: gift, waited: 16, isOffered: true },
  { state: S.toAccept, sender: 'buyer', account: 0, waited: 7 },
  { state: S.toAccept, sender: 'seller', account: 2, waited: 12 },
  { state: S.sendUnconfirmed, sender: 'seller', account: 0, waited: 21 },
  { state: S.acceptUnconfirmed, sender: 'buyer', account: 0, waited: 26 },
  { state: S.preSale, tradeType: preSale, preSale: 'deposit' },
  { state: S.preSale, tradeType: preSale, preSale: 'paid', left: 3 * day },
  { state: S.unpaid, left: 13, waited: 2 },
  { state: S.pending },
  { state: S.settling, left: 5, account: 1 },
  { state: S.settling, left: 9, isPayoutDue: true, account: 1 },
  { state: S.completed },
  {
    state: S.cancelled,
    fault: 'buyer',
    reason: ['买家要求取消订单，货款已退回买家', 'The buyer asked to cancel. The buyer was refunded'],
  },
];

/**
 * The first user is the buyer here. Spreading an ending such as `notSent` fills in both the reason
 * and the fault, and the fault makes `make` set a penalty.
 */
const bought: Sample[] = [
  { state: S.unpaid, left: 14, waited: 1 },
  { state: S.unpaid, left: 12, waited: 3, tradeType: preSale, preSale: 'deposit' },
  { state: S.toSend, sender: 'seller', waited: 42 },
  { state: S.toSend, tradeType: preSale, preSale: 'deposit' },
  { state: S.toAccept, sender: 'seller', waited: 1 },
  { state: S.toAccept, sender: 'buyer', waited: 33 },
  { state: S.toAccept, sender: 'seller', tradeType: gift, waited: 2 },
  { state: S.preSale, tradeType: preSale, preSale: 'deposit', left: 2 * day },
  { state: S.preSale, tradeType: preSale, preSale: 'paid', left: 6 },
  { state: S.preSale, tradeType: preSale, preSale: 'resold', left: 4 * day },
  { state: S.preSale, tradeType: preSale, preSale: 'soldOn', left: 4 * day },
  { state: S.pending },
  { state: S.settling, left: 15, isReversed: true },
  { state: S.settling, left: 5 },
  { state: S.completed },
  { state: S.completed, tradeType: rentTransfer },
  { state: S.cancelled, ...notSent },
  { state: S.cancelled, tradeType: preSale, preSale: 'deposit', ...restUnpaid },
  { state: S.cancelled, claim: true, ...takenBack },
];

/** Counter-offers that were agreed, on either side. Those that still wait for the seller are no orders yet. */
const haggled: Sample[] = [
  { state: S.toSend, sender: 'seller', waited: 3 },
  { state: S.toAccept, sender: 'seller', waited: 8 },
  { state: S.sendUnconfirmed, sender: 'seller', waited: 14 },
  { state: S.acceptUnconfirmed, sender: 'seller', waited: 18 },
  { state: S.pending },
  { state: S.settling, left: 8, account: 1 },
  { state: S.completed },
  { state: S.cancelled, ...notSent },
];

/**
 * In these states the item has already reached the buyer, which decides in whose inventory `make`
 * looks for it.
 */
const delivered: readonly OrderState[] = [S.settling, S.completed];

/** The first user has an order in every state, as its buyer and as its seller. They wait for him half a day. */
function demoOrders(world: World): Order[] {
  const random = randomFrom(`${world.seed} orders`);
  const user = world.userByPhone(demoPhone);
  const wanted = world.types.filter(({ wear, game, price }) => wear && game === '730' && price > 800 && price < 60_000);
  // Items that are held, on sale, rented, packed or cooling down are tied up elsewhere, and an
  // order on top would clash with that.
  const isFree = (asset: Asset) =>
    !asset.heldBy && !asset.sale && !asset.rent && !asset.pack && !asset.tradableAt && asset.wear !== undefined;
  const own = user.accounts.map(({ inventory }) => [...inventory].filter(isFree));
  // Only items with a recorded purchase price can pass for something he has bought.
  const purchases = own.flat().filter(({ boughtFor }) => boughtFor);

  const newAsset = (account: SteamAccount) => world.add(rollAsset(random.pick(wanted), account, random, world.extras));

  const make = (sample: Sample, isSeller: boolean, at: number): Order => {
    // What is pulled out here needs converting. `rest` keeps the fields that go into the order
    // unchanged, among them `tradeType`, `sender` and `fault`.
    const { state, left, waited = 0, preSale: kind, account = 0, claim, reason, ...rest } = sample;
    const partner = random.pick(world.traders);
    const isThere = delivered.includes(state);
    // The item has to be where the state says. A delivered purchase is one of the user's bought
    // items, and an undelivered sale comes from his chosen account. A delivered sale or an
    // undelivered purchase lies with the partner, so it is made anew there, as it is when the
    // user's list has run out.
    const asset =
      (isThere ? !isSeller && purchases.pop() : isSeller && own[account]!.pop()) || newAsset(partner.accounts[0]!);
    const [buyer, seller] = isSeller ? [partner, user] : [user, partner];
    // Rounded to tens: 1234 becomes 1230. Anything that rounds to 0 becomes 100, so no order is
    // free.
    const price = Math.round((asset.boughtFor ?? worthOf(asset)) / 10) * 10 || 100;
    // The listing keeps the full price, and just the order has the lower one: 1230 gives 1132.
    const agreed = sample.tradeType === counterOffer ? Math.round(price * 0.92) : price;
    const since = world.start - (waited || 60 * (at + 1)) * minute;
    const listing: Listing = {
      num: random.digits(12),
      trade: kind ? 'presale' : 'sale',
      asset,
      seller,
      price,
      deposit: kind ? Math.round(price / 10) : 0,
      listedAt: since - hour,
      note: '',
      bargain: false,
      secret: false,
      state: state === S.unpaid ? 'ordered' : 'sold',
    };
    world.listings.set(listing.num, listing);
    // Until it is paid, it stays on sale.
    if (state === S.unpaid) asset.sale = listing;
    // The deposit is a tenth of the price: of 1230, 123 is the deposit and 1107 the rest.
    const terms: PreSale | undefined = kind && {
      deposit: listing.deposit,
      fee: 0,
      rest: price - listing.deposit,
      isRestPaid: kind !== 'deposit',
      isFull: false,
    };
    // In its cool-down an item stays with its seller.
    if (kind && left && state === S.preSale) asset.tradableAt = world.start + left * minute;
    // `rest` follows the two defaults, so a row can replace the trade type and the sender, while
    // everything below it is set here. A gift the user buys goes to a trader's account instead of
    // his own.
    return {
      tradeType: TradeType.purchase,
      sender: 'seller',
      ...rest,
      num: random.digits(18),
      buyer,
      listing,
      price: agreed,
      receiver: (isSeller ? partner : sample.tradeType === gift ? world.traders[7]! : user).accounts.at(-1),
      from: isSeller ? user.accounts[account]! : partner.accounts[0]!,
      way: PayType.balance,
      state,
      orderedAt: since - minute,
      since,
      until: world.start + (left ?? 12 * 60) * minute,
      preSale: terms,
      resale:
        kind === 'resold' || kind === 'soldOn'
          ? {
              id: 100_000 + at,
              num: random.digits(12),
              price: Math.round(price * 1.08),
              isSold: kind === 'soldOn',
              note: kind === 'resold' ? '图案好看，可直接拍' : '',
            }
          : undefined,
      reason,
      penalty: rest.fault && listing.deposit,
      isClaimed: claim,
    };
  };
  // Each of these rows is used twice, once with the user as seller and once as buyer.
  const agreed = haggled.map((sample) => ({ ...sample, tradeType: counterOffer }));
  return [
    ...sold.map((sample, at) => make(sample, true, at)),
    ...bought.map((sample, at) => make(sample, false, at)),
    ...agreed.map((sample, at) => make(sample, true, at)),
    ...agreed.map((sample, at) => make(sample, false, at)),
  ];
}

demo.begin = (world, orders) => {
  for (const order of demoOrders(world)) {
    // An ended order must not reserve its listing again.
    if (!hasEnded(order)) world.take(order.listing, order);
    // They were paid before the start.
    const isPaid = !isOpen(order) && order.state !== OrderState.completed && order.state !== OrderState.cancelled;
    // A pre-sale whose rest is due holds just the deposit, 123 of 1230. Unpaid, completed and
    // cancelled orders hold nothing from the buyer.
    if (isPaid) payIn(world, order, order.buyer, isRestDue(order) ? order.preSale!.deposit : order.price);
    // The seller's own deposit is held for the item and not for the order. `giveBondBack` and
    // `loseBond` look for it there when the order is delivered or cancelled. An unpaid pre-sale
    // has it too, since the seller left it before anyone bought.
    if (order.preSale && !hasEnded(order)) payIn(world, order.listing.asset, sellerOf(order), order.preSale.deposit);
    limitTime(world, order);
    orders.set(order.num, order);
  }
};
