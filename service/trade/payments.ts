import type { Call } from '@/core/contract';
import { getDepositState, getFraudWarning, getPayState, payByFund, PayType, type PayState } from '@/core/api/payments';
import { banUser } from '@/trade/payment/api';
import { inInstalments } from '@/screens/cashdesk/amounts';
import { getInstalmentFees, getPayWays, type PaymentAnswer, type PaymentFields } from '@/screens/cashdesk/api';
import { Refusal, refuse, serveSignedIn, type SignedVisit, type OwnIds } from '../core/dispatch';
import { say, yuan } from '../records/records';
import type { User, World } from '../world';
import { randomFrom } from '../world/random';
import { minute } from '../world/time';
import { unsettledOf } from './orders/delivery';
import { advance, Flow, heldIn, needMoney, passOn, payIn, settle, walletOf, type Reason } from './wallets';

type Part = readonly [thing: object, fen: number];

/** What a call pays for. */
export interface Bill {
  /**
   * Fen: for each thing that it is paid into, such as an order or a bond, or in all when it stays with the platform. What costs nothing is
   * paid at once.
   */
  amount: number | readonly Part[];
  /** Stores what waits for its payment. Runs once the money is known to suffice, so a refused call leaves nothing behind. */
  created?: () => void;
  /**
   * Runs when the money has arrived, which may take minutes, with the way it was paid. It may still `refuse`: then the money goes back. What
   * was there before the payment has been checked again by then.
   */
  paid: (way: number) => void;
  /** Runs after it was paid at once. It may `refuse` with the code of a job that goes on in the background. */
  goesOn?: () => void;
  /** The fields of the response besides `OrderId` (the payment's number) and `ActionParam`. */
  response?: PaymentAnswer;
  /** Where the response has no `OrderId`: the number in it by which the app asks for the payment's state, such as that of a furnace, or ''. */
  id?: string;
  /** What the wallet's record says; a purchase when left out. */
  reason?: Reason;
  /** A Steam account whose unsettled money may pay, too. */
  pendingOf?: string;
  /** For the calls that don't name the way to pay in `PayType`. */
  way?: number | string;
  /** The payment app only vouches for the money: none moves, and none comes back. */
  isCredit?: boolean;
}

/** A response says all that its call declares. */
type Answering<Read> = keyof Read extends 'ActionParam' | 'OrderId'
  ? unknown
  : { response: Omit<Read, 'ActionParam' | 'OrderId'> };

/** The fields that say how a request is paid, and not what for. */
const howPaid = new Set([
  'PayType',
  'HBFQPayRequest',
  'CouponId',
  'PayChannelId',
  'PreConsultId',
  'ChannelOperationInfo',
  'PayOperationInfo',
]);

/**
 * Makes a call payable: `draft` checks the request and says what it costs, and what happens once it is paid. The rest (ways to pay,
 * instalments, the payment app, the wallet, refunds) is the same for all.
 */
export function payable<Sent extends PaymentFields, Read extends PaymentAnswer>(
  call: Call<Sent, Read, 'POST'>,
  draft: (sent: OwnIds<Sent>, visit: SignedVisit) => Bill & Answering<Read>,
): void {
  serveSignedIn(call, (sent, visit) => {
    if (heldOf(visit.world, visit.user).until > Date.now())
      refuse(300105, [
        '账号因防骗保护暂停交易，请稍后再试',
        'Payments are paused to protect you from fraud. Please try again later.',
      ]);
    const bill = draft(sent as OwnIds<Sent>, visit);
    const { world, user } = visit;
    const counts = world.part('paid requests', () => new Map<string, number>());
    const request = JSON.stringify([user.id, call.path, sent], (key, value) => (howPaid.has(key) ? undefined : value));
    const count = () => counts.get(request) ?? 0;
    const before = count();
    const paid = (way: number) => {
      bill.paid(way);
      // Each recharge counts.
      if (typeof bill.amount !== 'number') counts.set(request, before + 1);
    };
    const check = () => {
      // Whoever has paid again meanwhile wants it once.
      if (count() > before) refuse(300201, ['已支付，无需重复支付', 'This is paid already']);
      // Somebody else may have paid for it, or it may be gone. What the payment itself has created looks after itself.
      if (!bill.created) draft(sent as OwnIds<Sent>, visit);
    };
    return pay(sent as PaymentFields, { ...bill, paid }, visit, check) as Read;
  });
}

