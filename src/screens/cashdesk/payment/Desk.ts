import { emit } from '@/core/events';
import { filled } from '@/core/helpers/checks';
import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { getRemoveOtherPn } from '@/core/shareRecords';
import { stored, type KeptPayment, type PaymentKey, type StoredPage } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { findOverlaps, findSame, type Purpose } from '@/trade/payment/openPayments';
import type { CashDeskParams } from '@/trade/payment/payable';
import { tellOpener, type End } from '@/trade/payment/usePaymentEnd';
import type { PaymentAnswer } from '../api';
import { businessOf, requestOf, type Business, type Outcome } from './businesses';
import { closedWith, pageAfter } from './exits';
import { next, questionFor, type Shown, type State } from './machine';
import { hasReceiver, listOf, type Choice, type Tap } from './payRequests';
import type { Place } from './places';
import { boughtBy } from './send';

/** The cash desk: what its user sees, and what the screen that has opened it hears. Payments outlive it, and tell both of them their end. */
export class Desk {
  readonly business: Business;
  /** The orders that exist by now, and their price. */
  orderIds: string[];
  money: string;

  /** Only `go` changes it. */
  state: State = 'sheet';
  shown: Shown = { isSheet: true };
  /** Another number when the sheet has to start again. */
  round = 0;

  /** The last tap on the pay button. When the sheet opens again, it starts from its choices. */
  tap?: Tap;
  /** Where the payment of that tap is kept, and what its responses have said. */
  paymentKey: PaymentKey = 'Payment-';
  response: PaymentAnswer = {};
  /** The user pays, although the money of an earlier payment may still come. */
  ignoresEarlier = false;

  /** The screen has closed. */
  isClosed = false;
  private noteClosed = () => undefined as void;
  readonly closed = new Promise<void>((resolve) => {
    this.noteClosed = () => resolve(void (this.isClosed = true));
  });
  private readonly login = session.login;
  private closing: string[] = [];
  private readonly listeners = new Set<() => void>();

  constructor(
    readonly params: CashDeskParams,
    private readonly screenKey: string,
  ) {
    this.business = businessOf(params);
    // Order numbers count as texts in the app, whatever their server sends.
    this.orderIds = listOf(params.orderIds) as string[];
    this.money = String(params.money);
    if (this.orderIds.length) this.closeOthersLater('ordered');
  }

  // What it is for

  /** What the payment is for by now. */
  get purpose(): CashDeskParams & Purpose {
    const desk = { ...this.params, orderIds: this.orderIds };
    return { ...desk, buys: boughtBy(desk) };
  }

  /** Another payment for the same whose money may still come. */
  get earlier(): KeptPayment | undefined {
    const [key] = findOverlaps(this.purpose, 'late');
    return key && stored.get(key);
  }

  /** Where to look for the payment that a dialog is about. An earlier one may have been an offer for what is bought now. */
  placeOf(dialog: Shown['overlay']): Place {
    return (dialog === 'earlier' && (this.earlier?.place as Place | undefined)) || this.business.place;
  }

  /** What was ordered exists now, paid or not. */
  keepOrders(orderIds: string[], response: PaymentAnswer = {}): void {
    const { params } = this;
    const tap = this.tap!;
    const request = requestOf(params, tap.orderIds);
    this.orderIds = orderIds;
    this.money = tap.price;
    // Only the response that creates the orders says who sends their Steam offers.
    this.response = { ...this.response, ...filled(response) };
    if (orderIds.length) this.closeOthersLater('ordered');
    // An order that was there before has its own account, which nobody has chosen now.
    if (hasReceiver(request) && tap.receiver && !tap.orderIds.length) stored.set('RECEIVEGOODSSTEAMINFO', tap.receiver);
    if (request.usesCode) getRemoveOtherPn(params.goodsNums ?? []);
    request.made?.(tap);
  }

  // What it shows

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  show(shown: Shown): void {
    this.shown = shown;
    this.listeners.forEach((listener) => listener());
  }

