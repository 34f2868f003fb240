import { inInstalments } from '@/screens/cashdesk/amounts';
import {
  banUser,
  consultPaymentApp,
  getInstalmentConfig,
  getInstalmentFees,
  getPayWays,
  payCalls,
  type PaymentAnswer,
} from '@/screens/cashdesk/api';
import { serveSignedIn, refuse, type SignedVisit } from '@service/core/dispatch';
import { isOpen, ordersOf, payOrder, placeOrder, type Order } from '@service/trade/orders';
import { charge, needBalance } from '@service/trade/payments';
import { say, yuan } from '@service/records/records';
import { redeem, rental, voucherFor } from '@service/trade/vouchers';
import { walletOf } from '@service/trade/wallets';
import type { Listing, SteamAccount, User, World } from '@service/world';
import { minute } from '@service/world/time';

serveSignedIn(getPayWays, ({ IsCardApply }) => (IsCardApply ? [1] : [-1, 1, 3]));

serveSignedIn(consultPaymentApp, ({ Amount }, visit) => ({
  PayChannelId: 'alipay',
  PreConsultId: `consult-${visit.user.id}`,
  ChannelInfo:
    Number(Amount) < 100
      ? []
      : [
          {
            ChannelOperationInfo: 'cards',
            PayOperationInfo: [
              {
                OperationDesc: say(['银行卡支付随机立减', 'A little off with a bank card'], visit),
                OperationTip: say(['最高减20元', 'up to ¥20'], visit),
                PayOperationInfo: 'random',
              },
            ],
          },
        ],
}));

serveSignedIn(getInstalmentConfig, () => ({
  HBFQPayConfigs: { MinPrice: 100, MaxPrice: 5000, HBFQNumConfigs: [{ FQNum: 3 }, { FQNum: 6 }, { FQNum: 12 }] },
}));
const instalmentFees = [
  { ID: '31', FQNum: 3, FeeRate: 2.3, InterestDiscount: 0 },
  { ID: '61', FQNum: 6, FeeRate: 4.5, InterestDiscount: 5 },
  { ID: '121', FQNum: 12, FeeRate: 7.5, InterestDiscount: 10 },
];
serveSignedIn(getInstalmentFees, () =>
  instalmentFees.map((fee) => ({ ...fee, MinMoney: 100, MaxMoney: 5000, IsUsedFee: true })),
);

/** Whoever is being talked into a purchase can't pay for a while. */
const heldOf = (world: World, user: User) => world.part(`held ${user.id}`, () => ({ until: 0 }));
serveSignedIn(banUser, (_sent, { world, user }) => {
  heldOf(world, user).until = Date.now() + 5 * minute;
  return true;
});

type Body = Record<string, unknown>;
const fen = (amount: unknown) => Math.round(Number(amount ?? 0) * 100);

/** What a request pays for, in fen. `paid`: what happens besides when the money is there. */
interface Bill {
  amount: number;
  orders?: Order[];
  paid?: () => void;
  /** The Steam account whose pending money may pay for it. */
  pendingOf?: string;
}

/** The listings that a request names, with the price that the app has shown. */
const goodsIn = (body: Body): Body[] =>
  (Array.isArray(body.Goods) ? (body.Goods as Body[]) : [(body.Goods as Body | undefined) ?? body]).filter(
    ({ GoodsNum }) => GoodsNum,
  );

/** What is left to pay of an amount in fen. The voucher is used up with the payment. */
function lessVoucher(full: number, { CouponId }: Body, trade: number, visit: SignedVisit): Bill {
  const voucher = voucherFor(CouponId, trade, full, visit);
  return { amount: Math.max(0, full - (voucher?.face ?? 0)), paid: () => redeem(visit.world, visit.user, voucher?.id) };
}

/** Money that isn't settled yet pays for what can be taken back. */
const pendingFor = (listings: Listing[], receiver: SteamAccount | undefined) =>
  listings.every(({ trade, seller }) => trade === 'sale' && seller.promises.saveReturn) ? receiver?.steamId : undefined;

/** Buys listings at their price of now. What is sold, one's own or dearer by now isn't. */
function buy(body: Body, goods: Body[], visit: SignedVisit): Bill {
  const { world, user } = visit;
  const gone = () =>
    refuse(300201, ['商品已售出或信息已变更，请刷新后重试', 'This was sold or has changed. Please look again.']);
  const listings = goods.map(({ GoodsNum }): Listing => {
    const listing = world.listing(String(GoodsNum));
    return listing?.state === 'live' && listing.seller !== user ? listing : gone();
  });
  if (new Set(listings).size < listings.length) gone();
  // A counter-offer is held for the seller's answer; the listing stays on the market.
  if (body.Amount !== undefined) return lessVoucher(fen(body.Amount), body, 4, visit);
  const full = listings.reduce((sum, { price }) => sum + price, 0);
  const tradeType = Number(body.OrderType ?? 1);
  const voucher = voucherFor(body.CouponId, Math.min(tradeType, 9), full, visit, listings[0]);
  const due = Math.max(0, full - (voucher?.face ?? 0));
  const shown = goods.reduce((sum, { Price }) => sum + fen(Price), 0);
  if (shown !== full && shown !== due) gone();
  const receiver = user.accounts.find(({ steamId }) => steamId === (body.SteamID ?? body.SteamId)) ?? user.accounts[0];
  const pendingOf = pendingFor(listings, receiver);
  needBalance(body.PayType, due, visit, pendingOf);

  // The first order bears what the voucher takes off.
  let off = full - due;
  const orders = listings.map((listing, place) => {
    const less = Math.min(off, listing.price);
    off -= less;
    return placeOrder(world, {
      tradeType: Number(goods[place]!.OrderType ?? tradeType),
      buyer: user,
      listing,
      price: listing.price - less,
      receiver,
      voucher: voucher?.id,
    });
  });
  return { amount: due, orders, pendingOf };
}