/** Prepares a payment for the payment app alone, which the cash desk gets as its `authInfo`. */
export const preparePayment = (visit: SignedVisit, bill: Bill): { ActionParam: string; OrderId: string } => {
  const { ActionParam = '', OrderId = '' } = pay({ PayType: PayType.alipay }, bill, visit);
  return { ActionParam, OrderId };
};

interface Payment {
  user: User;
  /** Fen, with the fee for instalments. */
  amount: number;
  state: PayState;
  settle: () => void;
}

/** Who has paid for what too late, and got it back. */
const payersBelated = new WeakMap<object, User>();

/** What the reason of a cancelled order says besides to whoever has paid it too late. */
export const belatedNote = (thing: object, visit: SignedVisit): string =>
  payersBelated.get(thing) === visit.user
    ? say(['，迟到的付款已退回余额', '. Your late payment was refunded to your balance'], visit)
    : '';

/** By number, and by the `id` of their bills. */
const paymentsOf = (world: World): Map<string, Payment> => world.part('payments', () => new Map());
const random = randomFrom(`payments ${Date.now()}`);

const fromWallet: readonly number[] = [PayType.balance, payByFund];
const ways = [PayType.balance, PayType.alipay, PayType.instalments];

const purchase: Reason = { flow: Flow.purchase };

/** Takes the money for a bill, at once or when the payment app reports it. `check` may refuse what comes late. */
export function pay(sent: PaymentFields, bill: Bill, visit: SignedVisit, check?: () => void): PaymentAnswer {
  const { world, user, origin } = visit;
  const way = Number(bill.way ?? sent.PayType);
  const parts = typeof bill.amount === 'number' ? [] : bill.amount;
  const amount = typeof bill.amount === 'number' ? bill.amount : parts.reduce((sum, [, fen]) => sum + fen, 0);
  if (!(amount >= 0)) refuse(300104, ['金额有误', 'This amount can’t be paid']);
  if (
    amount &&
    ((way !== payByFund && !ways.some((each) => each === way)) || (bill.isCredit && way !== PayType.alipay))
  )
    refuse(300106, ['暂不支持该支付方式', 'This way to pay isn’t available']);

  const OrderId = random.digits(20);
  const isAtOnce = amount === 0 || fromWallet.includes(way);
  const purse = way === payByFund ? 'fund' : 'balance';
  const { reason = purchase, pendingOf } = bill;
  const unsettled =
    isAtOnce && pendingOf && purse === 'balance' ? Math.min(unsettledOf(world, user, pendingOf), amount) : 0;
  const own = bill.isCredit ? 0 : amount - unsettled;
  const shown = way === PayType.instalments ? withFee(amount, sent) : amount;
  if (isAtOnce) needMoney(world, user, own, purse);
  // What it is for may be gone by now: then nothing is paid.
  bill.created?.();

  const payment: Payment = {
    user,
    amount: shown,
    state: '等待支付',
    settle() {
      if (payment.state !== '等待支付') return;
      payIn(world, payment, user, own, isAtOnce ? { ...reason, purse } : undefined);
      advance(world, user, unsettled, { thing: payment });
      try {
        if (!isAtOnce) check?.();
        for (const [thing, fen] of parts) passOn(world, payment, thing, fen);
        bill.paid(way);
        payment.state = '支付成功';
        // An earlier visit to the payment app may end after a later one has begun.
        if (bill.id) paymentsOf(world).set(bill.id, payment);
        settle(world, payment, [], heldIn(world, payment));
      } catch (error) {
        payment.state = '支付失败';
        for (const [thing, fen] of parts)
          if (heldIn(world, payment) < own + unsettled) passOn(world, thing, payment, fen);
        walletOf(world, user).advanced -= unsettled;
        for (const [thing] of parts) payersBelated.set(thing, user);
        settle(world, payment, [[user, own, { ...reason, flow: Flow.refund, purse }]], unsettled);
        throw error;
      }
    },
  };
  for (const number of [OrderId, bill.id]) if (number) paymentsOf(world).set(number, payment);
  if (isAtOnce) {
    payment.settle();
    bill.goesOn?.();
  }
  return {
    ...(bill.id === undefined && { OrderId }),
    ...bill.response,
    ActionParam: isAtOnce ? '' : `${origin}/play/pay?payment=${OrderId}`,
  };
}

