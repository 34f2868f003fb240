import { Platform } from 'react-native';
import { PayType } from '@/core/api/payments';
import { findSaleListings } from '@/core/api/market';
import { emit } from '@/core/events';
import { firstFilled } from '@/core/helpers/checks';
import { Router } from '@/core/navigation/router';
import { renew } from '@/core/net/renewal';
import { getGame } from '@/core/account/selectedGame';
import { requestSource } from '@/core/settings';
import { getPncodeParams } from '@/core/shareRecords';
import type { SteamAccount } from '@/core/api/steam';
import type { Call } from '@/core/contract';
import type { TextKey } from '@/core/i18n/texts';
import { gameOf } from '@/trade/listings/item';
import { numberOf, priceOf, type ListingRecord } from '@/trade/listings/listing';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import type { VoucherInfo } from '@/trade/payment/api';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import { removeGone, removeListings } from '@/trade/listings/removeListings';
import { lessVoucher, type HBFQPeriod } from '../amounts';
import { payCalls as calls, type ConsultedOperation, type PaymentAnswer, type PaymentFields } from '../api';

/** An offer of the payment app, with the channel that it belongs to. */
export interface PayOperation extends ConsultedOperation {
  ID: number;
  ChannelOperationInfo: string;
  PayChannelId: string;
  PreConsultId: string;
}

/** What was chosen on the sheet when the pay button was tapped. */
export interface Choice {
  way: PayType;
  /** Yuan. `price` is what is due without the instalment fee. */
  due: string;
  price: string;
  voucher?: VoucherInfo;
  period?: HBFQPeriod;
  operation?: PayOperation;
  receiver?: SteamAccount;
}

/** Everything that a request body is made from. */
export interface Tap extends Choice {
  params: CashDeskParams;
  /** The orders that exist by now. */
  orderIds: string[];
}

type Body = Record<string, unknown>;

/** Fields that several requests share. Each request lists its own in `carries`. */
const fields = {
  PayScene: () => ({ PayScene: 4 }),
  ReturnUrl: () => ({ ReturnUrl: '' }),
  QuitUrl: () => ({ QuitUrl: '' }),
  CreateFrom: () => ({ CreateFrom: requestSource() }),
  ClientType: () => ({ ClientType: { android: 2, ios: 3 }[Platform.OS as string] ?? '0' }),
  SteamID: ({ receiver }) => (receiver ? { SteamID: receiver.SteamId } : {}),
  SteamId: ({ receiver }) => (receiver ? { SteamId: receiver.SteamId } : {}),
  CouponId: ({ voucher }) => (voucher ? { CouponId: voucher.ID } : {}),
  HBFQPayRequest: ({ way, period }) =>
    way === PayType.instalments && period
      ? { HBFQPayRequest: { HbFqNum: period.FQNum, FQFeeConfigID: period.ID } }
      : {},
  PayOperation: ({ way, operation }) =>
    way === PayType.alipay && operation
      ? {
          PayChannelId: operation.PayChannelId,
          PreConsultId: operation.PreConsultId,
          ChannelOperationInfo: operation.ChannelOperationInfo,
          PayOperationInfo: operation.PayOperationInfo ?? '',
        }
      : {},
} satisfies Record<string, (tap: Tap) => Body>;
type Field = keyof typeof fields;

/** A request that creates what is paid for, or pays for what exists. */
export interface PayRequest {
  call: Call<Body, PaymentAnswer>;
  carries?: readonly Field[];
  /** The field for the way to pay; `PayType` by default. */
  wayField?: string;
  /** Starts from the body that the opener has prepared (`cashSelfParams`). */
  isPrepared?: true;
  body?: (tap: Tap) => Body;
  /** Without these, nothing is sent. */
  needs?: 'goodsNums' | 'orderIds';
  /** The toast when they are missing. */
  missingText?: TextKey;
  /** The numbers of what was created, from the response. Without any, it counts as no response. */
  created?: (response: PaymentAnswer, tap: Tap) => string | readonly string[] | undefined;
  /** The number by which the payment's state is queried; `OrderId` by default. */
  payment?: (response: PaymentAnswer, tap: Tap) => string | undefined;
  /** Tells other screens what was ordered, whether it is paid or not. */
  made?: (tap: Tap) => void;
  /** Tells other screens that it can't be bought any more. */
  gone?: (tap: Tap) => void;
  /** It pays for listings, whose orders tell whether they are paid when its response was lost. */
  isPurchase?: true;
  /** The listings' share codes are used up. */
  usesCode?: true;
}

