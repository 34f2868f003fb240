import { frontPage } from '@/core/navigation/page';
import { reply, testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { counterOffersOf } from '@service/trade/orders/counterOffers';
import { ordersOf, type Order } from '@service/trade/orders/orders';
import { amountOf, pay, receive } from '@service/trade/payments';
import { rentOwed } from '@service/records/listingRecords';
import { Flow, recharge, walletOf } from '@service/trade/wallets';
import { demoPhone, type Listing, type User } from '@service/world';
import { randomFrom } from '@service/world/random';
import { storage } from '@/platform/storage';
import { OrderState, TradeType } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import { toMoney } from '@/core/helpers/money';
import type { ListingRecord } from '@/trade/listings/listing';
import { type CashDeskParams, CashDeskType, type Payable, type RechargeParams } from '@/trade/payment/payable';
import type { PaymentResult } from '@/trade/payment/paymentApp';
import type { PaymentFields } from '../api';
import type { Payment } from './testDesk';

/*
 * Plays random courses of a purchase, and holds what the app says against what the server knows. A failure names the shortest course that
 * shows it. In the shell:
 *
 *   COURSES=1000 npx jest chance                         plays more of them, and says how many fail
 *   PLAY='buy → balance, unanswered' npx jest chance     plays one, and prints what happens
 */

jest.useFakeTimers({ now: Date.parse('2026-03-02T12:00:00+08:00') });
const service = testService();
const { world } = service;
const [second, minute] = [1000, 60_000];
const wait = (time: number) => jest.advanceTimersByTimeAsync(time);

/** What can happen next, by name. A step returns the time that it takes, if it isn't a tap. */
type Steps = Record<string, () => number | void>;

const pays = (step: string) => ['balance', 'voucher', 'app'].includes(step);
/** Here, a voucher covers all that is paid so: the payment app is chosen, and doesn't open. */
const byVoucher = PayType.huabei;

/** What can become of a request that pays. */
const fates = ['refused', 'unsent', 'unanswered', 'late', 'cut off'] as const;
type Fate = (typeof fates)[number] | undefined;

/** How a visit to the payment app can end: what the app says, and when the money arrives. */
const appEnds: Record<string, [says: string, after?: number]> = {
  pay: ['9000', 0],
  'pay, arrives in 3 s': ['9000', 3 * second],
  'pay, arrives in 4 min': ['9000', 4 * minute],
  'pay, never arrives': ['9000'],
  cancel: ['6001'],
  'come back': [''],
  'come back, arrives in 15 s': ['', 15 * second],
  'come back, arrives in 1 min': ['', minute],
};

interface Visit {
  payment: string;
  desk: CashDeskParams;
  tab: Tab;
  end: (resultStatus: string) => void;
}

const begin = (seed: string) => ({
  random: randomFrom(seed),
  user: undefined as unknown as User,
  listings: [] as Listing[],
  /** Another account is in use. */
  isAway: false,
  /** How long the server takes to say what has become of a payment. */
  answersTake: 0,
  /** The user has bought something on another device, which this one says nothing of. */
  isOnPhone: false,
  fate: undefined as Fate,
  /** How many were opened, and those that still are: the one in front comes first. */
  opened: 0,
  tabs: [] as Tab[],
  /** Open payment apps. */
  visits: [] as Visit[],
  /** What only one tab does, by name: when it has ended there, or that tab has closed. */
  running: new Map<string, Promise<unknown>>(),
  /** What the desks were for, by the keys of their openers. */
  openers: new Map<string, CashDeskParams>(),
  /** What the user reads about the purchase, and what the openers are told. */
  said: [] as string[],
  log: [] as string[],
  faults: new Set<string>(),
  /** What the payment app has brought, in fen. */
  cameIn: 0,
  /** Of what can be paid again and again: how often it was, and how often the user has heard of it. */
  paid: { renewal: 0, bounty: 0, furnace: 0 },
  told: { renewal: 0, bounty: 0, furnace: 0 },
  /** The same when the user last opened a desk. */
  heard: { renewal: 0, bounty: 0, furnace: 0 },
  /** How often money came for what was paid already, and how often the user has agreed to that. */
  doubles: 0,
  yeses: 0,
  /** As far as the app can know, a payment may have taken money, or may still do so. */
  mayBePaid: false,
});

/** The course that is being played. */
let now = begin('');

/** What can be paid again and again, and the place that late news of it names. */
const repeatable = {
  renewal: { type: CashDeskType.renewLease, path: 'Rent/Relet', place: 'mine_rent_list' },
  bounty: { type: CashDeskType.createBounty, path: 'SJReplace/CreateSJ', place: 'my_bounties' },
  furnace: { type: CashDeskType.createFurnace, path: 'Furnace/FurnacePayHandle', place: 'furnace_of_my' },
} as const;
type Repeatable = keyof typeof repeatable;
const repeatables = Object.keys(repeatable) as Repeatable[];

/** What can be bought once, by how it is offered: the step that does so, and the desk's type. */
const purchases = {
  sale: ['buy', CashDeskType.buy],
  presale: ['buy ahead', CashDeskType.buyPreSale],
  package: ['buy a package', CashDeskType.buyPackage],
  transfer: ['take a lease over', CashDeskType.takeOverLease],
} as const;
type Offered = keyof typeof purchases;
const offered = Object.keys(purchases) as Offered[];
const isPurchase = ({ type }: CashDeskParams) => offered.some((how) => purchases[how][1] === type);

const FEE = 1000;
for (const what of repeatables)
  service.before(repeatable[what].path, ({ sent }) => {
    const { user, paid, heard, yeses, faults, random } = now;
    if (paid[what] > heard[what] + yeses)
      faults.add(`a ${what} was paid while its user paid again, without a question`);
    const visit = { world, user, language: '2', origin: 'http://service.local', headers: {} };
    const id = random.digits(9);
    const bill = {
      amount: FEE,
      paid: () => void paid[what]++,
      ...(what === 'furnace' && { id, response: { FurnaceID: id } }),
    };
    return reply(pay(sent as PaymentFields, bill, visit));
  });

const respond = globalThis.fetch;
const lost = () => new TypeError('Network request failed');
globalThis.fetch = async (address, init) => {
  const body = String(init?.body);
  const fate = /"(PayType|RechargeType)"/.test(body) ? now.fate : undefined;
  if (fate === 'refused')
    return { status: 200, text: async () => JSON.stringify(reply(null, 500, 'busy')) } as Response;
  if (fate === 'unsent') throw lost();
  // The service takes it from the balance.
  const sent = body.replace(`"PayType":${byVoucher}`, `"PayType":${PayType.balance}`);
  const response = await respond(address, sent === body ? init : { ...init, body: sent });
  const isSlow = now.answersTake && /GetMyOrdersList|PayState|QueryWaitSendOfferOrders/.test(String(address));
  if (isSlow) await new Promise((resolve) => setTimeout(resolve, now.answersTake));
  if (fate === 'late') await new Promise((resolve) => setTimeout(resolve, 20 * second));
  if (fate === 'cut off') {
    service.isLost = true;
    setTimeout(() => (service.isLost = false), 10 * second);
  }
  if (fate === 'unanswered' || service.isLost) throw lost();
  return response;
};

type Tab = ReturnType<typeof loadApp>;

/** Loads the app's modules once more: tabs share only what is stored. */
function loadApp() {
  let hear = (_keys: readonly string[]) => undefined as void;
  let end = () => undefined as void;
  let closed = Promise.resolve();
  let isOpen = false;
  let desk: Payment | undefined;
  /** What the latest desk was for, and since when it has looked so. */
  let latest: CashDeskParams | undefined;
  let since = 0;
  let leave = () => undefined as void;
  /** What the balance is recharged for, by the keys of the pages that ask for the sum. */
  const toppedUp = new Map<string, CashDeskParams>();
  const say = (text: string, about?: CashDeskParams) => {
    if (!isOpen) return;
    now.log.push(`  ${text}`);
    if (session.owner !== now.user.id && !text.startsWith('opener')) now.faults.add(`somebody else reads ${text}`);
    judge(text, about);
  };

  jest.resetModules();
  jest.doMock('@/platform/random', () => ({ newId: () => now.random.digits(9) }));
  jest.doMock('@/platform/storage', () => ({
    storage: {
      read: (key: string) => (isOpen ? storage.read(key) : undefined),
      // Browsers keep no order.
      keys: () => (isOpen ? storage.keys().sort() : []),
      write(news: Record<string, string | undefined>) {
        if (!isOpen) return;
        storage.write(news);
        for (const other of now.tabs) if (other !== tab) setTimeout(() => other.hear(Object.keys(news)));
      },
      onOutsideChange: (listener: typeof hear) => (hear = listener),
    },
  }));
  jest.doMock('@/platform/page', () => ({
    ...jest.requireActual<object>('@/platform/page'),
    inOneTab: (name: string, run: () => Promise<void>) => {
      const isFree = now.running.get(name) ?? Promise.resolve();
      now.running.set(
        name,
        isFree.then(() => (isOpen ? Promise.race([closed, run()]) : undefined)),
      );
    },
  }));
  jest.doMock('@/trade/payment/paymentApp', () => ({
    ...jest.requireActual<object>('@/trade/payment/paymentApp'),
    aliPay: (order: string) =>
      new Promise<PaymentResult>((resolve) => {
        const payment = new URL(order).searchParams.get('payment')!;
        now.mayBePaid = true;
        now.visits.push({ payment, desk: latest!, tab, end: (resultStatus) => resolve({ resultStatus, memo: '' }) });
      }),
  }));
  jest.doMock('@/trade/payment/usePaymentEnd', () => ({
    tellOpener: (opener: string, { end: how }: { end: string }) => {
      say(`opener: ${how}`, now.openers.get(opener));
      const payment = toppedUp.get(opener);
      toppedUp.delete(opener);
      if (payment && !desk) openDesk({ ...payment, awaitsMoney: how !== 'unpaid' });
    },
  }));

  const { addTexts } = jest.requireActual<typeof import('@/core/i18n/texts')>('@/core/i18n/texts');
  const { session } = jest.requireActual<typeof import('@/core/login/session')>('@/core/login/session');
  const { withoutUser } = jest.requireActual<typeof import('@/core/login/logout')>('@/core/login/logout');
  const { Router } = jest.requireActual<typeof import('@/core/navigation/router')>('@/core/navigation/router');
  const { connection } = jest.requireActual<typeof import('@/core/net/connection')>('@/core/net/connection');
  const { showFailure } = jest.requireActual<typeof import('@/core/net/actions')>('@/core/net/actions');
  const { stored } = jest.requireActual<typeof import('@/core/store')>('@/core/store');
  const { ToastUtil } = jest.requireActual<typeof import('@/core/ToastUtil')>('@/core/ToastUtil');
  const { buyListing } = jest.requireActual<typeof import('@/trade/actions/buy')>('@/trade/actions/buy');
  const { needAllInStock, needStock } =
    jest.requireActual<typeof import('@/trade/actions/checks')>('@/trade/actions/checks');
  const { findOwnOrders } = jest.requireActual<typeof import('@/trade/orders/ownOrder')>('@/trade/orders/ownOrder');
  const { showsAsBeingPaid } =
    jest.requireActual<typeof import('@/trade/payment/openPayments')>('@/trade/payment/openPayments');
  const { resumePayments } = jest.requireActual<typeof import('@/trade/payment/followPayments')>(
    '@/trade/payment/followPayments',
  );
  const { getGotoCashDesk } =
    jest.requireActual<typeof import('@/trade/payment/shortcuts')>('@/trade/payment/shortcuts');
  const { buttonsOf } = jest.requireActual<typeof import('./buttons')>('./buttons');
  const { Desk } = jest.requireActual<typeof import('./Desk')>('./Desk');

  const closeDesk = () => {
    if (!desk) return;
    leave();
    desk = undefined;
    since = Date.now();
  };
  const openDesk = (params: CashDeskParams) => {
    closeDesk();
    const own = new Desk(params, 'desk');
    const opened = (desk = Object.assign(own, buttonsOf(own)));
    latest = params;
    now.openers.set(params.opener!, params);
    let { step } = opened;
    const unlisten = opened.subscribe(() => {
      const { shown } = opened;
      if (shown.isClosed) return;
      if (shown.success) say('dialog: success', params);
      else if (shown.step !== step && dialogs.includes(shown.step)) say(`dialog: ${shown.step}`, params);
      if (shown.step !== step) since = Date.now();
      step = shown.step;
    });
    leave = () => (unlisten(), opened.unmount());
  };
  const open = (name: string, params?: unknown) => {
    if (name === '/CashDeskView') openDesk(params as CashDeskParams);
    else if (name === '/Recharge') {
      toppedUp.set(Router.getCurrentKey()!, (params as RechargeParams).payment!);
      void getGotoCashDesk(frontPage(), { type: CashDeskType.recharge, money: '10.00' });
    } else now.log.push(`  opens ${name}`);
  };
  const replace = (name: string, params?: unknown) => (closeDesk(), open(name, params));
  Object.assign(Router, {
    getCurrentKey: () => (desk ? 'desk' : `page ${now.openers.size}`),
    getCurrentRouteName: () => '/SKUGoodsDetail',
    isContainRouterName: () => false,
    close: (...keys: string[]) => void (keys.includes('desk') && closeDesk()),
    navigate: open,
    push: open,
    replace,
  } satisfies Partial<Record<keyof typeof Router, unknown>>);

  // Without the app's texts, toasts show the keys. Some name a place, and may be about another payment than that of the desk.
  for (const key of ['paid_late', 'failed_late', 'pay_pending'])
    addTexts({ [key]: [`${key} {{place}}`, `${key} {{place}}`] });
  const toast = (text: string) =>
    say(`“${text}”`, !text.includes(' ') && (desk || since === Date.now()) ? latest : undefined);
  Object.assign(ToastUtil, { showText: toast, showLongText: toast, showLink: toast });

  const deskSteps = (payment: Payment): Steps => {
    const { step, isClosed, success } = payment.shown;
    const taps = (...names: (keyof Payment)[]): Steps =>
      Object.fromEntries(names.map((name) => [name, () => void (payment[name] as () => unknown)()]));
    if (success) return taps('sureClick');
    if (isClosed) return {};
    if (step === 'unpaid' || step === 'late') return taps('completedPayClick', 'continuePayClick', 'cancelPayClick');
    if (step === 'failed') return taps('cancelPayClick', 'goToDetailClick');
    if (step === 'pending') return taps('lookClick', 'laterClick');
    if (step === 'earlier') return taps('payAnyway', 'lookAtEarlier', 'stayAtSheet');
    if (step !== 'sheet') return Date.now() - since < 15 * second ? {} : taps('leave');
    const { money, params } = payment;
    const receiver = { SteamId: now.user.accounts[0]!.steamId, NickName: '' };
    const payBy =
      (way: PayType, due = money) =>
      () =>
        void payment.pay({ way, due, price: money, receiver });
    return {
      ...(params.type !== CashDeskType.recharge && {
        balance: payBy(PayType.balance),
        voucher: payBy(byVoucher, '0.00'),
        'top up': () => payment.goToRecharge({ way: PayType.balance, due: money, price: money, receiver }, '10.00'),
      }),
      app: payBy(PayType.alipay),
      ...taps('leave'),
    };
  };

  const pageSteps = (): Steps => {
    const { listings } = now;
    const rows = listings.map(({ num, price }) => ({ GoodsNum: num, Price: price / 100 }) as ListingRecord);
    const goodsNums = listings.map(({ num }) => num);
    const total = toMoney(listings.reduce((sum, { price }) => sum + price, 0) / 100);
    const [{ trade, price, deposit, lease }] = listings as [Listing];
    const isSale = trade === 'sale';
    const unpaid = isSale && ownOrders().find((order) => !isPaid(order));
    const tap = (action: () => Promise<unknown>) => () => void action().catch(showFailure);
    const askDue = () => Promise.resolve('10.00');
    const [name, type] = purchases[trade as Offered];
    const { plain, renewed } = lease ? rentOwed(lease) : { plain: 0, renewed: 0 };
    const [sellPrice, rentAmount] = [price / 100, (plain + renewed) / 100];
    const ways: Partial<Record<typeof trade, object>> = {
      presale: { deposit: toMoney(deposit / 100), gameId: '730' },
      transfer: { sellPrice, rentAmount, money: toMoney(sellPrice + rentAmount) },
    };
    return {
      [name]: tap(async () => {
        if (isSale) return buyListing(frontPage(), rows[0]!);
        if (trade === 'presale') await needStock(frontPage(), rows[0]!);
        return getGotoCashDesk(frontPage(), { type, money: total, goodsNums, ...ways[trade] } as Payable);
      }),
      ...(rows[1] && {
        'buy all': tap(async () => {
          await needAllInStock(frontPage(), rows, () => undefined);
          await getGotoCashDesk(frontPage(), { type: CashDeskType.buy, money: total, goodsList: rows, goodsNums });
        }),
      }),
      ...(unpaid && {
        'pay the order': tap(() =>
          getGotoCashDesk(frontPage(), {
            type: CashDeskType.buy,
            money: toMoney(unpaid.price / 100),
            orderIds: [unpaid.num],
            isFromOrder: true,
            goodsNums: [unpaid.listing.num],
          }),
        ),
      }),
      ...(isSale && {
        offer: tap(async () => {
          await needStock(frontPage(), rows[0]!);
          const money = toMoney((price * 0.9) / 100);
          const [num = ''] = goodsNums;
          await getGotoCashDesk(frontPage(), { type: CashDeskType.counterOffer, money, goodsNums: [num] });
        }),
      }),
      renew: tap(() =>
        getGotoCashDesk(frontPage(), {
          type: CashDeskType.renewLease,
          money: '10.00',
          orderIds: ['lease'],
          reletDay: '1',
          askDue,
        }),
      ),
      create: tap(async () => {
        const terms = { FormulaId: 'F1', RewardRate: 0.1, PublishType: 1, IsRetrieve: false } as const;
        const body = { ...terms, PayMoney: 10, PayScene: 4 } as const;
        await getGotoCashDesk(frontPage(), {
          type: CashDeskType.createBounty,
          money: '10.00',
          alias: 'bounty 1.00',
          body,
        });
      }),
      'open a furnace': tap(async () => {
        const body = { FurnaceID: '', FormulaID: 'F2', PayScene: 4 } as const;
        await getGotoCashDesk(frontPage(), {
          type: CashDeskType.createFurnace,
          money: '10.00',
          alias: 'furnace F2',
          body,
          askDue,
        });
      }),
      recharge: tap(() => getGotoCashDesk(frontPage(), { type: CashDeskType.recharge, money: '10.00' })),
    };
  };

  const tab = {
    hear: (keys: readonly string[]) => hear(keys),
    getDesk: () => desk,
    closeDesk,
    steps: (): Steps => (desk ? { ...deskSteps(desk), 'go back': closeDesk } : pageSteps()),
    /** What the page of a listing shows. */
    page: async ({ num, state }: Listing): Promise<string> => {
      if (showsAsBeingPaid({ goodsNums: [num] })) return 'being paid';
      if (state === 'live') return 'for sale';
      const [order] = await findOwnOrders([num]);
      return order ? `order ${order.OrderNo}` : 'sold';
    },
    signIn: ({ id }: User) =>
      stored.change({ ...withoutUser(), TokenKey: makeToken('access', id, 1e6), USERINFO: { UserId: id } as never }),
    expire: () => stored.remove('TokenKey'),
    open() {
      isOpen = true;
      toppedUp.clear();
      closed = new Promise((resolve) => (end = resolve));
      hear(storage.keys());
      connection.found(false);
      resumePayments();
    },
    close() {
      closeDesk();
      isOpen = false;
      end();
      // Whatever still runs in it finds nobody signed in.
      hear(storage.keys());
    },
  };
  return tab;
}

/** Loading takes long: after a course, its tabs are there for the next one. */
const loaded: Tab[] = [];

/** Opens the app in another browser tab, or again after it was closed. */
function openTab(): void {
  const tab = (loaded[now.opened] ??= loadApp());
  now.opened++;
  now.tabs.unshift(tab);
  tab.open();
}

function closeTab(tab: Tab): void {
  now.tabs = now.tabs.filter((each) => each !== tab);
  tab.close();
  // The openers of its desks have gone, too.
  now.said = now.said.filter((text) => !text.startsWith('opener'));
}

// What the server knows.
const ownOrders = () =>
  [...ordersOf(world).values()].filter(
    ({ buyer, tradeType, state }) =>
      buyer === now.user && tradeType !== TradeType.counterOffer && state !== OrderState.cancelled,
  );
const isPaid = ({ state }: Order) => state !== OrderState.unpaid;
const orderOf = (listing: Listing) => ownOrders().find((order) => order.listing === listing);
const isBought = (listing: Listing) => ownOrders().some((order) => isPaid(order) && order.listing === listing);
const listingsOf = ({ goodsNums = [] }: CashDeskParams) => now.listings.filter(({ num }) => goodsNums.includes(num));

/** The steps of the desk that ask or tell something. The others show the sheet or a spinner. */
const dialogs: readonly string[] = ['pending', 'late', 'unpaid', 'failed', 'earlier'];

const successes = /success|paid_late|opener: paid/;
const failures = /pay_failed|: failed/;
const sales = /sy_cannotbuy|售出/;
const doubts = /pending|late$/;

/** What is said has to be so at that moment. `about`: what the desk is for that says it, where that is known. */
function judge(text: string, about?: CashDeskParams): void {
  const { faults, said, listings, mayBePaid, isOnPhone } = now;
  if (/^dialog: (earlier|pending)/.test(text) && !mayBePaid) faults.add(`${text}, though nothing can have been paid`);
  for (const what of repeatables) {
    const { type, place } = repeatable[what];
    const isNow = about?.type === type && /“(renewed|sy_pay_success)/.test(text);
    if (isNow || text.includes(`paid_late ${place}`)) now.told[what]++;
    if (isNow && !now.paid[what]) faults.add(`says ${text} of a ${what} that isn’t paid`);
  }
  if (about ? !isPurchase(about) : text.includes(' ') && !text.includes('mine_buy_list')) return;
  if ([successes, failures, sales, doubts].some((each) => each.test(text))) said.push(text);
  const isAllBought = about ? listingsOf(about).every(isBought) : listings.some(isBought);
  const isAllOrdered = (about ? listingsOf(about) : listings).every(orderOf);
  const isFalse = (failures.test(text) && isAllBought && !isOnPhone) || (sales.test(text) && isAllOrdered);
  if (successes.test(text) ? !isAllBought : isFalse) faults.add(`says ${text}, which isn’t so`);
}

/** The pages of the listings have to show how it is, as long as they can be loaded. */
async function lookAtPages({ page }: Tab): Promise<string[]> {
  const { answersTake } = now;
  now.answersTake = 0;
  const shown = await Promise.all(now.listings.map(page));
  now.answersTake = answersTake;
  now.listings.forEach((listing, at) => {
    const order = orderOf(listing);
    const is = listing.state === 'live' ? 'for sale' : order ? `order ${order.num}` : 'sold';
    if (shown[at] === is || shown[at] === 'being paid') return;
    now.faults.add(`a page shows “${shown[at]}” for “${is}”`.replace(/(order) \d+/g, '$1'));
  });
  return shown;
}

function check(before: number): void {
  const { user, listings, tabs, said, faults, cameIn, paid, told, doubles, yeses, isOnPhone } = now;
  const offers = counterOffersOf(world).filter(({ stage, order }) => stage === 'waiting' && order.buyer === user);
  const bought = [...ownOrders().filter(isPaid), ...offers.map(({ order }) => order)];
  const worth = bought.reduce((sum, { price }) => sum + price, FEE * (paid.renewal + paid.bounty + paid.furnace));
  const { balance, movements } = walletOf(world, user);
  // Whoever takes a lease over may get its rent.
  const rents = movements.reduce((sum, { flow, amount }) => sum + (flow === Flow.rentOut ? amount : 0), 0);
  if (before + cameIn + rents - balance !== worth) faults.add('the money is wrong');
  if (doubles > yeses) faults.add('paid twice without a question');
  for (const what of repeatables)
    if (paid[what] > told[what] + yeses) faults.add(`a ${what} was paid more often than the user has heard`);

  const isOpener = (text: string) => text.startsWith('opener');
  for (const last of [said.findLast((text) => !isOpener(text)), said.findLast(isOpener)])
    if (last && !isOnPhone && listings.every(isBought) && !successes.test(last))
      faults.add(`bought, and the last word is ${last}`);
  for (const shown of tabs.map((tab) => tab.getDesk()?.shown))
    if (shown && !shown.isClosed && !shown.success && shown.step !== 'sheet' && !dialogs.includes(shown.step))
      faults.add(`shows “${shown.step}” for ever`);
}

/** Money arrives from the payment app. */
function arrive({ payment, desk }: Visit): void {
  if (isPurchase(desk) && listingsOf(desk).every(isBought)) now.doubles++;
  now.cameIn += amountOf(world, payment) ?? 0;
  receive(world, payment);
}

function userSteps(): Steps {
  const [tab] = now.tabs;
  const visit = now.visits.find((each) => each.tab === tab);
  if (!visit) return now.isAway ? {} : tab!.steps();
  const end = ([says, after]: (typeof appEnds)[string]) => {
    now.visits = now.visits.filter((each) => each !== visit);
    if (after === 0) arrive(visit);
    else if (after) setTimeout(() => arrive(visit), after);
    visit.end(says);
  };
  const ends = Object.fromEntries(Object.entries(appEnds).map(([name, how]) => [name, () => end(how)]));
  // In the browser, the desk is there beside it.
  return now.isAway ? ends : { ...ends, ...tab!.steps() };
}

const stranger = world.userByPhone(demoPhone);

function otherSteps(): Steps {
  const { tabs, listings, isAway } = now;
  const live = listings.find(({ state }) => state === 'live');
  return {
    ...(live && {
      'somebody else buys': () => world.withdraw(live, 'sold'),
      'buy on the phone': () => {
        now.isOnPhone = true;
        now.yeses++;
        const headers = { Authorization: `Bearer ${makeToken('access', now.user.id)}` };
        const Goods = [{ GoodsNum: live.num, Price: live.price / 100 }];
        const body = JSON.stringify({ Goods, OrderType: TradeType.purchase, PayType: PayType.balance });
        void respond('/Api/Order/CreateOrdersNew', { method: 'POST', headers, body }).catch(() => undefined);
      },
    }),
    restart: () => (closeTab(tabs[0]!), openTab()),
    [tabs[1] ? 'other tab' : 'new tab']: () => (tabs[1] ? void tabs.reverse() : openTab()),
    [isAway ? 'own account' : 'another account']: () => {
      now.isAway = !isAway;
      tabs.forEach((tab) => tab.closeDesk());
      tabs[0]!.signIn(isAway ? now.user : stranger);
    },
    // The same user logs in again.
    ...(!isAway && { 'the login expires': () => ((now.isAway = true), tabs[0]!.expire()) }),
    [service.isLost ? 'online' : 'offline']: () => void (service.isLost = !service.isLost),
    [now.answersTake ? 'answers come fast' : 'answers come slowly']: () =>
      void (now.answersTake = now.answersTake ? 0 : 4 * second),
  };
}

const timeSteps = (): Steps => ({
  '5 s': () => 5 * second,
  '20 s': () => 20 * second,
  '1 min': () => minute,
  '16 min': () => 16 * minute,
});

const market = [...world.listings.values()].filter(
  ({ state, price, seller }) => state === 'live' && price < 50_000 && seller !== stranger,
);
for (const listing of market) listing.bargain = true;
let users = 10_000_000;

/** Plays a course: these steps, as far as they are possible, or random ones. */
async function play(seed: string, script?: readonly string[]) {
  now = begin(seed);
  const { random, log, faults } = now;
  const steps: string[] = [];
  service.isLost = false;
  storage.write(Object.fromEntries(storage.keys().map((key) => [key, undefined])));
  const user = (now.user = world.userByPhone(`139${++users}`));
  user.certified = true;
  recharge(world, user, 200_000, 'balance');
  const before = walletOf(world, user).balance;
  // Dialogs about Steam offers only follow where the buyer sends them.
  const left = market.filter(({ state, seller }) => state === 'live' && !(script && seller.delivery.automatic));
  // Some are soon sold out.
  const has = (how: Offered) => left.some(({ trade }) => trade === how);
  const how = script
    ? offered.find((each) => script.includes(purchases[each][0]))
    : random.pick(['sale', 'sale', ...offered.filter(has)] as const);
  const free = left.filter(({ trade }) => trade === (how ?? 'sale'));
  const several = script ? script.includes('buy all') : how === 'sale' && random.chance(1 / 3);
  const count = several ? 2 : 1;
  const at = random.whole(0, free.length - count);
  now.listings = free.slice(at, at + count);
  openTab();
  now.tabs[0]!.signIn(user);
  await wait(second);

  const take = async (step: string) => {
    const [, tap = step, fate] = /^(balance|voucher|app)(?:, (.+))?$/.exec(step) ?? [];
    const run = { ...otherSteps(), ...timeSteps(), ...userSteps() }[tap];
    if (!run) return;
    steps.push(step);
    log.push(step);
    now.fate = fate as Fate;
    if (!now.tabs[0]!.getDesk()) now.heard = { ...now.told };
    const isUnanswered = pays(tap) && tap !== 'app' && (!!fate || service.isLost);
    now.mayBePaid ||= isUnanswered || (tap === 'offline' && now.tabs[0]!.getDesk()?.step === 'sending');
    // Of what isn't bought, only its own page can tell whether it was paid from the balance.
    const params = now.tabs[0]!.getDesk()?.params;
    const isOther = !params || !isPurchase(params);
    if (/^(payAnyway|continuePayClick)$/.test(tap) || (isUnanswered && isOther)) now.yeses++;
    // The app takes two taps within half a second for one.
    await wait(run() ?? 600);
    const pages = now.isAway || service.isLost ? [] : await Promise.all(now.tabs.map(lookAtPages));
    log.push(`    ${JSON.stringify(now.tabs[0]!.getDesk()?.shown ?? pages[0] ?? '')}`);
  };

  // Each course leaves out some steps, so that the others meet more often.
  const share = random.pick([0.2, 0.5, 0.8]);
  const isOut = new Map<string, boolean>();
  const isUsed = (step: string) => {
    if (!isOut.has(step)) isOut.set(step, random.chance(share));
    return !isOut.get(step);
  };
  const groups = [userSteps, userSteps, userSteps, userSteps, timeSteps, otherSteps];
  if (script) for (const step of script) await take(step);
  else {
    // What the user taps then waits for its answer, and much can happen meanwhile.
    if (random.chance(1 / 3)) await take('answers come slowly');
    for (let left = random.whole(4, 16); left > 0; left--) {
      const step = random.pick(Object.keys(random.pick(groups)()).filter(isUsed)) ?? '';
      const fate = pays(step) && random.pick(['', '', ...fates.filter(isUsed)]);
      await take(fate ? `${step}, ${fate}` : step);
    }
  }

  // In the end the connection is back, and so is the user. All that can still happen has its time.
  log.push('the end');
  service.isLost = false;
  if (now.isAway) now.tabs[0]!.signIn(user);
  await wait(minute);
  for (const { tab, end } of now.visits) if (now.tabs.includes(tab)) end('6001');
  await wait(35 * minute);
  check(before);
  for (const tab of now.tabs)
    if ((await lookAtPages(tab)).includes('being paid')) faults.add('a page shows “being paid” for ever');
  now.tabs.forEach(closeTab);
  await wait(minute);
  return { seed, steps, log, faults: [...faults] };
}

type Course = Awaited<ReturnType<typeof play>>;

/** Leaves out whatever a fault doesn't need. */
async function shorten({ seed, steps }: Course, fault: string): Promise<string> {
  let needed = steps;
  for (let at = steps.length - 1; at >= 0; at--) {
    const fewer = needed.filter((_step, place) => place !== at);
    // What it buys may be sold out by now.
    const faults = await play(seed, fewer)
      .then((course) => course.faults)
      .catch((): string[] => []);
    if (faults.includes(fault)) needed = fewer;
  }
  return needed.join(' → ');
}

const { PLAY, COURSES = 100, FROM = 1 } = process.env;

// Each was a fault once.
test.each([
  ['a response is lost together with the connection', 'buy → balance, cut off'],
  ['the same happens to what a voucher covers', 'buy → voucher, cut off'],
  ['the page is loaded again while the response is on its way', 'buy → balance, late → restart → 20 s'],
  [
    'the money comes while its user pays again',
    'buy → app → come back, arrives in 1 min → 20 s → 20 s → continuePayClick → app → 1 min → cancel',
  ],
  [
    'the money comes before the payment app has opened again',
    'buy → app → come back, arrives in 1 min → 20 s → 20 s → 5 s → continuePayClick → app, late → 20 s',
  ],
  ['a stranger buys what an offer was made for', 'offer → balance → somebody else buys'],
  ['one of several listings was bought in another tab', 'buy all → new tab → buy → balance'],
  ['one of several listings was bought on the phone', 'buy all → buy on the phone → balance'],
  [
    'an order is paid, and its response is lost',
    'buy → app → cancel → cancelPayClick → pay the order → balance, unanswered',
  ],
  [
    'money that is on its way comes while another account is in use',
    'renew → app → pay, arrives in 4 min → another account',
  ],
  [
    'another account is in use before the response is there',
    'buy → app, unsent → laterClick → buy → balance, late → another account',
  ],
  ['a recharge ends while another account is in use', 'recharge → app → another account → pay'],
  ['no money comes while another account is in use', 'renew → app → come back → another account → 1 min'],
  ['the payment app never opened', 'recharge → app, unanswered → laterClick → 1 min → recharge → app'],
  ['the page is loaded again before the payment app opens', 'create → app, late → restart → 1 min → create → app'],
  ['an offer and a purchase are both unpaid', 'offer → app, unanswered → go back → buy → app, unanswered'],
  ['another desk opens right after a purchase', 'answers come slowly → buy → balance → go back → renew'],
  [
    'an earlier renewal is paid during a top-up for the next one',
    'renew → app → come back, arrives in 1 min → laterClick → 20 s → 20 s → renew → top up → app → 20 s → pay → balance',
  ],
])('when %s, the app says how it is', async (_when, course) => {
  expect((await play('', course.split(' → '))).faults).toEqual([]);
});

test('whatever happens during a purchase, the app says how it is', async () => {
  if (PLAY) {
    const { log, faults } = await play('', PLAY.split(' → '));
    return console.log([...log, ...faults].join('\n'));
  }
  const found = new Map<string, Course[]>();
  for (let left = Number(COURSES); left > 0; left--) {
    const course = await play(String(Number(FROM) + left));
    for (const fault of course.faults) found.set(fault, [...(found.get(fault) ?? []), course]);
  }
  const failures: Record<string, string> = {};
  for (const [fault, courses] of found) {
    const [shortest] = courses.sort((one, other) => one.steps.length - other.steps.length);
    failures[`${courses.length} × ${fault}`] = await shorten(shortest!, fault);
  }
  expect(failures).toEqual({});
}, 3_000_000);
