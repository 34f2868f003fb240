import { getOrderState, OrderState, TradeType } from '@/core/api/orders';
import { checkRentOrders, LeaseState } from '@/core/api/rentOrders';
import { emit } from '@/core/events';
import { checkFifthAndSixth } from '@/core/helpers/checks';
import { sum, toMoney } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';
import { Router, type RouteName } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import type { KeptPayment } from '@/core/store';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import type { End } from '@/trade/payment/usePaymentEnd';
import type { Exit } from './exits';
import { places, type Place } from './places';
import { requests, type PayRequest } from './payRequests';

/** Tells other screens, besides the one that has opened the desk: that one has `usePaymentEnd`. */
type Listener = (params: CashDeskParams) => void;

/** What sets a business apart. What isn't given here, all businesses do alike. */
export interface Business {
  /** Creates what is paid for, or pays for what exists. */
  request: PayRequest | ((params: CashDeskParams) => PayRequest);
  /** Pays for what `request` has created. Without it, nothing is sent a second time: that would create it again. */
  again?: PayRequest;
  /** Where the user can look the payment up. */
  place: Place;

  // on the sheet
  isRecharge?: true;
  /** The price, where it isn't `money`. */
  price?: (params: CashDeskParams) => string | undefined;
  /** Whether it can be paid in instalments. */
  instalments?: (params: CashDeskParams, isNew: boolean) => boolean;
  /** The trade type that vouchers are queried for; "rental": those for rented accounts. */
  vouchers?: (params: CashDeskParams) => number | 'rental' | undefined;
  /** Sales of the receiving account that aren't settled yet may pay, too. */
  usesPendingMoney?: (params: CashDeskParams) => boolean;
  /** The receiving account was chosen before the desk opened. */
  isReceiverChosen?: true;

  // after the payment
  confirmedBy?: KeptPayment['confirmedBy'];
  /** A response that doesn't open the payment app had nothing to be paid. */
  mayBeFree?: true;
  /** When the payment app reports no success, a dialog asks whether the user has paid. */
  asksUser?: true;
  /** Whether the unpaid order has run out. */
  hasExpired?: (orderIds: string[]) => Promise<boolean>;
  /** The trade type of the orders that may now wait for the buyer's Steam offer. */
  offers?: number | ((params: CashDeskParams) => number);
  /** The toast of a success, and of a cancelled payment; `null`: the opener shows the result. */
  successText?: TextKey | null;
  /** The same where the seller sends the Steam offer. By default it has to be accepted within twelve hours. */
  acceptText?: TextKey;
  unpaidText?: TextKey | null;
  paid?: Listener;
  unpaid?: Listener;
  unsure?: Listener;

  // leaving
  /** Where it leads, where that differs from all others. */
  exit?: (params: CashDeskParams, end: End, orderId: string | undefined) => Exit | undefined;
  /** The screen that opened the desk closes, too, once it is paid. */
  closesOpener?: true;
  /** The page of the order that is paid for, where its payment couldn't be started or nobody knows its end. */
  orderPage?: [name: RouteName, params?: object];
}

const from = (params: CashDeskParams) => params.params?.from;
const always = (listener: Listener) => ({ paid: listener, unpaid: listener, unsure: listener });
/** A request that creates nothing can be sent again. */
const repeats = (request: PayRequest) => ({ request, again: request });
const closing = (count: number) => ({ exit: () => ({ pop: count }) });
const buyOrderPage: Business['orderPage'] = ['/OrderBuyDetail', { roleType: 0, orderType: 1 }];
const leasePage: Business['orderPage'] = ['/OrderRentDetail', { roleType: 1 }];
const caseOrderPage: Business['orderPage'] = ['/MyBoxOrderDetail', { roleType: 1 }];

/** A rent without deposit, which can only be paid in instalments. */
export const isRentInInstalments = ({ type, params }: CashDeskParams): boolean =>
  type === CashDeskType.rent && Number(params?.DepositsType) === 302;

