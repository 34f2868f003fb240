import { Platform } from 'react-native';
import { PayType } from '@/core/api/payments';
import { emit } from '@/core/events';
import { getCurrentGame } from '@/core/account/selectedGame';
import { getPncodeParams } from '@/core/shareRecords';
import type { SteamAccount } from '@/core/api/steam';
import type { Call } from '@/core/contract';
import { numberOf, priceOf, type ListingRecord } from '@/trade/listings/listing';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import { lessVoucher, type HBFQPeriod } from '../amounts';
import { payCalls as calls, type ConsultedOperation, type PaymentAnswer, type VoucherInfo } from '../api';

/** An offer of the payment app, with the consultation that it comes from. */
export interface PayOperation extends ConsultedOperation {
  ID: number;
  ChannelOperationInfo: string;
  PayChannelId: string;
  PreConsultId: string;
}

/** What was chosen when the pay button was tapped. */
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

/** All that a request may name. */
export interface Tap extends Choice {
  params: CashDeskParams;
  /** The orders that exist. */
  orderIds: string[];
}

type Body = Record<string, unknown>;

/** Fields that many requests carry, each by its own list. */
const fields = {
  PayScene: () => ({ PayScene: 4 }),
  ReturnUrl: () => ({ ReturnUrl: '' }),
  QuitUrl: () => ({ QuitUrl: '' }),
  CreateFrom: () => ({ CreateFrom: Platform.OS === 'android' ? 2 : 3 }),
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
  /** The field that names the way to pay; `PayType` when left out. */
  wayField?: string;
  /** Starts from the body that the asking screen has prepared. */
  isPrepared?: true;
  body?: (tap: Tap) => Body;
  /** Without these nothing is sent. */
  needs?: 'goodsNums' | 'orderIds';
  /** Where the order numbers stand in the answer; the same as before when left out. */
  orders?: (answer: PaymentAnswer, tap: Tap) => string | readonly string[] | undefined;
  /** What the payment's state is asked by; `OrderId` when left out. */
  payment?: (answer: PaymentAnswer, tap: Tap) => string | undefined;
  /** Tells the app what the answer has changed, paid or not. */
  made?: (tap: Tap, answer: PaymentAnswer) => void;
  /** Tells it that the thing can't be had any more. */
  gone?: (tap: Tap) => void;
  /** The share codes of the listings are used up. */
  usesCode?: true;
}

/** A body of its own for each tap: nothing of an earlier one stays in it. */
export const bodyOf = ({ wayField = 'PayType', carries = [], isPrepared, body }: PayRequest, tap: Tap): Body => ({
  ...(isPrepared && tap.params.cashSelfParams),
  [wayField]: tap.way,
  ...Object.assign({}, ...carries.map((field) => (fields[field] as (tap: Tap) => Body)(tap))),
  ...body?.(tap),
});

/** Whether what is bought ends in a Steam account that the buyer may choose. */
export const hasReceiver = ({ carries = [] }: PayRequest): boolean =>
  carries.includes('SteamID') || carries.includes('SteamId');

const gameId = () => getCurrentGame()?.SteamGameID ?? 730;
const goodsNumsOf = ({ params }: Tap) => params.goodsNums ?? [];
const firstGoods = (tap: Tap) => String(goodsNumsOf(tap)[0] ?? '');

const goodsListOf = ({ params }: Tap) => (params.params?.goodsList ?? []) as ListingRecord[];

/** Listings with their prices; the codes that led to them are credited with the purchase. */
function goodsOf(tap: Tap): Body[] {
  const { IsFormulaBuy, IsBatchBuy, from } = tap.params.params ?? {};
  if (IsFormulaBuy) return goodsListOf(tap).map((goods) => ({ ...goods, PnCode: getPncodeParams(numberOf(goods)) }));
  if (IsBatchBuy && from === '批量赠送')
    return goodsListOf(tap).map((goods) => ({ GoodsNum: numberOf(goods), Price: priceOf(goods) }));
  return goodsNumsOf(tap).map((GoodsNum) => ({ GoodsNum, Price: tap.price, PnCode: getPncodeParams(GoodsNum) }));
}

const sold = (tap: Tap) => {
  emit('RemoveSellGoods', goodsNumsOf(tap));
  emit('UpdateCount');
};
const existing = ({ orderIds }: Tap) => ({ OrderIds: orderIds });
const preparedGoods = ({ params }: Tap) => (params.cashSelfParams?.GoodsInfo ?? {}) as Record<string, string>;

