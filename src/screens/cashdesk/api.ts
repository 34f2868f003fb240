import type { Id } from '@/core/helpers/sameId';
import { change, read, type Call } from '@/core/contract';
import type { TradeType } from '@/core/api/orders';
import type { Amount } from '@/core/helpers/money';
import type {
  BountyDepositInfo,
  BountyPayInfo,
  BountyTerms,
  FurnaceDepositPayInfo,
  ReplaceSupplyOrderInfo,
} from '@/trade/furnace/payments';
import type { DepositExtension } from '@/trade/furnace/records';
import type { VoucherInfo } from '@/trade/payment/api';
import type { CashDeskType, Payable } from '@/trade/payment/payable';
import { publishPreSales, type PreSalePublishing } from '@/trade/shelf/api';
import type { SupplyResult } from '@/trade/supply/api';

/** The allowed ways to pay (`PayType`), in display order. */
export const getPayWays = read<{ IsCardApply?: true }, (number | string)[]>('GET Pay/QueryPayTypeConfig');

/** An offer of the payment app, such as paying with a certain card. */
export interface ConsultedOperation {
  OperationDesc: string;
  OperationTip?: string;
  PayOperationInfo?: string;
}

export interface PayConsult {
  PayChannelId?: string;
  PreConsultId?: string;
  ChannelInfo?: { ChannelOperationInfo?: string; PayOperationInfo?: ConsultedOperation[] | null }[] | null;
}

export const consultPaymentApp = read<
  { PayType: 1; PayScene: 4; Amount: string; DeviceType: string; DeviceId: string },
  PayConsult
>('POST Pay/PayConsult');

/** The fee for a number of instalments, for amounts above `MinMoney` and up to `MaxMoney`. */
export interface InstalmentFee {
  ID: string;
  FQNum: number;
  /** Percent of the amount. */
  FeeRate: number;
  /** How many tenths of the fee the buyer pays. */
  InterestDiscount: number;
  MinMoney: number;
  MaxMoney: number;
  IsUsedFee: boolean;
}

export const getInstalmentFees = read<{ tradeType?: 5 }, InstalmentFee[]>('GET Pay/GetHBFQFeeConfig');

export const getRentalVouchers = read<{ money: string }, VoucherInfo[]>('GET Voucher/GetKLVVoucherList');

/** The fields of all responses to payment requests. `payCalls` says which of them each request returns. */
export interface PaymentAnswer extends Partial<SupplyResult> {
  /** The id to query the payment's state with. */
  OrderId?: string;
  OrderNum?: string | string[];
  OrderNums?: string | string[];
  Orders?: { OrderId: string }[] | null;
  ZelOrderId?: string;
  FurnaceID?: string;
  PublishPreGoodsResponse?: { GoodsNum: string }[] | null;
  /** Orders whose trade offer the seller sends. */
  SellSendOfferOrder?: string[] | null;
}

/** Fields that any payment request may contain. */
export type PaymentFields = {
  PayType?: number | string;
  PayScene?: number;
  ReturnUrl?: '';
  QuitUrl?: '';
  /** The phone's system, like `ClientType`. */
  CreateFrom?: number;
  ClientType?: number | string;
  /** The selected offer of the payment app, in this field and the next three. */
  PayChannelId?: string;
  PreConsultId?: string;
  ChannelOperationInfo?: string;
  PayOperationInfo?: string;
  HBFQPayRequest?: { HbFqNum: number; FQFeeConfigID: string };
  CouponId?: string;
  /** The Steam account that receives the items; some requests call it `SteamId`. */
  SteamID?: string;
  SteamId?: string;
  /** The id of the friend who gets a gift. */
  Receiver?: string;
};

/** A listing that is bought, at the price that was shown. */
export type GoodsToBuy = {
  GoodsNum: Id;
  Price: number | string;
  OrderType?: TradeType;
  /** The share code through which the user found the listing. */
  PnCode?: string;
};

/** The two parts of a pre-sale's price, in yuan. */
type PreSaleParts = { TransferFee: Amount; Bond: Amount };

/** The rental of a game account. */
type AccountRentalPayInfo = {
  /** 1: rented by the hour; otherwise the hours of a package. */
  KlvRentType: number;
  RentHour: number | string;
  KLVGameId: string | number;
  IsSpecialPrice: boolean;
  /** The price in yuan, including the deposit. */
  OrderRentPrice: number | string;
};

/** Most responses contain the payment's id. */
interface Numbered {
  OrderId: string;
}
interface Ordered<OrderNum extends string | string[]> extends Numbered {
  OrderNum: OrderNum;
}

/** The response has the payment's id in `FurnaceID`, also for case orders. */
interface OfFurnace {
  FurnaceID: string;
}
/** The response has no payment id, so the state of the payment can't be queried. */
type Unnumbered = Record<never, string>;
interface Purchased extends Ordered<string[]> {
  SellSendOfferOrder: string[];
}

/** `Sent`: further fields of the request. `Made`: further fields of the response, besides `ActionParam`. */
const pay = <Sent extends object, Made extends PaymentAnswer = Numbered>(path: string) =>
  change<Sent & PaymentFields, PaymentAnswer>(`POST ${path}`) as Call<
    Sent & PaymentFields,
    { ActionParam: string } & Made,
    'POST'
  >;

