import { filled } from '@/core/helpers/checks';
import { briefly } from '@/core/helpers/briefly';
import { toMoney } from '@/core/helpers/money';
import { t } from '@/core/i18n/texts';
import { openAbove } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';
import { showFailure } from '@/core/net/actions';
import { report } from '@/core/report';
import { getRemoveOtherPn } from '@/core/shareRecords';
import { stored, type PaidOrders, type PaymentKey, type StoredPage } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { pageOfOwn } from '@/trade/orders/ownOrder';
import { sendOffersOf } from '@/trade/payment/offers';
import {
  checkPayment,
  keepWaiting,
  beginPayment,
  findBought,
  forgetPayment,
  leavePaymentApp,
  replaceEarlier,
  settlePayment,
  type PaymentNews,
} from '@/trade/payment/followPayments';
import { addPurpose, findOverlaps, findSame, isBeingPaid, updatePayment, wasPaid } from '@/trade/payment/openPayments';
import { aliPay, CANCELLED, saysUnpaid } from '@/trade/payment/paymentApp';
import { requestOf } from './businesses';
import { Desk } from './Desk';
import { offersToSend, pageAfter, pageOf } from './exits';
import { questionFor, next } from './machine';
import { hasReceiver, listOf, type Choice, type Tap } from './payRequests';
import { places } from './places';
import { isChanged, mayPayAtOnce, send } from './send';

/**
 * A payment at the cash desk, from the tap on the pay button to its end:
 *
 * 1. `pay` asks the server what is due by now, and for the money of earlier payments. Then `run` sends the request that creates the order.
 * 2. If its response is lost, `send` looks for the order. When that fails, too, the request may still have paid from the balance: the user
 *    reads so, and the money is followed. Otherwise the desk closes: nothing is paid before the payment app opens.
 * 3. `openApp` opens the payment app. When it says "paid" and the server doesn't yet, a spinner shows for some seconds, then a question.
 * 4. `followPayments.ts` asks the server until it knows, and calls `onPaymentChange`, also after the desk has closed.
 *
 * From `Desk.ts`: `go` enters a state of `machine.ts` and shows it, or returns `false` when that comes too late. `tell` tells the opener,
 * `close` closes the desk, `end` does both.
 */
export class Payment extends Desk {
  /** The last tap on the pay button. When the sheet opens again, it starts from its choices. */
  tap?: Tap;
  /** Another number when the sheet has to start again. */
  round = 0;
  /** The user pays, although the money of an earlier payment may still come. */
  private ignoresEarlier = false;

  /** The pay button. Does nothing while something else is under way. */
  pay = async (chosen: Choice): Promise<void> => {
    const { params, orderIds, purpose, state, isClosed } = this;
    if (state !== 'sheet' || isClosed) return undefined;
    if (isBeingPaid(purpose)) return ToastUtil.showText(t('payment_running'));
    const tap = (this.tap = { ...chosen, params, orderIds });
    const { noGoodsText } = requestOf(params, orderIds);
    if (noGoodsText && !params.goodsNums?.length) return ToastUtil.showText(t(noGoodsText));

    const same = findSame(purpose, 'late', 'unlikely');
    const key = this.begin(tap);
    this.go('preparing');
    const stop = await this.findObstacle(same);
    if (stop || !this.go('sending')) {
      forgetPayment(key);
      // Who has stopped waiting has read that nothing was paid.
      if (this.state === 'preparing' && this.go('sheet')) stop?.();
      return undefined;
    }
    replaceEarlier(key, same);
    try {
      await this.run(key, tap);
    } catch (error) {
      // Money may have moved: whatever has gone wrong, nothing is sent again.
      report('payment', error);
      keepWaiting(key);
      this.showQuestion();
    }
  };

  /** From now on, nobody else pays for the same. */
  private begin(tap: Tap): PaymentKey {
    const { params, purpose } = this;
    const { place, confirmedBy } = this.business;
    const awaitsApp = !mayPayAtOnce(tap);
    // The listings stand for their orders until those are known.
    const offers = offersToSend(params, purpose.buys ?? [], []);
    const known = { place, confirmedBy, offers, awaitsApp };
    const key: PaymentKey = (this.key = beginPayment(purpose, known, (...news) => this.onPaymentChange(key, ...news)));
    // Nothing is paid before the payment app opens, which it doesn't for somebody who has left.
    if (awaitsApp) void this.closed.then(() => stored.get(key)?.awaitsApp && updatePayment(key, { state: 'unlikely' }));
    return key;
  }

