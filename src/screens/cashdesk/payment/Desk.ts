import { emit } from '@/core/events';
import { filled } from '@/core/helpers/checks';
import { t, type TextKey } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { getRemoveOtherPn } from '@/core/shareRecords';
import { stored, type KeptPayment, type PaymentKey, type PaymentState, type StoredPage } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { pageOfOrder } from '@/trade/orders/openOrder';
import { keepWaiting } from '@/trade/payment/followPayments';
import type { Success } from '@/trade/payment/offers';
import { findSame, type Purpose } from '@/trade/payment/openPayments';
import type { CashDeskParams } from '@/trade/payment/payable';
import { tellOpener, type End } from '@/trade/payment/usePaymentEnd';
import type { PaymentAnswer } from '../api';
import { hasReceiver, listOf, type Business, type Choice, type Tap } from './business';
import { businessOf, isBatch, requestOf } from './businesses';

/** What the cash desk shows: the payment sheet, a spinner, or a dialog about the state of the payment. */
export type Step =
  | 'sheet'
  /** Loads the amount due, and the state of earlier payments. No payment request has been sent yet. */
  | 'preparing'
  | 'sending'
  | 'inApp'
  /** Loads the state of the payment. */
  | 'checking'
  /** An earlier payment for the same thing is still unconfirmed. */
  | 'earlier'
  | PaymentState;
const spinners: readonly Step[] = ['preparing', 'sending', 'inApp', 'checking'];

/** The state that the screen renders. */
interface Shown {
  step: Step;
  isClosed: boolean;
  success?: Success;
}

/** The state of an open cash desk. Payments go on after it has closed, and report their end to it and to the screen that opened it. */
export class Desk {
  readonly business: Business;
  /** Whether dialogs ask if the user has paid. An order's own page doesn't need to: it shows the state of the order. */
  readonly asksIfPaid: boolean;
  /** The ids of the orders once they exist, and the amount to pay. */
  orderIds: string[];
  money: string;
  shown: Shown = { step: 'sheet', isClosed: false };
  /** The last tap on the pay button. When the sheet opens again, it starts with the same choices. */
  tap?: Tap;
  /** The stored payment of that tap, and the fields of its responses. */
  paymentKey: PaymentKey = 'Payment-';
  response: PaymentAnswer = {};
  /** The user has chosen to pay although an earlier payment may still arrive. */
  ignoresEarlier = false;

  private readonly login = session.login;
  private readonly paidBefore: readonly PaymentKey[];
  private readonly listeners = new Set<() => void>();

  constructor(
    readonly params: CashDeskParams,
    private screenKey: string | undefined,
  ) {
    this.business = businessOf(params);
    this.asksIfPaid = !!this.business.asksIfPaid && !params.isFromOrder;
    // The app treats order numbers as strings, though some servers send numbers.
    this.orderIds = listOf(params.orderIds) as string[];
    this.money = String(params.money);
    this.paidBefore = params.paidBefore ?? findSame(this.purpose, 'paid');
  }

  get step(): Step {
    return this.shown.step;
  }
  get isClosed(): boolean {
    return this.shown.isClosed;
  }
  /** Whether the desk is open at this step, for the same login. */
  isAt(step: Step): boolean {
    return this.step === step && !this.isClosed && this.login === session.login;
  }

  /** The parameters with the orders that exist by now, to find payments for the same thing. */
  get purpose(): CashDeskParams & Purpose {
    const { params, orderIds } = this;
    const buys = requestOf(params, orderIds).isPurchase && listOf(params.goodsNums);
    return { ...params, orderIds, buys };
  }

  /** An earlier payment for the same thing that is still unconfirmed. */
  get earlier(): KeptPayment | undefined {
    const [key] = findSame(this.purpose, 'late');
    return key && stored.get(key);
  }

  /** Where to look up the payment that a dialog is about. An earlier one may be listed elsewhere: it may have been a counter-offer. */
  get place(): KeptPayment['place'] {
    return (this.step === 'earlier' && this.earlier?.place) || this.business.place;
  }

  /** A payment for the same thing that has succeeded since the desk opened: an earlier one, or one from another tab. */
  get paidElsewhere(): KeptPayment | undefined {
    const key = findSame(this.purpose, 'paid').find((each) => !this.paidBefore.includes(each));
    return key && stored.get(key);
  }

  /** The page of the order. */
  get orderPage(): StoredPage | undefined {
    const { order } = this.business;
    const { params, orderIds } = this;
    const [orderId] = orderIds;
    if (!order || !orderId) return undefined;
    if (typeof order === 'function') return order(orderId);
    return pageOfOrder({ orderIds, tradeKind: order, isBatch: isBatch(params) });
  }

