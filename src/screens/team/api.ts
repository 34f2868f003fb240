import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';

// the programme

/** In which subsidies the user takes part. */
export interface JoinedSubsidies {
  InvitationRewards: boolean;
  TeamLuckyBags: boolean;
  InfluencerSubsidies: boolean;
  FreeWithdrawal: boolean;
  PurchaseSubsidies: boolean;
}

/** Who has earned something lately. */
export interface SubsidyNews {
  UserHade: string;
  UserName: string;
  SubSidyType: string;
  /** Yuan. */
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
  /** What one voucher takes of a team's limit, in yuan. */
  WithdrawalVoucherConfig?: { WithdrawalVoucherAmount?: number | string };
}
export const getSpbConfig = read<Nothing, SpbConfig>('GET Config/QuerySPBConfig');
/** HTML about the programme, and about teams. */
export const getSpbAction = read<Nothing, { ActionText: string }>('GET Config/QuerySPBActionConfig');
export const getTeamRules = read<Nothing, { ActionText: string }>('GET Config/QuerySPBProfitPlusConfig');

// income, in yuan

/** The worth of what is on sale, and what it brings. */
export interface SpbIncome {
  Amount: number | string;
  YesterDayIncome: number;
  EstimatedIncome: number;
}
export const getSpbIncome = read<Nothing, SpbIncome>('GET SPBIncome/GetIncome', {
  zeros: ['Amount', 'YesterDayIncome', 'EstimatedIncome'],
});

/** `balance` can be settled. */
export const getIncomeStatistic = read<Nothing, { IncomeAmount: number; balance: number }>(
  'GET SPBIncome/GetIncomeStatistic',
);

export interface IncomeRecord {
  RecordName: string;
  /** 1 income, 2 settled, 3 taken back. */
  RecordType: number;
  IncomeValue: number;
  /** 3: no longer valid. */
  Status: number;
  CreateTime: string;
  /** "9999-12-31": for good. */
  ExpireTime: string;
}
export interface IncomeQuery {
  /** "2025-3" */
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

/** Looks into the user's Steam inventory first. The token settles that amount once; both go back as they came. */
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
  /** Yuan. */
  MaxAmount: number;
  /** Percent. */
  GainRatio: number;
  TeamSize: number;
  /** The viewer may close it. */
  CanClose: boolean;
}
export const getTeam = read<{ TeamId: string }, TeamInfo>('GET SPBTeam/TeamInfo');
/** Pictures of people who have joined a team. */
export const getMemberPictures = read<Nothing, string[]>('GET SPBTeam/GetTeamUserHeadList');

/** Refuses with 1 or 1002 and the reason. */
export const canCreateTeam = read<Nothing, unknown>('GET SPBTeam/IsCanCreateTeam');
export const createTeam = changeOnce<{ TeamName: string }, { TeamId: string }>('POST SPBTeam/CreateTeam', {
  failsIf: 'empty',
});
export const enterTeam = change<{ TeamId: string; InviterId: string }, { TeamId: string }>('POST SPBTeam/JoinTeam');
/** Only `true` says that it is closed. */
export const closeTeam = change<Nothing, boolean | null>('GET SPBTeam/CloseTeam');

/** Percent. */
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
  /** 1: leads the team. */
  UserRole: number;
  /** What is on sale, in yuan. */
  Amount: number | string;
}
export interface TeamInviter extends TeamMember {
  /** How many people were invited. */
  Popularity: number;
}
export const getStrongest = read<{ TeamId: string; isLogin?: 'true' }, TeamSeller[]>(
  'GET SPBTeam/TeamListingAmountSort',
);
export const getMostPopular = read<{ TeamId: string; isLogin: 'true' }, TeamInviter[]>(
  'GET SPBTeam/TeamPopularitySort',
);

/** What the team has for vouchers, in yuan. */
export const getTeamLimit = read<{ TeamId: string }, { Limit: number | string; RemainingLimit: number | string }>(
  'GET SPBTeam/TeamLimitInfo',
);
export const exchangeVouchers = changeOnce<{ RecipientUserId: string; ExchangeCount: number }, unknown>(
  'POST UserVoucher/WithdrawalVoucherExchange',
  { identifiedBy: ['RecipientUserId'] },
);