/** The payment that the payment app is opened with. */
export const paymentIn = (ActionParam: string): string => ActionParam.split('payment=')[1] ?? '';

/** What the payment app shows; nothing when there is no such payment. */
export const amountOf = (world: World, num: string): number | undefined => paymentsOf(world).get(num)?.amount;

/** The payment app reports that it has been paid. */
export function receive(world: World, num: string): void {
  try {
    paymentsOf(world).get(num)?.settle();
  } catch (error) {
    // Sold or run out meanwhile: the money has gone back, and the app learns it by the payment's state.
    if (!(error instanceof Refusal)) throw error;
  }
}

function stateOf(num: string, { world, user }: SignedVisit): { State: PayState } {
  const payment = paymentsOf(world).get(num);
  return payment?.user === user ? { State: payment.state } : refuse(3002, ['支付单不存在', 'There is no such payment']);
}

serveSignedIn(getPayState, ({ payOrderId }, visit) => stateOf(payOrderId, visit));
serveSignedIn(getDepositState, ({ furnaceId }, visit) => stateOf(furnaceId, visit));
serveSignedIn(getPayWays, ({ IsCardApply }) => (IsCardApply ? [PayType.alipay] : ways));

const instalmentFees = [
  { ID: '31', FQNum: 3, FeeRate: 2.3, InterestDiscount: 0 },
  { ID: '61', FQNum: 6, FeeRate: 4.5, InterestDiscount: 5 },
  { ID: '121', FQNum: 12, FeeRate: 7.5, InterestDiscount: 10 },
];
serveSignedIn(getInstalmentFees, () =>
  instalmentFees.map((fee) => ({ ...fee, MinMoney: 0, MaxMoney: 5000, IsUsedFee: true })),
);

function withFee(amount: number, { HBFQPayRequest }: PaymentFields): number {
  const terms =
    instalmentFees.find(({ ID }) => ID === HBFQPayRequest?.FQFeeConfigID) ??
    refuse(300106, ['请选择分期期数', 'Choose the number of instalments']);
  return Math.round(Number(inInstalments(yuan(amount), { ...terms, FqRate: terms.FeeRate }).due) * 100);
}

/** Yuan. Who pays more is warned of fraud. */
const LARGE = 2000;

serveSignedIn(getFraudWarning, ({ Amount }, visit) => ({
  IsTips: Number(Amount) >= LARGE,
  TipDes: `<p>${say(
    [
      '本次交易金额较大。请勿听信电话或聊天中的陌生人诱导购买，平台工作人员不会要求您交易。',
      'This is a large purchase. Never buy because somebody on the phone or in a chat tells you to: nobody from the platform does.',
    ],
    visit,
  )}</p>`,
}));

/** Whoever is being talked into a purchase can't pay for a while. */
const heldOf = (world: World, user: User) => world.part(`held ${user.id}`, () => ({ until: 0 }));
serveSignedIn(banUser, (_sent, { world, user }) => {
  heldOf(world, user).until = Date.now() + 5 * minute;
  return true;
});
