import { checkFifthAndSixth } from '@/core/helpers/checks';
import { emit } from '@/core/events';
import type { TextKey } from '@/core/i18n/texts';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import { requests, type PayRequest } from './requests';

/** How a payment ends. "unsure": nobody has confirmed it yet, and nobody has said that it failed. */
export type End = 'paid' | 'unpaid' | 'unsure';

/** What an event may tell of the payment: what its state is asked by, and what the desk was opened with. */
interface Ended {
  id: string;
  params: CashDeskParams;
}

type Tell = (ended: Ended) => void;

export interface Business {
  /** Creates what is paid for, or pays for what exists. */
  request: PayRequest | ((params: CashDeskParams) => PayRequest);
  /** Pays for it once it exists. Without it nothing is sent a second time: it would be created anew. */
  again?: PayRequest;
  /** Where people look up what they have paid for. */
  place: TextKey;
  isRecharge?: true;
  /** Whether it can be paid in instalments. */
  instalments?: (params: CashDeskParams) => boolean;
  /** The trade that vouchers are asked for; `rental`: those for rented accounts. */
  vouchers?: (params: CashDeskParams) => number | 'rental' | undefined;
  /** Who knows whether the money has arrived. Without it the payment app is believed: the answer names no payment to ask for. */
  asks?: 'payment' | 'furnace' | 'extension';
  /** An answer that opens no payment app had nothing to be paid. */
  mayBeFree?: true;
  /** When the payment app reports nothing, the user is asked whether he has paid. */
  hasQuestion?: true;
  /** The buyer may have to send a Steam trade offer next. */
  hasOffers?: true;
  /** Said when it is paid. */
  says?: TextKey;
  paid?: Tell;
  unpaid?: Tell;
  unsure?: Tell;
}

const from = (params: CashDeskParams) => params.params?.from;
const depositsType = (params: CashDeskParams) => Number(params.params?.DepositsType);
const always = (tell: Tell) => ({ paid: tell, unpaid: tell, unsure: tell });
/** The same request pays again, since it creates nothing. */
const repeats = (request: PayRequest) => ({ request, again: request });

/** A rent without deposit, whose price is only paid in instalments. */
export const isRentInInstalments = (params: CashDeskParams): boolean =>
  params.type === 2 && depositsType(params) === 302;

/** The balance follows when the money arrives, which the payment app can't know. */
const recharge = { request: requests.toRecharge, isRecharge: true, says: 'recharged' } as const;
const listed: Tell = () => {
  emit('StockSelectBottomChangeNoti', {});
  emit('ShelfSuccessNoti', '');
};
const repriced = (prices?: Record<string, unknown>) => {
  emit('AlterGoodsPricesNoti', prices ?? {});
  emit('SellSelectBottomChangeNoti', {});
};
/** What a furnace, a cloud replace or a lucky furnace is filled with takes vouchers in some places only. */
const materialVouchers = ({ cashSelfParams }: CashDeskParams) => {
  const kind = Number(cashSelfParams?.ReplaceBusinessType);
  const [goods] = (cashSelfParams?.Goods ?? []) as { GoodsNum?: string }[];
  return kind === 1 || kind === 3 || ((kind === 5 || kind === 6) && checkFifthAndSixth(goods?.GoodsNum))
    ? 9
    : undefined;
};