const recharge = {
  request: requests.toRecharge,
  isRecharge: true,
  successText: 'recharged',
  exit: ({ returnUrl, params }, end) => {
    // Back to the payment that the balance was too small for.
    if (returnUrl === '/CashDeskView') return { returnTo: [returnUrl, { ...params, awaitsMoney: end !== 'unpaid' }] };
    // Not opened from the account: back to what the money is for.
    if (returnUrl && !Router.isContainRouterName(returnUrl)) return { pop: end === 'unpaid' ? 1 : 2 };
    return undefined;
  },
} satisfies Partial<Business>;

const listed: Listener = () => emit('StockSelectBottomChangeNoti', {});
const repriced = (prices?: Record<string, unknown>) => {
  emit('AlterGoodsPricesNoti', prices ?? {});
  emit('SellSelectBottomChangeNoti', {});
};

/** The listings that a prepared request buys as materials. */
export const materialsOf = ({ cashSelfParams }: CashDeskParams): { GoodsNum?: string }[] =>
  (cashSelfParams?.Goods as { GoodsNum?: string }[] | undefined) ?? [];

/** Materials take vouchers in some places only. */
function materialVouchers(params: CashDeskParams): number | undefined {
  const kind = Number(params.cashSelfParams?.ReplaceBusinessType);
  const isFromStock = (kind === 5 || kind === 6) && checkFifthAndSixth(materialsOf(params)[0]?.GoodsNum);
  return kind === 1 || kind === 3 || isFromStock ? TradeType.furnaceSale : undefined;
}

const hasOrderExpired = async ([orderNum = '']: string[]) =>
  Number((await callApi(getOrderState, { orderNum }, { quiet: true }))?.OrderState) === OrderState.cancelled;
const hasRentExpired = async (orderIds: string[]) =>
  Number((await callApi(checkRentOrders, orderIds, { quiet: true }))?.[0]?.Status) === LeaseState.cancelled;