/** Builds a new body for each tap, so that nothing of an earlier one stays in it. */
export const bodyOf = ({ wayField = 'PayType', carries = [], isPrepared, body }: PayRequest, tap: Tap): Body => ({
  ...(isPrepared && tap.params.cashSelfParams),
  [wayField]: tap.way,
  ...Object.assign({}, ...carries.map((field) => (fields[field] as (tap: Tap) => Body)(tap))),
  ...body?.(tap),
});

/** Whether the item goes to a Steam account of the buyer's choice. */
export const hasReceiver = ({ carries = [] }: PayRequest): boolean =>
  carries.includes('SteamID') || carries.includes('SteamId');

const goodsNumsOf = ({ params }: Tap) => params.goodsNums ?? [];
const firstGoods = (tap: Tap) => String(goodsNumsOf(tap)[0] ?? '');

const goodsListOf = ({ params }: Tap) => (params.params?.goodsList ?? []) as ListingRecord[];
/** A friend's share code may have selected another game since the item's page opened. */
const gameIdOf = (tap: Tap) => gameOf(goodsListOf(tap)[0] ?? {}) || getGame();

/** Listings with their prices, and the share codes that led to them. */
function goodsOf(tap: Tap): Body[] {
  const { IsFormulaBuy, IsBatchBuy, from } = tap.params.params ?? {};
  if (IsFormulaBuy) return goodsListOf(tap).map((goods) => ({ ...goods, PnCode: getPncodeParams(numberOf(goods)) }));
  if (IsBatchBuy && from === '批量赠送')
    return goodsListOf(tap).map((goods) => ({ GoodsNum: numberOf(goods), Price: priceOf(goods) }));
  return goodsNumsOf(tap).map((GoodsNum) => ({ GoodsNum, Price: tap.price, PnCode: getPncodeParams(GoodsNum) }));
}

const sold = (tap: Tap) => removeListings('sale', goodsNumsOf(tap));
/** Somebody was faster, or the price has changed. Of several listings nobody says which one: the lists load again. */
const gone = (tap: Tap) =>
  goodsNumsOf(tap).length > 1 ? renew([findSaleListings]) : removeGone('sale', goodsNumsOf(tap));
const existing = ({ orderIds }: Tap) => ({ OrderIds: orderIds });
const preparedGoods = ({ params }: Tap) => (params.cashSelfParams?.GoodsInfo ?? {}) as Record<string, string>;

const usual = ['PayScene', 'ReturnUrl'] as const;
const purchase: Partial<PayRequest> = { needs: 'goodsNums', usesCode: true, made: sold, gone };
const rental = ['PayScene', 'ReturnUrl', 'ClientType', 'CouponId', 'PayOperation'] as const;

export const listOf = (ids: string | readonly string[] | null | undefined): string[] =>
  (Array.isArray(ids) ? ids : ids ? [ids] : []).map(String);

/** What was supplied: items that can be offered now, and those still in their cool-down. */
const supplies = ({ OrderIds, PreSaleOrderIds }: PaymentAnswer) => [...listOf(OrderIds), ...listOf(PreSaleOrderIds)];

/** What a body has to hold, besides the fields of all payments and the way to pay. */
type Needed<Sent> = {
  [
    Name in keyof Sent as Name extends keyof PaymentFields | 'RechargeType'
      ? never
      : undefined extends Sent[Name]
        ? never
        : Name
  ]: unknown;
};
type RequestFor<Made> =
  Made extends Call<infer Sent, PaymentAnswer>
    ? Omit<PayRequest, 'call' | 'body' | 'isPrepared'> & { call: Made } & (
          { isPrepared: true; body?: (tap: Tap) => Body } | { isPrepared?: undefined; body: (tap: Tap) => Needed<Sent> }
        )
    : never;

