import type { FirstAction } from '@/trade/orders/useOrderPage';

/** Parameters of a lease's page. */
export interface LeaseDetailParams {
  orderId: string;
  /** 1 renter, 2 owner. */
  roleType: number | string;
  /** The action that the page starts by itself. */
  firstAction?: FirstAction;
  orderType?: number | string;
  [field: string]: unknown;
}

/** Parameters of the renewal dialog. The price is in yuan per day; `endDay` is the end of the lease as text. */
export interface RentMoreDialogParams {
  orderId: string;
  /** The number of days by which the lease can still be renewed; 0 offers the buy-out. */
  day: number;
  selectDays: number | string;
  price: number | string;
  endDay: string;
  /** These days cost three times the rent. */
  isMax3Multiple?: boolean;
  /** Called with the price in yuan, the number of days as text, and the end of the lease that the user has seen. */
  onRenew: (price: number, day: string, endDay: string) => void;
  /** Called when the renter chooses the buy-out instead. */
  onBuyOut: () => void;
}

export interface RentMoreDayParams extends Pick<RentMoreDialogParams, 'day' | 'selectDays'> {
  onChoose: (day: string) => void;
}