  /** Asks the server, before anything is sent. Returns what to do instead of paying. */
  private async findObstacle(same: PaymentKey[]): Promise<(() => unknown) | undefined> {
    // The money of an earlier visit to the payment app may have arrived since, or may still do so.
    const others = findOverlaps(this.purpose, 'late', 'unlikely');
    const [stop] = await Promise.all([this.checkDue(), ...others.map(checkPayment)]);
    if (same.some(wasPaid)) return () => this.close();
    return this.earlier && !this.ignoresEarlier ? () => this.go('earlier') : stop;
  }

  /** Some sums grow while the desk is open. A request that names none would pay more than was shown. Returns what to do instead of that. */
  private async checkDue(): Promise<(() => unknown) | undefined> {
    const { askDue, money } = this.params;
    try {
      if (!askDue || toMoney(await askDue()) === toMoney(money)) return undefined;
    } catch (error) {
      return () => this.showRefusal(error);
    }
    return () => this.closeAsChanged(t('due_changed'));
  }

  /** Sends the payment request, and goes on with what it has made. */
  private async run(key: PaymentKey, tap: Tap): Promise<void> {
    const { params, business } = this;
    const made = await send(tap);
    // `replaceEarlier` has removed it: its user had left, and has paid for the same in another way.
    if (!stored.get(key)) return undefined;
    if (!made) {
      // Nobody knows whether anything was ordered. Who has stopped waiting has read it.
      if (this.state === 'sending') this.stopWaiting();
      if (mayPayAtOnce(tap)) return keepWaiting(key);
      forgetPayment(key);
      if (this.go('sheet')) this.tell('unpaid');
      return undefined;
    }
    if ('error' in made) {
      forgetPayment(key);
      return this.showRefusal(made.error);
    }

    const { isPaid, response, orderIds, payOrderId } = made;
    // Only the response that creates the orders says who sends their Steam offers.
    this.response = { ...this.response, ...filled(response) };
    this.keepOrders(orderIds);
    const order = pageOf(params, orderIds);
    const offers = offersToSend(params, orderIds, listOf(this.response.SellSendOfferOrder));
    addPurpose(key, this.purpose);
    // Before the payment app opens: the system may end this app meanwhile.
    updatePayment(key, { state: 'awaited', payOrderId, order, offers, awaitsApp: undefined });
    if (isPaid) return settlePayment(key, 'paid');
    // The wallet shows what has been recharged, once it has arrived. What has no number is paid when the payment app says so.
    if (response.ActionParam) return this.openApp(key, response.ActionParam, !!business.isRecharge || !payOrderId);

    // Something is due, but the server has opened no payment: nothing can be paid by that number.
    updatePayment(key, { state: 'unlikely', payOrderId: '' });
    // The sheet is still there, and has to take the order.
    this.round += 1;
    if (!this.go('sheet')) return undefined;
    const says = t('pay_not_started', { place: t(business.place.title) });
    return business.again
      ? ToastUtil.showLongText(says)
      : this.end('unpaid', says, order ?? pageAfter(params, 'unpaid', orderIds));
  }

  /** Opens the payment app. `isTrusted`: the payment is over when the app says that it is paid. */
  private async openApp(key: PaymentKey, actionParam: string, isTrusted: boolean): Promise<void> {
    const { unpaidText = 'pay_open', place } = this.business;
    // It doesn't open for somebody who has left or stopped waiting, nor once earlier money has come.
    const opens = !this.isClosed && this.go('inApp');
    const result = opens ? await aliPay(actionParam) : { resultStatus: CANCELLED, memo: '' };
    // Who has stopped waiting for it may be paying in another way by now.
    if (key !== this.key) return undefined;
    // This may have ended the payment already.
    const checked = leavePaymentApp(key, result, isTrusted);
    if (!this.go('checking')) return undefined;
    // Who has cancelled knows it.
    const memo = result.resultStatus === CANCELLED ? '' : result.memo;
    if (saysUnpaid(result) && !this.asksUser) {
      const text = unpaidText && t(unpaidText, { place: t(place.title) });
      return this.end('unpaid', [memo, text].filter(Boolean).join('\n'));
    }
    if (memo) ToastUtil.showText(memo);
    return this.waitFor(checked);
  }