/** Named like their calls in `api.ts`, which say what their bodies hold. */
export const requests = {
  toRecharge: {
    call: calls.toRecharge,
    wayField: 'RechargeType',
    carries: usual,
    body: ({ params }) => ({ Money: params.money, OrderType: params.type === CashDeskType.recharge ? '3' : '4' }),
  },
  createBuyOrder: {
    ...purchase,
    call: calls.createBuyOrder,
    isPurchase: true,
    carries: [...usual, 'SteamID', 'CreateFrom', 'CouponId', 'HBFQPayRequest', 'PayOperation'],
    body: (tap) => ({
      Goods: goodsOf(tap),
      IsBatchBuy: false,
      ...(tap.params.receiverId ? { OrderType: 2, Receiver: tap.params.receiverId } : { OrderType: 1 }),
    }),
    created: ({ OrderNum }) => OrderNum,
  },
  orderPayOrders: {
    call: calls.orderPayOrders,
    isPurchase: true,
    carries: [...usual, 'HBFQPayRequest'],
    body: existing,
  },
  createBatchBuyOrder: {
    call: calls.createBatchBuyOrder,
    isPurchase: true,
    carries: [...usual, 'SteamID', 'CreateFrom', 'PayOperation'],
    body: (tap) => ({
      Goods: goodsListOf(tap).map((goods) => {
        const { TradeType, Deposit, TransferFee } = goods;
        return { GoodsNum: numberOf(goods), OrderType: TradeType, Deposit, TransferFee, Price: priceOf(goods) };
      }),
      GameID: gameIdOf(tap),
    }),
    created: ({ OrderNum }) => OrderNum,
    made: sold,
    gone,
  },
  createOrdersV2: {
    call: calls.createOrdersV2,
    isPurchase: true,
    carries: [...usual, 'SteamId', 'CreateFrom', 'CouponId', 'HBFQPayRequest', 'PayOperation'],
    body: (tap) => ({ Goods: goodsOf(tap) }),
    needs: 'goodsNums',
    usesCode: true,
    created: ({ OrderNums }) => OrderNums,
    gone: () => renew(),
  },
  rentPayOrders: {
    call: calls.rentPayOrders,
    carries: [...usual, 'HBFQPayRequest', 'PayOperation'],
    body: (tap) => {
      const { from, DepositsType } = tap.params.params ?? {};
      return { ...existing(tap), DepositsType: ((from === '租赁' || from === '详情') && DepositsType) || 101 };
    },
  },
  creatCounterOfferOrder: {
    call: calls.creatCounterOfferOrder,
    carries: [...usual, 'QuitUrl', 'SteamID', 'CreateFrom', 'PayOperation', 'CouponId'],
    body: (tap) => ({ GoodsNum: firstGoods(tap), Amount: tap.params.money, PnCode: getPncodeParams(firstGoods(tap)) }),
    needs: 'goodsNums',
    missingText: 'no_goods_to_offer_for',
    usesCode: true,
    created: ({ OrderNum }) => OrderNum,
  },
  counterOfferPayOrders: { call: calls.counterOfferPayOrders, carries: [...usual, 'PayOperation'], body: existing },
  addPrice: { call: calls.addPrice, isPrepared: true },
  reletDayPayOrders: {
    call: calls.reletDayPayOrders,
    carries: [...usual, 'PayOperation'],
    body: (tap) => ({ ...existing(tap), ReletDay: tap.params.reletDay ?? '' }),
  },
  buyoutPayOrders: { call: calls.buyoutPayOrders, carries: [...usual, 'PayOperation'], body: existing },
  breachPayOrders: {
    call: calls.breachPayOrders,
    carries: [...usual, 'PayOperation'],
    body: (tap) => ({ ...existing(tap), DepositsType: 101 }),
  },
  createBuyTransferOrder: {
    call: calls.createBuyTransferOrder,
    isPurchase: true,
    carries: [...usual, 'QuitUrl', 'SteamId', 'CreateFrom', 'PayOperation'],
    body: (tap) => {
      const { sellPrice, rentAmount } = tap.params.params ?? {};
      return {
        Goods: [
          {
            GoodsNum: firstGoods(tap),
            Price: sellPrice,
            RentAmount: rentAmount,
            PnCode: getPncodeParams(firstGoods(tap)) ?? '',
          },
        ],
      };
    },
    needs: 'goodsNums',
    usesCode: true,
    created: ({ Orders }) => Orders?.[0]?.OrderId,
    made: (tap) => removeListings('transfer', goodsNumsOf(tap)),
    gone: (tap) => removeGone('transfer', goodsNumsOf(tap)),
  },
  payTransFerOrder: { call: calls.payTransFerOrder, isPurchase: true, carries: usual, body: existing },
  preSellFullPaymentOrder: {
    ...purchase,
    call: calls.preSellFullPaymentOrder,
    isPurchase: true,
    carries: [...usual, 'QuitUrl', 'SteamID', 'CreateFrom', 'PayOperation'],
    body: (tap) => ({
      Goods: { GoodsNum: firstGoods(tap), Price: tap.due, Deposit: tap.params.deposit },
      OrderType: 6,
      GameID: gameIdOf(tap),
    }),
    created: ({ OrderNum }) => OrderNum,
  },
  reSellFullPaymentOrder: {
    ...purchase,
    call: calls.reSellFullPaymentOrder,
    isPurchase: true,
    carries: ['PayScene', 'SteamID', 'CreateFrom', 'PayOperation'],
    body: (tap) => ({
      GoodsNum: firstGoods(tap),
      Price: tap.due,
      TransferFee: tap.params.transferFee,
      Bond: tap.params.deposit,
      OrderType: 7,
    }),
    created: ({ OrderNum }) => OrderNum,
  },
  finalAmountOrderPay: {
    ...purchase,
    call: calls.finalAmountOrderPay,
    isPrepared: true,
    carries: ['CreateFrom', 'PayOperation'],
    created: ({ OrderNum }, tap) => firstFilled(OrderNum, tap.orderIds),
  },
  fullPaymentPreSaleOrders: {
    call: calls.fullPaymentPreSaleOrders,
    isPurchase: true,
    carries: ['PayScene', 'SteamID', 'PayOperation'],
    body: ({ orderIds, due, params }) => {
      const { TransferFee, Bond } = (params.cashSelfParams?.PayInfo ?? {}) as Body;
      return { OrderId: orderIds[0], Price: due, PayInfo: { TransferFee, Bond } };
    },
    needs: 'orderIds',
    created: ({ OrderNum }, tap) => firstFilled(OrderNum, tap.orderIds),
  },
  paySupplyDeposit: {
    call: calls.paySupplyDeposit,
    carries: ['PayScene', 'CreateFrom'],
    body: ({ params }) => ({ ...params.params }),
    created: supplies,
    gone: ({ params }) => emit('SupplyRefused', String(params.params?.PurchaseId)),
  },
  payBatchSupply: {
    call: calls.payBatchSupply,
    carries: ['PayScene', 'CreateFrom'],
    body: ({ params }) => ({ ...params.params }),
    created: supplies,
  },
  createKlv: {
    call: calls.createKlv,
    carries: rental,
    body: (tap) => {
      const { GoodsId, RentPricePerHour, DepositPrice, KLVGameId, KlvRentType, RentHour, IsSpecialPrice } =
        preparedGoods(tap);
      return {
        Goods: { GoodsId, RentPricePerHour, DepositPrice },
        KLVGameId,
        KlvRentType,
        RentHour,
        IsSpecialPrice,
        OrderRentPrice: tap.params.money,
      };
    },
    created: ({ ZelOrderId }) => ZelOrderId,
  },
  reRentKlv: {
    call: calls.reRentKlv,
    carries: rental,
    body: (tap) => {
      const { OrderId, KLVGameId, KlvRentType, RentHour, IsSpecialPrice } = preparedGoods(tap);
      return { OrderId, KLVGameId, KlvRentType, RentHour, IsSpecialPrice, OrderRentPrice: tap.params.money };
    },
    created: (_response, tap) => preparedGoods(tap).OrderId,
  },
  createWeaponCaseOrder: {
    call: calls.createWeaponCaseOrder,
    carries: [...usual, 'QuitUrl', 'SteamId', 'CreateFrom', 'HBFQPayRequest', 'PayOperation'],
    body: (tap) => {
      const [goods] = goodsListOf(tap);
      return {
        Goods: [
          {
            GoodsNum: goods?.GoodsNum,
            Price: goods?.UnitPrice,
            PnCode: getPncodeParams(goods?.GoodsNum ?? ''),
            BuyCount: tap.params.params?.buyCount,
          },
        ],
      };
    },
    needs: 'goodsNums',
    usesCode: true,
    created: ({ OrderNums }) => OrderNums,
  },

  // with a body that the opener has prepared
  payAndPublishOrEdit: {
    call: calls.payAndPublishOrEdit,
    isPrepared: true,
    payment: ({ PublishPreGoodsResponse }) => PublishPreGoodsResponse?.[0]?.GoodsNum,
  },
  payFurnaceDeposit: {
    call: calls.payFurnaceDeposit,
    isPrepared: true,
    created: ({ FurnaceID }) => FurnaceID,
    payment: ({ FurnaceID }) => FurnaceID,
  },
  payFurnaceSupply: {
    call: calls.createBuyOrder,
    isPurchase: true,
    isPrepared: true,
    carries: ['CouponId'],
    body: ({ params, voucher }) => {
      const goods = (params.cashSelfParams?.Goods ?? []) as { GoodsNum: string; Price: number }[];
      const [only] = goods;
      return voucher && only && goods.length === 1
        ? { Goods: [{ GoodsNum: only.GoodsNum, Price: lessVoucher(only.Price, voucher), PnCode: '' }] }
        : {};
    },
    created: ({ OrderNum }) => OrderNum,
    gone,
  },
  payFurnaceWearDeposit: { call: calls.payFurnaceWearDeposit, isPrepared: true, payment: ({ FurnaceID }) => FurnaceID },
  payFurnaceDepositeExtendsPay: {
    call: calls.payFurnaceDepositeExtendsPay,
    isPrepared: true,
    payment: ({ FurnaceID }) => FurnaceID,
  },
  payBountyFurnaceDeposit: { call: calls.payBountyFurnaceDeposit, isPrepared: true, created: ({ OrderId }) => OrderId },
  payBountyDSDeposit: {
    call: calls.payBountyDSDeposit,
    isPrepared: true,
    created: ({ OrderId }) => OrderId,
    // Somebody else has taken it: the form has nothing left to offer.
    gone: ({ params }) => params.opener && Router.close(params.opener),
  },
  payBountyOrder: { call: calls.payBountyOrder, isPrepared: true },
  payintegrityRevokePayRequest: {
    call: calls.payintegrityRevokePayRequest,
    isPrepared: true,
    carries: ['PayScene'],
    body: ({ params }) => ({ PayMoney: params.money }),
  },
  boxMasterBondPay: {
    call: calls.boxMasterBondPay,
    isPrepared: true,
    carries: ['PayScene'],
    body: ({ params }) => ({ PayMoney: params.money, Type: params.type === CashDeskType.caseOwnerDeposit ? 1 : 2 }),
  },
  boxOpenPay: {
    call: calls.boxOpenPay,
    isPrepared: true,
    carries: ['PayScene'],
    body: ({ params }) => ({ PayMoney: params.money }),
  },
} satisfies { [Name in keyof typeof calls]: RequestFor<(typeof calls)[Name]> } & { payFurnaceSupply: PayRequest };
