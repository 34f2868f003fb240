import { callApi } from '@/core/net/callApi';
import { isEmpty } from '@/core/helpers/checks';
import { removeHtmlTags } from '@/core/helpers/html';
import { getGame } from '@/core/account/selectedGame';
import { loadMissingSteamAccounts } from '@/core/account/steam';
import { stored, type PaymentKey } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getFraudWarning } from '@/core/api/payments';
import { Router, type RouteName } from '@/core/navigation/router';
import type { SteamAccount } from '@/core/api/steam';
import type { Amount } from '@/core/helpers/money';
import { unlessLeft } from '@/core/navigation/place';
import type {
  BountyDepositInfo,
  BountyPayInfo,
  BountyTerms,
  FurnaceDepositPayInfo,
  ReplaceSupplyOrderInfo,
} from '@/trade/furnace/payments';
import { CashDeskType } from './cashDeskTypes';
import { isBeingPaid } from './openPayments';

/** The flow that led to the cash desk. It decides about vouchers, instalments, and which of its screens close with the desk. */
export type PaidFlow =
  | '赠送' // a gift
  | '批量购买' // several listings at once
  | '批量赠送' // several as a gift
  | '预售' // an item in its cool-down
  | '还价' // a counter-offer
  | '租赁' // a rent
  | '预租' // a rent that begins later
  | '租赁过户' // a lease that is taken over
  | '详情'; // a lease's own page

/** The parameters of the screen that a payment returns to. The cash desk itself reads these fields. */
export interface ReturnParams {
  from?: PaidFlow;
  /** Set by an order's own page, which stays open and reloads: 1, 7, 11 or 16 a purchase, 3 a counter-offer, 2, 4, 5 or 9 a rent. */
  orderPayType?: number | string;
  IsBatchBuy?: boolean;
  [field: string]: unknown;
}

/** What a screen wants to have paid. */
export interface Payable {
  type: CashDeskType;
  /** Yuan. */
  money: string | number;
  /** What is due by now, where the payment request names no price: it is asked for before that is sent. */
  askDue?: () => Promise<Amount>;
  /** Existing orders. Without them, the desk's request creates what is paid for. */
  orderIds?: string[];
  /** Where to go after the payment. Without it, the desk just closes. */
  returnUrl?: RouteName;
  /** The parameters for `returnUrl`. For a supply, the body of its request. */
  params?: ReturnParams | null;
  /** Where to go when an order wasn't paid: "/OrderPayfail" makes the order's page reload. */
  errorReturnUrl?: RouteName;
  /** The listings that are paid for. */
  goodsNums?: string[];
  /** What is paid for, where the request that creates it doesn't return its id. */
  thing?: string;
  goodsImg?: string;
  /** Days that a lease is renewed for. */
  reletDay?: string | number;
  /** The Steam friend who gets a gift. */
  receiverId?: string;
  /** The fee that proves somebody's identity, which the server has prepared. */
  authInfo?: { ActionParam: string; OrderId: string } | null;
  deposit?: string;
  transferFee?: string;
  /** The Steam account that receives the item, when it isn't the default one. */
  recevieSteam?: SteamAccount;
  /** The body of the payment request, prepared by the opener. The cash desk adds the way to pay, and sends it. */
  cashSelfParams?: Record<string, unknown>;
  /** The payload of `AlterGoodsPricesNoti` after the payment. */
  notifiParamData?: Record<string, unknown>;
}

/** What "/CashDeskView" is opened with. */
export interface CashDeskParams extends Payable {
  visible: true;
  orderIds: string[];
  params: ReturnParams | null;
  routerName: RouteName | undefined;
  /** The key of the screen that opened it. */
  opener?: string;
  /** The voucher that was chosen before the balance was recharged for this payment. */
  couponId?: string;
  /** The user comes from a recharge for this payment, whose money may still be on its way. */
  awaitsMoney?: boolean;
  /** Payments for the same whose money could still come when that recharge began. */
  earlier?: PaymentKey[];
}

