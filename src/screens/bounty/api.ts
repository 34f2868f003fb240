import { change, read, type Nothing, type Page } from '@/core/contract';
import type { Id } from '@/core/helpers/sameId';
import type {
  BountyDetail,
  BountyFormulaInfo,
  BountyInvitation,
  BountyOrder,
  BountyReceiveInfo,
  BountyStockItem,
  HallBounty,
  OwnBounty,
} from './records';

interface Paging {
  PageIndex: number;
  PageSize: number;
}
interface Search extends Paging {
  SearchValue: string;
  GameId: string;
}

export const findBounties = read<Search, Page<HallBounty>>('GET SJReplace/SJReplaceHall', { reload: 'onFocus' });
export const findInvitations = read<Search, Page<BountyInvitation>>('GET SJReplace/SJInvitationRecordList', {
  reload: 'onFocus',
});
/** Whether there are invitations that the user hasn't opened. */
export const hasNewInvitations = read<Nothing, { ShowState: boolean }>('POST SJReplace/SJInvitationRedPoint', {
  reload: 'onFocus',
});
/** Also marks the user's invitation to this bounty as opened. */
export const getBountyState = read<{ SJId: string }, { Status: number }>('GET SJReplace/SJReplaceState');

/** `PageType`: 1 unpaid or waiting, 2 trading up, 3 on display, 4 completed. */
export const findOwnBounties = read<Paging & { SearchKey: string; PageType: number }, Page<OwnBounty>>(
  'POST SJReplace/MyReplaceList',
  { reload: 'onFocus' },
);
/** `SJOrderRecordType`: 1 trading up, 2 on display, 3 completed. */
export const findBountyOrders = read<Search & { SJOrderRecordType: number }, Page<BountyOrder>>(
  'GET SJReplace/SJOrderRecordList',
  { reload: 'onFocus' },
);
export const cancelBounty = change<{ sjNum: string }, boolean>('GET SJReplace/CancelSJ', { failsIf: 'empty' });
/** Marks the result as revealed by the employer. */
export const markBountySeen = change<{ sjNum: string }, unknown>('GET SJReplace/SJResultChecked');
export const confirmBounty = change<{ sjNum: string }, unknown>('GET SJReplace/EmployerConfirm');

export const getBounty = read<{ SJId: string; GameId: string }, BountyDetail | null>(
  'GET SJReplace/SJReplaceHallDetail',
);
export const inviteWorker = change<{ HandyManId: Id; SJNum: string }, unknown>('POST SJReplace/SJInvitation');

export const getReceiveInfo = read<{ SJNum: string; SteamId: string }, BountyReceiveInfo>(
  'POST SJReplace/ReceiveOrderInfo',
  { failsIf: 'empty' },
);
/** Whether the Steam account has all materials. */
export const checkMaterials = read<{ SJNum: string; SteamId: string }, boolean | null>(
  'POST SJReplace/SJCheckSteamMats',
);
export const matchMaterials = read<
  { SJNum: string; SteamId: string },
  { MatId: Id; MatchMaterial: BountyStockItem | null }[]
>('POST SJReplace/SJOneKeyAdd');
export const findStockForSlot = read<
  Paging & { SteamId: string; MatId: Id; AddedAssetIds: Id[] },
  Page<BountyStockItem>
>('POST SJReplace/QueryStockForSJReplace');

export const getBountyFormula = read<{ FormulaId: Id; GameId: string }, BountyFormulaInfo>(
  'POST SJReplace/CreateSJFormulaInfo',
);
