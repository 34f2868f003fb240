import { getOrderState, OrderState, TradeType } from '@/core/api/orders';
import { checkRentOrders, LeaseState } from '@/core/api/rentOrders';
import { emit } from '@/core/events';
import type { Id } from '@/core/helpers/sameId';
import type { TextKey } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import type { AnyPage, ParamsOf, RouteName } from '@/core/navigation/router';
import type { KeptPayment } from '@/core/store';
import { MaterialUse } from '@/trade/furnace/payments';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import type { CashDeskParams } from '@/trade/payment/payable';
import type { End } from '@/trade/payment/usePaymentEnd';
import { places, type Place } from './places';
import { requests, type PayRequest } from './payRequests';

/** What can become of a payment. "ordered": an order exists, paid or not. "gone": it can't be had any more, or not at this price. */
export type Outcome = End | 'ordered' | 'gone';

type WithOthers<Name, Others> = object extends Others ? readonly [Name, Others?] : readonly [Name, Others];
/** A page that is opened with an `orderId`, and its other parameters. */
type OrderPage = {
  [Name in RouteName]: ParamsOf<Name> extends { orderId: string }
    ? WithOthers<Name, Omit<ParamsOf<Name>, 'orderId'>>
    : never;
}[RouteName];

/** What sets a business apart. What isn't given here, all businesses do alike. */
export interface Business<Type extends CashDeskType = CashDeskType> {
  /** Creates what is paid for, or pays for what exists. */
  request: PayRequest<Type> | ((params: CashDeskParams<Type>) => PayRequest<Type>);
  /** Pays for what `request` has created. Without it, nothing is sent a second time: that would create it again. */
  again?: PayRequest<Type>;
  /** Where the user can look the payment up. */
  place: Place;
  /** What it leads to: the trade type of an order, or another page, which gets the `orderId`. */
  order?: TradeType | OrderPage;

  // on the sheet
  isRecharge?: true;
  /** Whether it can be paid in instalments. */
  instalments?(params: CashDeskParams<Type>, isNew: boolean): boolean;
  /** The trade type that vouchers are queried for; "rental": those for rented accounts. */
  vouchers?(params: CashDeskParams<Type>): number | 'rental' | undefined;
  /** Sales of the receiving account that aren't settled yet may pay, too. */
  usesPendingMoney?(params: CashDeskParams<Type>): boolean;
  /** The receiving account was chosen before the desk opened. */
  isReceiverChosen?: true;

  // after the payment
  confirmedBy?: KeptPayment['confirmedBy'];
  /** A response that doesn't open the payment app had nothing to be paid. */
  mayBeFree?: true;
  /** When the payment app reports no success, a dialog asks whether the user has paid. */
  asksIfPaid?: true;
  /** Whether the unpaid order has run out. */
  hasExpired?: (orderIds: string[]) => Promise<boolean>;
  /** The trade type of the orders that may now wait for the buyer's Steam offer. */
  offers?(params: CashDeskParams<Type>): number | undefined;
  /** The toast of a success; `null`: the opener shows the result. */
  successText?: TextKey | null;
  /** The same where the seller sends the Steam offer. By default it has to be accepted within twelve hours. */
  acceptText?: TextKey;
  /** That of a cancelled payment. By default it says where the order is, or that there is none. */
  unpaidText?: TextKey | null;
  /** Tells other screens, besides the one that has opened the desk: that one has `usePaymentEnd`. */
  ended?(params: CashDeskParams<Type>, end: End): void;

  // leaving
  /** When the screen that opened the desk closes with it. By default it does as a form should: see `closedWith`. */
  closesOpener?: readonly Outcome[] | ((params: CashDeskParams<Type>) => readonly Outcome[]);
  /** The page that opens once the desk has closed. */
  opens?(params: CashDeskParams<Type>, end: End, orderId: string | undefined): AnyPage | undefined;
}