/** What "/Recharge" is opened with. */
export interface RechargeParams {
  /** 0 the balance, 1 the purchase fund. */
  type: 0 | 1;
  /** An amount to begin with. */
  userCustomMoney?: string;
  /** The payment that the balance was too small for. After the recharge, the cash desk opens for it again. */
  payment?: CashDeskParams;
}

/** What "/AntiFraudTipModal" is opened with: it goes on to the cash desk itself. */
export interface AntiFraudTipParams {
  totalParams: CashDeskParams;
  tip?: string;
}

const cashDeskParams = (payment: Payable): CashDeskParams => ({
  ...payment,
  visible: true,
  orderIds: payment.orderIds ?? [],
  params: isEmpty(payment.params) ? null : payment.params!,
  routerName: Router.getCurrentRouteName(),
  opener: Router.getCurrentKey(),
});

/** Says so when the same thing is being paid already. */
function mayPay(payment: Payable): boolean {
  const mayPay = !isBeingPaid(payment);
  if (!mayPay) ToastUtil.showText(t('payment_running'));
  return mayPay;
}

/** What fraudsters talk people into. All of it ends in a Steam account. */
const checkedTypes: readonly number[] = [CashDeskType.buy, CashDeskType.counterOffer, CashDeskType.buyPackage];

/**
 * Opens the cash desk. Purchases need a default receiving account, and the server may want the buyer warned first.
 * Run it in a `useAction`: when one of its requests fails, nothing opens.
 */
export async function getGotoCashDesk(payment: Payable): Promise<void> {
  if (!mayPay(payment)) return;
  if (!checkedTypes.includes(payment.type)) return Router.navigate('/CashDeskView', cashDeskParams(payment));
  if (isEmpty(payment.recevieSteam)) await unlessLeft(loadMissingSteamAccounts());
  const receiver = isEmpty(payment.recevieSteam) ? stored.get('RECEIVEGOODSSTEAMINFO') : payment.recevieSteam;
  if (!receiver || isEmpty(receiver)) return ToastUtil.showText(t('no_receiving_account'));
  const warning = await unlessLeft(
    callApi(getFraudWarning, {
      Amount: payment.money,
      SteamId: receiver.SteamId,
      GameId: getGame(),
    }),
  );
  const totalParams = cashDeskParams({ ...payment, recevieSteam: receiver });
  if (warning?.IsTips)
    Router.push('/AntiFraudTipModal', {
      totalParams,
      tip: removeHtmlTags(warning.TipDes) || undefined,
    } satisfies AntiFraudTipParams);
  else Router.navigate('/CashDeskView', totalParams);
}

/** The request bodies that openers prepare, by what is paid for. */
interface PreparedBodies {
  [CashDeskType.createFurnace]: FurnaceDepositPayInfo;
  [CashDeskType.furnaceDeposit]: FurnaceDepositPayInfo;
  [CashDeskType.furnaceTopUp]: FurnaceDepositPayInfo;
  [CashDeskType.buyMaterials]: ReplaceSupplyOrderInfo;
  [CashDeskType.createBounty]: BountyTerms;
  [CashDeskType.takeBounty]: BountyDepositInfo;
  [CashDeskType.payBounty]: BountyPayInfo;
  [CashDeskType.raiseCounterOffer]: { OrderId: string; Amount: string | number; PayScene: 4 };
  [CashDeskType.payCaseOrder]: { OrderIds: string[]; PayScene: 4 };
}
type Prepared<Type> = Type extends keyof PreparedBodies ? { cashSelfParams: PreparedBodies[Type] } : unknown;

/** Opens the cash desk with a prepared request body (`cashSelfParams`), without any check. */
export function getPreGotoCashDesk<Type extends CashDeskType>(
  payment: Payable & { type: Type } & Prepared<Type>,
): void {
  if (!mayPay(payment)) return;
  Router.navigate('/CashDeskView', cashDeskParams({ cashSelfParams: {}, notifiParamData: {}, ...payment }));
}
