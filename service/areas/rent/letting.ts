import {
  changeTransfers,
  getAddedServices,
  getSubletSettings,
  getTransferableLeases,
  publishTransfers,
  saveSubletSettings,
  updateAddedServices,
  type RentTransferRecord,
  type TransferTerms,
} from '@/screens/rent/api';
import { OrderState, TradeType } from '@/core/api/orders';
import { payCalls } from '@/screens/cashdesk/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { leasedDays, previewRecord, rentOwed } from '@service/records/listingRecords';
import { asText, fen, yuan } from '@service/records/records';
import { draftOrder, dueOf, isOpen, moveOrder, orderFor, placeOrder, type Order } from '@service/trade/orders/orders';
import { payable, type Bill } from '@service/trade/payments';
import {
  automaticReturns,
  isTransferable,
  leaseOf,
  ownLeaseOf,
  rentOf,
  transferListingOf,
  type RentOrder,
} from '@service/trade/leases/leases';
import { leaseBehind, transferLease } from '@service/trade/leases/delivery';
import { TRIPLE_DAYS } from '@service/trade/leases/records';
import { promiseSubsidy } from '@service/trade/subsidies';
import { Flow, settle } from '@service/trade/wallets';
import type { Listing, World } from '@service/world';
import { LONG_RENT, RENT_FEE, subletPricesOf } from '@service/world/shelves';
import { receiverOf } from '../cashdesk/purchases';
import { tips } from '../shell/tips';

/** What owners decide about the items that they let: selling them with their leases, subletting, and automatic returns. */

Object.assign(tips, {
  23: [
    '<p>开启免租金后，租客将饰品成功转租，您将为其免除1天租金。</p><p>免租能让您的饰品更快租出。</p>',
    '<p>When a renter has sublet your item, you waive one day’s rent for them.</p><p>Such items are rented sooner.</p>',
  ],
  45: [
    '<p>过户成功后，饰品所有权及租赁订单权益归您所有。</p><p>租赁结束后，饰品将归还至您的Steam账号。</p>',
    '<p>After the transfer, the item and the rights in its lease are yours.</p><p>When the lease ends, the item returns to your Steam account.</p>',
  ],
});

// selling an item with its lease

/** The highest price that the platform takes, in fen. */
const limitOf = ({ asset, deposit }: RentOrder) => Math.min(deposit, Math.round(asset.type.price * 1.5));

const ownLease = (num: string, visit: SignedVisit): RentOrder =>
  ownLeaseOf(num, visit) ?? refuse(3002, ['该租赁单已结束', 'This lease has ended']);

function ownOffer(num: string, { world, user }: SignedVisit): Listing {
  const listing = world.listing(num);
  return listing?.trade === 'transfer' && listing.seller === user && listing.state === 'live'
    ? listing
    : refuse(3002, ['该过户单已下架或已售出', 'This offer has ended']);
}

function transferRecord(order: RentOrder, visit: SignedVisit): RentTransferRecord {
  const facts = previewRecord(order.asset, visit);
  const offer = transferListingOf(order);
  return {
    AssetId: order.asset.id,
    GoodsName: facts.GoodsName,
    SPName: facts.GoodsName,
    GoodsImg: facts.Icon,
    Icon: facts.Icon,
    Property: facts.Property,
    RefPrice: yuan(order.asset.type.price),
    Order: {
      OrderNum: order.num,
      Price: yuan(order.price),
      RentDay: order.days,
      Deposits: yuan(order.deposit),
      LeasedDay: leasedDays(order),
      MaxRentDay: order.maxDays,
      RentDayMax3Multiple: TRIPLE_DAYS,
      ReletDay: order.renewals.reduce((sum, { days }) => sum + days, 0),
      ReletDay3Multiple: leaseOf(order).renewed,
      ClaimType: asText(order.claim),
      RentFeeRate: RENT_FEE,
      RentTotalAmount: yuan(rentOf(order)),
    },
    PreOrders: offer?.lease?.isBooked
      ? [{ Price: yuan(order.price), RentDay: 30, Deposits: yuan(order.deposit), ClaimType: asText(order.claim) }]
      : [],
    Goods: offer ? { GoodsNum: offer.num, Price: yuan(offer.price), Description: offer.note } : null,
    MaxSellPrice: yuan(limitOf(order)),
  };
}

serveSignedIn(getTransferableLeases, ({ Assets }, visit) =>
  Assets.map(({ OrderNum, GoodsNum }) =>
    transferRecord(OrderNum ? ownLease(OrderNum, visit) : leaseBehind(visit.world, ownOffer(GoodsNum, visit)), visit),
  ),
);

function priceFor(order: RentOrder, { Price }: TransferTerms): number {
  const price = fen(Price);
  if (!(price > 0)) refuse(300104, ['过户价格有误', 'The price is missing']);
  if (price > limitOf(order)) refuse(300104, ['过户价格过高', 'The price is too high']);
  return price;
}

serveSignedIn(publishTransfers, ({ Assets }, visit) => {
  const offers = Assets.map(({ OrderNum, ...terms }, at) => {
    const order = ownLease(OrderNum, visit);
    const isNamedTwice = Assets.findIndex((each) => each.OrderNum === OrderNum) < at;
    if (isNamedTwice || !isTransferable(order))
      refuse(3002, ['该租赁单暂不能上架过户', 'This lease can’t be offered now']);
    return { order, price: priceFor(order, terms), note: terms.Description };
  });
  return offers.map(({ order, price, note }) => ({
    GoodsNum: visit.world.offer(order.asset, 'transfer', {
      price,
      note,
      deposit: order.deposit,
      listedAt: Date.now(),
      bargain: false,
      secret: false,
      by: order,
      lease: leaseOf(order),
    }).num,
  }));
});

