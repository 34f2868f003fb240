import type { Id } from '@/core/helpers/sameId';
import { Platform } from 'react-native';
import { TradeType } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import { sum, type Amount } from '@/core/helpers/money';
import { findSaleListings } from '@/core/api/market';
import { emit } from '@/core/events';
import { reload } from '@/core/net/reload';
import { getGame } from '@/core/account/selectedGame';
import { requestSource } from '@/core/settings';
import { getPncodeParams } from '@/core/shareRecords';
import type { SteamAccount } from '@/core/api/steam';
import type { Call } from '@/core/contract';
import type { TextKey } from '@/core/i18n/texts';
import { gameOf } from '@/trade/listings/item';
import { numberOf, priceOf } from '@/trade/listings/listing';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import type { VoucherInfo } from '@/trade/payment/api';
import type { CashDeskParams } from '@/trade/payment/payable';
import { removeGone, removeListings } from '@/trade/listings/removeListings';
import { lessVoucher, type HBFQPeriod } from '../amounts';
import { payCalls as calls, type ConsultedOperation, type PaymentAnswer, type PaymentFields } from '../api';

/** An offer of the payment app, with the channel that it belongs to. */
export interface PayOperation extends ConsultedOperation {
  /** The same one after each reload, wherever it stands then. */
  ID: string;
  ChannelOperationInfo?: string;
  PayChannelId?: string;
  PreConsultId?: string;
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
export interface Tap<Type extends CashDeskType = CashDeskType> extends Choice {
  params: CashDeskParams<Type>;
  /** The orders that exist by now. */
  orderIds: string[];
}

type Body = object;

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
          PayChannelId: operation.PayChannelId ?? '',
          PreConsultId: operation.PreConsultId ?? '',
          ChannelOperationInfo: operation.ChannelOperationInfo ?? '',
          PayOperationInfo: operation.PayOperationInfo ?? '',
        }
      : {},
} satisfies Record<string, (tap: Tap) => Body>;
type Field = keyof typeof fields;

/** A request that creates what is paid for, or pays for what exists. `Type`: the businesses that it can serve. */
export interface PayRequest<Type extends CashDeskType = CashDeskType> {
  call: Call<object, PaymentAnswer>;
  carries?: readonly Field[];
  /** The field for the way to pay; `PayType` by default. */
  wayField?: string;
  body(tap: Tap<Type>): Body;
  /** The numbers of what exists now, paid or not. Without any, it counts as no response. Left out where only the money creates it. */
  created?(response: PaymentAnswer): string | readonly string[] | undefined;
  /** The number by which the payment's state is queried; `OrderId` by default. */
  payment?(response: PaymentAnswer): string | undefined;
  /** Tells other screens what was ordered, whether it is paid or not. */
  made?(tap: Tap<Type>): void;
  /** Tells other screens that it can't be bought any more. */
  gone?(tap: Tap<Type>): void;
  /** It pays for listings, whose orders tell whether they are paid when its response was lost. */
  isPurchase?: true;
  /** It orders listings: the toast when none was chosen. */
  noGoodsText?: TextKey;
  /** The listings' share codes are used up. */
  usesCode?: true;
}

/** Builds a new body for each tap, so that nothing of an earlier one stays in it. */
export const bodyOf = ({ wayField = 'PayType', carries = [], body }: PayRequest, tap: Tap): Body => ({
  [wayField]: tap.way,
  ...Object.assign({}, ...carries.map((field) => (fields[field] as (tap: Tap) => Body)(tap))),
  ...body(tap),
});

/** Whether the item goes to a Steam account of the buyer's choice. */
export const hasReceiver = ({ carries = [] }: PayRequest): boolean =>
  carries.includes('SteamID') || carries.includes('SteamId');

type Types = typeof CashDeskType;
/** Of what orders listings. */
type TapOnListings = Tap<
  Types['buy' | 'buyPackage' | 'buyPreSale' | 'buyResale' | 'payPreSaleInParts' | 'takeOverLease' | 'buyMaterials']
>;

const withCode = (GoodsNum: Id) => ({ GoodsNum, PnCode: getPncodeParams(GoodsNum) });
const atPrice = ({ params, price }: TapOnListings) =>
  params.goodsNums.map((num) => ({ ...withCode(num), Price: price }));

/** Listings with their prices, and the share codes that led to them. */
function goodsOf(tap: Tap<Types['buy']>) {
  const { goodsList, isFormula } = tap.params;
  if (!goodsList) return atPrice(tap);
  return goodsList.map((goods) => ({
    ...(isFormula ? withCode(numberOf(goods)) : { GoodsNum: numberOf(goods) }),
    Price: priceOf(goods),
  }));
}

