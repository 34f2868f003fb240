import { findSaleListings } from '@/core/api/market';
import { getOrderState, OrderState, TradeType } from '@/core/api/orders';
import { checkRentOrders, LeaseState } from '@/core/api/rentOrders';
import { getGame } from '@/core/account/selectedGame';
import { emit } from '@/core/events';
import { sum, type Amount } from '@/core/helpers/money';
import type { Id } from '@/core/helpers/sameId';
import { callApi } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { Router, type AnyPage } from '@/core/navigation/router';
import { getPncodeParams } from '@/core/shareRecords';
import { MaterialUse } from '@/trade/furnace/payments';
import { gameOf } from '@/trade/listings/item';
import { numberOf, priceOf } from '@/trade/listings/listing';
import { removeGone, removeListings } from '@/trade/listings/removeListings';
import { OfferTab } from '@/trade/offers/source';
import { CashDeskType, type CashDeskParams } from '@/trade/payment/payable';
import type { End } from '@/trade/payment/usePaymentEnd';
import { lessVoucher } from '../amounts';
import { payCalls as calls, type PaymentAnswer } from '../api';
import { listOf, type Business, type PayRequest, type Place, type Tap } from './business';

// The pages where payments can be looked up.
const orders: Place = { title: 'mine_buy_list', page: ['/OrderBuyListController', { roleType: 0, index: 0 }] };
const sales: Place = { title: 'mine_sell_list', page: ['/OrderBuyListController', { roleType: 1, index: 0 }] };
const rents: Place = { title: 'mine_rent_list', page: ['/OrderRentListController', { roleType: 1 }] };
const accounts: Place = {
  title: 'mine_rent_list',
  page: ['/OrderRentListController', { roleType: 1, showsAccounts: true }],
};
const offers: Place = {
  title: 'mine_huanjia',
  // The waiting offers. After the seller has agreed, the order itself opens instead.
  page: ['/OrderCounterOfferListController', { roleType: 0, orderType: [4], tab: OfferTab.waiting }],
};
const fund: Place = { title: 'mine_qgzh', page: ['/AskBuyAccount'] };
const cases: Place = { title: 'box_opening_detail', page: ['/BoxOrder'] };
const caseOwner: Place = { title: 'box_Owner_Center', page: ['/BoxMasterCenter'] };
const furnaces: Place = { title: 'furnace_of_my', page: ['/FurnaceContainer', { type: 1 }] };
const bounties: Place = { title: 'my_bounties', page: ['/BountyReplaceContaier', { index: 1 }] };

// Fields that several requests and responses share.
const usual = ['PayScene', 'ReturnUrl'] as const;
const existing = ({ orderIds }: Tap) => ({ OrderIds: orderIds });
const amountOf = ({ params }: Tap) => ({ PayMoney: Number(params.money) });
const withCode = (GoodsNum: Id) => ({ GoodsNum, PnCode: getPncodeParams(GoodsNum) });
const partsOf = ({ transferFee, deposit }: { transferFee?: Amount; deposit?: Amount }) => ({
  TransferFee: sum(transferFee),
  Bond: sum(deposit),
});
const orderNum = ({ OrderNum }: PaymentAnswer) => OrderNum;
const orderNums = ({ OrderNums }: PaymentAnswer) => OrderNums;
const furnaceId = ({ FurnaceID }: PaymentAnswer) => FurnaceID;

type Types = typeof CashDeskType;
interface Bought {
  params: { goodsNums: readonly Id[]; opener?: string };
}

/** The listing was sold, or its price has changed. The response for several listings doesn't say which one, so the lists reload. */
const gone = ({ params: { goodsNums } }: Bought) =>
  goodsNums.length > 1 ? reload([findSaleListings]) : removeGone('sale', goodsNums);

/**
 * Also closes the page that confirms the order. It would order the same again, since resales and leases can't be checked
 * before the payment. The page below loads what is left.
 */
