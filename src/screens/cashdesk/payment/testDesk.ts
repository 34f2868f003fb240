import type { Id } from '@/core/helpers/sameId';
import { testService } from '@service/testService';
import { pages } from '@service/core/pages';
import { receive } from '@service/trade/payments';
import { demoPhone } from '@service/world';
import { PayType } from '@/core/api/payments';
import * as events from '@/core/events';
import { isPaymentKey, stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { forgetPayment } from '@/trade/payment/followPayments';
import * as app from '@/trade/payment/paymentApp';
import * as openers from '@/trade/payment/usePaymentEnd';
import type { CashDeskParams, CashDeskType, Payable } from '@/trade/payment/payable';
import { buttonsOf } from './buttons';
import { Desk } from './Desk';
import type { Choice } from './business';
import { signIn } from '@/testing/signIn';

/** The buttons of the page that plays the payment app, in order, with the result that each returns. "open": the user doesn't come back. */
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
  goodsNums?: readonly Id[];
  orderIds?: readonly Id[];
  [field: string]: unknown;
}

const price = { deposit: 1, transferFee: 0, gameId: '730' };
const rental = { price: 1, deposit: 1, KLVGameId: 1, KlvRentType: 1, hours: 10 };
const publishing = { SteamId: '1', SteamGroups: [], PublishType: 1, PayScene: 4, SumDeposit: 1, Assets: [] } as const;
const supply = { UnitPrice: 1, Bond: 1 };

/** Parameters that these payments need besides amounts and ids. */
const prepared: { [Type in CashDeskType]?: Partial<Payable<Type>> } = {
  4: { reletDay: '1' },
  6: price,
  7: price,
  8: price,
  10: { alias: 'supply 1', body: { ...supply, PurchaseId: '1', GoodsIds: ['1'], IsThirdGood: false, SumBond: 1 } },
  11: price,
  12: { rental },
  13: { rental },
  15: { sellPrice: 1, rentAmount: 1 },
  17: { unitPrice: 1, buyCount: 1 },
  18: {
    alias: 'stock 1',
    body: { FlowId: '1', GameId: '730', PurchaseInfos: [{ ...supply, PurchaseId: '1', SupplyCount: 1 }], SumBond: 1 },
  },
  101: { alias: 'items 1', body: publishing },
  102: { alias: 'listings 1', body: publishing },
  201: { alias: 'furnace 1', body: { FurnaceID: '', PayScene: 4 } },
  202: {
    body: {
      Goods: [],
      OrderType: 9,
      PayScene: 4,
      ReturnUrl: '',
      IsBatchBuy: false,
      FurnaceId: '1',
      CreateFrom: 3,
      GameID: '730',
      ReplaceBusinessType: 0,
    },
  },
  205: { body: { FormulaId: '1', RewardRate: 0.1, PublishType: 1, IsRetrieve: false, PayMoney: 1, PayScene: 4 } },
  206: { body: { SJNum: '1', SteamId: '1', ReceiveOrderMats: [], PayScene: 4 } },
};

/** A cash desk with its buttons. */
const openDesk = (params: CashDeskParams) => {
  const desk = new Desk(params, 'desk');
  return Object.assign(desk, buttonsOf(desk));
};
export type Payment = ReturnType<typeof openDesk>;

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
    /** The results that were reported to the openers. */
    told,
    appEnd: 'paid' as keyof typeof appEnds,
    /** A listing whose seller accepts counter-offers, and whose Steam offer the buyer sends. */
    listing: () =>
      [...world.listings.values()].find(
        ({ trade, state, price, bargain, seller }) =>
          trade === 'sale' &&
          state === 'live' &&
          price < 5000 &&
          bargain &&
          !seller.delivery.automatic &&
          seller !== user,
      )!,
    /** Opens a desk, with made-up values for the parameters that a test leaves out. */
    open(opened: Opened): Payment {
      const { num, price } = desk.listing();
      const money = (price / 100).toFixed(2);
      return openDesk({
        money,
        goodsNums: [num],
        ...prepared[opened.type],
        ...opened,
      } as unknown as CashDeskParams);
    },
    choose: ({ money }: Payment, more: Partial<Choice> = {}): Choice => ({
      way: PayType.balance,
      due: money,
      price: money,
      receiver: { SteamId: user.accounts[0]!.steamId, NickName: '' },
      ...more,
    }),
    /** Taps the link of the latest toast. */
    tapToast: () => showLink.mock.lastCall![1](),
    /** Completes the latest payment in the payment app. */
    arrive: () => receive(world, visited),
    /** Clears stored payments and the log, and signs the user in again. */
    reset() {
      stored.keys().filter(isPaymentKey).forEach(forgetPayment);
      log.length = 0;
      told.length = 0;
      service.seen.length = 0;
      signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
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
