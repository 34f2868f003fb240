import { OrderState, TradeType } from '@/core/api/orders';
import type { MaterialUse } from '@/trade/furnace/payments';
import { payCalls, type GoodsToBuy, type PaymentFields } from '@/screens/cashdesk/api';
import { refuse, type SignedVisit } from '@service/core/dispatch';
import { fen } from '@service/records/records';
import { isSoldOnFrom } from '@service/records/listingRecords';
import { materialPurchases } from '@service/trade/furnaces/materials';
import { draftOrder, dueOf, isOpen, orderFor, placeOrder, type Order } from '@service/trade/orders/orders';
import { payOrder } from '@service/trade/orders/delivery';
import { payable, type Bill } from '@service/trade/payments';
import { promiseSubsidy } from '@service/trade/subsidies';
import { voucherFor, VoucherUse } from '@service/trade/vouchers';
import { Flow } from '@service/trade/wallets';
import { isOpenTo, type Listing, type SteamAccount, type World } from '@service/world';
import { chosenAccount } from '@service/world/people';
import { friendOf } from './gifts';

const gone = () =>
  refuse(300201, ['商品已售出或信息已变更，请刷新后重试', 'This was sold or has changed. Please look again.']);

/** The kind of voucher that a purchase takes. */
const voucherUseOf = (tradeType: TradeType): VoucherUse =>
  tradeType === TradeType.gift
    ? VoucherUse.gift
    : tradeType === TradeType.furnaceSale || tradeType === TradeType.furnaceGift
      ? VoucherUse.materials
      : VoucherUse.purchase;

export const receiverOf = ({ SteamID, SteamId = SteamID }: PaymentFields, { user }: SignedVisit): SteamAccount =>
  chosenAccount(user, SteamId);

const paidInFull = ({ deposit, price }: Listing): Order['preSale'] => ({
  deposit,
  fee: 0,
  rest: price - deposit,
  isRestPaid: true,
  isFull: true,
});

/** Money that isn't settled yet pays for what can be taken back. */
const pendingFor = (listings: Listing[], receiver: SteamAccount | undefined) =>
  listings.every(({ trade, seller }) => trade === 'sale' && seller.promises.saveReturn) ? receiver?.steamId : undefined;

function payOrders(world: World, orders: Order[]): void {
  if (!orders.every((order) => isOpen(order) && world.isFor(order))) gone();
  for (const order of orders) payOrder(world, order);
}

/** What the orders of one payment cost together. */
function billFor(orders: Order[], world: World): Bill {
  const [{ num, tradeType, receiver }] = orders as [Order];
  return {
    amount: orders.map((order) => [order, dueOf(order)] as const),
    paid: (way) => {
      payOrders(world, orders);
      for (const order of orders) order.way = way;
    },
    reason: { flow: Flow.purchase, order: { num, tradeType, role: 'buyer' } },
    pendingOf: pendingFor(
      orders.map(({ listing }) => listing),
      receiver,
    ),
  };
}

/** Trades that are paid by other calls. */
const paidElsewhere: readonly TradeType[] = [TradeType.counterOffer, TradeType.rentTransfer, TradeType.supply];

/** Items in their cool-down have orders of their own kinds. */
function fits({ trade, resale }: Listing, tradeType: TradeType): boolean {
  if (trade === 'presale') return tradeType === (resale ? TradeType.resale : TradeType.preSale);
  return tradeType !== TradeType.resale && tradeType !== TradeType.preSale;
}