/**
 * What is left unpaid can be paid on a page of its own. That page knows by `created` that money for it is on its way, or else by the `alias` of
 * both payments.
 */
type Left<Type extends CashDeskType> =
  | { unpaidText: 'pay_nothing_made' }
  | ({ request: { created: NonNullable<PayRequest['created']> } } & (
      | { unpaidText: null }
      // Its form would create it once more.
      | { unpaidText: 'pay_open'; closesOpener: readonly ['unsure', 'ordered', ...Outcome[]] }
    ))
  // The response has no number for it. `payBounty` shares its alias.
  | (Type extends typeof CashDeskType.createBounty ? { unpaidText: 'pay_open' } : never);

/**
 * What has a `body` was filled in: its form says when it closes, and not because something has gone or costs more, with all that was typed. One
 * that creates a single thing would pay for that again, with another word in it, once late money has come: so it closes while nobody knows, or
 * does so itself (`usePaymentEnd`). Only its server knows what is left of it when the payment was cancelled: `unpaidText` says so.
 */
type FilledIn<Type extends CashDeskType> =
  CashDeskParams<Type> extends { body: unknown }
    ? CashDeskParams<Type> extends { goodsNums: object } | { orderIds: object }
      ? { closesOpener: readonly Exclude<Outcome, 'gone'>[] }
      : { closesOpener: readonly ['unsure', ...Exclude<Outcome, 'gone'>[]] | readonly 'gone'[] } & Left<Type>
    : unknown;

/** A request that creates nothing can be sent again, and the page of what it pays for stays. */
const repeats = <Request>(request: Request) => ({ request, again: request, closesOpener: [] });

/** Several listings at once, for the user's own account. */
const isBatchBuy = ({ goodsList, isFormula, receiverId }: CashDeskParams<typeof CashDeskType.buy>) =>
  !!goodsList && !isFormula && !receiverId;

/** The same could be ordered there again, or for an old price. */
export const closesForm: readonly Outcome[] = ['ordered', 'paid', 'unsure', 'gone'];

/** A rent without deposit, which can only be paid in instalments. */
export const isRentInInstalments = (params: CashDeskParams): params is CashDeskParams<typeof CashDeskType.rent> =>
  params.type === CashDeskType.rent && Number(params.DepositsType) === 302;

const recharge = {
  request: requests.toRecharge,
  isRecharge: true,
  successText: 'recharged',
  closesOpener: [],
} as const;

const hasOrderExpired = async ([orderNum = '']: string[]) =>
  (await callApi(getOrderState, { orderNum }, { quiet: true }))?.OrderState === OrderState.cancelled;
const hasRentExpired = async (orderIds: string[]) =>
  (await callApi(checkRentOrders, orderIds, { quiet: true }))?.[0]?.Status === LeaseState.cancelled;

/** Tells on the lease's own page how a renewal or buy-out has ended. */
const renewalEnd =
  (showDialog: boolean) =>
  ({ isFromOrder }: CashDeskParams, end: End): AnyPage | undefined =>
    isFromOrder && end === 'paid' ? ['/OrderPaySuccess', { showDialog }] : undefined;

const counterOffer = {
  request: requests.creatCounterOfferOrder,
  again: requests.counterOfferPayOrders,
  place: places.offers,
  order: TradeType.counterOffer,
  asksIfPaid: true,
  successText: 'offer_placed',
} as const;
const preSale = {
  place: places.orders,
  order: TradeType.purchase,
  isReceiverChosen: true,
} as const;

const publishing = {
  request: requests.payAndPublishOrEdit,
  place: places.listings,
  unpaidText: 'pay_nothing_made',
  closesOpener: ['unsure', 'paid', 'unpaid'],
  opens: (_params: CashDeskParams, end: End) => (end === 'unpaid' ? undefined : places.listings.page),
} as const;

