import { change, read } from '@/core/contract';
import { ownNames } from '@/core/api/ownNames';
import type { FurnaceChangeRecord, FurnaceDetailInfo } from './records';

interface FurnaceKey {
  furnaceId: string;
  GameId: string;
}
export const getFurnace = read<FurnaceKey, FurnaceDetailInfo>(`GET ${ownNames.furnace}`, { failsIf: 'empty' });
export const getFurnaceChanges = read<FurnaceKey, FurnaceChangeRecord[]>(`GET ${ownNames.furnaceChanges}`);

/** Whether new users who register through a shared furnace get vouchers. */
export const getFurnaceVoucherConfig = read<void, { EnableFurnaceRegisterVoucher: boolean }>(
  'GET Config/GetFurnaceVoucherConfig',
);

/** Whether a furnace can be created from the formula. */
export const checkFurnace = read<{ formulaId: string }, boolean>('GET Furnace/CreateFurnaceCheck', {
  failsIf: 'empty',
});

/** Reports that the user has revealed a result. */
export const markFurnaceSeen = change<{ furnaceId: string }, unknown>('GET Furnace/UserResultChecked');
export const markCloudResultSeen = change<{ yunReplaceId: string }, unknown>('GET YunReplace/UserResultChecked');
