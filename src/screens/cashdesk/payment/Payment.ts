import { PayType } from '@/core/api/payments';
import { showFailure } from '@/core/net/queries';
import { callApi, Failure } from '@/core/net/callApi';
import { awaitMoney } from '@/core/net/renewal';
import { emit } from '@/core/events';
import { briefly } from '@/core/helpers/briefly';
import { compareMoney } from '@/core/helpers/money';
import { report } from '@/core/report';
import { getRemoveOtherPn } from '@/core/shareRecords';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { openOrder } from '@/trade/orders/openOrder';
import { aliPay, type PaymentResult } from '@/trade/payment/paymentApp';
import { isPaymentRunning, startPayment } from '@/trade/payment/runningPayments';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import type { PaymentAnswer } from '../api';
import { businessOf, offersOf, requestOf, tradeKindOf, type Business, type End } from './businesses';
import { exitOf, exitToOrder, isConfirmedBelow, leave, reloadDetail, type Exit } from './exits';
import { followWithOffers, type Success } from './offers';
import { bodyOf, hasReceiver, listOf, type Choice, type PayRequest, type Tap } from './requests';
import { queryState } from './state';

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
 * The dialogs of a payment that isn't settled. "unfinished": the payment app reported nothing; "waiting": the server hasn't got the
 * money either; "unanswered": the payment request itself got no response.
 */
type Dialog = 'unfinished' | 'waiting' | 'failed' | 'unsure' | 'unanswered';

/** What the cash desk renders. Until it closes, there is always something. */
export interface Shown {
  isSheet: boolean;
  /** "checking": the payment's state is being queried. */
  over?: 'busy' | 'checking' | Dialog;
  success?: Success;
}

const noResult: PaymentResult = { resultStatus: '', memo: '' };

const dialogTexts = {
  unfinished: 'pay_open',
  waiting: 'pay_open',
  failed: 'sy_pay_fail',
  unsure: 'pay_unsure',
  unanswered: 'pay_unsure',
} as const;

/**
 * A payment at the cash desk, from the tap on the pay button to its end. It outlives the screen: when that closes, the payment goes
 * on, and reports its end by events and toasts.
 */
export class Payment {
  shown: Shown = { isSheet: true };
  /** The orders that exist by now, and their price. */
  orderIds: string[];
  money: string;
  /** The choices of the last tap. The sheet starts from them when it opens again. */
  chosen: Pick<CashDeskParams, 'recevieSteam' | 'couponId'>;

  private readonly business: Business;
  private readonly userId = stored.get('USERINFO')?.UserId;
  private readonly listeners = new Set<() => void>();
  private made: PaymentReport;
  private response: PaymentAnswer = {};
  private round = 0;
  private isLeft = false;
  private hasGivenUp = false;
  private giveUp = () => undefined as void;
  private onLeft = () => undefined as void;
  private readonly left = new Promise<void>((resolve) => (this.onLeft = resolve));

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

  /** The pay button. Does nothing while something else is under way. */
  pay = async (chosen: Choice): Promise<void> => {
    const { authInfo, goodsNums } = this.params;
    const tap = { ...chosen, params: this.params, orderIds: this.orderIds };
    const request = requestOf(this.params, this.orderIds);
    if (this.shown.over || this.isLeft) return;
    if (request.needs && !(request.needs === 'orderIds' ? this.orderIds : goodsNums)?.length)
      return ToastUtil.showText(t(request.missingText ?? 'no_goods_to_pay'));
    const paid = { ...this.params, orderIds: this.orderIds };
    if (isPaymentRunning(paid)) return ToastUtil.showText(t('payment_running'));
    this.remember(chosen);
    this.hasGivenUp = false;
    this.show({ isSheet: true, over: 'busy' });
    if (this.business.isRecharge && authInfo)
      return this.openApp({ ActionParam: authInfo.ActionParam }, { ...this.made, payOrderId: authInfo.OrderId }, tap);
    this.giveUp = () => {
      this.hasGivenUp = true;
      this.open('unanswered');
    };
    const end = startPayment(paid);
    let response: PaymentAnswer | 'paid';
    try {
      response = await this.send(request, tap);
    } catch (error) {
      return this.refused(error, request, tap);
    } finally {
      end();
    }
    // From here on money may have moved: whatever goes wrong, nothing is sent again.
    return (response === 'paid' ? this.succeed(true) : this.take(request, tap, response)).catch((error: unknown) => {
      report('payment', error);
      this.open('unsure');
    });
  };