const sold = ({ params }: TapOnListings) => removeListings('sale', params.goodsNums);
/** Somebody was faster, or the price has changed. Of several listings nobody says which one: the lists load again. */
const gone = ({ params: { goodsNums } }: TapOnListings) =>
  goodsNums.length > 1 ? reload([findSaleListings]) : removeGone('sale', goodsNums);

const existing = ({ orderIds }: Tap) => ({ OrderIds: orderIds });
const firstOrder = ({ orderIds }: Tap) => orderIds[0]!;
const ofFurnace = (tap: Tap) => ({ FurnaceID: firstOrder(tap) });
const amountOf = ({ params }: Tap) => ({ PayMoney: Number(params.money) });
const partsOf = ({ transferFee, deposit }: { transferFee?: Amount; deposit?: Amount }) => ({
  TransferFee: sum(transferFee),
  Bond: sum(deposit),
});
const hoursOf = ({ params: { rental, money } }: Tap<Types['rentAccount' | 'renewAccount']>) => ({
  KLVGameId: rental.KLVGameId,
  KlvRentType: rental.KlvRentType,
  RentHour: rental.hours,
  IsSpecialPrice: false,
  OrderRentPrice: money,
});

const usual = ['PayScene', 'ReturnUrl'] as const;
const purchase = { noGoodsText: 'no_goods_to_pay', usesCode: true, made: sold, gone } as const;
const rental = ['PayScene', 'ReturnUrl', 'ClientType', 'CouponId', 'PayOperation'] as const;

/** Ids stay as they came: they go back to the server. */
export const listOf = <Each extends Id>(ids: Each | readonly Each[] | null | undefined): Each[] =>
  typeof ids === 'object' ? [...(ids ?? [])] : ids ? [ids] : [];

/** What was supplied: items that can be offered now, and those still in their cool-down. */
const supplies = ({ OrderIds, PreSaleOrderIds }: PaymentAnswer) => [...listOf(OrderIds), ...listOf(PreSaleOrderIds)];
const furnaceOf = ({ FurnaceID }: PaymentAnswer) => FurnaceID;

/** Holds each request to the fields of its call. */
type RequestFor<Made> =
  Made extends Call<infer Sent, infer Answer>
    ? Omit<PayRequest, 'call' | 'body' | 'created' | 'payment'> & {
        call: Made;
        body(tap: Tap): Omit<Sent, keyof PaymentFields | 'RechargeType' | 'PayScene'>;
        /** `OrderId` is the payment's number, and says nothing about what exists. */
        created?(response: Omit<Answer, 'OrderId'>): ReturnType<NonNullable<PayRequest['created']>>;
        payment?(response: Answer): string | undefined;
      }
    : never;

