import { OrderState, type OrderRecord } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import { showFailure } from '@/core/net/queries';
import { callApi, Failure, isUnanswered } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { briefly } from '@/core/helpers/briefly';
import { compareMoney, toMoney } from '@/core/helpers/money';
import { awaitMoney } from '@/core/net/renewal';
import { report } from '@/core/report';
import { getRemoveOtherPn } from '@/core/shareRecords';
import { stored, type KeptPayment, type PaidOrders, type PaymentKey } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { ToastUtil } from '@/core/ToastUtil';
import { firstFilled } from '@/core/helpers/checks';
import { Router } from '@/core/navigation/router';
import { findOwnOrders, pageOfOwn, sentBySeller } from '@/trade/orders/ownOrder';
import { sendOffersOf, type Success } from '@/trade/payment/offers';
import {
  askForMoney,
  awaitMoneyOf,
  beginPayment,
  coversAll,
  findBought,
  findEarlier,
  forgetPayment,
  isBeingPaid,
  leavePaymentApp,
  nameThings,
  notePayment,
  openAbove,
  settlePayment,
  wasPaid,
  type PaymentNews,
  type PaymentState,
} from '@/trade/payment/openPayments';
import { aliPay, CANCELLED, saysPaid, saysUnpaid, type PaymentResult } from '@/trade/payment/paymentApp';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import { tellOpener, type End } from '@/trade/payment/usePaymentEnd';
import type { PaymentAnswer } from '../api';
import { businessOf, requestOf, type Business } from './businesses';
import { closesWithOrder, exitOf, exitToOrder, isFromForm, leave, offersToSend, pageOf, type Exit } from './exits';
import { bodyOf, hasReceiver, listOf, type Choice, type PayRequest, type Tap } from './payRequests';
import type { Place } from './places';

/** The server's code for what was sold meanwhile, or has another price. */
const isChanged = (error: unknown): error is Failure => error instanceof Failure && error.is(300201);

/**
 * The dialogs of a payment that isn't settled. "unfinished": the payment app was cancelled; "unsure": the money may be on its way;
 * "waiting": it hasn't come in all that time; "unanswered": the payment request itself got no response; "earlier": the money of another
 * payment for the same thing may still come.
 */
type Dialog = 'unfinished' | 'waiting' | 'failed' | 'unsure' | 'unanswered' | 'earlier';

/** What covers the desk meanwhile: the request is under way, the payment app is open, or the server is asked for the money. */
const steps = ['busy', 'inApp', 'checking'] as const;
type Step = (typeof steps)[number];
export const isStep = (over: Shown['over']): over is Step => steps.some((step) => step === over);

/** What the cash desk renders. Until it closes, there is always something. */
export interface Shown {
  isSheet: boolean;
  over?: Step | Dialog;
  success?: Success;
}

/** What is said in place of a dialog once the desk has closed. */
const dialogTexts = {
  unfinished: 'pay_open',
  waiting: 'pay_open',
  failed: 'pay_failed',
  unsure: 'pay_unsure',
  unanswered: 'pay_unsure',
  earlier: 'pay_earlier',
} as const;

/** What an answer leads to: a dialog, a toast, another page. Nothing when the payment has ended with it. */
type Next = (() => unknown) | void;

/** The closing of the screen, which a payment may outlive. */
class Closing {
  isClosed = false;
  close = () => undefined as void;
  readonly end = new Promise<undefined>((resolve) => {
    this.close = () => {
      this.isClosed = true;
      resolve(undefined);
    };
  });
}

/** The response that was lost when these orders were made. */
function responseOf(orders: readonly OrderRecord[]): PaymentAnswer {
  const OrderNum = orders.map(({ OrderNo }) => OrderNo);
  const Orders = OrderNum.map((OrderId) => ({ OrderId }));
  return { OrderNum, OrderNums: OrderNum, Orders, SellSendOfferOrder: sentBySeller(orders) };
}

/**
 * A payment at the cash desk, from the tap on the pay button to its end. `openPayments.ts` follows the money; this shows how it goes on. It
 * outlives the screen, and tells the opener of the end then, too.
 */
export class Payment {
  shown: Shown = { isSheet: true };
  /** The orders that exist by now, and their price. */
  orderIds: string[];
  money: string;