serveSignedIn(changeTransfers, ({ Assets }, visit) => {
  const { world } = visit;
  const changes = Assets.map(({ GoodsNum, ...terms }) => {
    const offer = ownOffer(GoodsNum, visit);
    return { offer, price: priceFor(leaseBehind(world, offer), terms), note: terms.Description };
  });
  return changes.map(({ offer, price, note }) => {
    // It keeps its number. Off the market and back, so that the lists sum up anew.
    world.withdraw(offer, 'ordered');
    Object.assign(offer, { price, note });
    world.restore(offer);
    return { GoodsNum: offer.num };
  });
});

// buying one

const gone = () =>
  refuse(300201, ['该租赁过户单已售出或信息已变更', 'This lease was sold or has changed. Please look again.']);

/** The item and the rights in its lease go to the buyer at once; there is nothing to deliver. */
function takeOver(world: World, order: Order): void {
  if (!isOpen(order) || !world.isFor(order)) gone();
  const { listing, buyer, receiver, num, price } = order;
  // The lease goes on with the item.
  world.release(order);
  transferLease(world, leaseBehind(world, listing), { buyer, to: receiver, num });
  const about = { num, tradeType: TradeType.rentTransfer, role: 'seller' } as const;
  settle(world, order, [[listing.seller, price, { flow: Flow.sale, order: about }]]);
  moveOrder(world, order, OrderState.completed);
}

const billFor = (order: Order, world: World): Bill => ({
  amount: [[order, dueOf(order)]],
  paid(way) {
    takeOver(world, order);
    order.way = way;
  },
  reason: { flow: Flow.purchase, order: { num: order.num, tradeType: TradeType.rentTransfer, role: 'buyer' } },
});

payable(payCalls.createBuyTransferOrder, ({ Goods, ...sent }, visit) => {
  const { world, user } = visit;
  const [{ GoodsNum, Price, RentAmount, PnCode }] = Goods;
  const listing = world.listing(String(GoodsNum));
  if (listing?.trade !== 'transfer' || listing.state !== 'live' || !listing.lease || listing.seller === user)
    return gone();
  if (listing.lease.renter === user) refuse(300104, ['您正在租赁该饰品，暂不支持下单', 'You are renting this item']);
  const owed = rentOwed(listing.lease);
  const rent = owed.plain + owed.renewed;
  if (fen(Price) !== listing.price || fen(RentAmount) !== rent) gone();
  const order = draftOrder({
    tradeType: TradeType.rentTransfer,
    buyer: user,
    listing,
    price: listing.price + rent,
    receiver: receiverOf(sent, visit),
  });
  return {
    ...billFor(order, world),
    created: () => {
      leaseBehind(world, listing);
      placeOrder(world, order);
      promiseSubsidy(world, order, PnCode);
    },
    response: { Orders: [{ OrderId: order.num }] },
  };
});

payable(payCalls.payTransFerOrder, ({ OrderIds: [num = ''] }, visit) => {
  const order = orderFor(visit, num);
  const isMeant = order.buyer === visit.user && order.tradeType === TradeType.rentTransfer;
  if (!isMeant || !isOpen(order)) gone();
  return billFor(order, visit.world);
});

// subletting

/** A listing for rent, with the terms on which its renter may let the item on. */
function ownRentOf(num: string, { world, user }: SignedVisit) {
  const listing = world.listing(num);
  return listing?.rent && listing.seller === user && listing.state === 'live'
    ? { ...listing, rent: listing.rent }
    : undefined;
}

serveSignedIn(getSubletSettings, (numbers, visit) =>
  numbers.flatMap((num) => {
    const found = ownRentOf(num, visit);
    if (!found) return [];
    const { rent, price, deposit } = found;
    const [short, long] = subletPricesOf(price, rent);
    return [
      {
        GoodsNum: num,
        SupportSublet: rent.sublet ? 1 : 0,
        SubletRentPrice: yuan(short),
        SubletLongRentPrice: yuan(long),
        SubletDeposits: yuan(deposit),
        SubletSellerFreeRentDay: rent.hasFreeDay ? 1 : 0,
        LongRentDay: LONG_RENT,
      },
    ];
  }),
);

serveSignedIn(saveSubletSettings, ({ Goods }, visit) => {
  const found = Goods.map(({ GoodsNum }) => ownRentOf(GoodsNum, visit));
  if (!found.every((each) => each)) return false;
  Goods.forEach((sent, index) =>
    Object.assign(found[index]!.rent, {
      sublet: Number(sent.SupportSublet) === 1,
      subletPrices: [fen(sent.SubletRentPrice), fen(sent.SubletLongRentPrice)],
      hasFreeDay: Number(sent.SubletSellerFreeRentDay) === 1,
    }),
  );
  return true;
});

// returns

serveSignedIn(getAddedServices, (_sent, { world, user }) => ({
  AutoConfirmReturnOffer: automaticReturns(world).has(user.id),
}));
serveSignedIn(updateAddedServices, ({ AutoConfirmReturnOffer }, { world, user }) => {
  const owners = automaticReturns(world);
  if (AutoConfirmReturnOffer) owners.add(user.id);
  else owners.delete(user.id);
  return true;
});