  private async send(request: PayRequest, tap: Tap): Promise<PaymentAnswer | 'paid'> {
    return (await this.isPaidMeanwhile()) ? 'paid' : ((await callApi(request.call, bodyOf(request, tap))) ?? {});
  }

  private remember({ receiver, voucher }: Choice): void {
    this.chosen = { recevieSteam: receiver, couponId: voucher?.ID };
  }

  /** The money of an earlier visit to the payment app may have arrived since. */
  private async isPaidMeanwhile(): Promise<boolean> {
    const { confirmedBy } = this.business;
    const { payOrderId } = this.made;
    return !!confirmedBy && !!payOrderId && (await queryState(confirmedBy, payOrderId, true)) === '支付成功';
  }

  /** The balance is too small. After the recharge, the desk opens again with all that was chosen. */
  goToRecharge = (chosen: Choice): void => {
    if (this.shown.over || this.isLeft) return;
    this.remember(chosen);
    const payment = { ...this.params, ...this.chosen, orderIds: this.orderIds, money: this.money };
    this.isLeft = true;
    this.onLeft();
    Router.replace('/Recharge', { title: t('rechage'), type: 0, payment });
  };

  /** Offered after a long wait. The payment itself goes on. */
  leaveWaiting = (): void => this.giveUp();

  /** The server has accepted the request: something exists now, paid or not. */
  private async take(request: PayRequest, tap: Tap, response: PaymentAnswer): Promise<void> {
    this.response = response;
    if (request.created) {
      const created = listOf(request.created(response, tap));
      // Only a supply may have failed for each of its items.
      if (!created.length && !response.FailCount) return this.open('unanswered');
      this.orderIds = created;
    }
    if (hasReceiver(request) && tap.receiver) stored.set('RECEIVEGOODSSTEAMINFO', tap.receiver);
    if (request.usesCode) getRemoveOtherPn(this.params.goodsNums ?? []);
    request.made?.(tap, response);
    const made = {
      payOrderId: String((request.payment ? request.payment(response, tap) : response.OrderId) ?? ''),
      orderIds: this.orderIds,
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
      ToastUtil.showLongText(t('pay_not_started', { place: t(this.business.place) }));
      if (this.business.again) return this.payAgain();
      return this.end('unpaid', exitToOrder(this.params, this.orderIds));
    }
    // The payment app doesn't open for somebody who has stopped waiting.
    if (this.isLeft || this.hasGivenUp) return this.zfbPaySure({ ...made, result: noResult });
    const given = new Promise<PaymentResult>((resolve) => (this.giveUp = () => resolve(noResult)));
    return this.zfbPaySure({ ...made, result: await Promise.race([aliPay(ActionParam), given]) });
  }

