import { PayType, type PayState } from '@/core/api/payments';
import { pause } from '@/core/helpers/pause';
import { showFailure } from '@/core/net/queries';
import { callApi, Failure } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { briefly } from '@/core/helpers/briefly';
import { compareMoney } from '@/core/helpers/money';
import { report } from '@/core/report';
import { getRemoveOtherPn } from '@/core/shareRecords';
import { session } from '@/core/login/session';
import { stored, type KeptPayment } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { openOrder } from '@/trade/orders/openOrder';
import {
  findPayment,
  forgetPayment,
  isBeingPaid,
  PATIENCE,
  trackPayment,
  type OpenPayment,
} from '@/trade/payment/openPayments';
import { aliPay, CANCELLED, saysPaid, saysUnpaid, type PaymentResult } from '@/trade/payment/paymentApp';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import { queryState } from '@/trade/payment/state';
import { tellOpener, type End } from '@/trade/payment/usePaymentEnd';
import type { PaymentAnswer } from '../api';
import { businessOf, offersOf, requestOf, tradeKindOf, type Business } from './businesses';
import { closesWithOrder, exitOf, exitToOrder, isConfirmedBelow, leave, reloadDetail, type Exit } from './exits';
import { followWithOffers, type Success } from './offers';
import { bodyOf, hasReceiver, listOf, type Choice, type PayRequest, type Tap } from './requests';

/** What is known of a payment once the server has accepted it. */
export interface PaymentReport {
  /** The number by which its state is queried. */
  payOrderId: string;
  orderIds: string[];
  /** The amount without the instalment fee. The sheet starts from it when it opens again. */
  amount: string;
  /** The orders whose Steam offer the seller sends. */
  sellerSends: string[];
}

/** With the result that the payment app came back with. */
export interface AppReport extends PaymentReport {
  result: PaymentResult;
}

/**
 * The dialogs of a payment that isn't settled. "unfinished": the payment app was cancelled; "unsure": the money may be on its way;
 * "waiting": it hasn't come in all that time; "unanswered": the payment request itself got no response.
 */
type Dialog = 'unfinished' | 'waiting' | 'failed' | 'unsure' | 'unanswered';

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

const dialogTexts = {
  unfinished: 'pay_open',
  waiting: 'pay_open',
  failed: 'pay_failed',
  unsure: 'pay_unsure',
  unanswered: 'pay_unsure',
} as const;

const FIRST_PAUSE = 2000;

/** The closing of the screen, which a payment may outlive. */
class Closing {
  isOver = false;
  close = () => undefined as void;
  readonly end = new Promise<void>((resolve) => {
    this.close = () => {
      this.isOver = true;
      resolve();
    };
  });
}

/**
 * A payment at the cash desk, from the tap on the pay button to its end. It outlives the screen: when that closes, the payment goes
 * on, and reports its end by events and toasts.
 */
export class Payment implements OpenPayment {
  shown: Shown = { isSheet: true };
  /** The orders that exist by now, and their price. */
  orderIds: string[];
  money: string;
  /** The choices of the last tap. The sheet starts from them when it opens again. */
  chosen: Pick<CashDeskParams, 'recevieSteam' | 'couponId'>;
  isAwaited = false;

  private readonly business: Business;
  private readonly userId = session.owner;
  private readonly listeners = new Set<() => void>();
  private readonly screen = new Closing();
  private made: PaymentReport;
  private response: PaymentAnswer = {};
  private round = 0;
  /** The server has said how it has ended. */
  private isSettled = false;
  private hasGivenUp = false;
  private awaitedUntil = 0;
  private isFollowing = false;
  /** A payment for the same thing whose end isn't known, either. */
  private earlier?: OpenPayment;

