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

/** Fields that several requests share. Each request lists its own in `carries`. */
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

/** A request that creates what is paid for, or pays for what exists. */
export interface PayRequest<Type extends CashDeskType = CashDeskType> {
  call: Call<object, PaymentAnswer>;
  carries?: readonly (keyof typeof fields)[];
  /** The field for the way to pay; `PayType` by default. */
  wayField?: string;
  body(tap: Tap<Type>): object;
  /** The numbers of what exists now, paid or not. Without any, it counts as no response. Left out where only the money creates it. */
  created?(response: PaymentAnswer): string | readonly string[] | undefined;
  /** The number by which the payment's state is queried; `OrderId` by default. */
  payment?(response: PaymentAnswer): string | undefined;
  /** It pays for listings, whose orders tell whether they are paid when its response was lost. */
  isPurchase?: true;
  /** It orders listings, and their share codes are used up. The toast when none was chosen. */
  noGoodsText?: TextKey;
  /** Tells other screens what was ordered, whether it is paid or not. */
  made?(tap: Tap<Type>): void;
  /** Tells other screens that it can't be bought any more. */
  gone?(tap: Tap<Type>): void;
}

/** Builds a new body for each tap, so that nothing of an earlier one stays in it. */
export const bodyOf = ({ wayField = 'PayType', carries = [], body }: PayRequest, tap: Tap): object => ({
  [wayField]: tap.way,
  ...Object.assign({}, ...carries.map((field) => fields[field](tap))),
  ...body(tap),
});

/** Whether the item goes to a Steam account of the buyer's choice. */
export const hasReceiver = ({ carries = [] }: PayRequest): boolean =>
  carries.includes('SteamID') || carries.includes('SteamId');

/** Ids stay as they came: they go back to the server. */
export const listOf = <Each extends Id>(ids: Each | readonly Each[] | null | undefined): Each[] =>
  typeof ids === 'object' ? [...(ids ?? [])] : ids ? [ids] : [];

/** Where a payment can be looked up: a screen of the user's own things, by its own title. Elsewhere it could be on any page of a list. */
export interface Place {
  title: TextKey;
  page: AnyPage;
}

/** When a form closes: by how the payment stands, or since an order exists, paid or not. "gone": it can't be had any more, or not at this price. */
export type Outcome = End | 'ordered' | 'gone';

/** What is paid at the cash desk, and what sets it apart. Begin with one of the three below. */
export interface Business<Type extends CashDeskType = CashDeskType> extends PayRequest<Type> {
  /** Pays for what the first request has created. Without it, that one isn't sent a second time: it would create it again. */
  again?: PayRequest<Type>;
  place: Place;
  /** What it leads to: the trade type of an order, or its page. */
  order?: TradeType | ((orderId: string) => AnyPage);
  /** When the screen that opened the desk closes with it, unless something was filled in there since. */
  closesOpener: readonly Outcome[] | ((params: CashDeskParams<Type>) => readonly Outcome[]);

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
  hasExpired?(orderIds: string[]): Promise<boolean>;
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
  /** The page that opens once the desk has closed. */
  opens?(params: CashDeskParams<Type>, end: End, orderId: string | undefined): AnyPage | undefined;
}

/** Pays for what exists. Its page stays, and shows what has become of it. */
export const paysOrder = { closesOpener: [] } as const;

/** Creates an order, which waits where it isn't paid. Its form would order the same again, or for an old price. */
export const createsOrder = { closesOpener: ['ordered', 'paid', 'pending', 'gone'] } as const;

/** Creates nothing before it is paid. Until then, its form stays as it was filled in. */
export const createsNothing = { closesOpener: ['paid', 'pending'], unpaidText: 'pay_nothing_made' } as const;