const closesConfirmation = (tell: (tap: Bought) => void) => (tap: Bought) => {
  tell(tap);
  if (tap.params.opener) Router.close(tap.params.opener);
};

/** Shared by all purchases of listings. */
const purchase = {
  isPurchase: true,
  noGoodsText: 'no_goods_to_pay',
  made: ({ params }: Bought) => removeListings('sale', params.goodsNums),
  gone,
} as const;

const payOrders: PayRequest = {
  call: calls.orderPayOrders,
  isPurchase: true,
  carries: [...usual, 'HBFQPayRequest'],
  body: existing,
};

const hasOrderExpired = async ([orderNum = '']: string[]) =>
  (await callApi(getOrderState, { orderNum }, { quiet: true }))?.OrderState === OrderState.cancelled;

const buying = {
  ...purchase,
  created: orderNum,
  again: payOrders,
  place: orders,
  order: TradeType.purchase,
  asksIfPaid: true,
  hasExpired: hasOrderExpired,
} as const;

const buy: Business<Types['buy']> = {
  ...buying,
  call: calls.createBuyOrder,
  carries: [...usual, 'SteamID', 'CreateFrom', 'CouponId', 'HBFQPayRequest', 'PayOperation'],
  body: ({ params: { goodsNums, goodsList, isFormula, receiverId }, price }) => ({
    Goods:
      goodsList?.map((goods) => ({
        ...(isFormula ? withCode(numberOf(goods)) : { GoodsNum: numberOf(goods) }),
        Price: priceOf(goods),
      })) ?? goodsNums.map((num) => ({ ...withCode(num), Price: price })),
    IsBatchBuy: false,
    ...(receiverId ? { OrderType: TradeType.gift, Receiver: receiverId } : { OrderType: TradeType.purchase }),
  }),
  // The platform offers no instalments for a single gift.
  instalments: ({ receiverId, goodsList }, isNew) => isNew && (!receiverId || !!goodsList),
  vouchers: ({ receiverId }) => (receiverId ? TradeType.gift : TradeType.purchase),
  usesPendingMoney: ({ receiverId, isFormula, isFromOrder }) => !receiverId && !isFormula && !isFromOrder,
  offers: ({ receiverId }) => (receiverId ? undefined : TradeType.purchase),
};

/** Several listings at once, for the user's own account. */
const batchBuy: Business<Types['buy']> = {
  ...buying,
  call: calls.createBatchBuyOrder,
  gone: closesConfirmation(gone),
  noGoodsText: undefined,
  carries: [...usual, 'SteamID', 'CreateFrom', 'PayOperation'],
  body: ({ params: { goodsList = [] } }) => ({
    Goods: goodsList.map((goods) => ({
      GoodsNum: numberOf(goods),
      OrderType: goods.TradeType as TradeType,
      Deposit: goods.Deposit,
      TransferFee: goods.TransferFee,
      Price: priceOf(goods),
    })),
    // The items decide the game: a friend's share code may have switched the app's game since the item's page opened.
    GameID: gameOf(goodsList[0] ?? {}) || getGame(),
  }),
  usesPendingMoney: ({ isFromOrder }) => !isFromOrder,
  offers: () => TradeType.purchase,
};

const counterOffer: Business<Types['counterOffer' | 'counterOfferInCoolDown']> = {
  call: calls.creatCounterOfferOrder,
  carries: [...usual, 'QuitUrl', 'SteamID', 'CreateFrom', 'PayOperation', 'CouponId'],
  body: ({ params }) => ({ ...withCode(params.goodsNums[0]!), Amount: params.money }),
  noGoodsText: 'no_goods_to_offer_for',
  created: orderNum,
  again: { call: calls.counterOfferPayOrders, carries: [...usual, 'PayOperation'], body: existing },
  place: offers,
  order: TradeType.counterOffer,
  asksIfPaid: true,
  successText: 'offer_placed',
};

const preSale = {
  ...purchase,
  gone: closesConfirmation(gone),
  created: orderNum,
  place: orders,
  order: TradeType.purchase,
  isReceiverChosen: true,
} as const;