/** Buys listings at the price that was shown. What is sold, one's own or dearer by now isn't. */
function buy(
  goods: GoodsToBuy[] | undefined,
  tradeType: TradeType,
  sent: PaymentFields & { ReplaceBusinessType?: MaterialUse },
  visit: SignedVisit,
): Bill & { orders: Order[] } {
  const { world, user } = visit;
  const listings = (goods ?? []).map(({ GoodsNum }): Listing => {
    const listing = world.listing(String(GoodsNum));
    return isOpenTo(user, listing) && !isSoldOnFrom(listing, user) ? listing : gone();
  });
  if (!listings.length || new Set(listings).size < listings.length) gone();
  const tradeTypes = goods!.map(({ OrderType = tradeType }, place) =>
    paidElsewhere.includes(OrderType) || !fits(listings[place]!, OrderType) ? gone() : OrderType,
  );
  const receiver = receiverOf(sent, visit);
  const full = listings.reduce((sum, { price }) => sum + price, 0);
  const voucher = voucherFor(
    sent.CouponId,
    { use: voucherUseOf(tradeType), amount: full, listing: listings[0] },
    visit,
  );
  const due = Math.max(0, full - (voucher?.face ?? 0));
  const shown = goods!.reduce((sum, { Price }) => sum + fen(Price), 0);
  if (shown !== full && shown !== due) gone();

  const friend = tradeType === TradeType.gift ? friendOf(sent, visit) : undefined;
  const { ReplaceBusinessType: use } = sent;
  const materials =
    use === undefined ? undefined : materialPurchases[use]?.({ ...sent, OrderType: tradeType }, listings, visit);

  // The first orders bear what the voucher takes off.
  let off = full - due;
  const orders = listings.map((listing, place) => {
    const less = Math.min(off, listing.price);
    off -= less;
    return draftOrder({
      tradeType: tradeTypes[place]!,
      buyer: user,
      listing,
      price: listing.price - less,
      discount: less,
      receiver: friend ?? materials?.receiver ?? receiver,
      // Materials may go to somebody else's account, who can't be asked to accept them.
      ...(materials && { sender: 'buyer' as const }),
      voucher: less ? voucher?.id : undefined,
      preSale: listing.trade === 'presale' ? paidInFull(listing) : undefined,
    });
  });
  return {
    ...billFor(orders, world),
    orders,
    created: () => {
      orders.forEach((order, place) => {
        placeOrder(world, order);
        promiseSubsidy(world, order, goods![place]!.PnCode);
      });
      materials?.placed(orders);
    },
  };
}

const numbersOf = (orders: readonly Order[]) => orders.map(({ num }) => num);

/** Buys ordinary listings. The response names all orders, and those whose Steam offer the seller sends. */
function purchase(...wanted: Parameters<typeof buy>) {
  const { orders, ...bill } = buy(...wanted);
  const SellSendOfferOrder = numbersOf(orders.filter(({ sender }) => sender === 'seller'));
  return { ...bill, response: { OrderNum: numbersOf(orders), SellSendOfferOrder } };
}

/** Buys a listing in its cool-down. */
function buyCooling(...wanted: Parameters<typeof buy>) {
  const { orders, ...bill } = buy(...wanted);
  return { ...bill, response: { OrderNum: orders[0]!.num } };
}

const { createBuyOrder, createBatchBuyOrder, createOrdersV2, preSellFullPaymentOrder, reSellFullPaymentOrder } =
  payCalls;
payable(createBuyOrder, (sent, visit) => purchase(sent.Goods, sent.OrderType, sent, visit));
payable(createBatchBuyOrder, (sent, visit) => purchase(sent.Goods, TradeType.purchase, sent, visit));
payable(preSellFullPaymentOrder, (sent, visit) => buyCooling([sent.Goods], TradeType.preSale, sent, visit));
payable(reSellFullPaymentOrder, (sent, visit) => buyCooling([sent], TradeType.resale, sent, visit));

/** A package is one order. */
payable(createOrdersV2, (sent, visit) => {
  if (!sent.Goods?.every(({ GoodsNum }) => visit.world.listing(String(GoodsNum))?.trade === 'package')) gone();
  const { orders, ...bill } = buy(sent.Goods, TradeType.purchase, sent, visit);
  return { ...bill, response: { OrderNums: numbersOf(orders) } };
});

payable(payCalls.orderPayOrders, ({ OrderIds }, visit) => {
  const orders = OrderIds.map((num) => orderFor(visit, num));
  const isMeant = ({ buyer, tradeType }: Order) => buyer === visit.user && !paidElsewhere.includes(tradeType);
  if (!orders.length || new Set(orders).size < orders.length || !orders.every(isMeant)) gone();
  if (orders.some(({ state }) => state === OrderState.cancelled))
    refuse(300201, ['订单已失效', 'This order has expired']);
  if (!orders.every(isOpen)) refuse(300201, ['订单已支付，无需重复支付', 'This order is paid already']);
  return billFor(orders, visit.world);
});
