import { Platform } from 'react-native';
import type { TradeType } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import type { SteamAccount } from '@/core/api/steam';
import type { Call } from '@/core/contract';
import type { Id } from '@/core/helpers/sameId';
import type { TextKey } from '@/core/i18n/texts';
import type { AnyPage } from '@/core/navigation/router';
import { requestSource } from '@/core/settings';
import type { KeptPayment } from '@/core/store';
import type { VoucherInfo } from '@/trade/payment/api';
import type { CashDeskParams, CashDeskType } from '@/trade/payment/payable';
import type { End } from '@/trade/payment/usePaymentEnd';
import type { HBFQPeriod } from '../amounts';
import type { ConsultedOperation, PaymentAnswer } from '../api';

/** An offer of the payment app, with the channel that it belongs to. */
export interface PayOperation extends ConsultedOperation {
  /** Made from the offer's content, so that it stays the same when the offers reload in another order. */
  ID: string;
  ChannelOperationInfo?: string;
  PayChannelId?: string;
  PreConsultId?: string;
}

/** What was chosen on the sheet when the pay button was tapped. */
export interface Choice {
  way: PayType;
  /** Amounts in yuan. `due` includes the instalment fee, `price` doesn't. */
  due: string;
  price: string;
  voucher?: VoucherInfo;
  period?: HBFQPeriod;
  operation?: PayOperation;
  receiver?: SteamAccount;
}

/** All that a request body is built from. */
export interface Tap<Type extends CashDeskType = CashDeskType> extends Choice {
  params: CashDeskParams<Type>;
  /** The ids of the orders, if they exist already. */
  orderIds: string[];
}

/** Fields that several requests share. Each request names the ones it needs in `carries`. */
const fields = {
  PayScene: () => ({ PayScene: 4 }),
  ReturnUrl: () => ({ ReturnUrl: '' }),
  QuitUrl: () => ({ QuitUrl: '' }),
  CreateFrom: () => ({ CreateFrom: requestSource() }),
  ClientType: () => ({ ClientType: { android: 2, ios: 3 }[Platform.OS as string] ?? '0' }),
  SteamID: ({ receiver }: Tap) => (receiver ? { SteamID: receiver.SteamId } : {}),
  SteamId: ({ receiver }: Tap) => (receiver ? { SteamId: receiver.SteamId } : {}),
  CouponId: ({ voucher }: Tap) => (voucher ? { CouponId: voucher.ID } : {}),
  HBFQPayRequest: ({ way, period }: Tap) =>
    way === PayType.instalments && period
      ? { HBFQPayRequest: { HbFqNum: period.FQNum, FQFeeConfigID: period.ID } }
      : {},
  PayOperation: ({ way, operation }: Tap) =>
    way === PayType.alipay && operation
      ? {
          PayChannelId: operation.PayChannelId ?? '',
          PreConsultId: operation.PreConsultId ?? '',
          ChannelOperationInfo: operation.ChannelOperationInfo ?? '',
          PayOperationInfo: operation.PayOperationInfo ?? '',
        }
      : {},
};

/** A request that creates an order and pays for it, or pays for an existing one. */
export interface PayRequest<Type extends CashDeskType = CashDeskType> {
  call: Call<object, PaymentAnswer>;
  carries?: readonly (keyof typeof fields)[];
  /** The name of the field with the way to pay; `PayType` by default. */
  wayField?: string;
  body(tap: Tap<Type>): object;
  /** The ids of the created orders, paid or not. A response without any counts as lost. Omitted where nothing is created before the payment. */
  created?(response: PaymentAnswer): string | readonly string[] | undefined;
  /** The id to query the payment's state with; `OrderId` by default. */
  payment?(response: PaymentAnswer): string | undefined;
  /** The request pays for listings. When its response is lost, the user's orders for them tell whether they are paid. */
  isPurchase?: true;
  /** The toast when no listings were chosen. Only set for requests that order listings, which also use up their share codes. */
  noGoodsText?: TextKey;
  /** Tells other screens what was ordered, also when it isn't paid yet. */
  made?(tap: Tap<Type>): void;
  /** Tells other screens that the listings can't be bought any more. */
  gone?(tap: Tap<Type>): void;
}

/** Builds the request body from the current choices alone. */
export const bodyOf = ({ wayField = 'PayType', carries = [], body }: PayRequest, tap: Tap): object => ({
  [wayField]: tap.way,
  ...Object.assign({}, ...carries.map((field) => fields[field](tap))),
  ...body(tap),
});

/** Whether the buyer can choose the Steam account that receives the items. */
export const hasReceiver = ({ carries = [] }: PayRequest): boolean =>
  carries.includes('SteamID') || carries.includes('SteamId');

/** The ids as a list. They keep their type, since they are sent back to the server. */
export const listOf = <Each extends Id>(ids: Each | readonly Each[] | null | undefined): Each[] =>
  typeof ids === 'object' ? [...(ids ?? [])] : ids ? [ids] : [];

/** The page where a payment can be looked up, with its title. */
export interface Place {
  title: TextKey;
  page: AnyPage;
}

/** A kind of payment at the cash desk, and how it differs from others. */
export interface Business<Type extends CashDeskType = CashDeskType> extends PayRequest<Type> {
  /**
   * Pays for an order that the first request has created. Without it, an existing order can't be paid again: the first request would create
   * another.
   */
  again?: PayRequest<Type>;
  place: Place;
  /** The trade type of the created order, or a function that returns its page. */
  order?: TradeType | ((orderId: string) => AnyPage);

  // on the sheet
  isRecharge?: true;
  /** Whether instalments are offered. */
  instalments?(params: CashDeskParams<Type>, isNew: boolean): boolean;
  /** The trade type to query vouchers for; "rental": the vouchers for rented accounts. */
  vouchers?(params: CashDeskParams<Type>): number | 'rental' | undefined;
  /** Whether the balance includes sales of the receiving account that aren't settled yet. */
  usesPendingMoney?(params: CashDeskParams<Type>): boolean;
  /** The receiving account was chosen before the desk opened, and can't be changed there. */
  isReceiverChosen?: true;

  // after the payment
  confirmedBy?: KeptPayment['confirmedBy'];
  /** A response that doesn't open the payment app means that nothing was due. */
  mayBeFree?: true;
  /** When the payment app reports no success, a dialog asks whether the user has paid. */
  asksIfPaid?: true;
  /** Whether the unpaid order has expired. */
  hasExpired?(orderIds: string[]): Promise<boolean>;
  /** The trade type of orders whose buyer may now have to send a Steam offer. */
  offers?(params: CashDeskParams<Type>): number | undefined;
  /** The toast after a success; `null` when the opener shows the result. */
  successText?: TextKey | null;
  /** The toast after a success when the seller sends the Steam offer. By default it asks to accept the offer within twelve hours. */
  acceptText?: TextKey;
  /** The toast after a cancelled payment. By default it says where the order is, or that there is none. */
  unpaidText?: TextKey | null;
  /** Tells other screens about the result. The screen that opened the desk learns it through `usePaymentEnd`. */
  ended?(params: CashDeskParams<Type>, end: End): void;
  /** The page that opens once the desk has closed. */
  opens?(params: CashDeskParams<Type>, end: End, orderId: string | undefined): AnyPage | undefined;
}