/** Pays orders that exist; those that have run out aren't. */
function payExisting(numbers: unknown[], { world, user }: SignedVisit): Bill | undefined {
  const orders = numbers.flatMap((num) => ordersOf(world).get(String(num)) ?? []);
  if (!orders.length) return undefined;
  if (orders.some(({ state }) => state === 1 || state === 2))
    refuse(300201, ['订单已支付，无需重复支付', 'This order is paid already']);
  if (!orders.every((order) => order.buyer === user && isOpen(order)))
    refuse(300201, ['订单已失效', 'This order has run out']);
  return {
    amount: orders.reduce((sum, { price }) => sum + price, 0),
    orders,
    pendingOf: pendingFor(
      orders.map(({ listing }) => listing),
      orders[0]!.receiver,
    ),
  };
}

/** The price of what no area sells yet: what the request names, or a sample. */
function named(body: Body, visit: SignedVisit): Bill {
  const { Bond, TransferFee } = (body.PayInfo ?? {}) as Body;
  if (body.OrderRentPrice !== undefined) return lessVoucher(fen(body.OrderRentPrice), body, rental, visit);
  const amount =
    body.PayMoney ??
    body.SumBond ??
    body.SumDeposit ??
    body.Amount ??
    (Bond === undefined ? 10 : Number(Bond) + Number(TransferFee));
  return { amount: fen(amount) };
}

/** What the payment app asks for: in instalments their fee comes on top. */
function withFee(amount: number, { HBFQPayRequest }: Body): number {
  const { FQFeeConfigID } = (HBFQPayRequest ?? {}) as Body;
  const terms = instalmentFees.find(({ ID }) => ID === FQFeeConfigID);
  return terms ? fen(inInstalments(yuan(amount), { ...terms, FqRate: terms.FeeRate }).due) : amount;
}

/** Creates what is paid for, or finds it, takes the money, and answers in the fields of all requests. */
function pay(body: Body, visit: SignedVisit): PaymentAnswer {
  if (heldOf(visit.world, visit.user).until > Date.now())
    refuse(300105, [
      '账号因防骗保护暂停交易，请稍后再试',
      'Your account is held to protect you from fraud. Please try again later.',
    ]);
  const goods = goodsIn(body);
  const isTrade = goods.some(({ GoodsNum }) => visit.world.listing(String(GoodsNum)));
  const bill =
    payExisting([body.OrderIds ?? [], body.OrderId ?? []].flat(), visit) ??
    (isTrade ? buy(body, goods, visit) : named(body, visit));
  const { orders = [] } = bill;
  const payment = charge(
    body.PayType,
    withFee(bill.amount, body),
    () => {
      if (!orders.every(isOpen)) return false;
      for (const order of orders) {
        payOrder(visit.world, order);
        redeem(visit.world, visit.user, order.voucher);
      }
      bill.paid?.();
      return true;
    },
    visit,
    bill.pendingOf,
  );
  const numbers = orders.length ? orders.map(({ num }) => num) : [payment.OrderId];
  return {
    ...payment,
    OrderNum: numbers,
    OrderNums: numbers,
    OrderIds: numbers,
    Orders: numbers.map((OrderId) => ({ OrderId })),
    SellSendOfferOrder: orders.filter(({ sender }) => sender === 'seller').map(({ num }) => num),
    SuccessCount: numbers.length,
    FailCount: 0,
    FurnaceID: payment.OrderId,
    ZelOrderId: payment.OrderId,
    PublishPreGoodsResponse: [{ GoodsNum: payment.OrderId }],
  };
}

// One way for all that is paid. An area that answers its own requests takes them out here.
const { toRecharge, ...others } = payCalls;
for (const call of Object.values(others)) serveSignedIn(call, pay);

serveSignedIn(toRecharge, ({ Money, RechargeType, OrderType }, visit) => {
  const amount = fen(Money);
  if (amount <= 0) refuse(300104, ['充值金额有误', 'This amount can’t be recharged']);
  const wallet = walletOf(visit.world, visit.user);
  const credit = () => {
    if (OrderType === '3') wallet.balance += amount;
    else wallet.fund += amount;
    return true;
  };
  return charge(Number(RechargeType) === -1 ? 1 : RechargeType, amount, credit, visit);
});
