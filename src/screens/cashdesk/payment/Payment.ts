import { checkRentOrders, getOrderState } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import { showFailure } from '@/core/net/queries';
import { callApi, Failure } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { compareMoney } from '@/core/helpers/money';
import { report } from '@/core/report';
import { getRemoveOtherPn } from '@/core/shareRecords';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { openOrder } from '@/trade/orders/openOrder';
import { aliPay, type PaymentResult } from '@/trade/payment/paymentApp';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import type { PaymentAnswer } from '../api';
import { businessOf, requestOf, tradeKindOf, type Business, type End } from './businesses';
import { exitOf, exitToOrder, isConfirmedBelow, leave, reloadDetail, type Exit } from './exits';
import { followWithOffers, type Success } from './offers';
import { bodyOf, hasReceiver, listOf, type Choice, type PayRequest, type Tap } from './requests';
import { askState, briefly } from './state';

/** What the sheet reports when the server has taken the payment on. */
export interface PaymentReport {
  /** What its state is asked by. */
  payOrderId: string;
  orderIds: string[];
  /** What is due without the instalment fee: a sheet that is shown again starts from it. */
  amount: string;
  /** The orders whose trade offer the seller sends. */
  sellerSends: string[];
}

/** And when the payment app is back. */
export interface AppReport extends PaymentReport {
  result: PaymentResult;
}

/** "unfinished": the app reported nothing; "waiting": nor has the server got the money; "unheard": the request itself got no answer. */
type Question = 'unfinished' | 'waiting' | 'failed' | 'unsure' | 'unheard';

/** What the desk shows. Something always stands there until it closes. */
export interface Shown {
  isSheet: boolean;
  /** "checking": the server is asked whether the money is there. */
  over?: 'busy' | 'checking' | Question;
  success?: Success;
}

const noResult: PaymentResult = { resultStatus: '', memo: '' };

/**
 * A payment at the cash desk, from the tap on the button to its end. It isn't bound to the screen: when that is taken away,
 * it goes on, and its end is told by events and in passing.
 */
export class Payment {
  shown: Shown = { isSheet: true };
  /** The orders that exist by now, and what they cost. */
  orderIds: string[];
  money: string;
  /** What was chosen at the last tap: a sheet that is shown again starts from it. */
  chosen: Pick<CashDeskParams, 'recevieSteam' | 'couponId'>;

  private readonly business: Business;
  private readonly listeners = new Set<() => void>();
  private made: PaymentReport;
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

  /** Counts how often the sheet was shown for something else. */
  getRound = () => this.round;

  private show(shown: Shown): void {
    this.shown = shown;
    this.listeners.forEach((listener) => listener());
  }

  /** The pay button. Nothing is sent while something else is under way. */
  pay = async (chosen: Choice): Promise<void> => {
    const { type, authInfo, goodsNums } = this.params;
    const tap = { ...chosen, params: this.params, orderIds: this.orderIds };
    const request = requestOf(this.params, this.orderIds);
    if (this.shown.over || this.isLeft) return;
    if (request.needs && !(request.needs === 'orderIds' ? this.orderIds : goodsNums)?.length) {
      return ToastUtil.showText(t(type === 3 || type === 14 ? 'no_goods_to_offer_for' : 'no_goods_to_pay'));
    }
    this.remember(chosen);
    this.hasGivenUp = false;
    this.show({ isSheet: true, over: 'busy' });
    if (this.business.isRecharge && authInfo) {
      return this.openApp({ ActionParam: authInfo.ActionParam }, { ...this.made, payOrderId: authInfo.OrderId }, tap);
    }
    this.giveUp = () => {
      this.hasGivenUp = true;
      this.put('unheard');
    };
    if (await this.isPaidMeanwhile()) return this.succeed(true);
    let answer: PaymentAnswer;
    try {
      answer = (await callApi(request.call, bodyOf(request, tap))) ?? {};
    } catch (error) {
      return this.refused(error, request, tap);
    }
    // From here on money may have moved: whatever goes wrong, nothing is sent again.
    return this.take(request, tap, answer).catch((error: unknown) => {
      report('payment', error);
      this.put('unsure');
    });
  };

