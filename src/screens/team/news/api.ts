import type { AssetPreview } from '@/core/api/market';
import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';

interface TeamBaseInfo {
  TeamName: string;
  /** The leader's budget for lucky bags. */
  Value: number | string;
  /** 1 if the user leads the team. */
  TeamRole: number;
  TeamID: string;
}
export const getTeamBase = read<Nothing, TeamBaseInfo>('GET SPBTeamMessage/TeamMessageBaseInfo');

export interface NewsGoods {
  AssetInfo: Partial<AssetPreview> | null;
  /** In yuan. */
  Price: number;
  GoodsName: string;
  Img: string;
}
interface ListedGoods extends NewsGoods {
  /** The seconds of Steam's cool-down; empty if there is none. */
  CoolingTime: number | null;
}

export interface LuckBugInfo {
  ID: string;
  /** "1" until the draw, "2" after it. */
  Status: number;
  IsWin: boolean;
  IsAttend: boolean;
  /** The seconds until the draw, counted from the response. Negative or empty if there is no countdown. */
  LotteryExpireHour: number | null;
  /** Set by the app: the time of the draw in epoch seconds, by the phone's clock. */
  LotteryOverTime?: number;
  BugName: string;
  Count: number;
  Participants: string;
  PlayersCount: number;
  /** In yuan. */
  FaceValue: number | string;
  /** "2": a coupon. */
  GiftType: number;
}

export interface InteractiveMessage {
  /** "表情" or its English translation for an emoji. */
  MessageType: string;
  MarkInfo: string;
  /** The users who have chosen this reaction, as a text from the server. */
  UserList: string;
  /** Only set for a quick reply. */
  CharInfoConfig: { CharID: string; Color: string; BlackColor: string } | null;
  /** Also the id of the quick reply. If it is filled in, it takes precedence. */
  Id: string;
}

/** An item that a member has listed or shared, or a lucky bag from the leader. */
export interface TeamMessage {
  ID: string;
  MessageType: string;
  SenderName: string;
  SenderHead: string;
  SendTime: string;
  SenderTeamRole: string;
  GoodsInfo: ListedGoods | null;
  OrdersInfo: NewsGoods | null;
  LuckBugInfo: LuckBugInfo | null;
  InteractiveMessages: InteractiveMessage[] | null;
}

export const getTeamMessages = read<{ PageIndex: number; PageSize: number }, Page<TeamMessage>>(
  'GET SPBTeamMessage/QueryTeamMassageList',
);
export const getTeamMessage = read<{ MessaggID: string }, TeamMessage>('GET SPBTeamMessage/QueryTeamMassage');

export interface QuickReply {
  Id: string;
  Content: string;
  Background: string;
  Color: string;
}
export const getQuickReplies = read<Nothing, QuickReply[]>('GET SPBQreply/LikeListGetList');
/** `InteractionsType`: 1 adds a quick reply by its id, 2 an emoji. */
export const addReaction = change<{ TeamMessageID: string; RemarkInfo: string; InteractionsType: 1 | 2 }, unknown>(
  'POST SPBTeamMessage/InteractiveMessagesAdd',
  { affects: [getTeamMessage] },
);

export const takeLuckBag = change<{ TeamGiftID: string }, unknown>('POST SPBTeamMessage/TakeLuckBag');

interface LuckyMember {
  UserHead: string;
  UserName: string;
  GiftName: string;
}
export const getLuckyMembers = read<{ LuckGiftID: string }, LuckyMember[]>('GET SPBTeamMessage/LuckMember');

// lucky bags of the leader

export interface TeamValue {
  Value: number | string;
  GoodsAmount: number | string;
}
export const getTeamValue = read<{ TeamID: string }, TeamValue>('GET SPBTeamMessage/TeamValueInfo');

interface GiftOptions {
  GiftNumConfig: { NumberOfParticipants: number }[] | null;
  /** The selectable times until the draw, in minutes. */
  GiftTimeConfig: { LotteryExpireHour: number }[] | null;
}
export const getGiftOptions = read<Nothing, GiftOptions>('GET Config/GetGiftConfig');

/** A gift for the winners, and its cost for the team. */
export interface GiftConfig {
  ID: string;
  Name: string;
  /** 1 withdrawal vouchers, 2 vouchers. */
  GiftType: number;
  WelfareValue: number | string;
  GoodsAmount: number | string;
  RewardAmount: number | string;
  /** The lowest purchase amount for which the voucher can be used. */
  LastMoney: number | string;
  ExpireDay: string;
}
export const getGifts = read<{ type: 1 | 2 }, GiftConfig[]>('GET SPBGiftQConfig/GetGiftConfigList');
export const getGiftRules = read<Nothing, { GiftConfigText: string }>('GET Config/GetGiftRuleConfig');

export const sendLuckBug = changeOnce<
  { GiftID: string; PlayerType: string; CanWinner: number; Countdown?: number; TeamID: string },
  unknown
>('POST SPBTeamMessage/SendLuckBug', { identifiedBy: [] });
