import { get, post, type Nothing } from '@/core/contract';
import type { PayState } from '@/core/api/payments';

/** The ways to pay that are allowed now, in the order to offer them. */
export const getPayWays = get<{ IsCardApply?: true }, (number | string)[]>('Pay/QueryPayTypeConfig');

/** An offer of the payment app, such as paying with a certain card. */
export interface ConsultedOperation {
  OperationDesc: string;
  OperationTip?: string;
  PayOperationInfo?: string;
}

export interface PayConsult {
  PayChannelId?: string;
  PreConsultId?: string;
  ChannelInfo?: { ChannelOperationInfo?: string; PayOperationInfo?: ConsultedOperation[] }[] | null;
}

export const consultPaymentApp = post<
  { PayType: 1; PayScene: 4; Amount: string; DeviceType: string; DeviceId: string },
  PayConsult
>('Pay/PayConsult');

export interface InstalmentConfig {
  MinPrice: number;
  MaxPrice: number;
  HBFQNumConfigs: { FQNum: number }[];
}

/** What a number of instalments costs, for amounts above `MinMoney` and up to `MaxMoney`. */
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

export const getInstalmentConfig = get<Nothing, { HBFQPayConfigs: InstalmentConfig }>('Pay/GetHBFQConfig');
export const getInstalmentFees = get<{ tradeType?: 5 }, InstalmentFee[]>('Pay/GetHBFQFeeConfig');

export interface VoucherInfo {
  ID: string;
  /** Yuan: what it takes off, and the price from which it may. */
  Face: number;
  MeetMoney: number;
  VoucherName: string;
  /** Names of the trades that it is for. */
  TreadType: string[];
  EffectiveTime: string;
  IsAllType: boolean;
  UsedRange: Record<string, string>[] | null;
  /** Whether the buyer's account and the seller allow vouchers. */
  BuyerSupport: boolean;
  SellerSupport: boolean;
}

export const getVouchers = get<{ GoodsNum: string; money: string; tradeType: number }, VoucherInfo[]>(
  'Voucher/GetVoucherList',
);
export const getRentalVouchers = get<{ money: string }, VoucherInfo[]>('Voucher/GetKLVVoucherList');

/** The buyer was being guided by a stranger: his account is held for his own safety. */
export const banUser = get<{ FraudPreventionType: 1 }, unknown>('Pay/FraudPreventionBanUser');

/** What any request answers that creates something and pays for it. Each says the same in fields of its own. */
export interface PaymentAnswer {
  /** What the payment app is opened with; empty when there is nothing to pay. */
  ActionParam?: string;
  /** The payment, by which its state is asked. */
  OrderId?: string;
  OrderNum?: string | string[];
  OrderNums?: string | string[];
  OrderIds?: string | string[];
  Orders?: { OrderId: string }[];
  ZelOrderId?: string;
  FurnaceID?: string;
  PublishPreGoodsResponse?: { GoodsNum: string }[];
  /** Orders whose trade offer the seller sends. */
  SellSendOfferOrder?: string[];
  SuccessCount?: number;
  FailCount?: number;
  PreSaleOrderIds?: string[];
  NeedSendOfferOrder?: string[];
}

const pay = (path: string) => post<Record<string, unknown>, PaymentAnswer>(path);

export const payCalls = {
  toRecharge: pay('UserFundManage/UserRecharge'),
  createBuyOrder: pay('Order/CreateOrdersNew'),
  createBatchBuyOrder: pay('Order/BatchCreateOrders'),
  orderPayOrders: pay('Order/PayOrders'),
  createOrdersV2: pay('OrderV2/CreateOrdersV2'),
  rentPayOrders: pay('Rent/PayOrders'),
  creatCounterOfferOrder: pay('CounterOfferApplication/CreateCounterOfferAndPay'),
  counterOfferPayOrders: pay('CounterOfferApplication/PayCounterOfferOrders'),
  addPrice: pay('CounterOfferApplication/CounterofferMarkup'),
  reletDayPayOrders: pay('Rent/Relet'),
  buyoutPayOrders: pay('Rent/Buyout'),
  breachPayOrders: pay('Rent/BreachPenaltyPayment'),
  createBuyTransferOrder: pay('Rent/CreateRentTransferOrders'),
  payTransFerOrder: pay('Rent/RentTransferPayment'),
  preSellFullPaymentOrder: pay('Order/PreSaleFullPayment'),
  reSellFullPaymentOrder: pay('ReSellGoods/ReSellFullPayment'),
  finalAmountOrderPay: pay('ReSellGoods/PayPreOrders'),
  fullPaymentPreSaleOrders: pay('ReSellGoods/FullPaymentPreSaleOrders'),
  paySupplyDeposit: pay('Purchase/PurchasePreSaleSupply'),
  payBatchSupply: pay('Purchase/OneToManySupply'),
  createKlv: pay('Kolvandi/CreateRentOrder'),
  reRentKlv: pay('Kolvandi/CreateReletOrder'),
  createWeaponCaseOrder: pay('OpenBox/CreateBoxOrders'),
  boxMasterBondPay: pay('OpenBox/BoxMasterBondPay'),
  boxOpenPay: pay('OpenBox/PayBoxOrders'),
  payAndPublishOrEdit: pay('SteamUserProfile/PublishPreGoodsAndPay'),
  payFurnaceDeposit: pay('Furnace/FurnacePayHandle'),
  payFurnaceWearDeposit: pay('Furnace/FurnacePay'),
  payFurnaceDepositeExtendsPay: pay('Furnace/FurnaceDepositeExtendsPay'),
  payBountyFurnaceDeposit: pay('SJReplace/CreateSJ'),
  payBountyDSDeposit: pay('SJReplace/ReceiveOrder'),
  payBountyOrder: pay('SJReplace/SJReplacePay'),
  payintegrityRevokePayRequest: pay('IntegrityPay/IntegrityRevokePay'),
};

/** How a furnace's deposit stands. `type` 1: a deposit that was topped up. */
export const getDepositState = get<{ furnaceId: string; type?: 1 }, { State: PayState }>('Furnace/QueryHLPayState');
