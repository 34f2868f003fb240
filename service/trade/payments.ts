import { getFraudWarning, getPayState, type PayState } from '@/core/api/payments';
import { getDepositState } from '@/screens/cashdesk/api';
import { serveSignedIn, refuse, type SignedVisit } from '../core/dispatch';
import { drawPage, escape, pages } from '../core/pages';
import { yuan } from '../records/records';
import { spend, spendable, walletOf } from './wallets';
import type { World } from '../world';
import { randomFrom } from '../world/random';
import type { Name } from '../world/terms';

/** Yuan. Who pays more is reminded that nobody should be talked into it. */
const LARGE = 2000;

serveSignedIn(getFraudWarning, ({ Amount }, { language }) => {
  const text =
    language === '1'
      ? 'This is a large purchase. Never buy because somebody on the phone or in a chat tells you to: nobody from the platform does.'
      : '本次交易金额较大。请勿听信电话或聊天中的陌生人诱导购买，平台工作人员不会要求您交易。';
  return { IsTips: Number(Amount) >= LARGE, TipDes: `<p>${text}</p>` };
});

interface Payment {
  /** Fen. */
  amount: number;
  state: PayState;
  /** Moves on what is paid for. False: it can't be had any more, and the money goes back. */
  settle: () => boolean;
}

const paymentsOf = (world: World): Map<string, Payment> => world.part('payments', () => new Map());
const random = randomFrom(`payments ${Date.now()}`);

/** Before anything is created that only the balance can pay. */
export function needBalance(way: unknown, amount: number, { world, user }: SignedVisit, pendingOf?: string): void {
  if (Number(way) === -1 && spendable(walletOf(world, user), pendingOf) < amount)
    refuse(300102, ['账户余额不足', 'Your balance is too small']);
}

function arrive(payment: Payment | undefined): void {
  if (payment?.state === '等待支付') payment.state = payment.settle() ? '支付成功' : '支付失败';
}

/**
 * Takes money for something: from the balance at once, or by the payment app, which is a page of ours.
 * Answers the payment's number, and what the app is opened with.
 */
export function charge(
  way: unknown,
  amount: number,
  settle: () => boolean,
  visit: SignedVisit,
  pendingOf?: string,
): { OrderId: string; ActionParam: string } {
  const { world, user, origin } = visit;
  const OrderId = random.digits(20);
  const payment: Payment = { amount, state: '等待支付', settle };
  needBalance(way, amount, visit, pendingOf);
  if (Number(way) === -1) spend(walletOf(world, user), amount, pendingOf);
  paymentsOf(world).set(OrderId, payment);
  const isSettled = Number(way) === -1 || amount === 0;
  if (isSettled) arrive(payment);
  return { OrderId, ActionParam: isSettled ? '' : `${origin}/play/pay?payment=${OrderId}` };
}

const stateOf = (world: World, id: string) => ({
  State: (paymentsOf(world).get(id) ?? refuse(3002, ['支付单不存在', 'There is no such payment'])).state,
});

serveSignedIn(getPayState, ({ payOrderId }, { world }) => stateOf(world, payOrderId));
serveSignedIn(getDepositState, ({ furnaceId }, { world }) => stateOf(world, furnaceId));

interface Ending {
  name: Name;
  says: { resultStatus?: string; memo?: Name };
  /** When the money arrives, in milliseconds; never when left out. */
  after?: number;
}

/** How a visit to the payment app can end: what it says isn't always what happens. */
const endings: Ending[] = [
  { name: ['确认付款', 'Pay'], says: { resultStatus: '9000' }, after: 0 },
  { name: ['取消付款', 'Cancel'], says: { resultStatus: '6001', memo: ['用户中途取消', 'You cancelled the payment'] } },
  { name: ['付款后直接返回（4 秒后到账）', 'Pay and just come back (arrives in 4 s)'], says: {}, after: 4000 },
  { name: ['付款（3 秒后到账）', 'Pay (arrives in 3 s)'], says: { resultStatus: '9000' }, after: 3000 },
  { name: ['显示已付款，但始终不到账', 'Say “paid”, but nothing arrives'], says: { resultStatus: '9000' } },
];

pages.push({
  path: '/play/pay',
  draw: (query, { world }) => {
    const place = query.language === '1' ? 1 : 0;
    const amount = yuan(paymentsOf(world).get(query.payment ?? '')?.amount ?? 0).toFixed(2);
    const buttons = endings.map(
      ({ name, says }, end) =>
        `<button${end ? '' : ' class="first"'} data-tell="/play/pay/end?payment=${escape(query.payment ?? '')}&end=${end}" data-say="${escape(JSON.stringify({ ...says, memo: says.memo?.[place] }))}">${escape(name[place])}</button>`,
    );
    return drawPage(
      query,
      ['支付宝', 'Alipay'][place]!,
      `<p style="margin:16px 0;text-align:center;font-size:34px;font-weight:600;opacity:1">¥${amount}</p>${buttons.join('')}`,
    );
  },
});

pages.push({
  path: '/play/pay/end',
  draw: (query, { world }) => {
    const after = endings[Number(query.end)]?.after;
    const payment = paymentsOf(world).get(query.payment ?? '');
    if (after === 0) arrive(payment);
    else if (after) setTimeout(() => arrive(payment), after).unref();
    return '';
  },
});