  /** What was ordered exists now, paid or not. */
  private keepOrders(orderIds: string[]): void {
    const { params } = this;
    const tap = this.tap!;
    const request = requestOf(params, tap.orderIds);
    this.orderIds = orderIds;
    this.money = tap.price;
    this.closeOthers('ordered');
    if (hasReceiver(request) && tap.receiver) stored.set('RECEIVEGOODSSTEAMINFO', tap.receiver);
    if (request.usesCode) getRemoveOtherPn(params.goodsNums ?? []);
    request.made?.(tap);
  }

  /** Nothing was paid. */
  private showRefusal(error: unknown): void {
    const tap = this.tap!;
    if (!this.go('sheet')) return undefined;
    if (!isChanged(error)) return showFailure(error);
    this.closeAsChanged(error.message);
    return requestOf(this.params, tap.orderIds).gone?.(tap);
  }

  /** What the desk is for was sold, or costs something else by now. */
  private closeAsChanged(errorMsg: string): void {
    this.closeOthers('gone');
    if (this.params.isFromOrder && !this.isClosed) return this.close(['/OrderPayfail', { errorMsg }]);
    this.close();
    return ToastUtil.showText(errorMsg);
  }

  /** Hears how the money stands, until the server has settled it. Returns whether the desk is still there to show it. */
  private onPaymentChange(
    key: PaymentKey,
    news: 'late' | 'paid' | 'failed',
    { orderIds, offers }: PaymentNews = {},
  ): boolean {
    const { isClosed } = this;
    // Of an earlier tap, only the success still matters.
    if (key !== this.key && news !== 'paid') return false;
    if (news === 'late') {
      if (this.state === 'unsure' && !isClosed) this.showQuestion();
      return true;
    }
    // `go` also refuses for a user who is back from another account. Their payment has ended all the same.
    if (!next(this.state, news)) return false;
    this.go(news);
    if (orderIds) this.keepOrders(orderIds);
    if (isClosed) this.tell(news === 'paid' ? 'paid' : 'unpaid');
    else if (news === 'paid') this.showSuccess(offers);
    else if (!this.asksUser) this.end('unpaid', t('pay_failed'));
    return !isClosed;
  }

  private showSuccess(offers?: PaidOrders): void {
    const { successText, acceptText = 'sy_pay_success_seller_offer' } = this.business;
    if (!offers) return this.end('paid', successText === null ? '' : t(successText ?? 'sy_pay_success'));
    this.closeOthers('paid');
    // Who leaves reads it at once: later, it would seem to be about the next desk.
    void briefly(Promise.race([sendOffersOf(offers, this.closed), this.closed])).then((success) => {
      if (!this.go('told')) return undefined;
      if (success?.buyerSends && !this.isClosed && !stored.get('noMoreRemindersAutoSendOffer'))
        return this.show({ isSheet: false, success });
      ToastUtil.showLongText(t(successText ?? (success?.sellerSends ? acceptText : 'sy_pay_success')));
      return this.sureClick();
    });
    return this.tell('paid');
  }

  /** An order's own page shows what has become of it. */
  private get asksUser(): boolean {
    return !!this.business.asksUser && !this.params.isFromOrder;
  }

  /** Asks the user how to go on, by how the money stands. */
  private showQuestion = (): void => void this.go(questionFor(stored.get(this.key), this.asksUser));

  /** Shows a spinner until the server has responded, and goes on if the user is still waiting for it. */
  private async waitFor<Read>(
    request: Promise<Read>,
    goOn: (response: Read) => void = this.showQuestion,
  ): Promise<void> {
    this.go('checking');
    const response = await request;
    if (this.state === 'checking') goOn(response);
  }

  // The buttons of the dialogs