  private readonly business: Business;
  private readonly listeners = new Set<() => void>();
  private readonly screen = new Closing();
  /** The number by which its state is queried, once the server has accepted it. */
  private payOrderId = '';
  /** The orders whose Steam offer the seller sends. */
  private sellerSends: string[] = [];
  private response: PaymentAnswer = {};
  private round = 0;
  /** Where the payment of the last tap is kept, and that tap. */
  private key: PaymentKey = 'Payment-';
  private tap?: Tap;
  /** The request of that tap was sent. Before that, the server may be asked what is due. */
  private isSent = false;
  /** The server has said how it has ended. */
  private isSettled = false;
  private readonly login = session.login;
  /** The user pays, although the money of an earlier payment may still come. */
  private isSure = false;
  /** Earlier payments that nobody can ask for. This one takes their place once it is paid: until then, they may be all that was. */
  private replaced: PaymentKey[] = [];

  constructor(
    readonly params: CashDeskParams,
    private readonly deskKey: string,
  ) {
    this.business = businessOf(params);
    this.orderIds = listOf(params.orderIds);
    this.money = String(params.money);
    if (this.orderIds.length && closesWithOrder(params)) this.closeOpener();
  }

  /** Closes the opener with the desk: the same would be ordered again from there, or for an old price. */
  private closeOpener(): void {
    const { opener } = this.params;
    if (opener) void this.screen.end.then(() => Router.close(opener));
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  getShown = () => this.shown;

  /** Counts how often the sheet has opened again: each time it needs a new state. */
  getRound = () => this.round;

  private show(shown: Shown): void {
    this.shown = shown;
    this.listeners.forEach((listener) => listener());
  }

  /** The server has said how it has ended, and only that shows from then on. Or somebody else has signed in. */
  private get isOver(): boolean {
    return this.isSettled || this.login !== session.login;
  }

  /**
   * Shows what an answer leads to, unless the payment has ended or somebody else has signed in meanwhile. So a method that waits for one
   * shows nothing itself: it notes what has become of the money, and returns what to show.
   */
  private async follow(answer: Promise<Next>): Promise<void> {
    const { isSettled } = this;
    const next = await answer;
    if (next && this.isSettled === isSettled && this.login === session.login) await next();
  }

  /** The same for a question to the server, which covers the desk meanwhile. */
  private ask<Answer>(answer: Promise<Answer>, next: (answer: Answer) => unknown, isSheet = false): Promise<void> {
    this.show({ isSheet, over: 'checking' });
    return this.follow(answer.then((given) => () => next(given)));
  }

  /** Whether a dialog asks the user about it. An order's own page shows what has become of it. */
  private get asksUser(): boolean {
    return !!this.business.asksUser && !this.params.params?.orderPayType;
  }

  /** Whether the server can be asked for the money. */
  get canAsk(): boolean {
    return !!this.payOrderId;
  }

  /** The way to pay of the last tap. */
  get way(): PayType | undefined {
    return this.tap?.way;
  }

  /** The choices of the last tap. The sheet starts from them when it opens again. */
  get chosen(): Pick<CashDeskParams, 'recevieSteam' | 'couponId'> {
    const { tap, params } = this;
    return tap
      ? { recevieSteam: tap.receiver, couponId: tap.voucher?.ID }
      : { recevieSteam: params.recevieSteam, couponId: params.couponId };
  }

  /** What the last tap has sent, or the first one will. */
  private get request(): PayRequest {
    return requestOf(this.params, this.tap?.orderIds ?? this.orderIds);
  }

  /** For a purchase: the listings whose orders tell whether it is paid. */
  private get buys(): string[] | undefined {
    return this.request.isPurchase && listOf(this.params.goodsNums);
  }

  private get paid(): CashDeskParams {
    return { ...this.params, orderIds: this.orderIds };
  }

  /** The pay button. Does nothing while something else is under way. */
  pay = (chosen: Choice): Promise<void> => this.follow(this.start(chosen));

  private async start(chosen: Choice): Promise<Next> {
    if (this.shown.over || this.screen.isClosed) return;
    if (isBeingPaid(this.paid)) return ToastUtil.showText(t('payment_running'));
    this.tap = { ...chosen, params: this.params, orderIds: this.orderIds };
    const { needs, missingText } = this.request;
    if (needs && !(needs === 'orderIds' ? this.orderIds : this.params.goodsNums)?.length)
      return ToastUtil.showText(t(missingText ?? 'no_goods_to_pay'));
    const earlier = findEarlier(this.paid, 'late', 'unlikely');
    this.isSent = false;
    this.show({ isSheet: true, over: 'busy' });
    const { place, confirmedBy } = this.business;
    const { buys } = this;
    // The listings stand for their orders until those are known.
    const offers = offersToSend(this.params, buys ?? [], this.sellerSends);
    const known = { place, confirmedBy, buys, offers, awaitsApp: !this.needsNoApp };
    const key: PaymentKey = (this.key = beginPayment(this.paid, known, (...news) => this.hear(key, ...news)));

    // The money of an earlier visit to the payment app may have arrived since, or may still do so.
    const [refusal, ...states] = await Promise.all([this.checkDue(), ...earlier.map((each) => this.askAbout(each))]);
    let next = refusal;
    if (states.includes('paid')) next = () => this.close({ pop: 1 });
    else if (states.includes('late') && !this.isSure) next = () => this.open('earlier');
    // Who has stopped waiting has read that nothing was paid.
    const isAwaited = this.shown.over === 'busy';
    if (next || this.isOver || !isAwaited) {
      forgetPayment(key);
      return isAwaited ? next : undefined;
    }
    this.isSent = true;
    this.replaced = earlier.filter((each) => this.isFor(each) && !stored.get(each)?.payOrderId);
    // The orders of a purchase tell of all of them.
    if (buys) this.replaced.forEach(forgetPayment);
    return this.send().catch((error: unknown) => {
      // Money may have moved: whatever has gone wrong, nothing is sent again.
      report('payment', error);
      awaitMoneyOf(key);
      return () => this.open('unsure');
    });
  }

  /** Whether another payment is for all of the same. An offer for a listing doesn't buy it. */
  private isFor(key: PaymentKey): boolean {
    return coversAll(key, this.paid) && !this.buys === !stored.get(key)?.buys;
  }

  /** It may end while the server is asked, and be forgotten before there is an answer. */
  private async askAbout(earlier: PaymentKey): Promise<PaymentState | undefined> {
    const isFor = this.isFor(earlier);
    let state = stored.get(earlier)?.state;
    const unlisten = stored.listen(() => void (state = stored.get(earlier)?.state ?? state));
    await askForMoney(earlier);
    unlisten();
    return state === 'paid' && !isFor ? undefined : state;
  }

  /** Closes the question, and after a success the sheet, once an earlier payment for the same thing has ended. Returns how to stop it. */
  watchEarlier = (): (() => void) => {
    // It may have ended while the user recharged for this one.
    if (this.params.earlier?.some(wasPaid)) this.close({ pop: 1 });
    return stored.listen((changed, isElsewhere) => {
      const ended = findEarlier(this.paid, 'paid', 'failed').find((key) => key === changed);
      if (!ended || !this.isFor(ended)) return;
      const isPaid = stored.get(ended)?.state === 'paid';
      // One of this desk shows its success instead.
      setTimeout(() => {
        const { isSheet, over } = this.shown;
        if (!(over ? over === 'earlier' : isSheet && isPaid)) return;
        this.close({ pop: 1 });
        // The browser tab that has paid tells it only there.
        if (isElsewhere) ToastUtil.showLongText(t(isPaid ? 'sy_pay_success' : 'pay_failed'));
      });
    });
  };

  /** Pays, although the money of an earlier payment may still come. */
  payAnyway = (): Promise<void> => {
    this.isSure = true;
    this.show({ isSheet: true });
    return this.pay(this.tap!);
  };

  /** Some sums grow while the desk is open. A request that names none would pay more than was shown. */
  private async checkDue(): Promise<Next> {
    const { askDue, money } = this.params;
    try {
      if (!askDue || toMoney(await askDue()) === toMoney(money)) return;
    } catch (error) {
      return () => this.refuse(error);
    }
    return () => this.giveWay(t('due_changed'));
  }

  private async send(): Promise<Next> {
    let response: PaymentAnswer;
    try {
      response = this.params.authInfo ?? (await callApi(this.request.call, bodyOf(this.request, this.tap!))) ?? {};
    } catch (error) {
      return this.refused(error);
    }
    return this.take(response, this.way === PayType.balance || (this.needsNoApp && !response.ActionParam));
  }

  /** The balance is too small by `lacking`. After the recharge, the desk opens again with all that was chosen. */
  goToRecharge = ({ receiver, voucher }: Choice, lacking: string): void => {
    // The balance was looked up before: meanwhile, the money of an earlier visit to the payment app may have come.
    if (this.isOver || this.screen.isClosed) return;
    const earlier = findEarlier(this.paid, 'awaited', 'late', 'unlikely').filter((key) => this.isFor(key));
    const payment = { ...this.paid, money: this.money, recevieSteam: receiver, couponId: voucher?.ID, earlier };
    // Its opener stays for it.
    this.screen.isClosed = true;
    Router.replace('/Recharge', { type: 0, payment, userCustomMoney: lacking });
  };

  /** Offered after a long wait. The payment itself goes on, and a request under way tells its end itself. */
  leaveWaiting = (): void => {
    if (this.isOver) return undefined;
    if (this.shown.over !== 'busy') {
      awaitMoneyOf(this.key);
      return this.open('unsure');
    }
    if (this.isSent && this.needsNoApp) return this.open('unanswered');
    // Without a response nothing else can have paid: the payment app hasn't opened.
    ToastUtil.showLongText(t('pay_unreached', { place: t(this.business.place.title) }));
    if (this.isSent) return this.close(exitOf(this.params, 'unpaid', this.orderIds));
    forgetPayment(this.key);
    return this.end('unpaid');
  };

  /** The request may have done what it was for. */
  private doubt(): Next {
    if (this.needsNoApp) awaitMoneyOf(this.key);
    else forgetPayment(this.key);
    return () => {
      // Who has stopped waiting has read it.
      if (this.shown.over === 'busy') this.leaveWaiting();
      if (!this.needsNoApp) this.notify('unpaid');
    };
  }

  /** Whether the request alone may have done all: from the balance, or since nothing was due. */
  private get needsNoApp(): boolean {
    return this.way === PayType.balance || !!this.business.mayBeFree || compareMoney(this.tap!.due, 0) === 0;
  }

  /** The server has accepted the request: something exists now, paid or not. */
  private async take(response: PaymentAnswer, isPaid: boolean): Promise<Next> {
    const { params, request } = this;
    const tap = this.tap!;
    this.response = response;
    if (request.created) {
      const created = listOf(request.created(response, tap));
      // Only a supply may have failed for each of its items.
      if (!created.length && !response.FailCount) return this.doubt();
      this.orderIds = created;
    }
    this.noteOrders();
    this.payOrderId = String((request.payment ? request.payment(response, tap) : response.OrderId) || '');
    // Only the response that creates the orders says it.
    this.sellerSends = listOf(firstFilled(response.SellSendOfferOrder, this.sellerSends));
    const offers = offersToSend(params, this.orderIds, this.sellerSends);
    nameThings(this.key, this.paid, { order: pageOf(params, this.orderIds), offers, awaitsApp: undefined });
    return isPaid ? settlePayment(this.key, 'paid') : this.openApp(response.ActionParam);
  }

  /** What was ordered exists now, paid or not. */
  private noteOrders(): void {
    const { request } = this;
    const tap = this.tap!;
    if (closesWithOrder(this.params)) this.closeOpener();
    if (hasReceiver(request) && tap.receiver) stored.set('RECEIVEGOODSSTEAMINFO', tap.receiver);
    if (request.usesCode) getRemoveOtherPn(this.params.goodsNums ?? []);
    request.made?.(tap);
  }

  private async openApp(order: PaymentAnswer['ActionParam']): Promise<Next> {
    if (!order) {
      notePayment(this.key, { state: 'unlikely' });
      return () => {
        ToastUtil.showLongText(t('pay_not_started', { place: t(this.business.place.title) }));
        if (this.business.again) return this.payAgain();
        return this.end('unpaid', exitToOrder(this.params, this.orderIds));
      };
    }
    // With its number: the system may end this app while the other one is in front.
    notePayment(this.key, { payOrderId: this.payOrderId });
    // The payment app doesn't open for somebody who has left or stopped waiting, nor once earlier money has come.
    if (this.screen.isClosed || this.shown.over !== 'busy') return this.leaveApp({ resultStatus: CANCELLED, memo: '' });
    this.show({ isSheet: true, over: 'inApp' });
    const { key } = this;
    const result = await aliPay(order);
    // Who has stopped waiting for it may be paying in another way by now.
    return key === this.key ? this.leaveApp(result) : undefined;
  }

  private async refused(error: unknown): Promise<Next> {
    const isGone = isChanged(error);
    const isUnsure = isUnanswered(error);
    // The client's toast says “try again”, which could pay twice.
    if (isUnsure) ToastUtil.hideAllTips();
    // A lost response, or a request that the browser has repeated, may have made the order all the same. However slow the line is, nobody
    // reads that they may have paid for what somebody else has bought.
    const own = isGone || isUnsure ? await findOwnOrders(this.buys ?? [], { quiet: true }).catch(() => undefined) : [];
    if (own?.length) {
      const isPaid = own.every(({ State }) => State !== OrderState.unpaid);
      // An order that was there before can be refused like any other.
      if (isPaid || !isGone || !this.orderIds.length) return this.take(responseOf(own), isPaid);
    }
    // Cancelled: another account is in use by now.
    if (isUnsure || !own || (error instanceof Failure && error.cancelled)) return this.doubt();
    forgetPayment(this.key);
    return () => {
      this.refuse(error);
      if (isGone) this.request.gone?.(this.tap!);
    };
  }

  /** Nothing was paid. */
  private refuse(error: unknown): void {
    if (isChanged(error)) return this.giveWay(error.message);
    showFailure(error);
    return this.show({ isSheet: true });
  }

  /** What the desk is for was sold, or costs something else by now. */
  private giveWay(errorMsg: string): void {
    const { errorReturnUrl } = this.params;
    if (isFromForm(this.params)) this.closeOpener();
    if (errorReturnUrl && !this.screen.isClosed) return this.close({ returnTo: [errorReturnUrl, { errorMsg }] });
    this.close({ pop: 1 });
    return ToastUtil.showText(errorMsg);
  }

  /** The payment app is back. */
  private leaveApp(result: PaymentResult): Next {
    const isCancelled = saysUnpaid(result);
    // Who has cancelled knows it.
    const memo = result.resultStatus === CANCELLED ? '' : result.memo;
    if (this.business.isRecharge) awaitMoney();
    // The wallet shows what has been recharged, once it has arrived. What has no number is paid when the payment app says so.
    if (!this.isOver && saysPaid(result) && (this.business.isRecharge || !this.canAsk))
      return settlePayment(this.key, 'paid');
    const asked = leavePaymentApp(this.key, result);
    return () => {
      if (isCancelled && !this.asksUser) {
        const { unpaidText = 'pay_open', place } = this.business;
        const says = [memo, unpaidText && t(unpaidText, { place: t(place.title) })].filter(Boolean);
        if (says.length) ToastUtil.showLongText(says.join('\n'));
        return this.end('unpaid');
      }
      if (memo) ToastUtil.showText(memo);
      return this.ask(asked, () => this.open(isCancelled ? 'unfinished' : 'unsure'), this.shown.isSheet);
    };
  }

  /** Hears how it goes on, as long as the server hasn't settled it. Returns whether the desk is still there to show it. */
  private hear(key: PaymentKey, state: PaymentState, { orderIds, offers }: PaymentNews = {}): boolean {
    if (state === 'paid') this.replaced.forEach(forgetPayment);
    if (this.isSettled || (key !== this.key && state !== 'paid')) return false;
    if (state === 'late') {
      const isAsked = this.shown.over === 'unsure' && !this.screen.isClosed;
      if (isAsked && !this.isOver) this.open(this.asksUser ? 'waiting' : 'unsure');
      return true;
    }
    this.isSettled = true;
    if (orderIds) {
      this.orderIds = orderIds;
      this.noteOrders();
    }
    // Showing it may close the desk.
    const isShown = !this.screen.isClosed;
    if (!isShown) this.notify(state === 'paid' ? 'paid' : 'unpaid');
    else if (state === 'paid') this.succeed(offers);
    else this.fail();
    return isShown;
  }

  private succeed(offers?: PaidOrders): void {
    const { successText, acceptText = 'sy_pay_success_seller_offer' } = this.business;
    if (!offers) {
      if (successText !== null) ToastUtil.showText(t(successText ?? 'sy_pay_success'));
      return this.end('paid');
    }
    const { end } = this.screen;
    // Who leaves reads it at once: later, it would seem to be about the next desk.
    void this.ask(briefly(Promise.race([sendOffersOf(offers, end), end])), (success) => {
      if (success?.buyerSends && !this.screen.isClosed && !stored.get('noMoreRemindersAutoSendOffer'))
        return this.show({ isSheet: false, success });
      ToastUtil.showLongText(t(successText ?? (success?.sellerSends ? acceptText : 'sy_pay_success')));
      return this.sureClick();
    });
    return this.notify('paid');
  }

  private fail(): void {
    if (this.asksUser) return this.open('failed');
    ToastUtil.showLongText(t('pay_failed'));
    return this.end('unpaid');
  }

  /** Opens a dialog, or a toast when the user has left the desk. */
  private open(dialog: Dialog): void {
    if (!this.screen.isClosed) return this.show({ isSheet: false, over: dialog });
    ToastUtil.showLongText(t(dialogTexts[dialog], { place: t(this.placeOf(dialog).title) }));
    return this.drop(dialog);
  }

  /** Ends a dialog that nobody answers any more. */
  private drop(dialog: Shown['over']): void {
    if (dialog === 'unsure' || dialog === 'unanswered') this.notify('unsure');
  }

  private notify(end: End): void {
    const { params, response } = this;
    this.business[end]?.(params);
    tellOpener(params.opener, { end, id: this.payOrderId, response });
    // The listing may be sold, or not.
    if (end === 'unsure') emit('RefreshSKUSellList');
  }

  private end(end: End, exit = exitOf(this.params, end, this.orderIds)): void {
    this.close(exit);
    this.notify(end);
  }

  private close(exit: Exit): void {
    this.show({ isSheet: false });
    if (this.screen.isClosed) return;
    this.screen.close();
    leave(this.deskKey, exit);
  }

  /** The screen has closed in another way than by its own buttons, such as the browser's back button. */
  abandon = (): void => {
    if (this.screen.isClosed) return;
    this.screen.close();
    this.drop(this.shown.over);
  };

  /** Closes the desk, whatever it is doing. What is under way still tells its end. */
  dismiss = (): void => {
    if (this.screen.isClosed) return;
    this.abandon();
    leave(this.deskKey, { pop: 1 });
  };

  /** "I have paid." Then the money is on its way, unless the order has run out. */
  completedPayClick = (): Promise<void> => {
    const text = t('syt_sure_order_tip');
    ToastUtil.showText(text);
    awaitMoneyOf(this.key);
    const expired = Promise.resolve(this.business.hasExpired?.(this.orderIds));
    const asked = Promise.all([briefly(expired), askForMoney(this.key)]).finally(() => ToastUtil.hideText(text));
    return this.ask(asked, ([hasExpired]) => {
      if (hasExpired) notePayment(this.key, { state: 'unlikely' });
      this.open(hasExpired ? 'failed' : 'unsure');
    });
  };

  /** Opens the sheet again, for what exists by now. */
  continuePayClick = (): Promise<void> =>
    this.ask(askForMoney(this.key), () => {
      this.isSure = true;
      this.payAgain();
    });

  private payAgain(): void {
    this.money = this.tap!.price;
    this.round += 1;
    this.show({ isSheet: true });
  }

  cancelPayClick = (): void => this.end('unpaid');

  goToDetailClick = (): void => {
    const page = pageOf(this.params, this.orderIds);
    this.close({ pop: 1 });
    if (page) Router.push(...(page as [never, never]));
  };

  /** "Check again", for a payment that nobody has confirmed yet. */
  askAgain = (): Promise<void> =>
    this.ask(askForMoney(this.key), () =>
      this.open(this.asksUser && stored.get(this.key)?.state === 'late' ? 'waiting' : 'unsure'),
    );

  /** "Got it": the payment will be confirmed later. */
  laterClick = (): void => this.end('unsure');

  /** Opens the order where there is one, or else the list that will show it. */
  lookClick = (): Promise<void> => {
    const order = pageOf(this.params, this.orderIds);
    const bought = order ? Promise.resolve([]) : findBought(listOf(this.params.goodsNums));
    return this.ask(bought, (orders = []) => {
      const isHere = !this.screen.isClosed;
      this.end('unsure');
      if (isHere) openAbove(order ?? pageOfOwn(orders) ?? this.business.place.page);
    });
  };

  /** The same for the earlier payment. */
  lookAtEarlier = (): void => {
    const page = this.earlier?.order ?? this.placeOf('earlier').page;
    this.close({ pop: 1 });
    openAbove(page);
  };

  /** The one whose money may still come. */
  private get earlier(): KeptPayment | undefined {
    const [key] = findEarlier(this.paid, 'late');
    return key && stored.get(key);
  }

  /** Where to look for the payment that a dialog is about. An earlier one may have been an offer for what is bought now. */
  placeOf(dialog: Shown['over']): Place {
    return (dialog === 'earlier' && (this.earlier?.place as Place | undefined)) || this.business.place;
  }

  /** Back to the sheet. */
  stayAtSheet = (): void => this.show({ isSheet: true });

  /** Closes the dialog of a success. */
  sureClick = (): void => this.close(exitOf(this.params, 'paid', this.orderIds));
}