  private remember({ receiver, voucher }: Choice): void {
    this.chosen = { recevieSteam: receiver, couponId: voucher?.ID };
  }

  /** Money of an earlier visit to the payment app may have arrived since: nothing is paid twice. */
  private async isPaidMeanwhile(): Promise<boolean> {
    const { asks } = this.business;
    return !!asks && !!this.made.payOrderId && (await askState(asks, this.made.payOrderId, true)) === '支付成功';
  }

  /** The balance is too small. Afterwards the desk opens again with everything that had been chosen. */
  goToRecharge = (chosen: Choice): void => {
    if (this.shown.over || this.isLeft) return;
    this.remember(chosen);
    const payment = { ...this.params, ...this.chosen, orderIds: this.orderIds, money: this.money };
    this.isLeft = true;
    this.onLeft();
    Router.replace('/Recharge', { title: t('rechage'), type: 0, payment });
  };

  /** After a long wait the user may go; what is under way goes on. */
  leaveWaiting = (): void => this.giveUp();

  /** The server has taken it on: something exists now, paid or not. */
  private async take(request: PayRequest, tap: Tap, answer: PaymentAnswer): Promise<void> {
    if (request.orders) this.orderIds = listOf(request.orders(answer, tap));
    if (hasReceiver(request) && tap.receiver) stored.set('RECEIVEGOODSSTEAMINFO', tap.receiver);
    if (request.usesCode) getRemoveOtherPn(this.params.goodsNums ?? []);
    request.made?.(tap, answer);
    const payOrderId = String((request.payment ? request.payment(answer, tap) : answer.OrderId) ?? '');
    // Only the answer that creates orders says who sends their offers.
    const made = {
      payOrderId,
      orderIds: this.orderIds,
      amount: tap.price,
      sellerSends: listOf(answer.SellSendOfferOrder ?? this.made.sellerSends),
    };
    await (tap.way === PayType.balance ? this.balancePaySure(made) : this.openApp(answer, made, tap));
  }

