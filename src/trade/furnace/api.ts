import { change, get, withRecord } from '@/core/contract';
import { ownNames } from '@/core/api/ownNames';
import type { FurnaceChangeRecord, FurnaceDetailInfo } from './records';

interface FurnaceKey {
  furnaceId: string;
  GameId: string;
}
export const getFurnace = get<FurnaceKey, FurnaceDetailInfo | null>(ownNames.furnace);
export const getFurnaceChanges = get<FurnaceKey, FurnaceChangeRecord[]>(ownNames.furnaceChanges);

/** Whether somebody who registers through a shared furnace gets vouchers. */
export const getFurnaceVoucherConfig = get<void, { EnableFurnaceRegisterVoucher: boolean }>(
  'Config/GetFurnaceVoucherConfig',
);

/** Whether a furnace can be opened from the formula. */
export const checkFurnace = withRecord(get<{ formulaId: string }, boolean>('Furnace/CreateFurnaceCheck'));

/** The user has uncovered a result. */
export const markFurnaceSeen = change(get<{ furnaceId: string }, unknown>('Furnace/UserResultChecked'));
export const markCloudResultSeen = change(get<{ yunReplaceId: string }, unknown>('YunReplace/UserResultChecked'));
