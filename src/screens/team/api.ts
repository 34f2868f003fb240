import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';

// the programme

/** The subsidies in which the user takes part. */
export interface JoinedSubsidies {
  InvitationRewards: boolean;
  TeamLuckyBags: boolean;
  InfluencerSubsidies: boolean;
  FreeWithdrawal: boolean;
  PurchaseSubsidies: boolean;
}

/** The latest income of another user. */
export interface SubsidyNews {
  UserHade: string;
  UserName: string;
  SubSidyType: string;
  /** In yuan. */
  UserIncome: string;
}

export const getTotalIncome = read<Nothing, number | string>('GET SubsidyCollection/GetUserIncome', {
  reload: 'onFocus',
});
export const getJoinedSubsidies = read<Nothing, JoinedSubsidies>('GET SubsidyCollection/GetUserJoinSubSidy', {
  reload: 'onFocus',
});
export const getSubsidyNews = read<Nothing, SubsidyNews[]>('GET SubsidyCollection/SubSidyRoundPlayList', {
  reload: 'onFocus',
});

/** The user's team. `Role`: 1 leader, 2 member. */
export interface TeamUserRelation {
  JoinTeam: boolean;
  TeamId: string;
  Role: number;
  SPBEnable: boolean;
}
export const getTeamRelation = read<Nothing, TeamUserRelation>('GET SPBUser/GetTeamUserRelo');

export interface SpbConfig {
  /** A fraction: 0.0003 is 0.03 %. */
  IncomeConfig?: { FixedRatio?: number };
  /** How much of a team's limit one voucher costs, in yuan. */
  WithdrawalVoucherConfig?: { WithdrawalVoucherAmount?: number | string };
}
export const getSpbConfig = read<Nothing, SpbConfig>('GET Config/QuerySPBConfig');
/** HTML texts about the programme and about teams. */
export const getSpbAction = read<Nothing, { ActionText: string }>('GET Config/QuerySPBActionConfig');
export const getTeamRules = read<Nothing, { ActionText: string }>('GET Config/QuerySPBProfitPlusConfig');

// income, in yuan

/** The value of the user's items on sale, and the income from them. */
export interface SpbIncome {
  Amount: number | string;
  YesterDayIncome: number;
  EstimatedIncome: number;
}
export const getSpbIncome = read<Nothing, SpbIncome>('GET SPBIncome/GetIncome', {
  zeros: ['Amount', 'YesterDayIncome', 'EstimatedIncome'],
});

/** `balance` is the amount that can be settled. */
export const getIncomeStatistic = read<Nothing, { IncomeAmount: number; balance: number }>(
  'GET SPBIncome/GetIncomeStatistic',
);

export interface IncomeRecord {
  RecordName: string;
  /** 1 income, 2 settled, 3 taken back. */
  RecordType: number;
  IncomeValue: number;
  /** 3 means that the income has become invalid. */
  Status: number;
  CreateTime: string;
  /** "9999-12-31" means that it never expires. */
  ExpireTime: string;
}
export interface IncomeQuery {
  /** The month, such as "2025-3". */
  Date: string;
  RecordType?: number;
  Status?: number;
  RecordSource?: number;
  PageIndex: number;
  PageSize: number;
}
export const getIncomeRecords = read<IncomeQuery, Page<IncomeRecord>>('GET SPBIncome/GetIncomeRecordList');

export interface IncomeRecordSource {
  ResourceCode: number | string;
  ResourceName: string;
}
export const getIncomeSources = read<Nothing, IncomeRecordSource[]>('GET SPBIncome/GetQIncomeRecordSourceEnum');

/**
 * Checks the user's Steam inventory before a settlement. The token is valid for one settlement of this amount. Send
 * both back unchanged.
 */
export const checkInventoryForSettlement = read<Nothing, { Token: string; SpbBalance: number | string }>(
  'GET SPBIncome/SteamInventoryCheck',
  { failsIf: 'empty' },
);
export const settleIncome = changeOnce<{ Token: string; Balance: number | string }, unknown>('GET SPBIncome/Balance', {
  identifiedBy: [],
});

// teams

export interface TeamInfo {
  TeamId: string;
  TeamName: string;
  LeaderName: string;
  LeaderImg: string;
  /** In yuan. */
  MaxAmount: number;
  /** In per cent. */
  GainRatio: number;
  TeamSize: number;
  /** The viewer is allowed to close the team. */
  CanClose: boolean;
}
export const getTeam = read<{ TeamId: string }, TeamInfo>('GET SPBTeam/TeamInfo');
/** Profile pictures of users who have joined a team. */
export const getMemberPictures = read<Nothing, string[]>('GET SPBTeam/GetTeamUserHeadList');

/** Fails with 1 or 1002 and the reason if the user can't create a team. */
export const canCreateTeam = read<Nothing, unknown>('GET SPBTeam/IsCanCreateTeam');
export const createTeam = changeOnce<{ TeamName: string }, { TeamId: string }>('POST SPBTeam/CreateTeam', {
  failsIf: 'empty',
});
export const enterTeam = change<{ TeamId: string; InviterId: string }, { TeamId: string }>('POST SPBTeam/JoinTeam');
/** The team is only closed if the response is `true`. */
export const closeTeam = change<Nothing, boolean | null>('GET SPBTeam/CloseTeam');

/** A team's rate on one day, in per cent. */
export interface TeamRate {
  Date: string;
  Rate: number;
  CurrentRate: number;
  MaxRate: number;
}
export const getTeamRates = read<{ TeamId: string }, TeamRate[]>('GET SPBTeam/TeamRateChange');

export interface TeamMember {
  UserName: string;
  UserHead: string;
}
export interface TeamSeller extends TeamMember {
  UserId: string;
  /** 1 for the team's leader. */
  UserRole: number;
  /** The value of the member's items on sale, in yuan. */
  Amount: number | string;
}
export interface TeamInviter extends TeamMember {
  /** The number of people whom the member has invited. */
  Popularity: number;
}
export const getStrongest = read<{ TeamId: string; isLogin?: 'true' }, TeamSeller[]>(
  'GET SPBTeam/TeamListingAmountSort',
);
export const getMostPopular = read<{ TeamId: string; isLogin: 'true' }, TeamInviter[]>(
  'GET SPBTeam/TeamPopularitySort',
);

/** The team's limit for vouchers, in yuan. */
export const getTeamLimit = read<{ TeamId: string }, { Limit: number | string; RemainingLimit: number | string }>(
  'GET SPBTeam/TeamLimitInfo',
);
export const exchangeVouchers = changeOnce<{ RecipientUserId: string; ExchangeCount: number }, unknown>(
  'POST UserVoucher/WithdrawalVoucherExchange',
  { identifiedBy: ['RecipientUserId'] },
);