  private async openApp({ ActionParam }: PaymentAnswer, made: PaymentReport, { due }: Tap): Promise<void> {
    this.made = made;
    if (!ActionParam) {
      // Supplies whose items need no deposit, and what a voucher pays for, are settled.
      if (compareMoney(due, 0) === 0 || this.business.mayBeFree) return this.succeed(true);
      ToastUtil.showLongText(t('pay_not_started', { place: t(this.business.place) }));
      if (this.business.again) return this.payAgain();
      return this.end('unpaid', exitToOrder(this.params, this.orderIds));
    }
    // Whoever has stopped waiting isn't surprised by the payment app.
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
      // Its message says “try again”, which would be wrong here.
      ToastUtil.hideAllTips();
      return this.put('unheard');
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

  /** The payment app is back. What it says isn't money yet: the server is asked, where it can be. */
  zfbPaySure = async ({ result, ...made }: AppReport): Promise<void> => {
    const { asks, hasQuestion, place } = this.business;
    const isReported = result.resultStatus === '9000';
    this.made = made;
    this.check(this.shown.isSheet);
    if (isReported && !asks) return this.succeed(true);
    if (asks && (isReported || (hasQuestion && !this.params.params?.orderPayType))) {
      if (!isReported && result.memo) ToastUtil.showText(result.memo);
      return this.settle(await askState(asks, made.payOrderId, !isReported), isReported);
    }
    const isSilent = !result.resultStatus && !result.memo;
    ToastUtil.showLongText(
      [result.memo, t(isSilent ? 'pay_unsure' : 'pay_open', { place: t(place) })].filter(Boolean).join('\n'),
    );
    return this.end('unpaid');
  };

  private check(isSheet = false): void {
    this.giveUp = () => this.put('unsure');
    this.show({ isSheet, over: 'checking' });
  }

  private settle(state: string | undefined, isReported: boolean): void | Promise<void> {
    if (state === '支付成功') return this.succeed(true);
    if (state === '支付失败') return this.fail();
    return this.put(state === '等待支付' && !isReported ? 'unfinished' : 'unsure');
  }

  private async succeed(byApp: boolean): Promise<void> {
    const { params } = this;
    const { orderIds } = this.made;
    this.check();
    if (byApp) emit('OrderPaySuccess', params.goodsNums ?? []);
    emit('UpdateCount');
    if (this.business.hasOffers && orderIds.length && !params.params?.orderPayType && !isConfirmedBelow(params))
      return this.sendOffers();
    ToastUtil.showText(t(this.business.says ?? 'sy_pay_success'));
    return this.end('paid');
  }

  private async sendOffers(): Promise<void> {
    this.business.paid?.({ id: this.made.payOrderId, params: this.params });
    const success = await briefly(followWithOffers(this.params, this.made, this.left));
    if (success && !this.isLeft && !stored.get('noMoreRemindersAutoSendOffer'))
      return this.show({ isSheet: false, success });
    ToastUtil.showText(t('sy_pay_success'));
    return this.sureClick();
  }

  private fail(): void {
    if (this.business.hasQuestion && !this.params.params?.orderPayType) return this.put('failed');
    ToastUtil.showText(t('sy_pay_fail'));
    emit('OrderPayFailed', this.made.orderIds);
    return this.end('unpaid');
  }

  /** Asks or tells the user something. When he has left the desk, he hears it in passing. */
  private put(question: Question): void {
    if (!this.isLeft) return this.show({ isSheet: false, over: question });
    const texts = {
      unfinished: 'pay_open',
      waiting: 'pay_open',
      failed: 'sy_pay_fail',
      unsure: 'pay_unsure',
      unheard: 'pay_unsure',
    } as const;
    ToastUtil.showLongText(t(texts[question], { place: t(this.business.place) }));
    this.drop(question);
  }

  /** A question that nobody answers any more. */
  private drop(question?: Question): void {
    const orderIds = this.orderIds.length ? this.orderIds : null;
    if (question === 'failed') emit('OrderPayFailed', orderIds);
    else if (question === 'unsure' || question === 'unheard') this.tell('unsure');
    else emit('OrderPayCanceled', orderIds);
  }

  private tell(end: End): void {
    this.business[end]?.({ id: this.made.payOrderId, params: this.params });
    if (end !== 'unpaid') reloadDetail(this.params);
    if (end !== 'unsure') return;
    // Whether the thing is still to be had is as open as the payment.
    emit('UpdateCount');
    emit('RefreshSKUSellList');
  }

  private end(end: End, exit = exitOf(this.params, end, this.made.orderIds)): void {
    this.close(exit);
    this.tell(end);
  }

  private close(exit: Exit): void {
    this.show({ isSheet: false });
    if (this.isLeft) return;
    this.isLeft = true;
    leave(this.deskKey, exit);
    this.onLeft();
  }

  /** The screen is gone, by the browser's back button or in place of a prompt. */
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

  /** The sheet's cross. */
  cancelClick = (): void => {
    this.close({ pop: 1 });
    this.drop();
  };

  /** "I have paid." */
  completedPayClick = async (): Promise<void> => {
    const { type } = this.params;
    const { payOrderId, orderIds } = this.made;
    this.check();
    ToastUtil.showText(t('syt_sure_order_tip'));
    const state = await askState(this.business.asks!, payOrderId, true);
    ToastUtil.hideAllTips();
    if (state !== '等待支付') return this.settle(state, true);
    if (type === 1 || type === 301) {
      const order = await briefly(callApi(getOrderState, { orderNum: orderIds[0] ?? '' }, { quiet: true }));
      if (Number(order?.OrderState) === 3) return this.put('failed');
    } else if (type === 2) {
      const orders = await briefly(callApi(checkRentOrders, orderIds, { quiet: true }));
      if (Number(orders?.[0]?.Status) === 9) return this.put('failed');
    }
    return this.put('waiting');
  };

  /** Shows the sheet again, for what exists by now. */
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

  /** The dialog of a failed payment was closed. */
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

  /** Looks whether an unsure payment has been confirmed by now. */
  askAgain = async (): Promise<void> => {
    this.check();
    return this.settle(await askState(this.business.asks!, this.made.payOrderId, true), true);
  };

  /** The user knows that it will be confirmed later. */
  laterClick = (): void => this.end('unsure');

  /** The user has seen that all is paid. */
  sureClick = (): void => this.close(exitOf(this.params, 'paid', this.made.orderIds));
}
