import { testService } from '@service/testService';
import { pages } from '@service/core/pages';
import { receive } from '@service/trade/payments';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { PayType } from '@/core/api/payments';
import * as events from '@/core/events';
import { isPaymentKey, stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { forgetPayment } from '@/trade/payment/followPayments';
import * as app from '@/trade/payment/paymentApp';
import * as openers from '@/trade/payment/usePaymentEnd';
import type { CashDeskType } from '@/trade/payment/cashDeskTypes';
import type { CashDeskParams } from '@/trade/payment/payable';
import { Payment } from './Payment';
import type { Choice } from './payRequests';

/** The buttons on the page that plays the payment app, in their order, and what the app says. "open": the user doesn't come back. */
const appEnds = {
  paid: [0, '9000'],
  cancelled: [1, '6001'],
  silent: [2, ''],
  minute: [3, ''],
  late: [4, '9000'],
  never: [5, '9000'],
  open: [-1, ''],
} as const;

export interface Opened extends Partial<Pick<CashDeskParams, 'opener' | 'askDue' | 'isFromOrder' | 'receiver'>> {
  type: CashDeskType;
  goodsNums?: readonly string[];
  orderIds?: readonly string[];
  [field: string]: unknown;
}

/** For tests: a cash desk against the service's handlers. `log` collects its events, toasts and navigation. */
export function testDesk() {
  const service = testService();
  const { world } = service;
  const user = world.userByPhone(demoPhone);
  const log: string[] = [];
  const told: openers.End[] = [];
  let visited = '';
  const say = (what: string, value?: unknown) =>
    void log.push(value === undefined ? what : `${what} ${JSON.stringify(value)}`);

  for (const name of ['navigate', 'push', 'replace', 'close'] as const) {
    jest.spyOn(Router, name).mockImplementation((...sent: unknown[]) => {
      if (sent.length) say(name, sent.length > 1 ? sent : sent[0]);
    });
  }
  jest.spyOn(events, 'emit').mockImplementation((name: string, ...[payload]: unknown[]) => say(name, payload));
  jest.spyOn(ToastUtil, 'showText').mockImplementation((text) => say(`“${text}”`));
  jest.spyOn(ToastUtil, 'showLongText').mockImplementation((text) => say(`“${text}”`));
  const showLink = jest.spyOn(ToastUtil, 'showLink').mockImplementation((text) => say(`“${text}”`));
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('desk');

  const { tellOpener } = openers;
  jest.spyOn(openers, 'tellOpener').mockImplementation((opener, ended) => {
    told.push(ended.end);
    tellOpener(opener, ended);
  });

  const desk = {
    service,
    user,
    log,
    /** What the openers were told. */
    told,
    appEnd: 'paid' as keyof typeof appEnds,
    /** A listing whose Steam offer the buyer sends. */
    listing: () =>
      [...world.listings.values()].find(
        ({ trade, state, price, seller }) =>
          trade === 'sale' && state === 'live' && price < 5000 && !seller.delivery.automatic && seller !== user,
      )!,
    /** Opens a desk. What a test leaves out is made up, for any business. */
    open(opened: Opened): Payment {
      const { num, price } = desk.listing();
      const money = (price / 100).toFixed(2);
      const made = { money, goodsNums: [num], sellPrice: money, rental: {} };
      return new Payment({ ...made, ...opened } as unknown as CashDeskParams, 'desk');
    },
    choose: ({ money }: Payment, more: Partial<Choice> = {}): Choice => ({
      way: PayType.balance,
      due: money,
      price: money,
      receiver: { SteamId: user.accounts[0]!.steamId, NickName: '' },
      ...more,
    }),
    /** Taps the latest toast that opens something. */
    tapToast: () => showLink.mock.lastCall![1](),
    /** The money of the latest visit to the payment app arrives. */
    arrive: () => receive(world, visited),
    /** Forgets what was paid, clears the log and signs the user in again. */
    reset() {
      stored.keys().filter(isPaymentKey).forEach(forgetPayment);
      log.length = 0;
      told.length = 0;
      service.seen.length = 0;
      stored.change({
        LanguageAutoKey: false,
        TokenKey: makeToken('access', user.id),
        USERINFO: { UserId: user.id } as never,
      });
    },
  };

  jest.spyOn(app, 'aliPay').mockImplementation(async (order) => {
    const payment = new URL(order).searchParams.get('payment')!;
    visited = payment;
    const [end, resultStatus] = appEnds[desk.appEnd];
    if (end < 0) return new Promise(() => undefined);
    pages.find(({ path }) => path === '/play/pay/end')!.draw({ payment, end: String(end) }, { world, origin: '' });
    return { resultStatus, memo: '' };
  });
  return desk;
}