const supply = {
  place: places.sales,
  mayBeFree: true,
  unpaidText: 'pay_nothing_made',
  successText: null,
  // Its form says what was supplied, and closes itself.
  closesOpener: [],
} as const;

export const businesses: { [Type in CashDeskType]: Business<Type> & FilledIn<Type> } = {
  [CashDeskType.recharge]: { ...recharge, place: places.wallet },
  [CashDeskType.fund]: { ...recharge, place: places.fund },
  [CashDeskType.fundOther]: { ...recharge, place: places.fund },
  [CashDeskType.fundForCases]: { ...recharge, place: places.fund },

  [CashDeskType.buy]: {
    request: (params) => (isBatchBuy(params) ? requests.createBatchBuyOrder : requests.createBuyOrder),
    again: requests.orderPayOrders,
    place: places.orders,
    order: TradeType.purchase,
    // The platform takes none for a single gift.
    instalments: (params, isNew) => isNew && !isBatchBuy(params) && (!params.receiverId || !!params.goodsList),
    vouchers: (params) => (isBatchBuy(params) ? undefined : params.receiverId ? TradeType.gift : TradeType.purchase),
    usesPendingMoney: (params) => !params.receiverId && !params.isFormula && !params.isFromOrder,
    asksIfPaid: true,
    hasExpired: hasOrderExpired,
    offers: ({ receiverId }) => (receiverId ? undefined : TradeType.purchase),
    closesOpener: ({ goodsList, isFormula, receiverId }) =>
      // The list of a formula loads again.
      isFormula ? ['ordered', 'unsure'] : goodsList || receiverId ? closesForm : [],
  },
  [CashDeskType.buyPackage]: {
    request: requests.createOrdersV2,
    again: requests.orderPayOrders,
    place: places.orders,
    order: TradeType.purchase,
    instalments: () => true,
    asksIfPaid: true,
    hasExpired: hasOrderExpired,
    offers: () => TradeType.purchase,
    closesOpener: ['paid'],
  },
  [CashDeskType.counterOffer]: { ...counterOffer, vouchers: () => TradeType.counterOffer },
  [CashDeskType.counterOfferInCoolDown]: counterOffer,
  [CashDeskType.raiseCounterOffer]: {
    request: requests.addPrice,
    place: places.offers,
    order: TradeType.counterOffer,
    closesOpener: [],
  },
  [CashDeskType.buyPreSale]: { ...preSale, request: requests.preSellFullPaymentOrder },
  [CashDeskType.buyResale]: { ...preSale, request: requests.reSellFullPaymentOrder },
  [CashDeskType.payPreSaleInParts]: { ...repeats(requests.finalAmountOrderPay), place: places.orders },
  [CashDeskType.payPreSaleInFull]: { ...repeats(requests.fullPaymentPreSaleOrders), place: places.orders },

  [CashDeskType.rent]: {
    ...repeats(requests.rentPayOrders),
    place: places.rents,
    order: TradeType.rent,
    instalments: isRentInInstalments,
    asksIfPaid: true,
    hasExpired: hasRentExpired,
    offers: ({ isPreRent }) => (isPreRent ? undefined : TradeType.rent),
    acceptText: 'owner_offer_follows',
  },
  [CashDeskType.renewLease]: {
    ...repeats(requests.reletDayPayOrders),
    place: places.rents,
    order: TradeType.rent,
    successText: 'renewed',
    opens: renewalEnd(false),
  },
  [CashDeskType.buyOutLease]: {
    ...repeats(requests.buyoutPayOrders),
    place: places.rents,
    order: TradeType.rent,
    // A sheet tells of it, which a toast would cover.
    successText: null,
    opens: renewalEnd(true),
  },
  [CashDeskType.breachPenalty]: {
    ...repeats(requests.breachPayOrders),
    place: places.rents,
    order: TradeType.rent,
  },
  [CashDeskType.takeOverLease]: {
    request: requests.createBuyTransferOrder,
    place: places.orders,
    order: ['/OrderBuyDetail', { roleType: 0, orderType: 15 }],
    opens: (_params, _end, orderId) =>
      orderId ? ['/OrderBuyDetail', { orderId, roleType: 0, orderType: 15 }] : undefined,
  },
  [CashDeskType.payLeaseTakeover]: {
    ...repeats(requests.payTransFerOrder),
    place: places.orders,
  },
  [CashDeskType.rentAccount]: {
    request: requests.createKlv,
    place: places.accounts,
    confirmedBy: 'rental',
    order: ['/OrderRentAccountDetail'],
    unpaidText: 'pay_order_again',
    vouchers: () => 'rental',
    closesOpener: ['paid', 'unsure'],
    opens: (_params, end, orderId) =>
      end !== 'unpaid' && orderId ? ['/OrderRentAccountDetail', { orderId }] : undefined,
  },
  [CashDeskType.renewAccount]: {
    request: requests.reRentKlv,
    place: places.accounts,
    unpaidText: 'pay_order_again',
    successText: 'renewed',
    closesOpener: ['paid', 'unpaid', 'unsure'],
  },

  [CashDeskType.publishPreSale]: {
    ...publishing,
    ended: () => emit('StockSelectBottomChangeNoti', {}),
  },
  [CashDeskType.changePreSale]: {
    ...publishing,
    ended: ({ prices = {} }, end) => {
      emit('AlterGoodsPricesNoti', end === 'paid' ? prices : {});
      emit('SellSelectBottomChangeNoti', {});
    },
  },
  [CashDeskType.supply]: { ...supply, request: requests.paySupplyDeposit },
  [CashDeskType.supplyMany]: { ...supply, request: requests.payBatchSupply },

  [CashDeskType.buyCases]: {
    request: requests.createWeaponCaseOrder,
    place: places.cases,
    order: ['/MyBoxOrderDetail', { roleType: 1 }],
    instalments: () => true,
    // The case's page: more of them can be bought.
    closesOpener: [],
    opens: ({ goodsType = 0 }, end, orderId) =>
      end === 'paid' && orderId ? ['/MyBoxOpeningView', { orderId, status: 0, goodType: goodsType }] : undefined,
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
    order: ['/MyBoxOrderDetail', { roleType: 1 }],
  },

  [CashDeskType.createFurnace]: {
    request: requests.payFurnaceDeposit,
    place: places.furnaces,
    confirmedBy: 'furnace',
    unpaidText: null,
    // The form would open a second furnace: the user's own furnaces take its place.
    closesOpener: ['unsure'],
    opens: (_params, end) => (end === 'unsure' ? places.furnaces.page : undefined),
  },
  [CashDeskType.buyMaterials]: {
    request: requests.payFurnaceSupply,
    place: places.orders,
    order: TradeType.purchase,
    vouchers: ({ body: { ReplaceBusinessType: use } }) =>
      use === MaterialUse.furnaceSubstitute || use === MaterialUse.cloudSubstitute ? TradeType.furnaceSale : undefined,
    offers: ({ body }) => body.OrderType,
    // What is chosen there meanwhile would go with late money.
    closesOpener: ['unsure', 'paid'],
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
    unpaidText: 'pay_open',
    // Its form leads on to the user's bounties.
    closesOpener: [],
  },
  [CashDeskType.takeBounty]: {
    request: requests.payBountyDSDeposit,
    place: places.takenBounties,
    unpaidText: 'pay_nothing_made',
    closesOpener: ['gone'],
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

export const businessOf = (params: CashDeskParams): Business =>
  params.authInfo ? identity : (businesses[params.type] as Business);

/** The request that creates the business, or pays for it once it exists. */
export function requestOf(params: CashDeskParams, orderIds: readonly Id[]): PayRequest {
  const { request, again } = businessOf(params);
  if (orderIds.length && again) return again;
  return typeof request === 'function' ? request(params) : request;
}
