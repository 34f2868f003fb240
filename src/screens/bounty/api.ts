import { change, confirmed, get, post, untold, withRecord, type Nothing, type Page } from '@/core/contract';
import type { BountyDetail, BountyFormulaInfo, BountyReceiveInfo, BountyStockItem, BountySummary } from './records';

interface Paging {
  PageIndex: number;
  PageSize: number;
}
interface Search extends Paging {
  SearchValue: string;
  GameId: string;
}

export const findBounties = untold(get<Search, Page<BountySummary>>('SJReplace/SJReplaceHall'));
export const findInvitations = untold(get<Search, Page<BountySummary>>('SJReplace/SJInvitationRecordList'));
/** Whether there are invitations that the user hasn't opened. */
export const hasNewInvitations = post<Nothing, { ShowState: boolean }>('SJReplace/SJInvitationRedPoint');
/** To whoever was invited it also says that the invitation has been opened. */
export const getBountyState = get<{ SJId: string }, { Status: number }>('SJReplace/SJReplaceState');

/** `PageType` 1 unpaid or waiting, 2 trading up, 3 on display, 4 completed. */
export const findOwnBounties = untold(
  post<Paging & { SearchKey: string; PageType: number }, Page<BountySummary>>('SJReplace/MyReplaceList'),
);
/** `SJOrderRecordType` 1 trading up, 2 on display, 3 completed. */
export const findBountyOrders = untold(
  get<Search & { SJOrderRecordType: number }, Page<BountySummary>>('SJReplace/SJOrderRecordList'),
);
export const cancelBounty = confirmed(get<{ sjNum: string }, boolean>('SJReplace/CancelSJ'));
/** The employer has uncovered the result. */
export const markBountySeen = change(get<{ sjNum: string }, unknown>('SJReplace/SJResultChecked'));
export const confirmBounty = change(get<{ sjNum: string }, unknown>('SJReplace/EmployerConfirm'));

export const getBounty = get<{ SJId: string; GameId: string }, BountyDetail | null>('SJReplace/SJReplaceHallDetail');
export const inviteWorker = change(post<{ HandyManId: string; SJNum: string }, unknown>('SJReplace/SJInvitation'));

export const getReceiveInfo = withRecord(
  post<{ SJNum: string; SteamId: string }, BountyReceiveInfo>('SJReplace/ReceiveOrderInfo'),
);
/** Whether the account has every material. */
export const checkMaterials = post<{ SJNum: string; SteamId: string }, boolean | null>('SJReplace/SJCheckSteamMats');
export const matchMaterials = post<
  { SJNum: string; SteamId: string },
  { MatId: string; MatchMaterial: BountyStockItem | null }[]
>('SJReplace/SJOneKeyAdd');
export const findStockForSlot = post<
  Paging & { SteamId: string; MatId: string; AddedAssetIds: string[] },
  Page<BountyStockItem>
>('SJReplace/QueryStockForSJReplace');

export const getBountyFormula = post<{ FormulaId: string; GameId: string }, BountyFormulaInfo>(
  'SJReplace/CreateSJFormulaInfo',
);
