/** What a lease's page is opened with. */
export interface LeaseDetailParams {
  orderId: string;
  /** 1 renter, 2 owner. */
  roleType: number | string;
  /** Not empty: a Steam offer that is due goes out by itself. */
  from?: string;
  /** 2: the cash desk comes back to it. */
  type?: number;
  /** The lists load again; the offer isn't sent this time. */
  isRefresh?: boolean;
  orderType?: number | string;
  [field: string]: unknown;
}

/** What the renewal dialog is opened with. Yuan a day; `endDay` is the end of the lease as text. */
export interface RentMoreDialogParams {
  /** The days that are left to renew; 0 offers the buy-out. */
  day: number;
  selectDays: number | string;
  price: number | string;
  endDay: string;
  /** These days cost three times the rent. */
  isMax3Multiple?: boolean;
}
