import type { FirstAction } from '@/trade/orders/useOrderPage';

/** What a lease's page is opened with. */
export interface LeaseDetailParams {
  orderId: string;
  /** 1 renter, 2 owner. */
  roleType: number | string;
  /** What the page does by itself. */
  firstAction?: FirstAction;
  orderType?: number | string;
  [field: string]: unknown;
}

/** What the renewal dialog is opened with. Yuan a day; `endDay` is the end of the lease as text. */
export interface RentMoreDialogParams {
  orderId: string;
  /** The days that are left to renew; 0 offers the buy-out. */
  day: number;
  selectDays: number | string;
  price: number | string;
  endDay: string;
  /** These days cost three times the rent. */
  isMax3Multiple?: boolean;
  /** What it costs, in yuan, the days as text, and the end of the lease that the user has seen. */
  onRenew: (price: number, day: string, endDay: string) => void;
  /** No days are left: the renter buys the item out. */
  onBuyOut: () => void;
}

export interface RentMoreDayParams extends Pick<RentMoreDialogParams, 'day' | 'selectDays'> {
  onChoose: (day: string) => void;
}