/** Named like their calls in `api.ts`, which say what their bodies hold. */
export const requests = {
  toRecharge: {
    call: calls.toRecharge,
    wayField: 'RechargeType',
    carries: usual,
    body: ({ params }) => ({
      Money: params.money,
      OrderType: params.type === CashDeskType.recharge ? '3' : '4',
    }),
  },
  createBuyOrder: {
    ...purchase,
    call: calls.createBuyOrder,
    isPurchase: true,
    carries: [...usual, 'SteamID', 'CreateFrom', 'CouponId', 'HBFQPayRequest', 'PayOperation'],
    body: (tap: Tap<Types['buy']>) => ({
      Goods: goodsOf(tap),
      IsBatchBuy: false,
      ...(tap.params.receiverId
        ? { OrderType: TradeType.gift, Receiver: tap.params.receiverId }
        : { OrderType: TradeType.purchase }),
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
    body: ({ params: { goodsList = [] } }: Tap<Types['buy']>) => ({
      Goods: goodsList.map((goods) => ({
        GoodsNum: numberOf(goods),
        OrderType: goods.TradeType as TradeType,
        Deposit: goods.Deposit,
        TransferFee: goods.TransferFee,
        Price: priceOf(goods),
      })),
      // A friend's share code may have selected another game since the item's page opened.
      GameID: gameOf(goodsList[0] ?? {}) || getGame(),
    }),
    created: ({ OrderNum }) => OrderNum,
    made: sold,
    gone,
  },
  createOrdersV2: {
    call: calls.createOrdersV2,
    isPurchase: true,
    carries: [...usual, 'SteamId', 'CreateFrom', 'CouponId', 'HBFQPayRequest', 'PayOperation'],
    body: (tap: Tap<Types['buyPackage']>) => ({ Goods: atPrice(tap) }),
    noGoodsText: 'no_goods_to_pay',
    usesCode: true,
    created: ({ OrderNums }) => OrderNums,
    gone: () => reload(),
  },
  rentPayOrders: {
    call: calls.rentPayOrders,
    carries: [...usual, 'HBFQPayRequest', 'PayOperation'],
    body: (tap: Tap<Types['rent']>) => ({
      ...existing(tap),
      DepositsType: (!tap.params.isPreRent && tap.params.DepositsType) || 101,
    }),
  },
  creatCounterOfferOrder: {
    call: calls.creatCounterOfferOrder,
    carries: [...usual, 'QuitUrl', 'SteamID', 'CreateFrom', 'PayOperation', 'CouponId'],
    body: ({ params }: Tap<Types['counterOffer' | 'counterOfferInCoolDown']>) => ({
      ...withCode(params.goodsNums[0]!),
      Amount: params.money,
    }),
    noGoodsText: 'no_goods_to_offer_for',
    usesCode: true,
    created: ({ OrderNum }) => OrderNum,
  },
  counterOfferPayOrders: { call: calls.counterOfferPayOrders, carries: [...usual, 'PayOperation'], body: existing },
  addPrice: {
    call: calls.addPrice,
    carries: ['PayScene'],
    body: (tap) => ({ OrderId: firstOrder(tap), Amount: tap.params.money }),
  },
  reletDayPayOrders: {
    call: calls.reletDayPayOrders,
    carries: [...usual, 'PayOperation'],
    body: (tap: Tap<Types['renewLease']>) => ({ ...existing(tap), ReletDay: tap.params.reletDay }),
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
    body: ({ params: { goodsNums, sellPrice, rentAmount } }: Tap<Types['takeOverLease']>) => ({
      Goods: [
        {
          GoodsNum: goodsNums[0]!,
          Price: sellPrice,
          RentAmount: rentAmount,
          PnCode: getPncodeParams(goodsNums[0]!) ?? '',
        },
      ],
    }),
    noGoodsText: 'no_goods_to_pay',
    usesCode: true,
    created: ({ Orders }) => Orders?.[0]?.OrderId,
    made: ({ params }) => removeListings('transfer', params.goodsNums!),
    gone: ({ params }) => removeGone('transfer', params.goodsNums!),
  },
  payTransFerOrder: { call: calls.payTransFerOrder, isPurchase: true, carries: usual, body: existing },
  preSellFullPaymentOrder: {
    ...purchase,
    call: calls.preSellFullPaymentOrder,
    isPurchase: true,
    carries: [...usual, 'QuitUrl', 'SteamID', 'CreateFrom', 'PayOperation'],
    body: ({ params, due }: Tap<Types['buyPreSale']>) => ({
      Goods: { GoodsNum: params.goodsNums[0]!, Price: due, Deposit: params.deposit },
      OrderType: 6,
      GameID: params.gameId,
    }),
    created: ({ OrderNum }) => OrderNum,
  },
  reSellFullPaymentOrder: {
    ...purchase,
    call: calls.reSellFullPaymentOrder,
    isPurchase: true,
    carries: ['PayScene', 'SteamID', 'CreateFrom', 'PayOperation'],
    body: ({ params, due }: Tap<Types['buyResale']>) => ({
      GoodsNum: params.goodsNums[0]!,
      Price: due,
      TransferFee: params.transferFee,
      Bond: params.deposit,
      OrderType: 7,
    }),
    created: ({ OrderNum }) => OrderNum,
  },
  finalAmountOrderPay: {
    ...purchase,
    call: calls.finalAmountOrderPay,
    carries: [...usual, 'QuitUrl', 'CreateFrom', 'PayOperation'],
    body: (tap: Tap<Types['payPreSaleInParts']>) => ({
      OrderId: firstOrder(tap),
      PayFrom: tap.params.isRest ? 2 : 1,
      PayInfo: tap.params.isRest ? { TransferFee: 0, Bond: sum(tap.params.money) } : partsOf(tap.params),
    }),
  },
  fullPaymentPreSaleOrders: {
    call: calls.fullPaymentPreSaleOrders,
    isPurchase: true,
    carries: ['PayScene', 'SteamID', 'PayOperation'],
    body: (tap: Tap<Types['payPreSaleInFull']>) => ({
      OrderId: firstOrder(tap),
      Price: tap.due,
      PayInfo: partsOf(tap.params),
    }),
  },
  paySupplyDeposit: {
    call: calls.paySupplyDeposit,
    carries: ['PayScene', 'CreateFrom'],
    body: (tap: Tap<Types['supply']>) => tap.params.body,
    created: supplies,
    gone: ({ params }: Tap<Types['supply']>) => emit('SupplyRefused', String(params.body.PurchaseId)),
  },
  payBatchSupply: {
    call: calls.payBatchSupply,
    carries: ['PayScene', 'CreateFrom'],
    body: (tap: Tap<Types['supplyMany']>) => tap.params.body,
    created: supplies,
  },
  createKlv: {
    call: calls.createKlv,
    carries: rental,
    body: (tap: Tap<Types['rentAccount']>) => ({
      Goods: {
        GoodsId: tap.params.goodsNums[0]!,
        RentPricePerHour: tap.params.rental.price,
        DepositPrice: tap.params.rental.deposit,
      },
      ...hoursOf(tap),
    }),
    created: ({ ZelOrderId }) => ZelOrderId,
    payment: ({ ZelOrderId }) => ZelOrderId,
  },
  reRentKlv: {
    call: calls.reRentKlv,
    carries: rental,
    body: (tap: Tap<Types['renewAccount']>) => ({ OrderId: firstOrder(tap), ...hoursOf(tap) }),
  },
  createWeaponCaseOrder: {
    call: calls.createWeaponCaseOrder,
    carries: [...usual, 'QuitUrl', 'SteamId', 'CreateFrom', 'HBFQPayRequest', 'PayOperation'],
    body: ({ params }: Tap<Types['buyCases']>) => ({
      Goods: [{ ...withCode(params.goodsNums[0]!), Price: params.unitPrice, BuyCount: params.buyCount }],
    }),
    noGoodsText: 'no_goods_to_pay',
    usesCode: true,
    created: ({ OrderNums }) => OrderNums,
  },
  payAndPublishOrEdit: {
    call: calls.payAndPublishOrEdit,
    body: (tap: Tap<Types['publishPreSale' | 'changePreSale']>) => tap.params.body,
    payment: ({ PublishPreGoodsResponse }) => PublishPreGoodsResponse?.[0]?.GoodsNum,
  },
  payFurnaceDeposit: {
    call: calls.payFurnaceDeposit,
    body: (tap: Tap<Types['createFurnace']>) => tap.params.body,
    created: furnaceOf,
    payment: furnaceOf,
  },
  payFurnaceSupply: {
    call: calls.createBuyOrder,
    isPurchase: true,
    carries: ['CouponId'],
    body: ({ params: { body }, voucher }: Tap<Types['buyMaterials']>) => ({
      ...body,
      // A voucher is for one listing. Several keep their prices.
      Goods: body.Goods.map((goods) =>
        voucher && body.Goods.length === 1 ? { ...goods, Price: lessVoucher(goods.Price, voucher) } : goods,
      ),
    }),
    created: ({ OrderNum }) => OrderNum,
    gone,
  },
  payFurnaceWearDeposit: {
    call: calls.payFurnaceWearDeposit,
    carries: ['PayScene'],
    body: ofFurnace,
    payment: furnaceOf,
  },
  payFurnaceDepositeExtendsPay: {
    call: calls.payFurnaceDepositeExtendsPay,
    carries: ['PayScene'],
    body: (tap: Tap<Types['furnaceTopUp']>) => ({ ...tap.params.body, ...ofFurnace(tap) }),
    payment: furnaceOf,
  },
  payBountyFurnaceDeposit: {
    call: calls.payBountyFurnaceDeposit,
    body: (tap: Tap<Types['createBounty']>) => tap.params.body,
  },
  payBountyDSDeposit: {
    call: calls.payBountyDSDeposit,
    body: (tap: Tap<Types['takeBounty']>) => tap.params.body,
  },
  payBountyOrder: { call: calls.payBountyOrder, carries: ['PayScene'], body: (tap) => ({ ID: firstOrder(tap) }) },
  payintegrityRevokePayRequest: { call: calls.payintegrityRevokePayRequest, carries: ['PayScene'], body: amountOf },
  boxMasterBondPay: {
    call: calls.boxMasterBondPay,
    carries: ['PayScene'],
    body: (tap) => ({ ...amountOf(tap), Type: tap.params.type === CashDeskType.caseOwnerDeposit ? 1 : 2 }),
  },
  boxOpenPay: {
    call: calls.boxOpenPay,
    carries: ['PayScene'],
    body: (tap) => ({ ...existing(tap), ...amountOf(tap) }),
    payment: furnaceOf,
  },
} satisfies { [Name in keyof typeof calls]: RequestFor<(typeof calls)[Name]> } & { payFurnaceSupply: PayRequest };
