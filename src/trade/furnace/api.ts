import { change, read } from '@/core/contract';
import { ownNames } from '@/core/api/ownNames';
import type { FurnaceChangeRecord, FurnaceDetailInfo } from './records';

interface FurnaceKey {
  furnaceId: string;
  GameId: string;
}
export const getFurnace = read<FurnaceKey, FurnaceDetailInfo>(`GET ${ownNames.furnace}`, { failsIf: 'empty' });
export const getFurnaceChanges = read<FurnaceKey, FurnaceChangeRecord[]>(`GET ${ownNames.furnaceChanges}`);

/** Whether somebody who registers through a shared furnace gets vouchers. */
export const getFurnaceVoucherConfig = read<void, { EnableFurnaceRegisterVoucher: boolean }>(
  'GET Config/GetFurnaceVoucherConfig',
);

/** Whether a furnace can be opened from the formula. */
export const checkFurnace = read<{ formulaId: string }, boolean>('GET Furnace/CreateFurnaceCheck', {
  failsIf: 'empty',
});

/** The user has uncovered a result. */
export const markFurnaceSeen = change<{ furnaceId: string }, unknown>('GET Furnace/UserResultChecked');
export const markCloudResultSeen = change<{ yunReplaceId: string }, unknown>('GET YunReplace/UserResultChecked');