/** A rent without deposit, which can only be paid in instalments. */
export const isRentInInstalments = (params: CashDeskParams): params is CashDeskParams<Types['rent']> =>
  params.type === CashDeskType.rent && Number(params.DepositsType) === 302;

/** After a renewal or buy-out that started on the lease's own page, opens the page with the result. */
const renewalEnd =
  (showDialog: boolean) =>
  ({ isFromOrder }: CashDeskParams, end: End): AnyPage | undefined =>
    isFromOrder && end === 'paid' ? ['/OrderPaySuccess', { showDialog }] : undefined;

const rentalFields = ['PayScene', 'ReturnUrl', 'ClientType', 'CouponId', 'PayOperation'] as const;
const hoursOf = ({ params: { rental, money } }: Tap<Types['rentAccount' | 'renewAccount']>) => ({
  KLVGameId: rental.KLVGameId,
  KlvRentType: rental.KlvRentType,
  RentHour: rental.hours,
  IsSpecialPrice: false,
  OrderRentPrice: money,
});

const publishing = {
  call: calls.payAndPublishOrEdit,
  body: ({ params }: Tap<Types['publishPreSale' | 'changePreSale']>) => params.body,
  payment: ({ PublishPreGoodsResponse }: PaymentAnswer) => PublishPreGoodsResponse?.[0]?.GoodsNum,
  place: { title: 'tab_sell', page: ['/Sell'] },
  opens: (_params: CashDeskParams, end: End): AnyPage | undefined => (end === 'unpaid' ? undefined : ['/Sell']),
} as const;

const supply = {
  carries: ['PayScene', 'CreateFrom'],
  body: ({ params }: Tap<Types['supply' | 'supplyMany']>) => params.body,
  // Orders for items that can be offered now, and for those still in their cool-down.
  created: ({ OrderIds, PreSaleOrderIds }: PaymentAnswer) => [...listOf(OrderIds), ...listOf(PreSaleOrderIds)],
  place: sales,
  mayBeFree: true,
  // The form that opened the desk says what was supplied.
  successText: null,
  unpaidText: 'pay_nothing_made',
} as const;

const ownersDeposit = {
  call: calls.boxMasterBondPay,
  carries: ['PayScene'],
  body: (tap: Tap) => ({ ...amountOf(tap), Type: tap.params.type === CashDeskType.caseOwnerDeposit ? 1 : 2 }),
  place: caseOwner,
} as const;

const recharge = {
  call: calls.toRecharge,
  wayField: 'RechargeType',
  carries: usual,
  body: ({ params }: Tap) => ({
    Money: params.money,
    OrderType: params.type === CashDeskType.recharge ? '3' : '4',
  }),
  isRecharge: true,
  successText: 'recharged',
} as const;