  /** Stores the ids of the orders once they exist, paid or not. */
  keepOrders(orderIds: string[], response: PaymentAnswer = {}): void {
    const { params } = this;
    const tap = this.tap!;
    const request = requestOf(params, tap.orderIds);
    this.orderIds = orderIds;
    this.money = tap.price;
    // Only the response that creates the orders says who sends the Steam offers, so its fields are kept.
    this.response = { ...this.response, ...filled(response) };
    // Remembers the chosen receiving account. An order that existed before keeps its own account.
    if (hasReceiver(request) && tap.receiver && !tap.orderIds.length) stored.set('RECEIVEGOODSSTEAMINFO', tap.receiver);
    if (request.noGoodsText) getRemoveOtherPn(params.goodsNums ?? []);
    request.made?.(tap);
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  private change(news: Partial<Shown>): void {
    this.shown = { ...this.shown, ...news };
    this.listeners.forEach((listener) => listener());
  }

  /** Changes the step. After a success, no other step is shown. */
  show(step: Step, success?: Success): void {
    if (this.step !== 'paid' || success) this.change({ step, success });
  }

  /** Shows the state of the payment. Without a payment id the state can't be queried, so the payment counts as pending. */
  showState = (): void => {
    const kept = stored.get(this.paymentKey);
    this.show(kept?.payOrderId && this.asksIfPaid ? kept.state : 'pending');
  };

  /** Shows a spinner until the request ends, and calls `goOn` if the user is still waiting. */
  async waitFor<Read>(request: Promise<Read>, goOn: (response: Read) => void): Promise<void> {
    this.show('checking');
    const response = await request;
    if (this.isAt('checking')) goOn(response);
  }

  /** A text that names the page where the payment can be looked up. */
  textOf = (key: TextKey): string => t(key, { place: t(this.business.place.title) });

  /** Shows a toast, unless another user has logged in. */
  say(text: string): void {
    if (text && this.login === session.login) ToastUtil.showLongText(text);
  }

  /** Whether this desk has created the order that the opener's form was for. */
  private get isOrdered(): boolean {
    const { business, orderIds, params } = this;
    return !!business.created && orderIds.length > 0 && !params.isFromOrder;
  }

  /** Reports the result to the screen that opened the desk, and to other screens that need it. */
  tellOpener(end: End): void {
    const { params, response, isOrdered } = this;
    this.business.ended?.(params, end);
    tellOpener(params.opener, { end, response, isOrdered, entry: params.entry });
    // The listing may have been sold, so lists load again.
    if (end === 'pending') emit('RefreshSKUSellList');
  }

  /** Closes the desk, and opens `page` unless the user has gone to another screen. */
  close(page?: StoredPage): void {
    const own = this.screenKey;
    const isInFront = !!own && Router.getCurrentKey() === own;
    this.screenKey = undefined;
    this.change({ isClosed: true });
    if (own) Router.close(own);
    if (page && isInFront) Router.openAnew(...(page as [never, never]));
  }

  /** Closes the desk, and reports the result to its opener. */
  finish(end: End, toast = '', page = this.pageAfter(end)): void {
    this.say(toast);
    this.close(page);
    this.tellOpener(end);
  }

  /** The page to open after the desk has closed. */
  pageAfter(end: End): StoredPage | undefined {
    const { params, orderIds, business } = this;
    return params.isFromOrder && end === 'unpaid' ? ['/OrderPayfail', {}] : business.opens?.(params, end, orderIds[0]);
  }

  /** Closes the desk for the user. A payment that is under way goes on, and reports its result later. */
  leave = (): void => {
    const { step, isClosed, paymentKey } = this;
    if (isClosed) return;
    if (this.shown.success) return this.finish('paid');
    if (step === 'inApp') keepWaiting(paymentKey);
    const isPending = stored.get(paymentKey)?.state === 'pending';
    if (spinners.includes(step)) this.say(this.textOf(isPending ? 'pay_pending' : 'pay_unreached'));
    // In these steps the payment reports its result itself. While it is sent, it may still be refused, so the opener's form stays open.
    if (step === 'sending' || step === 'paid') this.close();
    else if (step === 'pending' || isPending) this.finish('pending');
    else if (this.isOrdered) this.finish('unpaid');
    else this.close();
  };

  /** For when the screen was closed from outside, or shows another desk. */
  unmount = (): void => {
    this.screenKey = undefined;
    // A prompt that explains a refusal replaces the desk, before the payment learns that it was refused.
    setTimeout(this.leave);
  };

  /** Opens the recharge page, since the balance is too small by `lacking`. The desk opens again afterwards, with the same choices. */
  goToRecharge = ({ receiver, voucher }: Choice, lacking: string): void => {
    // The balance was loaded before this call; an earlier payment may have succeeded since.
    if (!this.isAt('sheet')) return;
    const { params, orderIds, money, paidBefore } = this;
    const payment = { ...params, orderIds, money, receiver, couponId: voucher?.ID, paidBefore };
    // Doesn't report a result: the opener stays open for the payment after the recharge.
    this.change({ isClosed: true });
    Router.replace('/Recharge', { type: 0, payment, userCustomMoney: lacking });
  };
}
