import { change, get, post, single, untold, withRecord, type Nothing, type Page } from '@/core/contract';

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
  UserIncome: number | string;
}

export const getTotalIncome = untold(get<Nothing, number | string>('SubsidyCollection/GetUserIncome'));
export const getJoinedSubsidies = untold(get<Nothing, JoinedSubsidies>('SubsidyCollection/GetUserJoinSubSidy'));
export const getSubsidyNews = untold(get<Nothing, SubsidyNews[]>('SubsidyCollection/SubSidyRoundPlayList'));

/** The user's team. `Role`: 1 leader, 2 member. */
export interface TeamUserRelation {
  JoinTeam: boolean;
  TeamId: string;
  Role: number;
}
export const getTeamRelation = get<Nothing, TeamUserRelation>('SPBUser/GetTeamUserRelo');

export interface SpbConfig {
  /** A fraction: 0.0003 is 0.03 %. */
  IncomeConfig?: { FixedRatio?: number | string };
  /** What one voucher takes of a team's limit, in yuan. */
  WithdrawalVoucherConfig?: { WithdrawalVoucherAmount?: number | string };
}
export const getSpbConfig = get<Nothing, SpbConfig>('Config/QuerySPBConfig');
/** HTML about the programme, and about teams. */
export const getSpbAction = get<Nothing, { ActionText: string }>('Config/QuerySPBActionConfig');
export const getTeamRules = get<Nothing, { ActionText: string }>('Config/QuerySPBProfitPlusConfig');

// income, in yuan

/** The worth of what is on sale, and what it brings. */
export interface SpbIncome {
  Amount: number | string;
  YesterDayIncome: number | string;
  EstimatedIncome: number | string;
}
export const getSpbIncome = get<Nothing, SpbIncome>('SPBIncome/GetIncome');

/** `balance` can be settled. */
export const getIncomeStatistic = get<Nothing, { IncomeAmount: number | string; balance: number | string }>(
  'SPBIncome/GetIncomeStatistic',
);

export interface IncomeRecord {
  RecordName: string;
  /** 1 income, 2 settled, 3 taken back. */
  RecordType: number;
  IncomeValue: number | string;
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
export const getIncomeRecords = get<IncomeQuery, Page<IncomeRecord>>('SPBIncome/GetIncomeRecordList');

export interface IncomeRecordSource {
  ResourceCode: number;
  ResourceName: string;
}
export const getIncomeSources = get<Nothing, IncomeRecordSource[]>('SPBIncome/GetQIncomeRecordSourceEnum');

/** Looks into the user's Steam inventory first. The token settles that amount once. */
export const checkInventoryForSettlement = withRecord(
  get<Nothing, { Token: string; SpbBalance: number | string }>('SPBIncome/SteamInventoryCheck'),
);
export const settleIncome = single(
  change(get<{ Token: string; Balance: number | string }, unknown>('SPBIncome/Balance')),
  [],
);

// teams

export interface TeamInfo {
  TeamId: string;
  TeamName: string;
  LeaderName: string;
  LeaderImg: string;
  /** Yuan. */
  MaxAmount: number | string;
  /** Percent. */
  GainRatio: number | string;
  TeamSize: number;
  /** The viewer may close it. */
  CanClose: boolean;
}
export const getTeam = get<{ TeamId: string }, TeamInfo>('SPBTeam/TeamInfo');
/** Pictures of people who have joined a team. */
export const getMemberPictures = get<Nothing, string[]>('SPBTeam/GetTeamUserHeadList');

/** Refuses with 1 or 1002 and the reason. */
export const canCreateTeam = get<Nothing, unknown>('SPBTeam/IsCanCreateTeam');
export const createTeam = single(
  withRecord(change(post<{ TeamName: string }, { TeamId: string }>('SPBTeam/CreateTeam'))),
);
export const enterTeam = withRecord(
  change(post<{ TeamId: string; InviterId: string }, { TeamId: string }>('SPBTeam/JoinTeam')),
);
/** Only `true` says that it is closed. */
export const closeTeam = change(get<Nothing, boolean | null>('SPBTeam/CloseTeam'));

/** Percent. */
export interface TeamRate {
  Date: string;
  Rate: number | string;
  CurrentRate: number | string;
  MaxRate: number | string;
}
export const getTeamRates = get<{ TeamId: string }, TeamRate[]>('SPBTeam/TeamRateChange');

export interface TeamMemberRow {
  UserId: string;
  UserName: string;
  UserHead: string;
  /** 1: leads the team. */
  UserRole: number;
  /** What is on sale, in yuan. */
  Amount?: number | string;
  /** How many people were invited. */
  Popularity?: number;
}
export const getStrongest = get<{ TeamId: string; isLogin?: 'true' }, TeamMemberRow[]>('SPBTeam/TeamListingAmountSort');
export const getMostPopular = get<{ TeamId: string; isLogin?: 'true' }, TeamMemberRow[]>('SPBTeam/TeamPopularitySort');

/** What the team has for vouchers, in yuan. */
export const getTeamLimit = get<{ TeamId: string }, { Limit: number | string; RemainingLimit: number | string }>(
  'SPBTeam/TeamLimitInfo',
);
export const exchangeVouchers = single(
  change(post<{ RecipientUserId: string; ExchangeCount: number }, unknown>('UserVoucher/WithdrawalVoucherExchange')),
  ['RecipientUserId'],
);
