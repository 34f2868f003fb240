import { change, changeOnce, read } from '@/core/contract';

/** The price of a buy-out besides the deposit, in yuan, and the days that the lease still runs or is overdue. */
export const getBuyOutAmount = read<{ orderId: string }, { PayAmount: number; EarlyDay: number; TimeoutDay: number }>(
  'GET Rent/QueryBuyoutAmount',
  { failsIf: 'empty' },
);

/** Buys an item out when nothing has to be paid. Otherwise the cash desk does it. */
export const buyOutForFree = change<{ OrderIds: string[] }, unknown>('POST Rent/Buyout');

/** Whether Steam lets an item be traded now. The server misspells `asserId`. */
export const getIsTradable = read<{ gameId: string; asserId: string }, { Tradable: boolean }>(
  'GET SteamGoods/QueryAssetTradableTime',
  { failsIf: 'empty' },
);

export const returnItem = changeOnce<{ OrderId: string }, unknown>('POST Rent/Revert');

/** Withdraws a return. `Purpose`: 1 to buy the item out, 2 to renew the lease. */
export const withdrawReturn = change<{ OrderId: string; Purpose: 1 | 2 }, unknown>('POST Rent/CancelRevertOffer');

export const cancelRentOrder = change<{ OrderId: string }, unknown>('POST Rent/CancelOrder');

/** The penalty of a renter who hasn't returned an item, in yuan. */
export interface BreachPenaltyRecord {
  Remark: string;
  ClaimAmount: number | string;
  /** The part that the platform has already collected. */
  RecoverAmount: number;
  CreateTime: string;
}

export const getBreachPenalty = read<string[], BreachPenaltyRecord[]>('POST Rent/QueryOrderBreachPenaltyDetail');
