import { change, get, post, single, withRecord } from '@/core/contract';

/** What buying a rented item costs besides its deposit, in yuan, and how many days of the lease are left. */
export const getBuyOutAmount = withRecord(
  get<{ orderId: string }, { PayAmount: number | string; EarlyDay: number }>('Rent/QueryBuyoutAmount'),
);

/** A buy-out that costs nothing. Others go through the cash desk. */
export const buyOutForFree = change(post<{ OrderIds: string[] }, unknown>('Rent/Buyout'));

/** Whether Steam lets an item go now. `asserId` is spelled so. */
export const getIsTradable = withRecord(
  get<{ gameId: string; asserId: string }, { Tradable: boolean }>('SteamGoods/QueryAssetTradableTime'),
);

export const returnItem = single(change(post<{ OrderId: string }, unknown>('Rent/Revert')));

/** Why a return is withdrawn: 1 to buy the item, 2 to renew the lease. */
export const withdrawReturn = change(post<{ OrderId: string; Purpose: 1 | 2 }, unknown>('Rent/CancelRevertOffer'));

export const cancelRentOrder = change(post<{ OrderId: string }, unknown>('Rent/CancelOrder'));

/** What a renter who didn't return an item owes, in yuan. */
export interface BreachPenaltyRecord {
  Remark: string;
  ClaimAmount: number | string;
  /** What has been collected already. */
  RecoverAmount: number | string;
  CreateTime: string;
}

export const getBreachPenalty = post<string[], BreachPenaltyRecord[]>('Rent/QueryOrderBreachPenaltyDetail');