  private refused(error: unknown, request: PayRequest, tap: Tap): void {
    const { errorReturnUrl, errorParams } = this.params;
    if (!(error instanceof Failure) || (!error.cancelled && !error.is(-1, 300201))) {
      showFailure(error);
      return this.show({ isSheet: true });
    }
    if (error.cancelled) return this.close({ pop: 1 });
    if (error.is(-1)) {
      // The client's toast says “try again”, which could pay twice.
      ToastUtil.hideAllTips();
      return this.open('unanswered');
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

  /** The payment app is back. Its result isn't money yet: where the payment can be queried, the server decides. */
  zfbPaySure = async ({ result, ...made }: AppReport): Promise<void> => {
    const { confirmedBy, asksUser, place } = this.business;
    const isReported = result.resultStatus === '9000';
    awaitMoney();
    this.made = made;
    this.check(this.shown.isSheet);
    if (isReported && !confirmedBy) return this.succeed(true);
    if (confirmedBy && (isReported || (asksUser && !this.params.params?.orderPayType))) {
      if (!isReported && result.memo) ToastUtil.showText(result.memo);
      return this.settle(await queryState(confirmedBy, made.payOrderId, !isReported), isReported);
    }
    const isSilent = !result.resultStatus && !result.memo;
    ToastUtil.showLongText(
      [result.memo, t(isSilent ? 'pay_unsure' : 'pay_open', { place: t(place) })].filter(Boolean).join('\n'),
    );
    return this.end(isSilent && this.business.isRecharge ? 'unsure' : 'unpaid');
  };

  private check(isSheet = false): void {
    this.giveUp = () => this.open('unsure');
    this.show({ isSheet, over: 'checking' });
  }

  private settle(state: string | undefined, isReported: boolean): void | Promise<void> {
    // The user has signed out or switched meanwhile: the result is nobody else's business.
    if (stored.get('USERINFO')?.UserId !== this.userId) return this.close({ pop: 1 });
    if (state === '支付成功') return this.succeed(true);
    if (state === '支付失败') return this.fail();
    return this.open(state === '等待支付' && !isReported ? 'unfinished' : 'unsure');
  }

  private async succeed(byApp: boolean): Promise<void> {
    const { params } = this;
    const { successText = 'sy_pay_success' } = this.business;
    this.check();
    if (byApp) emit('OrderPaySuccess', params.goodsNums ?? []);
    emit('UpdateCount');
    const hasOffers = offersOf(params) !== undefined && this.made.orderIds.length > 0;
    if (hasOffers && !params.params?.orderPayType && !isConfirmedBelow(params)) return this.sendOffers();
    // The opener of a prepared payment shows the result itself.
    if (successText && !params.authInfo) ToastUtil.showText(t(successText));
    return this.end('paid');
  }

  private async sendOffers(): Promise<void> {
    this.business.paid?.({ id: this.made.payOrderId, params: this.params, response: this.response });
    const success = await briefly(followWithOffers(this.params, this.made, this.left));
    if (success && !this.isLeft && !stored.get('noMoreRemindersAutoSendOffer'))
      return this.show({ isSheet: false, success });
    const { successText } = this.business;
    if (successText) ToastUtil.showLongText(t(successText));
    else ToastUtil.showText(t('sy_pay_success'));
    return this.sureClick();
  }

  private fail(): void {
    if (this.business.asksUser && !this.params.params?.orderPayType) return this.open('failed');
    ToastUtil.showText(t('sy_pay_fail'));
    emit('OrderPayFailed', this.made.orderIds);
    return this.end('unpaid');
  }

  /** Opens a dialog, or a toast when the user has left the desk. */
  private open(dialog: Dialog): void {
    if (!this.isLeft) return this.show({ isSheet: false, over: dialog });
    ToastUtil.showLongText(t(dialogTexts[dialog], { place: t(this.business.place) }));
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
    this.business[end]?.({ id: this.made.payOrderId, params: this.params, response: this.response });
    if (end !== 'unpaid') reloadDetail(this.params);
    if (end !== 'unsure') return;
    // The listing may be sold, or not.
    emit('UpdateCount');
    emit('RefreshSKUSellList');
  }

  private end(end: End, exit = exitOf(this.params, end, this.made.orderIds)): void {
    this.close(exit);
    this.notify(end);
  }

  private close(exit: Exit): void {
    this.show({ isSheet: false });
    if (this.isLeft) return;
    this.isLeft = true;
    leave(this.deskKey, exit);
    this.onLeft();
  }

  /** The screen has closed in another way than by its own buttons, such as the browser's back button. */
  abandon = (): void => {
    if (this.isLeft) return;
    this.isLeft = true;
    this.onLeft();
    const { over, success } = this.shown;
    if (over !== 'busy' && over !== 'checking' && !success) this.drop(over);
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

  /** "I have paid." */
  completedPayClick = async (): Promise<void> => {
    const { confirmedBy, hasExpired } = this.business;
    const { payOrderId, orderIds } = this.made;
    this.check();
    ToastUtil.showText(t('syt_sure_order_tip'));
    const state = await queryState(confirmedBy!, payOrderId, true);
    ToastUtil.hideAllTips();
    if (state !== '等待支付') return this.settle(state, true);
    return this.open(hasExpired && (await briefly(hasExpired(orderIds))) ? 'failed' : 'waiting');
  };

  /** Opens the sheet again, for what exists by now. */
  continuePayClick = async (): Promise<void> => {
    this.check();
    return (await this.isPaidMeanwhile()) ? this.succeed(true) : this.payAgain();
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
    return this.settle(await queryState(this.business.confirmedBy!, this.made.payOrderId, true), true);
  };

  /** "Got it": the payment will be confirmed later. */
  laterClick = (): void => this.end('unsure');

  /** Closes the dialog of a success. */
  sureClick = (): void => this.close(exitOf(this.params, 'paid', this.made.orderIds));
}