  constructor(
    readonly params: CashDeskParams,
    private readonly deskKey: string,
  ) {
    this.business = businessOf(params.type);
    this.orderIds = listOf(params.orderIds);
    this.money = String(params.money);
    this.chosen = { recevieSteam: params.recevieSteam, couponId: params.couponId };
    this.made = { payOrderId: '', orderIds: [], amount: this.money, sellerSends: [] };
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

  /** Whether a dialog asks the user about it. An order's own page shows what has become of it. */
  private get asksUser(): boolean {
    return !!this.business.asksUser && !this.params.params?.orderPayType;
  }

  /** Whether the server can be asked for the money. */
  get canAsk(): boolean {
    return !!this.made.payOrderId;
  }

  get kept(): KeptPayment {
    const { payOrderId } = this.made;
    return { payOrderId, confirmedBy: this.business.confirmedBy, awaitedUntil: this.awaitedUntil };
  }

  private get paid(): CashDeskParams {
    return { ...this.params, orderIds: this.orderIds };
  }

  private setAwaited(isAwaited: boolean): void {
    if (this.isSettled) return;
    this.isAwaited = isAwaited;
    trackPayment(this.paid, this);
  }

  /** The pay button. Does nothing while something else is under way. */
  pay = async (chosen: Choice): Promise<void> => {
    const { goodsNums } = this.params;
    const tap = { ...chosen, params: this.params, orderIds: this.orderIds };
    const request = requestOf(this.params, this.orderIds);
    if (this.shown.over || this.screen.isOver) return;
    if (request.needs && !(request.needs === 'orderIds' ? this.orderIds : goodsNums)?.length)
      return ToastUtil.showText(t(request.missingText ?? 'no_goods_to_pay'));
    if (isBeingPaid(this.paid)) return ToastUtil.showText(t('payment_running'));
    const earlier = findPayment(this.paid);
    if (earlier !== this) this.earlier = earlier;
    this.remember(chosen);
    this.hasGivenUp = false;
    this.show({ isSheet: true, over: 'busy' });
    this.setAwaited(true);
    await this.send(request, tap);
    if (Date.now() >= this.awaitedUntil) this.setAwaited(false);
  };

  private async send(request: PayRequest, tap: Tap): Promise<void> {
    const { authInfo } = this.params;
    if (this.business.isRecharge && authInfo)
      return this.openApp({ ActionParam: authInfo.ActionParam }, { ...this.made, payOrderId: authInfo.OrderId }, tap);
    // The money of an earlier visit to the payment app may have arrived since.
    if (await this.hasArrived()) return this.isSettled ? undefined : this.close({ pop: 1 });
    let response: PaymentAnswer;
    try {
      response = (await callApi(request.call, bodyOf(request, tap))) ?? {};
    } catch (error) {
      return this.refused(error, request, tap);
    }
    // From here on money may have moved: whatever goes wrong, nothing is sent again.
    return this.take(request, tap, response).catch((error: unknown) => {
      report('payment', error);
      this.doubt('unsure');
    });
  }

  private remember({ receiver, voucher }: Choice): void {
    this.chosen = { recevieSteam: receiver, couponId: voucher?.ID };
  }

  /** The balance is too small. After the recharge, the desk opens again with all that was chosen. */
  goToRecharge = (chosen: Choice): void => {
    if (this.shown.over || this.screen.isOver) return;
    this.remember(chosen);
    const payment = { ...this.params, ...this.chosen, orderIds: this.orderIds, money: this.money };
    this.screen.close();
    Router.replace('/Recharge', { title: t('rechage'), type: 0, payment });
  };

  /** Offered after a long wait. The payment itself goes on. */
  leaveWaiting = (): void => {
    this.hasGivenUp = true;
    // A request under way tells its end itself.
    if (this.shown.over === 'busy') this.open('unanswered');
    else this.doubt('unsure');
  };

  /** The server has accepted the request: something exists now, paid or not. */
  private async take(request: PayRequest, tap: Tap, response: PaymentAnswer): Promise<void> {
    this.response = response;
    if (request.created) {
      const created = listOf(request.created(response, tap));
      // Only a supply may have failed for each of its items.
      if (!created.length && !response.FailCount) return this.doubt('unanswered');
      this.orderIds = created;
    }
    const { params, orderIds } = this;
    if (orderIds.length && offersOf(params) !== undefined)
      emit('ListingsOrdered', {
        nums: (params.goodsNums ?? []).map(String),
        orderIds,
        tradeKind: tradeKindOf(params),
        isBatch: orderIds.length > 1,
      });
    // From its confirmation, the same would be ordered again.
    const { opener } = params;
    if (opener && orderIds.length && closesWithOrder(params)) void this.screen.end.then(() => Router.close(opener));
    if (hasReceiver(request) && tap.receiver) stored.set('RECEIVEGOODSSTEAMINFO', tap.receiver);
    if (request.usesCode) getRemoveOtherPn(params.goodsNums ?? []);
    request.made?.(tap, response);
    const made = {
      payOrderId: String((request.payment ? request.payment(response, tap) : response.OrderId) ?? ''),
      orderIds,
      amount: tap.price,
      // Only the response that creates the orders says it.
      sellerSends: listOf(response.SellSendOfferOrder ?? this.made.sellerSends),
    };
    await (tap.way === PayType.balance ? this.balancePaySure(made) : this.openApp(response, made, tap));
  }

  private async openApp({ ActionParam }: PaymentAnswer, made: PaymentReport, { due }: Tap): Promise<void> {
    this.made = made;
    if (!ActionParam) {
      // Nothing was due: a voucher covers it, or the items supplied need no deposit.
      if (compareMoney(due, 0) === 0 || this.business.mayBeFree) return this.succeed(true);
      ToastUtil.showLongText(t('pay_not_started', { place: t(this.business.place.title) }));
      if (this.business.again) return this.payAgain();
      return this.end('unpaid', exitToOrder(this.params, this.orderIds));
    }
    // The payment app doesn't open for somebody who has stopped waiting.
    if (this.screen.isOver || this.hasGivenUp)
      return this.zfbPaySure({ ...made, result: { resultStatus: CANCELLED, memo: '' } });
    // With its number: the system may end this app while the other one is in front.
    this.setAwaited(true);
    this.show({ isSheet: true, over: 'inApp' });
    return this.zfbPaySure({ ...made, result: await aliPay(ActionParam) });
  }

  private refused(error: unknown, request: PayRequest, tap: Tap): void {
    const { errorReturnUrl, errorParams } = this.params;
    if (!(error instanceof Failure) || (!error.cancelled && !error.isUnsure && !error.is(300201))) {
      showFailure(error);
      return this.show({ isSheet: true });
    }
    if (error.cancelled) return this.close({ pop: 1 });
    if (error.isUnsure) {
      // The client's toast says “try again”, which could pay twice.
      ToastUtil.hideAllTips();
      return this.doubt('unanswered');
    }
    // Sold or changed meanwhile.
    if (errorReturnUrl) this.close({ returnTo: [errorReturnUrl, { ...errorParams, errorMsg: error.message }] });
    else {
      this.close({ pop: 1 });
      ToastUtil.showText(error.message);
    }
    request.gone?.(tap);
  }

  /** Paid from the balance. */
  balancePaySure = (made: PaymentReport): Promise<void> => {
    this.made = made;
    return this.succeed(false);
  };

  /** The payment app is back. What it says isn't money yet, and silence doesn't mean that there is none: the server decides. */
  zfbPaySure = async ({ result, ...made }: AppReport): Promise<void> => {
    const isReported = saysPaid(result);
    const isCancelled = saysUnpaid(result);
    // Who has cancelled knows it.
    const memo = result.resultStatus === CANCELLED ? '' : result.memo;
    this.made = made;
    if (isCancelled) this.awaitedUntil = 0;
    // The wallet shows what has been recharged, once it has arrived.
    if (isReported && this.business.isRecharge) return this.succeed(true);
    if (isCancelled && !this.asksUser) {
      const { unpaidText = 'pay_open', place } = this.business;
      const says = [memo, unpaidText && t(unpaidText, { place: t(place.title) })].filter(Boolean);
      if (says.length) ToastUtil.showLongText(says.join('\n'));
      return this.end('unpaid');
    }
    if (!isReported && memo) ToastUtil.showText(memo);
    this.check(this.shown.isSheet);
    const state = await this.ask(!isReported);
    if (await this.settle(state)) return undefined;
    if (isCancelled && state) return this.open('unfinished');
    return this.doubt('unsure', isReported ? PATIENCE.reported : PATIENCE.silent);
  };

  private check(isSheet = false): void {
    this.show({ isSheet, over: 'checking' });
  }

  private ask = (once = true): Promise<PayState | undefined> => queryState(this.kept, once);

  /** Ends the payment if the server knows how it has ended. */
  private async settle(state: PayState | undefined): Promise<boolean> {
    if (this.isSettled) return true;
    // The user has signed out or switched meanwhile: the result is nobody else's business.
    if (session.owner !== this.userId) {
      this.conclude();
      this.close({ pop: 1 });
    } else if (state === '支付成功') await this.succeed(true);
    else if (state === '支付失败') this.fail();
    else return false;
    return true;
  }

  hasArrived = async (): Promise<boolean> => {
    if (await this.earlier?.hasArrived()) return true;
    const state = await this.ask();
    return state === '支付成功' && (await this.settle(state));
  };

  /** Nobody knows yet whether it is paid: says so, and follows the money. */
  private doubt(dialog: 'unsure' | 'unanswered', patience = PATIENCE.silent): void {
    this.open(dialog);
    void this.follow(patience);
  }

  private goOnWaiting(): void {
    this.open(this.isAwaited || !this.asksUser ? 'unsure' : 'waiting');
  }

  /** Money may still be on its way: asks for it, whether the screen is open or not. */
  private async follow(patience: number): Promise<void> {
    this.awaitedUntil = Math.max(this.awaitedUntil, Date.now() + patience);
    this.setAwaited(true);
    if (this.isFollowing) return;
    this.isFollowing = true;
    for (let time = FIRST_PAUSE; Date.now() < this.awaitedUntil; time *= 1.2) {
      await pause(time);
      if (await this.settle(await this.ask())) return;
    }
    this.isFollowing = false;
    this.setAwaited(false);
    if (this.shown.over === 'unsure') this.goOnWaiting();
  }

  private conclude(): void {
    this.isSettled = true;
    forgetPayment(this);
  }

  private async succeed(byApp: boolean): Promise<void> {
    const { params } = this;
    const { successText = 'sy_pay_success' } = this.business;
    this.conclude();
    this.check();
    if (byApp) emit('OrderPaySuccess', params.goodsNums ?? []);
    const hasOffers = offersOf(params) !== undefined && this.made.orderIds.length > 0;
    if (hasOffers && !params.params?.orderPayType && !isConfirmedBelow(params)) return this.sendOffers();
    // The opener of a prepared payment shows the result itself.
    if (successText && !params.authInfo) ToastUtil.showText(t(successText));
    return this.end('paid');
  }

  private async sendOffers(): Promise<void> {
    this.notify('paid');
    const success = await briefly(followWithOffers(this.params, this.made, this.screen.end));
    if (success && !this.screen.isOver && !stored.get('noMoreRemindersAutoSendOffer'))
      return this.show({ isSheet: false, success });
    const { successText } = this.business;
    if (successText) ToastUtil.showLongText(t(successText));
    else ToastUtil.showText(t('sy_pay_success'));
    return this.sureClick();
  }

  private fail(): void {
    this.conclude();
    if (this.asksUser) return this.open('failed');
    ToastUtil.showLongText(t('pay_failed'));
    emit('OrderPayFailed', this.made.orderIds);
    return this.end('unpaid');
  }

  /** Opens a dialog, or a toast when the user has left the desk. */
  private open(dialog: Dialog): void {
    if (!this.screen.isOver) return this.show({ isSheet: false, over: dialog });
    ToastUtil.showLongText(t(dialogTexts[dialog], { place: t(this.business.place.title) }));
    this.drop(dialog);
  }

  /** Ends a dialog that nobody answers any more. */
  private drop(dialog?: Dialog): void {
    const orderIds = this.orderIds.length ? this.orderIds : null;
    if (dialog === 'failed') emit('OrderPayFailed', orderIds);
    else if (dialog === 'unsure' || dialog === 'unanswered') this.notify('unsure');
    else emit('OrderPayCanceled', orderIds);
  }

  private notify(end: End): void {
    const { params, response } = this;
    this.business[end]?.(params);
    tellOpener(params.opener, { end, id: this.made.payOrderId, response });
    if (end !== 'unpaid') reloadDetail(this.params);
    if (end !== 'unsure') return;
    // The listing may be sold, or not.
    emit('RefreshSKUSellList');
  }

  private end(end: End, exit = exitOf(this.params, end, this.made.orderIds)): void {
    this.close(exit);
    this.notify(end);
  }

  private close(exit: Exit): void {
    this.show({ isSheet: false });
    if (this.screen.isOver) return;
    this.screen.close();
    leave(this.deskKey, exit);
  }

  /** The screen has closed in another way than by its own buttons, such as the browser's back button. */
  abandon = (): void => {
    if (this.screen.isOver) return;
    this.screen.close();
    const { over, success } = this.shown;
    if (!isStep(over) && !success) this.drop(over);
  };

  /** Closes the desk, whatever it is doing. */
  dismiss = (): void => {
    this.abandon();
    leave(this.deskKey, { pop: 1 });
  };

  /** The sheet's close button. */
  cancelClick = (): void => {
    this.close({ pop: 1 });
    this.drop();
  };

  /** "I have paid." Then the money is on its way, unless the order has run out. */
  completedPayClick = async (): Promise<void> => {
    const { hasExpired } = this.business;
    this.check();
    ToastUtil.showText(t('syt_sure_order_tip'));
    const isSettled = await this.settle(await this.ask());
    ToastUtil.hideAllTips();
    if (isSettled) return undefined;
    if (hasExpired && (await briefly(hasExpired(this.made.orderIds)))) return this.open('failed');
    return this.doubt('unsure');
  };

  /** Opens the sheet again, for what exists by now. */
  continuePayClick = async (): Promise<void> => {
    this.check();
    if (!(await this.hasArrived())) this.payAgain();
  };

  private payAgain(): void {
    this.money = this.made.amount;
    this.round += 1;
    this.show({ isSheet: true });
  }

  cancelPayClick = (): void => {
    const { orderIds } = this.made;
    this.end('unpaid');
    emit('OrderPayCanceled', orderIds);
  };

  /** Closes the dialog of a failed payment. */
  closeClick = (): void => {
    const { orderIds } = this.made;
    this.end('unpaid');
    emit('OrderPayFailed', orderIds);
  };

  goToDetailClick = (): void => {
    const { orderIds } = this.made;
    this.close({ pop: 1 });
    openOrder({ orderIds, tradeKind: tradeKindOf(this.params), isBatch: this.params.params?.IsBatchBuy === true });
  };

  /** "Check again", for a payment that nobody has confirmed yet. */
  askAgain = async (): Promise<void> => {
    this.check();
    if (!(await this.settle(await this.ask()))) this.goOnWaiting();
  };

  /** "Got it": the payment will be confirmed later. */
  laterClick = (): void => this.end('unsure');

  /** Opens the place where its end will show. */
  lookClick = (): void => {
    this.end('unsure');
    this.business.place.open();
  };

  /** Closes the dialog of a success. */
  sureClick = (): void => this.close(exitOf(this.params, 'paid', this.made.orderIds));
}
