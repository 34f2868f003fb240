import { change, changeOnce, read } from '@/core/contract';

/** What buying a rented item costs besides its deposit, in yuan, and how many days of the lease are left, or over. */
export const getBuyOutAmount = read<{ orderId: string }, { PayAmount: number; EarlyDay: number; TimeoutDay: number }>(
  'GET Rent/QueryBuyoutAmount',
  { failsIf: 'empty' },
);

/** A buy-out that costs nothing. Others go through the cash desk. */
export const buyOutForFree = change<{ OrderIds: string[] }, unknown>('POST Rent/Buyout');

/** Whether Steam lets an item go now. `asserId` is spelled so. */
export const getIsTradable = read<{ gameId: string; asserId: string }, { Tradable: boolean }>(
  'GET SteamGoods/QueryAssetTradableTime',
  { failsIf: 'empty' },
);

export const returnItem = changeOnce<{ OrderId: string }, unknown>('POST Rent/Revert');

/** Why a return is withdrawn: 1 to buy the item, 2 to renew the lease. */
export const withdrawReturn = change<{ OrderId: string; Purpose: 1 | 2 }, unknown>('POST Rent/CancelRevertOffer');

export const cancelRentOrder = change<{ OrderId: string }, unknown>('POST Rent/CancelOrder');

/** What a renter who didn't return an item owes, in yuan. */
export interface BreachPenaltyRecord {
  Remark: string;
  ClaimAmount: number | string;
  /** What has been collected already. */
  RecoverAmount: number;
  CreateTime: string;
}

export const getBreachPenalty = read<string[], BreachPenaltyRecord[]>('POST Rent/QueryOrderBreachPenaltyDetail');