  /**
   * Goes on to another state, and shows it. Who has left the desk reads what its dialog would say. Returns `false` when that comes too late,
   * or somebody else has signed in: then nothing else may be shown or said, either.
   */
  go(state: State): boolean {
    const row = next(this.state, state);
    if (!row) return false;
    this.state = state;
    if (this.login !== session.login) return false;
    const { isSheet = this.shown.isSheet, overlay, toast } = row;
    if (!this.isClosed) this.show({ isSheet, overlay });
    else if (toast) {
      ToastUtil.showLongText(t(toast, { place: t(this.placeOf(overlay).title) }));
      if (this.isUnsure) {
        this.closeOthersLater('unsure');
        this.tellOpener('unsure');
      }
    }
    return true;
  }

  /** Whether dialogs ask if the user has paid. An order's own page shows what has become of it. */
  get asksIfPaid(): boolean {
    return !!this.business.asksIfPaid && !this.params.isFromOrder;
  }

  /** Asks the user how to go on, by how the money stands. */
  showQuestion = (): void => void this.go(questionFor(stored.get(this.paymentKey), this.asksIfPaid));

  /** Shows a spinner until the server has responded, and goes on if the user is still waiting for it. */
  async waitFor<Read>(request: Promise<Read>, goOn: (response: Read) => void): Promise<void> {
    this.go('checking');
    const response = await request;
    if (this.state === 'checking') goOn(response);
  }

  // How it ends

  /** Tells the screen that has opened the desk, and whoever else it concerns. */
  tellOpener(end: End): void {
    const { params, response } = this;
    this.business.ended?.(params, end);
    tellOpener(params.opener, { end, response, entry: params.entry });
    // The listing may be sold, or not.
    if (end === 'unsure') emit('RefreshSKUSellList');
  }

  /** Notes which screens close with the desk. If it has closed already, so do they. */
  closeOthersLater(outcome: Outcome): void {
    this.closing = [...new Set([...this.closing, ...closedWith(this.params, outcome)])];
    if (this.isClosed) Router.close(...this.closing);
  }

  close(page?: StoredPage): void {
    this.show({ isSheet: false });
    if (this.isClosed) return;
    this.noteClosed();
    // Who has gone on to another screen stays there.
    const isInFront = Router.getCurrentKey() === this.screenKey;
    Router.close(this.screenKey, ...this.closing);
    if (page && isInFront) Router.openAnew(...(page as [never, never]));
  }

  /** Closes the desk, and tells its opener. */
  closeAndTell(end: End, toast = '', page = pageAfter(this.params, end, this.orderIds)): void {
    if (toast) ToastUtil.showLongText(toast);
    this.closeOthersLater(end);
    this.close(page);
    this.tellOpener(end);
  }

  /** The money may be on its way, and a dialog says so. */
  private get isUnsure(): boolean {
    return this.state === 'unsure' || this.state === 'unanswered';
  }

  /** The screen has closed in another way than by its own buttons, such as the browser's back button. */
  abandon = (...own: string[]): void => {
    if (this.isClosed) return;
    if (this.isUnsure) this.closeOthersLater('unsure');
    this.noteClosed();
    Router.close(...own, ...this.closing);
    if (this.isUnsure) this.tellOpener('unsure');
  };

  /** Closes the desk, whatever it is doing. What is under way still tells its end. */
  dismiss = (): void => this.abandon(this.screenKey);

  /** The balance is too small by `lacking`. After the recharge, the desk opens again with all that was chosen. */
  goToRecharge = ({ receiver, voucher }: Choice, lacking: string): void => {
    // The balance was looked up before: meanwhile, the money of an earlier visit to the payment app may have come.
    if (this.state !== 'sheet' || this.isClosed) return;
    const { params, orderIds, money, purpose } = this;
    const earlier = findSame(purpose, 'awaited', 'late', 'unlikely');
    const payment = { ...params, orderIds, money, receiver, couponId: voucher?.ID, earlier };
    // Its opener stays for it.
    this.noteClosed();
    Router.replace('/Recharge', { type: 0, payment, userCustomMoney: lacking });
  };
}