export const businesses: Record<CashDeskType, Business> = {
  [CashDeskType.recharge]: { ...recharge, place: places.wallet },
  [CashDeskType.fund]: { ...recharge, place: places.fund },
  [CashDeskType.fundOther]: { ...recharge, place: places.fund },
  [CashDeskType.fundForCases]: { ...recharge, place: places.fund },

  [CashDeskType.buy]: {
    request: ({ params }) =>
      params?.IsBatchBuy && params.from === '批量购买' ? requests.createBatchBuyOrder : requests.createBuyOrder,
    again: requests.orderPayOrders,
    place: places.orders,
    instalments: (params, isNew) => isNew && from(params) !== '批量购买' && from(params) !== '赠送',
    vouchers: (params) =>
      from(params) === '批量购买' ? undefined : params.receiverId ? TradeType.gift : TradeType.purchase,
    usesPendingMoney: (params) => !params.params || from(params) === '批量购买',
    asksUser: true,
    hasExpired: hasOrderExpired,
    offers: TradeType.purchase,
  },
  [CashDeskType.buyPackage]: {
    request: requests.createOrdersV2,
    again: requests.orderPayOrders,
    place: places.orders,
    instalments: () => true,
    asksUser: true,
    hasExpired: hasOrderExpired,
    offers: TradeType.purchase,
    closesOpener: true,
  },
  [CashDeskType.counterOffer]: {
    request: requests.creatCounterOfferOrder,
    again: requests.counterOfferPayOrders,
    place: places.offers,
    vouchers: () => TradeType.counterOffer,
    asksUser: true,
    offers: TradeType.purchase,
    successText: 'offer_placed',
  },
  [CashDeskType.counterOfferInCoolDown]: {
    request: requests.creatCounterOfferOrder,
    again: requests.counterOfferPayOrders,
    place: places.offers,
    asksUser: true,
    offers: TradeType.purchase,
    successText: 'offer_placed',
  },
  [CashDeskType.raiseCounterOffer]: {
    request: requests.addPrice,
    place: places.offers,
    orderPage: ['/OrderCounterOfferDetail', { roleType: 0 }],
  },
  [CashDeskType.buyPreSale]: {
    request: requests.preSellFullPaymentOrder,
    place: places.orders,
    isReceiverChosen: true,
    offers: TradeType.purchase,
    ...closing(2),
    orderPage: buyOrderPage,
  },
  [CashDeskType.buyResale]: {
    request: requests.reSellFullPaymentOrder,
    place: places.orders,
    isReceiverChosen: true,
    offers: TradeType.purchase,
    ...closing(2),
    orderPage: buyOrderPage,
  },
  [CashDeskType.payPreSaleInParts]: {
    ...repeats(requests.finalAmountOrderPay),
    place: places.orders,
    price: ({ cashSelfParams }) => {
      const { Bond, TransferFee } = (cashSelfParams?.PayInfo ?? {}) as { Bond?: number; TransferFee?: number };
      return cashSelfParams && toMoney(sum(Bond, TransferFee));
    },
  },
  [CashDeskType.payPreSaleInFull]: {
    ...repeats(requests.fullPaymentPreSaleOrders),
    place: places.orders,
  },

  [CashDeskType.rent]: {
    ...repeats(requests.rentPayOrders),
    place: places.rents,
    instalments: isRentInInstalments,
    asksUser: true,
    hasExpired: hasRentExpired,
    offers: TradeType.rent,
    acceptText: 'owner_offer_follows',
  },
  [CashDeskType.renewLease]: {
    ...repeats(requests.reletDayPayOrders),
    place: places.rents,
    successText: 'renewed',
    orderPage: leasePage,
  },
  [CashDeskType.buyOutLease]: {
    ...repeats(requests.buyoutPayOrders),
    place: places.rents,
    // A sheet tells of it, which a toast would cover.
    successText: null,
    orderPage: leasePage,
  },
  [CashDeskType.breachPenalty]: {
    ...repeats(requests.breachPayOrders),
    place: places.rents,
    orderPage: leasePage,
  },
  [CashDeskType.takeOverLease]: {
    request: requests.createBuyTransferOrder,
    place: places.orders,
    exit: ({ returnUrl, params }, _end, orderId) =>
      returnUrl && orderId
        ? { returnTo: [returnUrl, { orderId, roleType: 0, orderType: params?.orderType }] }
        : { pop: 1 },
    orderPage: ['/OrderBuyDetail', { roleType: 0, orderType: 15 }],
  },
  [CashDeskType.payLeaseTakeover]: {
    ...repeats(requests.payTransFerOrder),
    place: places.orders,
  },
  [CashDeskType.rentAccount]: {
    request: requests.createKlv,
    place: places.accounts,
    unpaidText: 'pay_order_again',
    vouchers: () => 'rental',
    exit: (_params, end, orderId) =>
      end === 'unpaid' ? { pop: 1 } : { pop: 2, open: orderId ? ['/OrderRentAccountDetail', { orderId }] : undefined },
    orderPage: ['/OrderRentAccountDetail'],
  },
  [CashDeskType.renewAccount]: {
    request: requests.reRentKlv,
    place: places.accounts,
    unpaidText: 'pay_order_again',
    successText: 'renewed',
    ...closing(2),
  },

  [CashDeskType.publishPreSale]: {
    request: requests.payAndPublishOrEdit,
    place: places.listings,
    unpaidText: 'pay_nothing_made',
    ...always(listed),
    ...closing(2),
  },
  [CashDeskType.changePreSale]: {
    request: requests.payAndPublishOrEdit,
    place: places.listings,
    ...always(() => repriced()),
    paid: (params) => repriced(params.notifiParamData),
    ...closing(2),
  },
  [CashDeskType.supply]: {
    request: requests.paySupplyDeposit,
    place: places.sales,
    unpaidText: 'pay_nothing_made',
    mayBeFree: true,
    successText: null,
  },
  [CashDeskType.supplyMany]: {
    request: requests.payBatchSupply,
    place: places.sales,
    unpaidText: 'pay_nothing_made',
    mayBeFree: true,
    successText: null,
  },

  [CashDeskType.buyCases]: {
    request: requests.createWeaponCaseOrder,
    place: places.cases,
    instalments: () => true,
    exit: ({ returnUrl, params }, end, orderId) =>
      end === 'paid' && returnUrl
        ? { returnTo: [returnUrl, { orderId, status: 0, goodType: params?.goodsType ?? 0 }] }
        : { pop: 1 },
    orderPage: caseOrderPage,
  },
  [CashDeskType.caseOwnerDeposit]: {
    ...repeats(requests.boxMasterBondPay),
    place: places.caseOwner,
  },
  [CashDeskType.caseOwnerTopUp]: {
    ...repeats(requests.boxMasterBondPay),
    place: places.caseOwner,
  },
  [CashDeskType.payCaseOrder]: {
    ...repeats(requests.boxOpenPay),
    place: places.cases,
    orderPage: caseOrderPage,
  },

  [CashDeskType.createFurnace]: {
    request: requests.payFurnaceDeposit,
    place: places.furnaces,
    confirmedBy: 'furnace',
    unpaidText: null,
    // The form would open a second furnace: the user's own furnaces take its place.
    exit: (_params, end) => (end === 'unsure' ? { pop: 2, open: ['/FurnaceContainer', { type: 1 }] } : undefined),
  },
  [CashDeskType.buyMaterials]: {
    request: requests.payFurnaceSupply,
    place: places.orders,
    vouchers: materialVouchers,
    offers: ({ cashSelfParams }) => Number(cashSelfParams?.OrderType),
    closesOpener: true,
    orderPage: buyOrderPage,
  },
  [CashDeskType.furnaceDeposit]: {
    ...repeats(requests.payFurnaceWearDeposit),
    place: places.furnaces,
    confirmedBy: 'furnace',
  },
  [CashDeskType.furnaceTopUp]: {
    ...repeats(requests.payFurnaceDepositeExtendsPay),
    place: places.furnaces,
    confirmedBy: 'extension',
    successText: 'topped_up',
  },
  [CashDeskType.createBounty]: {
    request: requests.payBountyFurnaceDeposit,
    place: places.bounties,
  },
  [CashDeskType.takeBounty]: {
    request: requests.payBountyDSDeposit,
    place: places.takenBounties,
  },
  [CashDeskType.payBounty]: {
    ...repeats(requests.payBountyOrder),
    place: places.bounties,
  },

  [CashDeskType.penalty]: {
    ...repeats(requests.payintegrityRevokePayRequest),
    place: places.penalty,
  },
};

/** The yuan by which a foreigner proves who they are. The server has prepared it, and the platform keeps it. */
const identity: Business = { ...recharge, place: places.identity, successText: null };

export const businessOf = ({ type, authInfo }: CashDeskParams): Business => (authInfo ? identity : businesses[type]);

/** The request that creates the business, or pays for it once it exists. */
export function requestOf(params: CashDeskParams, orderIds: readonly string[]): PayRequest {
  const { request, again } = businessOf(params);
  if (orderIds.length && again) return again;
  return typeof request === 'function' ? request(params) : request;
}

/** The trade type of the orders that may wait for the buyer's Steam offer. */
export function offersOf(params: CashDeskParams): number | undefined {
  const { offers } = businessOf(params);
  return typeof offers === 'function' ? offers(params) : offers;
}

/** The trade type of the order that a payment leads to. */
export function tradeKindOf(params: CashDeskParams): number {
  if (params.receiverId) return TradeType.gift;
  const isCounterOffer =
    params.type === CashDeskType.counterOffer || params.type === CashDeskType.counterOfferInCoolDown;
  return isCounterOffer ? TradeType.counterOffer : (offersOf(params) ?? TradeType.purchase);
}