export const payCalls = {
  toRecharge: pay<{ Money: string | number; RechargeType: number; OrderType: '3' | '4' }>(
    'UserFundManage/UserRecharge',
  ),
  /** With `ReplaceBusinessType`, buys materials: see `ReplaceSupplyOrderInfo`. */
  createBuyOrder: pay<
    { Goods: GoodsToBuy[]; OrderType: TradeType; IsBatchBuy?: boolean } & Partial<
      Omit<ReplaceSupplyOrderInfo, 'Goods' | 'OrderType'>
    >,
    Purchased
  >('Order/CreateOrdersNew'),
  createBatchBuyOrder: pay<
    { Goods: (GoodsToBuy & { Deposit?: number; TransferFee?: number })[]; GameID: string },
    Purchased
  >('Order/BatchCreateOrders'),
  orderPayOrders: pay<{ OrderIds: string[] }>('Order/PayOrders'),
  createOrdersV2: pay<{ Goods: GoodsToBuy[] }, Numbered & { OrderNums: string[] }>('OrderV2/CreateOrdersV2'),
  rentPayOrders: pay<{ OrderIds: string[]; DepositsType: number | string }>('Rent/PayOrders'),
  creatCounterOfferOrder: pay<{ GoodsNum: Id; Amount: string | number; PnCode?: string }, Ordered<string>>(
    'CounterOfferApplication/CreateCounterOfferAndPay',
  ),
  counterOfferPayOrders: pay<{ OrderIds: string[] }>('CounterOfferApplication/PayCounterOfferOrders'),
  addPrice: pay<{ OrderId: string; Amount: string | number }>('CounterOfferApplication/CounterofferMarkup'),
  reletDayPayOrders: pay<{ OrderIds: string[]; ReletDay: string | number }>('Rent/Relet'),
  buyoutPayOrders: pay<{ OrderIds: string[] }>('Rent/Buyout'),
  breachPayOrders: pay<{ OrderIds: string[]; DepositsType: 101 }>('Rent/BreachPenaltyPayment'),
  createBuyTransferOrder: pay<
    { Goods: [{ GoodsNum: Id; Price: number | string; RentAmount: number; PnCode?: string }] },
    Numbered & { Orders: { OrderId: string }[] }
  >('Rent/CreateRentTransferOrders'),
  payTransFerOrder: pay<{ OrderIds: string[] }>('Rent/RentTransferPayment'),
  preSellFullPaymentOrder: pay<
    { Goods: GoodsToBuy & { Deposit: Amount }; OrderType: 6; GameID: string },
    Ordered<string>
  >('Order/PreSaleFullPayment'),
  reSellFullPaymentOrder: pay<GoodsToBuy & PreSaleParts, Ordered<string>>('ReSellGoods/ReSellFullPayment'),
  /** `PayFrom` 1: the deposit, 2: the rest. */
  finalAmountOrderPay: pay<{ OrderId: string; PayFrom: 1 | 2; PayInfo: PreSaleParts }, Ordered<string>>(
    'ReSellGoods/PayPreOrders',
  ),
  fullPaymentPreSaleOrders: pay<{ OrderId: string; Price: string; PayInfo: PreSaleParts }, Ordered<string>>(
    'ReSellGoods/FullPaymentPreSaleOrders',
  ),
  paySupplyDeposit: pay<Payable<typeof CashDeskType.supply>['body'], SupplyResult>('Purchase/PurchasePreSaleSupply'),
  payBatchSupply: pay<Payable<typeof CashDeskType.supplyMany>['body'], SupplyResult>('Purchase/OneToManySupply'),
  createKlv: pay<
    AccountRentalPayInfo & { Goods: { GoodsId: Id; RentPricePerHour: Amount; DepositPrice: Amount } },
    { ZelOrderId: string }
  >('Kolvandi/CreateRentOrder'),
  reRentKlv: pay<AccountRentalPayInfo & { OrderId: string }, Unnumbered>('Kolvandi/CreateReletOrder'),
  createWeaponCaseOrder: pay<
    { Goods: { GoodsNum: Id; Price: number; BuyCount: number; PnCode?: string }[] },
    Numbered & { OrderNums: string[] }
  >('OpenBox/CreateBoxOrders'),
  /** `Type` 1: the deposit of an application, 2: a top-up. */
  boxMasterBondPay: pay<{ PayMoney: number; Type: 1 | 2 }, Unnumbered>('OpenBox/BoxMasterBondPay'),
  boxOpenPay: pay<{ OrderIds: string[]; PayMoney: number }, OfFurnace>('OpenBox/PayBoxOrders'),
  payAndPublishOrEdit: pay<PreSalePublishing, { PublishPreGoodsResponse: { GoodsNum: string }[] }>(
    publishPreSales.path,
  ),
  payFurnaceDeposit: pay<FurnaceDepositPayInfo, OfFurnace>('Furnace/FurnacePayHandle'),
  payFurnaceWearDeposit: pay<FurnaceDepositPayInfo, OfFurnace>('Furnace/FurnacePay'),
  /** The body includes the amount due, as the furnace's record states it. */
  payFurnaceDepositeExtendsPay: pay<FurnaceDepositPayInfo & DepositExtension, OfFurnace>(
    'Furnace/FurnaceDepositeExtendsPay',
  ),
  payBountyFurnaceDeposit: pay<BountyTerms>('SJReplace/CreateSJ'),
  payBountyDSDeposit: pay<BountyDepositInfo>('SJReplace/ReceiveOrder'),
  payBountyOrder: pay<BountyPayInfo>('SJReplace/SJReplacePay'),
  payintegrityRevokePayRequest: pay<{ PayMoney: number }, Unnumbered>('IntegrityPay/IntegrityRevokePay'),
};
