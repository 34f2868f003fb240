import type { Id } from '@/core/helpers/sameId';
import { change, read } from '@/core/contract';
import type { GoodsListing, SKUInfo } from '@/core/api/market';
import type { SellerInfo } from '@/core/api/sellers';
import type { CodeType } from '@/core/api/sharing';

/** A shared listing or Steam item, or an item type. */
export type SharedGoods = Partial<GoodsListing> &
  Partial<SKUInfo> & {
    /** 0: for rent. */
    Price?: number;
    IsPackageSelling?: boolean;
  };
type SharedItemType = SharedGoods & SKUInfo;

export interface TeamMember {
  /** The leader comes first. */
  UserRole: number;
  UserName: string;
  Head: string;
}

/** The thing behind a share code, with the data for its card. */
export interface ShareCodeDetail {
  CodeType: CodeType;
  /** The thing's own number: of a listing, an item type, a user, or a Steam item. */
  ShareId: string;
  GameId: Id;
  GoodsInfo?: SharedGoods | SharedItemType | null;
  ShopInfo?: SellerInfo | null;
  TeamInfo?: { TeamId: string; InviterId: string; TeamName: string; MembersList: TeamMember[] | null } | null;
  ReplaceInfo?: { FormulaID: string; FormulaName?: string; Icons?: string[] | null } | null;
  FurnaceInfo?: { FornaceID: string; FurnaceState: string; FurnaceName?: string; Icons?: string[] | null } | null;
}

export const getSharedThing = read<{ PnCode: string }, ShareCodeDetail | null>('GET Setting/GetPnDetailInfo', {
  zeros: ['CodeType'],
});

/** Reports which phone has opened a code. */
export const saveShareOpening = change<{ PnCode: string; App: string; ClientId: string }, unknown>(
  'POST Setting/SaveShareOpenRecords',
  { affects: [] },
);

/** An item by its Steam asset, listed or not. */
export interface EasyGoods {
  /** Empty, or the text "null": not listed. */
  GoodsNum: string | null;
  AssetId: string;
  GoodsImg: string;
  GoodsName: string;
  GoodsId: string;
  /** The `type` parameter of its page. */
  Type: 'buy' | 'rent';
}
export const getGoodsOfAsset = read<{ GameId: Id; AssetId: string }, EasyGoods>('GET Goods/GetGoodsEasyInfo', {
  failsIf: 'empty',
});

/**
 * An invitation to a team. The flags are false when the viewer isn't signed in, hasn't joined the programme, or can't join the team. Some
 * servers say only the last one when it is false.
 */
export interface TeamShareInfo {
  ShareCode: string;
  ZelHeadImg: string;
  ZelNickName: string;
  IsLogin?: boolean;
  IsSPBUser?: boolean;
  IsSPBTeam?: boolean;
}
export const getTeamInvitation = read<{ shareCode: string }, TeamShareInfo>('GET User/GetSPBShareInfo');
export const joinTeam = change<{ shareCode: string }, unknown>('POST SPBTeam/JoinTeamByCode');