const usual = ['PayScene', 'ReturnUrl'] as const;
const purchase: Partial<PayRequest> = { needs: 'goodsNums', usesCode: true, made: sold, gone: sold };
const supplied = (
  _tap: Tap,
  { SuccessCount, PreSaleOrderIds, OrderIds, FailCount, NeedSendOfferOrder }: PaymentAnswer,
) =>
  emit('paySupplyDeposit', {
    SuccessCount,
    PreSaleOrderIds,
    OrderIds: listOf(OrderIds),
    FailCount,
    NeedSendOfferOrder,
  });
const rental = ['PayScene', 'ReturnUrl', 'ClientType', 'CouponId', 'PayOperation'] as const;

export const listOf = (ids: string | readonly string[] | null | undefined): string[] =>
  (Array.isArray(ids) ? ids : ids ? [ids] : []).map(String);

export const requests = {
  toRecharge: {
    call: calls.toRecharge,
    wayField: 'RechargeType',
    carries: usual,
    body: ({ params }) => ({ Money: params.money, OrderType: params.type === 0 ? '3' : '4' }),
  },
  createBuyOrder: {
    ...purchase,
    call: calls.createBuyOrder,
    carries: [...usual, 'SteamID', 'CreateFrom', 'CouponId', 'HBFQPayRequest', 'PayOperation'],
    body: (tap) => ({
      Goods: goodsOf(tap),
      IsBatchBuy: false,
      ...(tap.params.receiverId ? { OrderType: 2, Receiver: tap.params.receiverId } : { OrderType: 1 }),
    }),
    orders: ({ OrderNum }) => OrderNum,
  },
  orderPayOrders: { call: calls.orderPayOrders, carries: [...usual, 'HBFQPayRequest'], body: existing },
  createBatchBuyOrder: {
    call: calls.createBatchBuyOrder,
    carries: [...usual, 'SteamID', 'CreateFrom', 'PayOperation'],
    body: (tap) => ({
      Goods: goodsListOf(tap).map((goods) => {
        const { TradeType, Deposit, TransferFee } = goods;
        return { GoodsNum: numberOf(goods), OrderType: TradeType, Deposit, TransferFee, Price: priceOf(goods) };
      }),
      GameID: gameId(),
    }),
    orders: ({ OrderNum }) => OrderNum,
    made: sold,
    gone: sold,
  },
  createOrdersV2: {
    call: calls.createOrdersV2,
    carries: [...usual, 'SteamId', 'CreateFrom', 'CouponId', 'HBFQPayRequest', 'PayOperation'],
    body: (tap) => ({ Goods: goodsOf(tap) }),
    needs: 'goodsNums',
    usesCode: true,
    orders: ({ OrderNums }) => OrderNums,
    made: () => emit('PackageSellSuccessNoti', {}),
    gone: () => emit('PackageSellSuccessNoti', {}),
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
    usesCode: true,
    orders: ({ OrderNum }) => OrderNum,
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
    orders: ({ Orders }) => Orders?.[0]?.OrderId,
    made: (tap) => {
      emit('RemoveTransferGoods', goodsNumsOf(tap));
      emit('UpdateCount');
    },
    gone: sold,
  },
  payTransFerOrder: { call: calls.payTransFerOrder, carries: usual, body: existing },
  preSellFullPaymentOrder: {
    ...purchase,
    call: calls.preSellFullPaymentOrder,
    carries: [...usual, 'QuitUrl', 'SteamID', 'CreateFrom', 'PayOperation'],
    body: (tap) => ({
      Goods: { GoodsNum: firstGoods(tap), Price: tap.due, Deposit: tap.params.deposit },
      OrderType: 6,
      GameID: gameId(),
    }),
    orders: ({ OrderNum }) => OrderNum,
  },
  reSellFullPaymentOrder: {
    ...purchase,
    call: calls.reSellFullPaymentOrder,
    carries: ['PayScene', 'SteamID', 'CreateFrom', 'PayOperation'],
    body: (tap) => ({
      GoodsNum: firstGoods(tap),
      Price: tap.due,
      TransferFee: tap.params.transferFee,
      Bond: tap.params.deposit,
      OrderType: 7,
    }),
    orders: ({ OrderNum }) => OrderNum,
  },
  finalAmountOrderPay: {
    ...purchase,
    call: calls.finalAmountOrderPay,
    isPrepared: true,
    carries: ['CreateFrom', 'PayOperation'],
    orders: ({ OrderNum }, tap) => OrderNum ?? tap.orderIds,
  },
  fullPaymentPreSaleOrders: {
    call: calls.fullPaymentPreSaleOrders,
    carries: ['PayScene', 'SteamID', 'PayOperation'],
    body: ({ orderIds, due, params }) => {
      const { TransferFee, Bond } = (params.cashSelfParams?.PayInfo ?? {}) as Body;
      return { OrderId: orderIds[0], Price: due, PayInfo: { TransferFee, Bond } };
    },
    needs: 'orderIds',
    orders: ({ OrderNum }, tap) => OrderNum ?? tap.orderIds,
  },
  paySupplyDeposit: {
    call: calls.paySupplyDeposit,
    carries: ['PayScene', 'CreateFrom'],
    body: ({ params }) => ({ ...params.params }),
    orders: ({ OrderIds }) => OrderIds,
    payment: ({ OrderIds }) => listOf(OrderIds)[0],
    made: (tap, answer) => {
      supplied(tap, answer);
      emit('RefreshQGList');
      emit('UpdateCount');
    },
    gone: sold,
  },
  payBatchSupply: {
    call: calls.payBatchSupply,
    carries: ['PayScene', 'CreateFrom'],
    body: ({ params }) => ({ ...params.params }),
    orders: ({ OrderIds }) => OrderIds,
    payment: ({ OrderIds }) => listOf(OrderIds)[0],
    made: supplied,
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
    orders: ({ ZelOrderId }) => ZelOrderId,
    payment: ({ ZelOrderId }) => ZelOrderId,
  },
  reRentKlv: {
    call: calls.reRentKlv,
    carries: rental,
    body: (tap) => {
      const { OrderId, KLVGameId, KlvRentType, RentHour, IsSpecialPrice } = preparedGoods(tap);
      return { OrderId, KLVGameId, KlvRentType, RentHour, IsSpecialPrice, OrderRentPrice: tap.params.money };
    },
    orders: (_answer, tap) => preparedGoods(tap).OrderId,
    payment: (_answer, tap) => preparedGoods(tap).OrderId,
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
    orders: ({ OrderNums }) => OrderNums,
    gone: () => emit('BuyCaseSuccessNoti', {}),
  },

  // what follows pays with a body that the asking screen has prepared
  payAndPublishOrEdit: {
    call: calls.payAndPublishOrEdit,
    isPrepared: true,
    payment: ({ PublishPreGoodsResponse }) => PublishPreGoodsResponse?.[0]?.GoodsNum,
  },
  payFurnaceDeposit: { call: calls.payFurnaceDeposit, isPrepared: true, payment: ({ FurnaceID }) => FurnaceID },
  payFurnaceSupply: {
    call: calls.createBuyOrder,
    isPrepared: true,
    carries: ['CouponId'],
    body: ({ params, voucher }) => {
      const goods = (params.cashSelfParams?.Goods ?? []) as { GoodsNum: string; Price: number }[];
      const [only] = goods;
      return voucher && only && goods.length === 1
        ? { Goods: [{ GoodsNum: only.GoodsNum, Price: lessVoucher(only.Price, voucher), PnCode: '' }] }
        : {};
    },
    orders: ({ OrderNum }) => OrderNum,
    made: () => {
      emit('FurnaceCreateOrdersNew');
      emit('UpdateCount');
    },
    gone: sold,
  },
  payFurnaceWearDeposit: { call: calls.payFurnaceWearDeposit, isPrepared: true, payment: ({ FurnaceID }) => FurnaceID },
  payFurnaceDepositeExtendsPay: {
    call: calls.payFurnaceDepositeExtendsPay,
    isPrepared: true,
    payment: ({ FurnaceID }) => FurnaceID,
  },
  payBountyFurnaceDeposit: { call: calls.payBountyFurnaceDeposit, isPrepared: true },
  payBountyDSDeposit: { call: calls.payBountyDSDeposit, isPrepared: true },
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
    body: ({ params }) => ({ PayMoney: params.money, Type: params.type === 209 ? 1 : 2 }),
  },
  boxOpenPay: {
    call: calls.boxOpenPay,
    isPrepared: true,
    carries: ['PayScene'],
    body: ({ params }) => ({ PayMoney: params.money }),
    payment: ({ FurnaceID }) => FurnaceID,
  },
} satisfies Record<string, PayRequest>;
