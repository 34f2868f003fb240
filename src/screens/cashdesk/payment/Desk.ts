import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { stored, type KeptPayment, type PaymentKey, type StoredPage } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { findOverlaps, type Purpose } from '@/trade/payment/openPayments';
import type { CashDeskParams } from '@/trade/payment/payable';
import { tellOpener, type End } from '@/trade/payment/usePaymentEnd';
import type { PaymentAnswer } from '../api';
import { businessOf, type Business, type Outcome } from './businesses';
import { closedWith, pageAfter } from './exits';
import { next, type Shown, type State } from './machine';
import { listOf } from './payRequests';
import type { Place } from './places';
import { boughtBy } from './send';

/** What a payment's user and its opener see and hear of it, at the cash desk and once that has closed: the payment outlives it. */
export class Desk {
  shown: Shown = { isSheet: true };
  /** The orders that exist by now, and their price. */
  orderIds: string[];
  money: string;

  protected readonly business: Business;
  protected state: State = 'sheet';
  /** Where the payment of the last tap is kept, and the response to it. */
  protected key: PaymentKey = 'Payment-';
  protected response: PaymentAnswer = {};
  /** The screen has closed. */
  protected isClosed = false;
  protected noteClosed = () => undefined as void;
  protected readonly closed = new Promise<void>((resolve) => {
    this.noteClosed = () => resolve(void (this.isClosed = true));
  });
  private readonly login = session.login;
  private closing: string[] = [];
  private readonly listeners = new Set<() => void>();

  constructor(
    readonly params: CashDeskParams,
    private readonly deskKey: string,
  ) {
    this.business = businessOf(params);
    this.orderIds = listOf(params.orderIds);
    this.money = String(params.money);
    if (this.orderIds.length) this.closeOthers('ordered');
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  protected show(shown: Shown): void {
    this.shown = shown;
    this.listeners.forEach((listener) => listener());
  }

  /**
   * Goes on to another state, and shows it. Who has left the desk reads what its dialog would say. Returns `false` when that comes too late,
   * or somebody else has signed in: then nothing else may be shown or said, either.
   */
  protected go(state: State): boolean {
    const row = next(this.state, state);
    if (!row) return false;
    this.state = state;
    if (this.login !== session.login) return false;
    const { isSheet = this.shown.isSheet, overlay, toast } = row;
    if (!this.isClosed) this.show({ isSheet, overlay });
    else if (toast) {
      ToastUtil.showLongText(t(toast, { place: t(this.placeOf(overlay).title) }));
      if (this.isUnsure) this.tell('unsure');
    }
    return true;
  }

  /** What the payment is for by now. */
  protected get purpose(): CashDeskParams & Purpose {
    const desk = { ...this.params, orderIds: this.orderIds };
    return { ...desk, buys: boughtBy(desk) };
  }

  /** Another payment for the same whose money may still come. */
  protected get earlier(): KeptPayment | undefined {
    const [key] = findOverlaps(this.purpose, 'late');
    return key && stored.get(key);
  }

  /** Where to look for the payment that a dialog is about. An earlier one may have been an offer for what is bought now. */
  placeOf(dialog: Shown['overlay']): Place {
    return (dialog === 'earlier' && (this.earlier?.place as Place | undefined)) || this.business.place;
  }

  /** Notes which screens close with the desk. If it has closed already, so do they. */
  protected closeOthers(outcome: Outcome): void {
    this.closing = [...new Set([...this.closing, ...closedWith(this.params, outcome)])];
    if (this.isClosed) Router.close(...this.closing);
  }

  /** Tells the opener, and whoever else it concerns. */
  protected tell(end: End): void {
    const { params, response } = this;
    this.business.ended?.(params, end);
    tellOpener(params.opener, { end, response });
    // The listing may be sold, or not.
    if (end === 'unsure') emit('RefreshSKUSellList');
  }

  protected end(end: End, toast = '', page = pageAfter(this.params, end, this.orderIds)): void {
    if (toast) ToastUtil.showLongText(toast);
    this.closeOthers(end);
    this.close(page);
    this.tell(end);
  }

  protected close(page?: StoredPage): void {
    this.show({ isSheet: false });
    if (this.isClosed) return;
    this.noteClosed();
    // Who has gone on to another screen stays there.
    const isInFront = Router.getCurrentKey() === this.deskKey;
    Router.close(this.deskKey, ...this.closing);
    if (page && isInFront) Router.navigate(...(page as [never, never]));
  }

  /** The money may be on its way, and a dialog says so. */
  private get isUnsure(): boolean {
    return this.state === 'unsure' || this.state === 'unanswered';
  }

  /** The screen has closed in another way than by its own buttons, such as the browser's back button. */
  abandon = (...own: string[]): void => {
    if (this.isClosed) return;
    if (this.isUnsure) this.closeOthers('unsure');
    this.noteClosed();
    Router.close(...own, ...this.closing);
    if (this.isUnsure) this.tell('unsure');
  };

  /** Closes the desk, whatever it is doing. What is under way still tells its end. */
  dismiss = (): void => this.abandon(this.deskKey);
}
