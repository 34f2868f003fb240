import { read } from '@/core/contract';

export const RentalState = { unpaid: 1, running: 2, completed: 3, withdrawn: 4 } as const;
export type RentalState = (typeof RentalState)[keyof typeof RentalState];

/** How far the renter's request to withdraw the order is. `closed`: it was refused, and the rental goes on. */
export const ComplaintState = { none: 0, open: 1, accepted: 2, closed: 3 } as const;
export type ComplaintState = (typeof ComplaintState)[keyof typeof ComplaintState];

/** The fields of every rental of a game account. Money in yuan, times "YYYY-MM-DD HH:mm:ss". */
export interface Rental {
  Status: RentalState;
  IsOrderComplaint: boolean;
  ComplaintStatus: ComplaintState;
  RentStartTime: string | null;
  RentEndTime: string | null;
  RentAmount: number;
  DepositAmount: number;
  /** A list of texts, or one text with "," between them. */
  RentGievDesc: readonly string[] | string | null;
  GoodsInfo: RentedAccount & { MinRentHour: number };
}

/** A rental on its own page. */
export interface RentAccountOrder extends Rental {
  ZelOrderId: string;
  ComplaintDealResult?: string | null;
  RentTotalHours: number;
  AcutalPay: number;
  RefundAmount: number;
  /** "{}" or nothing without a voucher. */
  CouponInfos: { MeetMoney: number; FaceMoney: number } | '{}' | null;
  UnlockCode: string | null;
  /** Where to download the login tool. */
  KlvShq: string | null;
  GoodsInfo: Rental['GoodsInfo'] & { GoodsId: string; RentPrice: number };
}

/** The account in an order. Its picture has two names, and may be several addresses with "|" between them. */
export interface RentedAccount {
  GoodsFirstImage?: string | null;
  GoodsFirstImag?: string | null;
  GoodsValueTitle: string;
}

/** `orderId`: either of the order's two numbers. */
export const getRental = read<{ orderId: string }, RentAccountOrder>('GET Kolvandi/Detail', {
  reload: 'onFocus',
  failsIf: 'empty',
  zeros: ['ComplaintStatus'],
});