  /** Offered after a long wait. The payment itself goes on. */
  stopWaiting = (): void => {
    const { key, state } = this;
    const isSending = state === 'sending';
    if (state === 'preparing' || (isSending && !mayPayAtOnce(this.tap!))) {
      // Nothing is paid yet: the payment app hasn't opened.
      if (!this.go('sheet')) return undefined;
      ToastUtil.showLongText(t('pay_unreached', { place: t(this.business.place.title) }));
      // `run` tells the opener how the request has ended.
      if (isSending) return this.close(pageAfter(this.params, 'unpaid', this.orderIds));
      forgetPayment(key);
      return this.end('unpaid');
    }
    if (!isSending) keepWaiting(key);
    return this.showQuestion();
  };

  /** "I have paid." Then the money is on its way, unless the order has run out. */
  completedPayClick = (): Promise<void> => {
    const text = t('syt_sure_order_tip');
    ToastUtil.showText(text);
    keepWaiting(this.key);
    const expired = Promise.resolve(this.business.hasExpired?.(this.orderIds));
    const checked = Promise.all([briefly(expired), checkPayment(this.key)]).finally(() => ToastUtil.hideText(text));
    return this.waitFor(checked, ([hasExpired]) => {
      if (hasExpired) updatePayment(this.key, { state: 'unlikely' });
      return hasExpired ? void this.go('expired') : this.showQuestion();
    });
  };

  /** "Check again", for a payment that nobody has confirmed yet. */
  askAgain = (): Promise<void> => this.waitFor(checkPayment(this.key));

  /** Opens the sheet again, for what exists by now. */
  continuePayClick = (): Promise<void> => this.waitFor(checkPayment(this.key), this.reopenSheet);

  private reopenSheet = (): void => {
    this.ignoresEarlier = true;
    this.go('sheet');
  };

  /** Pays, although the money of an earlier payment may still come. */
  payAnyway = (): Promise<void> => {
    this.reopenSheet();
    return this.pay(this.tap!);
  };

  stayAtSheet = (): void => void this.go('sheet');
  cancelPayClick = (): void => this.end('unpaid');
  /** "Got it": the payment will be confirmed later. */
  laterClick = (): void => this.end('unsure');
  /** Closes the dialog of a success. */
  sureClick = (): void => this.close(pageAfter(this.params, 'paid', this.orderIds));

  /** Opens the order where there is one, or else the list that will show it. */
  lookClick = (): Promise<void> => {
    const order = pageOf(this.params, this.orderIds);
    // An offer has bought what its seller has agreed to since. Cases and rented accounts aren't among the purchases.
    const isOffer = this.business.place === places.offers;
    const listings = this.purpose.buys ?? (isOffer ? listOf(this.params.goodsNums) : []);
    const bought = order ? Promise.resolve([]) : findBought(listings);
    return this.waitFor(bought, (orders = []) => {
      const isHere = !this.isClosed;
      this.end('unsure');
      if (isHere) openAbove(order ?? pageOfOwn(orders) ?? this.business.place.page);
    });
  };

  private lookAt(page: StoredPage | undefined): void {
    this.close();
    if (page) openAbove(page);
  }

  goToDetailClick = (): void => this.lookAt(pageOf(this.params, this.orderIds));
  lookAtEarlier = (): void => this.lookAt(this.earlier?.order ?? this.placeOf('earlier').page);

  /** Closes the question, and after a success the sheet, once an earlier payment for the same thing has ended. Returns how to stop it. */
  watchEarlier = (): (() => void) => {
    // It may have ended while the user recharged for this one.
    if (this.params.earlier?.some(wasPaid)) this.close();
    return stored.listen((changed, isElsewhere) => {
      const ended = findSame(this.purpose, 'paid', 'failed').find((key) => key === changed);
      if (!ended) return;
      const isPaid = stored.get(ended)?.state === 'paid';
      // `onPaymentChange` comes first: a payment of this desk shows its own success.
      setTimeout(() => {
        if (this.isClosed || !(this.state === 'earlier' || (this.state === 'sheet' && isPaid))) return;
        this.close();
        // The browser tab that has paid tells it only there.
        if (isElsewhere) ToastUtil.showLongText(t(isPaid ? 'sy_pay_success' : 'pay_failed'));
      });
    });
  };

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