/** Everything that is paid at the cash desk, by its code. */
export const businesses = {
  0: { ...recharge, place: 'place_wallet' },
  [-1]: { ...recharge, place: 'place_fund', paid: () => emit('RefreshInWantBuyNoti') },
  [-2]: { ...recharge, place: 'place_fund' },
  [-3]: { ...recharge, place: 'place_fund' },

  1: {
    request: ({ params }) =>
      params?.IsBatchBuy && params.from === '批量购买' ? requests.createBatchBuyOrder : requests.createBuyOrder,
    again: requests.orderPayOrders,
    place: 'place_orders',
    instalments: (params) => !['批量购买', '赠送'].includes(String(from(params))),
    vouchers: (params) => (from(params) === '批量购买' ? undefined : params.receiverId ? 2 : 1),
    asks: 'payment',
    hasQuestion: true,
    hasOffers: true,
  },
  301: {
    request: requests.createOrdersV2,
    again: requests.orderPayOrders,
    place: 'place_orders',
    instalments: () => true,
    asks: 'payment',
    hasQuestion: true,
    hasOffers: true,
  },
  2: {
    ...repeats(requests.rentPayOrders),
    place: 'place_rents',
    instalments: isRentInInstalments,
    asks: 'payment',
    hasQuestion: true,
    hasOffers: true,
  },
  3: {
    request: requests.creatCounterOfferOrder,
    again: requests.counterOfferPayOrders,
    place: 'place_offers',
    vouchers: () => 4,
    asks: 'payment',
    hasQuestion: true,
    hasOffers: true,
  },
  14: {
    request: requests.creatCounterOfferOrder,
    again: requests.counterOfferPayOrders,
    place: 'place_offers',
    asks: 'payment',
    hasQuestion: true,
    hasOffers: true,
  },
  212: { request: requests.addPrice, place: 'place_offers', ...always(() => emit('OrderCounterOfferDetailNoti')) },

  4: { ...repeats(requests.reletDayPayOrders), place: 'place_rents', asks: 'payment', says: 'renewed' },
  5: { ...repeats(requests.buyoutPayOrders), place: 'place_rents', asks: 'payment', says: 'bought_out' },
  9: { ...repeats(requests.breachPayOrders), place: 'place_rents', asks: 'payment' },
  15: { request: requests.createBuyTransferOrder, place: 'place_orders', asks: 'payment' },
  16: { ...repeats(requests.payTransFerOrder), place: 'place_orders', asks: 'payment' },

  6: { request: requests.preSellFullPaymentOrder, place: 'place_orders', asks: 'payment', hasOffers: true },
  7: { ...repeats(requests.finalAmountOrderPay), place: 'place_orders', asks: 'payment' },
  8: { request: requests.reSellFullPaymentOrder, place: 'place_orders', asks: 'payment', hasOffers: true },
  11: { ...repeats(requests.fullPaymentPreSaleOrders), place: 'place_orders', asks: 'payment' },
  101: { request: requests.payAndPublishOrEdit, place: 'place_listings', asks: 'payment', ...always(listed) },
  102: {
    request: requests.payAndPublishOrEdit,
    place: 'place_listings',
    asks: 'payment',
    ...always(() => repriced()),
    paid: ({ params }) => repriced(params.notifiParamData),
  },

  10: { request: requests.paySupplyDeposit, place: 'place_supplies', mayBeFree: true },
  18: { request: requests.payBatchSupply, place: 'place_supplies', mayBeFree: true },

  12: { request: requests.createKlv, place: 'place_accounts', vouchers: () => 'rental' },
  13: {
    request: requests.reRentKlv,
    place: 'place_accounts',
    says: 'renewed',
    paid: ({ params }) => emit('RefreshRentAccountDetailNoti', params.goodsNums),
  },

  17: {
    request: requests.createWeaponCaseOrder,
    place: 'place_cases',
    instalments: () => true,
    asks: 'payment',
    ...always(() => emit('BuyCaseSuccessNoti', {})),
  },
  209: { ...repeats(requests.boxMasterBondPay), place: 'place_cases', paid: () => emit('BoxPayDepositSuccessNoti') },
  210: { ...repeats(requests.boxMasterBondPay), place: 'place_cases', paid: () => emit('BoxBondSuccessNoti') },
  211: {
    ...repeats(requests.boxOpenPay),
    place: 'place_cases',
    asks: 'payment',
    ...always(() => emit('BoxOrderPaySuccessNoti')),
  },

  201: {
    request: requests.payFurnaceDeposit,
    place: 'place_furnaces',
    asks: 'furnace',
    paid: ({ id }) => emit('FurnaceDepositPayNotice', id),
    unpaid: () => emit('FurnaceDepositPayNotice', ''),
  },
  202: {
    request: requests.payFurnaceSupply,
    place: 'place_orders',
    vouchers: materialVouchers,
    asks: 'payment',
    hasOffers: true,
    paid: ({ params }) => emit('FurnaceStockSupply', params.cashSelfParams?.rarity),
  },
  203: {
    ...repeats(requests.payFurnaceWearDeposit),
    place: 'place_furnaces',
    asks: 'furnace',
    ...always(() => emit('FurnaceWearDepositPayNotice', '')),
  },
  204: {
    ...repeats(requests.payFurnaceDepositeExtendsPay),
    place: 'place_furnaces',
    asks: 'extension',
    says: 'topped_up',
    ...always(() => emit('FurnaceDepositeExtendsPayNotice', '')),
  },

  205: {
    request: requests.payBountyFurnaceDeposit,
    place: 'place_bounties',
    asks: 'payment',
    ...always(({ id }) => emit('BountyFurnaceDepositPayNotice', id)),
    unpaid: () => emit('BountyFurnaceDepositPayNotice', ''),
  },
  206: {
    request: requests.payBountyDSDeposit,
    place: 'place_bounties',
    asks: 'payment',
    ...always(({ id }) => emit('BountyDSDepositPayNotice', id)),
    unpaid: () => emit('BountyDSDepositPayNotice', ''),
  },
  207: {
    ...repeats(requests.payBountyOrder),
    place: 'place_bounties',
    asks: 'payment',
    ...always(() => emit('BountyPayReslutNoti', '')),
  },

  208: {
    ...repeats(requests.payintegrityRevokePayRequest),
    place: 'place_penalty',
    paid: () => emit('PenaltyPagePayNoti'),
  },
} satisfies Record<number, Business>;

export type CashDeskType = keyof typeof businesses;

export const businessOf = (type: number): Business => (businesses as Record<number, Business>)[type]!;

/** Creates the business, or pays for it once it exists. */
export function requestOf(params: CashDeskParams, orderIds: readonly string[]): PayRequest {
  const { request, again } = businessOf(params.type);
  if (orderIds.length && again) return again;
  return typeof request === 'function' ? request(params) : request;
}

/** The kind of order that a payment leads to: 1 bought, 2 given, 4 a counter-offer, 5 rented; materials have kinds of their own. */
export function tradeKindOf({ type, receiverId, cashSelfParams }: CashDeskParams): number {
  if (receiverId) return 2;
  if (type === 202) return Number(cashSelfParams?.OrderType);
  return type === 3 || type === 14 ? 4 : type === 2 ? 5 : 1;
}
