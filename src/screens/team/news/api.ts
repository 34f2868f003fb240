import type { AssetPreview } from '@/core/api/market';
import { change, get, post, single, type Nothing, type Page } from '@/core/contract';

export interface TeamBaseInfo {
  TeamName: string;
  /** What the leader has for lucky bags. */
  Value: number | string;
  /** 1: the user leads the team. */
  TeamRole: number;
  TeamID: string;
}
export const getTeamBase = get<Nothing, TeamBaseInfo>('SPBTeamMessage/TeamMessageBaseInfo');

export interface NewsGoods {
  AssetInfo?: Partial<AssetPreview> | null;
  /** Yuan. */
  Price: number | string;
  GoodsName: string;
  Img: string;
  /** Seconds of Steam's cool-down; empty when there is none. */
  CoolingTime?: number | string | null;
}

export interface LuckBugInfo {
  ID: string;
  /** "1" until the draw, "2" after it. */
  Status: string | number;
  IsWin: boolean;
  IsAttend: boolean;
  /** Seconds until the draw, at the time of the response. A bag may have no countdown. */
  LotteryExpireHour?: number | null;
  /** Filled in by the app: the draw on the phone's clock, in seconds. */
  LotteryOverTime?: number;
  BugName: string;
  Count: number;
  Participants: string;
  PlayersCount: number;
  FaceValue: number | string;
  /** "2": a coupon. */
  GiftType: string | number;
}

export interface InteractiveMessage {
  /** "表情" or its English word: an emoji. */
  MessageType: string;
  MarkInfo: string;
  /** Who reacted so, as the server words it. */
  UserList: string;
  CharInfoConfig?: { CharID?: string; Color?: string; BlackColor?: string } | null;
  Id?: string;
}

/** Something that a member has listed or shared, or a lucky bag of the leader. */
export interface TeamMessage {
  ID: string;
  MessageType: string;
  SenderName: string;
  SenderHead: string;
  SendTime: string;
  SenderTeamRole: string;
  GoodsInfo?: NewsGoods | null;
  OrdersInfo?: NewsGoods | null;
  LuckBugInfo?: LuckBugInfo | null;
  InteractiveMessages?: InteractiveMessage[] | null;
}

export const getTeamMessages = get<{ PageIndex: number; PageSize: number }, Page<TeamMessage>>(
  'SPBTeamMessage/QueryTeamMassageList',
);
export const getTeamMessage = get<{ MessaggID: string }, TeamMessage>('SPBTeamMessage/QueryTeamMassage');

export interface QuickReply {
  Id: string;
  Content: string;
  Background?: string;
  Color?: string;
}
export const getQuickReplies = get<Nothing, QuickReply[]>('SPBQreply/LikeListGetList');
/** `InteractionsType`: 1 a quick reply by its id, 2 an emoji. */
export const addReaction = change(
  post<{ TeamMessageID: string; RemarkInfo: string; InteractionsType: 1 | 2 }, unknown>(
    'SPBTeamMessage/InteractiveMessagesAdd',
  ),
  getTeamMessage,
);

export const takeLuckBag = change(post<{ TeamGiftID: string }, unknown>('SPBTeamMessage/TakeLuckBag'));

export interface LuckyMember {
  UserHead: string;
  UserName: string;
  GiftName: string;
}
export const getLuckyMembers = get<{ LuckGiftID: string }, LuckyMember[]>('SPBTeamMessage/LuckMember');

// lucky bags of the leader

export interface TeamValue {
  Value: number;
  GoodsAmount: number;
}
export const getTeamValue = get<{ TeamID: string }, TeamValue>('SPBTeamMessage/TeamValueInfo');

export interface GiftOptions {
  GiftNumConfig?: { NumberOfParticipants: number }[] | null;
  /** Minutes. */
  GiftTimeConfig?: { LotteryExpireHour: number }[] | null;
}
export const getGiftOptions = get<Nothing, GiftOptions>('Config/GetGiftConfig');

/** What a winner gets, and what that costs the team. */
export interface GiftConfig {
  ID: string;
  Name: string;
  /** 1 withdrawal vouchers, 2 vouchers. */
  GiftType: number;
  WelfareValue: number;
  GoodsAmount: number;
  RewardAmount: number;
  /** The least purchase that a voucher is good for. */
  LastMoney?: number;
  ExpireDay?: string;
}
export const getGifts = get<{ type: 1 | 2 }, GiftConfig[]>('SPBGiftQConfig/GetGiftConfigList');
export const getGiftRules = get<Nothing, { GiftConfigText: string }>('Config/GetGiftRuleConfig');

export const sendLuckBug = single(
  change(
    post<{ GiftID: string; PlayerType: string; CanWinner: number; Countdown?: number; TeamID: string }, unknown>(
      'SPBTeamMessage/SendLuckBug',
    ),
  ),
  [],
);