export const businesses: { [Type in CashDeskType]: Business<Type> } = {
  [CashDeskType.recharge]: { ...recharge, place: { title: 'wallet_title', page: ['/MyWallet'] } },
  [CashDeskType.fund]: { ...recharge, place: fund },
  [CashDeskType.fundOther]: { ...recharge, place: fund },
  [CashDeskType.fundForCases]: { ...recharge, place: fund },

  [CashDeskType.buy]: buy,
  [CashDeskType.buyPackage]: {
    ...buying,
    call: calls.createOrdersV2,
    carries: [...usual, 'SteamId', 'CreateFrom', 'CouponId', 'HBFQPayRequest', 'PayOperation'],
    body: ({ params, price }) => ({ Goods: params.goodsNums.map((num) => ({ ...withCode(num), Price: price })) }),
    created: orderNums,
    made: undefined,
    gone: () => reload(),
    instalments: () => true,
    offers: () => TradeType.purchase,
  },
  [CashDeskType.counterOffer]: { ...counterOffer, vouchers: () => TradeType.counterOffer },
  [CashDeskType.counterOfferInCoolDown]: counterOffer,
  [CashDeskType.raiseCounterOffer]: {
    call: calls.addPrice,
    carries: ['PayScene'],
    body: ({ params, orderIds }) => ({ OrderId: orderIds[0], Amount: params.money }),
    place: offers,
    order: TradeType.counterOffer,
  },
  [CashDeskType.buyPreSale]: {
    ...preSale,
    call: calls.preSellFullPaymentOrder,
    carries: [...usual, 'QuitUrl', 'SteamID', 'CreateFrom', 'PayOperation'],
    body: ({ params, due }) => ({
      Goods: { GoodsNum: params.goodsNums[0], Price: due, Deposit: params.deposit },
      OrderType: 6,
      GameID: params.gameId,
    }),
  },
  [CashDeskType.buyResale]: {
    ...preSale,
    call: calls.reSellFullPaymentOrder,
    carries: ['PayScene', 'SteamID', 'CreateFrom', 'PayOperation'],
    body: ({ params, due }) => ({
      GoodsNum: params.goodsNums[0],
      Price: due,
      TransferFee: params.transferFee,
      Bond: params.deposit,
      OrderType: 7,
    }),
  },
  [CashDeskType.payPreSaleInParts]: {
    ...purchase,
    isPurchase: undefined,
    call: calls.finalAmountOrderPay,
    carries: [...usual, 'QuitUrl', 'CreateFrom', 'PayOperation'],
    body: ({ params, orderIds }) => ({
      OrderId: orderIds[0],
      PayFrom: params.isRest ? 2 : 1,
      PayInfo: params.isRest ? { TransferFee: 0, Bond: sum(params.money) } : partsOf(params),
    }),
    place: orders,
  },
  [CashDeskType.payPreSaleInFull]: {
    call: calls.fullPaymentPreSaleOrders,
    isPurchase: true,
    carries: ['PayScene', 'SteamID', 'PayOperation'],
    body: ({ params, orderIds, due }) => ({ OrderId: orderIds[0], Price: due, PayInfo: partsOf(params) }),
    place: orders,
  },

  [CashDeskType.rent]: {
    call: calls.rentPayOrders,
    carries: [...usual, 'HBFQPayRequest', 'PayOperation'],
    body: ({ params, orderIds }) => ({
      OrderIds: orderIds,
      DepositsType: (!params.isPreRent && params.DepositsType) || 101,
    }),
    place: rents,
    order: TradeType.rent,
    instalments: isRentInInstalments,
    asksIfPaid: true,
    hasExpired: async (orderIds) =>
      (await callApi(checkRentOrders, orderIds, { quiet: true }))?.[0]?.Status === LeaseState.cancelled,
    offers: ({ isPreRent }) => (isPreRent ? undefined : TradeType.rent),
    acceptText: 'owner_offer_follows',
  },
  [CashDeskType.renewLease]: {
    call: calls.reletDayPayOrders,
    carries: [...usual, 'PayOperation'],
    body: ({ params, orderIds }) => ({ OrderIds: orderIds, ReletDay: params.reletDay }),
    place: rents,
    order: TradeType.rent,
    successText: 'renewed',
    opens: renewalEnd(false),
  },
  [CashDeskType.buyOutLease]: {
    call: calls.buyoutPayOrders,
    carries: [...usual, 'PayOperation'],
    body: existing,
    place: rents,
    order: TradeType.rent,
    // The opener shows a sheet, which a toast would cover.
    successText: null,
    opens: renewalEnd(true),
  },
  [CashDeskType.breachPenalty]: {
    call: calls.breachPayOrders,
    carries: [...usual, 'PayOperation'],
    body: ({ orderIds }) => ({ OrderIds: orderIds, DepositsType: 101 }),
    place: rents,
    order: TradeType.rent,
  },
  [CashDeskType.takeOverLease]: {
    call: calls.createBuyTransferOrder,
    isPurchase: true,
    noGoodsText: 'no_goods_to_pay',
    carries: [...usual, 'QuitUrl', 'SteamId', 'CreateFrom', 'PayOperation'],
    body: ({ params: { goodsNums, sellPrice, rentAmount } }) => ({
      Goods: goodsNums.map((num) => ({
        GoodsNum: num,
        Price: sellPrice,
        RentAmount: rentAmount,
        PnCode: getPncodeParams(num) ?? '',
      })),
    }),
    created: ({ Orders }) => Orders?.[0]?.OrderId,
    made: ({ params }) => removeListings('transfer', params.goodsNums),
    gone: closesConfirmation(({ params }) => removeGone('transfer', params.goodsNums)),
    place: orders,
    order: (orderId) => ['/OrderBuyDetail', { orderId, roleType: 0, orderType: 15 }],
    opens: (_params, _end, orderId) =>
      orderId ? ['/OrderBuyDetail', { orderId, roleType: 0, orderType: 15 }] : undefined,
  },
  [CashDeskType.payLeaseTakeover]: {
    call: calls.payTransFerOrder,
    isPurchase: true,
    carries: usual,
    body: existing,
    place: orders,
  },
  [CashDeskType.rentAccount]: {
    call: calls.createKlv,
    carries: rentalFields,
    body: (tap) => ({
      Goods: {
        GoodsId: tap.params.goodsNums[0],
        RentPricePerHour: tap.params.rental.price,
        DepositPrice: tap.params.rental.deposit,
      },
      ...hoursOf(tap),
    }),
    created: ({ ZelOrderId }) => ZelOrderId,
    payment: ({ ZelOrderId }) => ZelOrderId,
    confirmedBy: 'rental',
    place: accounts,
    order: (orderId) => ['/OrderRentAccountDetail', { orderId }],
    unpaidText: 'pay_order_again',
    vouchers: () => 'rental',
    opens: (_params, end, orderId) =>
      end !== 'unpaid' && orderId ? ['/OrderRentAccountDetail', { orderId }] : undefined,
  },
  [CashDeskType.renewAccount]: {
    call: calls.reRentKlv,
    carries: rentalFields,
    body: (tap) => ({ OrderId: tap.orderIds[0], ...hoursOf(tap) }),
    place: accounts,
    unpaidText: 'pay_order_again',
    successText: 'renewed',
  },

  [CashDeskType.publishPreSale]: { ...publishing, ended: () => emit('StockSelectBottomChangeNoti', {}) },
  [CashDeskType.changePreSale]: {
    ...publishing,
    ended: ({ prices = {} }, end) => {
      emit('AlterGoodsPricesNoti', end === 'paid' ? prices : {});
      emit('SellSelectBottomChangeNoti', {});
    },
  },
  [CashDeskType.supply]: {
    ...supply,
    call: calls.paySupplyDeposit,
    gone: ({ params }) => emit('SupplyRefused', String(params.body.PurchaseId)),
  },
  [CashDeskType.supplyMany]: { ...supply, call: calls.payBatchSupply },

  [CashDeskType.buyCases]: {
    call: calls.createWeaponCaseOrder,
    noGoodsText: 'no_goods_to_pay',
    carries: [...usual, 'QuitUrl', 'SteamId', 'CreateFrom', 'HBFQPayRequest', 'PayOperation'],
    body: ({ params: { goodsNums, unitPrice, buyCount } }) => ({
      Goods: goodsNums.map((num) => ({ ...withCode(num), Price: unitPrice, BuyCount: buyCount })),
    }),
    created: orderNums,
    place: cases,
    order: (orderId) => ['/MyBoxOrderDetail', { orderId, roleType: 1 }],
    instalments: () => true,
    opens: ({ goodsType = 0 }, end, orderId) =>
      end === 'paid' && orderId ? ['/MyBoxOpeningView', { orderId, status: 0, goodType: goodsType }] : undefined,
  },
  [CashDeskType.caseOwnerDeposit]: ownersDeposit,
  [CashDeskType.caseOwnerTopUp]: ownersDeposit,
  [CashDeskType.payCaseOrder]: {
    call: calls.boxOpenPay,
    carries: ['PayScene'],
    body: (tap) => ({ ...existing(tap), ...amountOf(tap) }),
    payment: furnaceId,
    place: cases,
    order: (orderId) => ['/MyBoxOrderDetail', { orderId, roleType: 1 }],
  },

  [CashDeskType.createFurnace]: {
    call: calls.payFurnaceDeposit,
    body: ({ params }) => params.body,
    created: furnaceId,
    payment: furnaceId,
    confirmedBy: 'furnace',
    place: furnaces,
    // The form that opened the desk shows a message.
    unpaidText: null,
  },
  [CashDeskType.buyMaterials]: {
    call: calls.createBuyOrder,
    isPurchase: true,
    carries: ['CouponId'],
    body: ({ params: { body }, voucher }) => ({
      ...body,
      // A voucher is valid for one listing only, so several keep their prices.
      Goods: body.Goods.map((goods) =>
        voucher && body.Goods.length === 1 ? { ...goods, Price: lessVoucher(goods.Price, voucher) } : goods,
      ),
    }),
    created: orderNum,
    gone,
    place: orders,
    order: TradeType.purchase,
    vouchers: ({ body: { ReplaceBusinessType: use } }) =>
      use === MaterialUse.furnaceSubstitute || use === MaterialUse.cloudSubstitute ? TradeType.furnaceSale : undefined,
    offers: ({ body }) => body.OrderType,
  },
  [CashDeskType.furnaceDeposit]: {
    call: calls.payFurnaceWearDeposit,
    carries: ['PayScene'],
    body: ({ orderIds }) => ({ FurnaceID: orderIds[0] }),
    payment: furnaceId,
    confirmedBy: 'furnace',
    place: furnaces,
  },
  [CashDeskType.furnaceTopUp]: {
    call: calls.payFurnaceDepositeExtendsPay,
    carries: ['PayScene'],
    body: ({ params, orderIds }) => ({ ...params.body, FurnaceID: orderIds[0] }),
    payment: furnaceId,
    confirmedBy: 'extension',
    place: furnaces,
    successText: 'topped_up',
  },
  [CashDeskType.createBounty]: {
    call: calls.payBountyFurnaceDeposit,
    body: ({ params }) => params.body,
    place: bounties,
    unpaidText: 'pay_open',
  },
  [CashDeskType.takeBounty]: {
    call: calls.payBountyDSDeposit,
    body: ({ params }) => params.body,
    place: { title: 'sj_apply_order_list', page: ['/BountyReplaceContaier', { index: 2 }] },
  },
  [CashDeskType.payBounty]: {
    call: calls.payBountyOrder,
    carries: ['PayScene'],
    body: ({ orderIds }) => ({ ID: orderIds[0] }),
    place: bounties,
  },

  [CashDeskType.penalty]: {
    call: calls.payintegrityRevokePayRequest,
    carries: ['PayScene'],
    body: amountOf,
    place: { title: 'penalty_title', page: ['/PenaltyPage'] },
  },
};

/** The fee for verifying a foreigner's identity. The server has prepared the payment. */
const identity: Business = {
  ...recharge,
  place: { title: 'setting_account_security', page: ['/AccountSecurity'] },
  successText: null,
};

export const isBatch = (params: CashDeskParams): boolean => params.type === CashDeskType.buy && !!params.goodsList;

export function businessOf(params: CashDeskParams): Business {
  if (params.authInfo) return identity;
  const isBatchBuy = params.type === CashDeskType.buy && params.goodsList && !params.isFormula && !params.receiverId;
  return (isBatchBuy ? batchBuy : businesses[params.type]) as Business;
}

/** The request that creates the order, or the one that pays for it if it exists. */
export function requestOf(params: CashDeskParams, orderIds: readonly Id[]): PayRequest {
  const business = businessOf(params);
  return (orderIds.length && business.again) || business;
}
