import type { Id } from '@/core/helpers/sameId';
import { change, read, type Nothing } from '@/core/contract';
import { ownNames } from '@/core/api/ownNames';
import type { SteamAccount, SteamAccountGroup, SteamAccountSettings, SteamAuthenticator } from '@/core/api/steam';

// Steam's own pages, and the cookies of their login.

/** The addresses of Steam's pages. "{SteamId}" in them stands for the account. */
export interface SteamApiProxyConfig {
  LoginUrl: string;
  PrivacySettingUrl: string;
  TradeLinkUrl: string;
  ApikeyUrl: string;
  /** A cookie for the page, only used on route 2. `Expire` is in seconds since 1970. */
  Auth: { Key: string; Value: string; Expire: number } | null;
}

/**
 * Type 1 is the direct route to Steam, 2 the one for users who can't reach it. The response is kept, since another
 * address would reload the page while the user types a password.
 */
export const querySteamApiProxy = read<{ type: 1 | 2 }, SteamApiProxyConfig>('GET Config/QuerySteamApiProxy', {
  reload: 'never',
});

/** A Steam account that was bound, with the settings that the platform could make. */
export interface BoundSteamAccount {
  SteamId: string;
  InventoryPublic: boolean;
  /** "公开" means public. */
  InventoryStatus: string | null;
  TradeLink: string | null;
  /** The server has two spellings of this field. */
  Apikey?: string | null;
  ApiKey?: string | null;
  IsShowSpecialTip: boolean;
  SpecialTip: string | null;
}

/**
 * Binds the Steam account that the cookies belong to, or renews its login. With `IsAuto`, the platform also makes its
 * settings.
 */
export const refreshSteamCookie = change<{ Cookies: string; IsAuto: boolean; GameId: string }, BoundSteamAccount>(
  'POST User/RefreshSteamCookie',
  { failsIf: 'empty' },
);

/** The Steam account that the cookies belong to. */
export interface SteamOwner {
  SteamId: string;
  SteamName: string;
  Avatar: string;
}
export const getCookieOwner = read<{ Cookies: string }, SteamOwner>('POST User/GetUserSteamInfo', { failsIf: 'empty' });

// A bound account.

/** Has the platform read the account's settings from Steam again. */
export const refreshInventoryStatus = read<{ SteamID: string }, SteamAccountSettings>(
  'GET User/RefreshInventoryStatus',
);
/** Has the platform make the inventory public, and set the trade link and the API key. */
export const oneKeySet = change<{ steamId: string }, SteamAccountSettings>('POST User/OneKeySetNew', {
  failsIf: 'empty',
});
/** `EscrowTime`: the number of days for which Steam delays the account's trades. */
export const checkSteamEscrow = read<{ steamId: string }, { EscrowTime: number | null }>('GET User/CheckSteamEscrow');
export const updateApiKey = change<{ apiKey: string; steamID?: string }, unknown>('GET Customer/UpdateApiKey');
export const updateTradeLink = change<{ tradeLink: string; steamID: string }, unknown>(`GET ${ownNames.tradeLink}`);

/** Returns the reasons why accounts can't be unbound now; empty if they can. */
export const batchTransaction = read<{ SteamID: string[] }, { ErrorMsg: string }[] | null>(
  'POST User/BatchTransaction',
);
/** The cookies prove that the account belongs to the user. */
export const unbindSteam = change<{ SteamID: string } & ({ Cookies: string } | { checkCookie: false }), unknown>(
  'POST User/UnBindSteam',
);

/**
 * `JudgmentNotice`: 3 if the authenticator can be moved into the app now, 2 if not yet. In any other case, `Notice`
 * explains why not.
 */
export const getMoveNotice = read<Nothing, { JudgmentNotice: number; Notice: string | null }>(
  'GET Customer/GetIncreaseJudgmentNotice',
  { failsIf: 'empty' },
);

interface SteamAbnormalReason {
  Reason: string;
  /** The address of a page that explains the solution. */
  Url: string | null;
}

/** The problems that the last check of an account has found. */
export interface SteamAbnormalInfo {
  Head: string;
  NickName: string;
  AbnormalInfo: SteamAbnormalReason[] | null;
}

/** Whether an account can trade now. */
export interface SteamAbnormalCheck extends SteamAbnormalInfo {
  Tradeable: boolean;
  /** The account's Steam login has expired. */
  IsLoginCookieError: boolean;
}

export const checkAbnormalSteam = read<{ SteamId: string }, SteamAbnormalCheck>('GET Customer/CheckAbnormalSteam');
/** The result of the last check. */
export const getAbnormalInfo = read<{ SteamId: string }, SteamAbnormalInfo>('GET Customer/GetUserSteamAbnormalInfo');

// All accounts, and their groups.

/** Has the platform read an account's name, picture and trade state from Steam again. */
export const refreshTradeState = read<{ IsUpdateAvaAndNickName: true; SteamId: string }, unknown>(
  'POST Customer/ChackUserSteamTransStatus',
);
export const getSteamAccount = read<{ SteamId: string }, SteamAccount>('GET SteamUser/QuerySteamAccount', {
  failsIf: 'empty',
});
/** Toggles whether an account is hidden, so it must never be sent twice. */
export const setSteamIdIsHide = change<{ SteamId: string }, boolean>('POST SteamUser/SetSteamIdIsHide', {
  failsIf: 'empty',
});

export const getGroupList = read<{ searchType: string }, Omit<SteamAccountGroup, 'SteamGroupForSteams'>[]>(
  'GET SteamGroup/QuerySteamGroupList',
  { zeros: ['GroupId'] },
);
/** Moves accounts from the group `ExGroupId` to the group `GroupId`. */
export const addSteamIdToGroup = change<{ ExGroupId: Id; GroupId: Id; SteamIds: string[] }, boolean>(
  'POST SteamGroup/AddSteamIdToGroup',
  { failsIf: 'empty' },
);
/** Moves a group below another one. `UpGroupId` 0 moves it to the top. */
export const moveGroup = change<{ GroupId: Id; UpGroupId: Id }, unknown>('POST SteamGroup/MoveSteamIdGroupLocation');

// The relay, through which the platform passes requests on to Steam.

interface SteamRequest<Content> {
  SteamId: string;
  Content: Content;
}
/** The tokens of the account's Steam session; empty if there are none. */
interface SessionTokens {
  RefreshToken: string;
  AccessToken: string;
}

/** Steam's response: its HTTP status, result code and data. Read it with `relay/askSteam.ts`. */
export interface SteamAnswer<Body> {
  HttpStatusCode: number;
  ErrorCode?: number;
  Body?: Body | null;
}

/** The login name and the encrypted password. */
export interface SteamCredentials {
  Aihgf: string;
  Aiufiefh: string;
}
export interface SteamTokens {
  refresh_token?: string;
  access_token?: string;
}

export const logInToSteam = read<SteamRequest<SteamCredentials> & Partial<SessionTokens>, SteamAnswer<SteamTokens>>(
  'POST SteamApi/Login',
);

/** The ways in which Steam can confirm a login. */
export const GuardType = { none: 1, emailCode: 2, deviceCode: 3, deviceConfirmation: 4, emailConfirmation: 5 } as const;

export interface SteamSession {
  steamid: string;
  client_id: string;
  request_id: string;
  allowed_confirmations?: { confirmation_type: number }[] | null;
  /** The token that allows moving the account's authenticator. */
  weak_token: string;
}

export const beginSession = read<SteamRequest<SteamCredentials> & SessionTokens, SteamAnswer<SteamSession>>(
  'POST SteamApi/BeginAuthSessionViaCredentials',
);
export const pollSession = read<
  SteamRequest<{ ClientId: string; RequestId: string }> & SessionTokens,
  SteamAnswer<
    SteamTokens & {
      /** The cookies in the format that `refreshSteamCookie` wants. */
      Cookies?: string;
    }
  >
>('POST SteamApi/PollAuthSessionStatus');
export const confirmSession = read<
  SteamRequest<{ ClientId: string; GuardType: 2 | 3; GuardCode: string }> & SessionTokens,
  SteamAnswer<object>
>('POST SteamApi/UpdateAuthSessionWithSteamGuardCode');

/** Has Steam send the code for `finishMove` by text message. */
export const beginMove = change<
  SteamRequest<{ DeviceId: string }> & SessionTokens,
  SteamAnswer<{ AccessToken: string }>
>('POST SteamApi/BeginMoveAuthenticator', { affects: [] });
export const finishMove = change<SteamRequest<{ SmsCode: string }> & SessionTokens, SteamAnswer<SteamAuthenticator>>(
  'POST SteamApi/FinalizeMoveAuthenticator',
);
/** The authenticator that the platform keeps for an account. */
export const getAuthenticator = read<{ SteamId: string } & SessionTokens, SteamAnswer<SteamAuthenticator>>(
  'POST SteamApi/QueryAuthenticatorInfo',
);

export interface SteamPlayerInfo {
  steamid: string;
  personaname: string;
  avatarmedium: string;
  avatarfull: string;
  avatar: string;
  /** Seconds since 1970. */
  timecreated: number | null;
}

export interface OfferItem {
  appid: number;
  classid: string;
  icon_url?: string;
}

export interface SteamTradeOffer {
  tradeofferid: string;
  /** Seconds since 1970. */
  time_created: number;
  /** The account itself has sent the offer. */
  is_our_offer?: boolean;
  /** The partner's short id. Convert it with `steamIdOf`. */
  accountid_other: number;
  trade_offer_state?: number;
  items_to_give?: OfferItem[] | null;
  items_to_receive?: OfferItem[] | null;
}

export interface TradeOfferSet {
  /** All open offers, sent and received. */
  trade_offers: SteamTradeOffer[] | null;
  trade_offers_received: SteamTradeOffer[] | null;
  /** The profiles of the partners, and of the account itself. */
  players: SteamPlayerInfo[] | null;
  /** The pictures by item class. Prefix their addresses with `SteamGoodsIcon`. */
  descriptions: { classid: string; icon_url: string }[] | null;
  SteamGoodsIcon: string;
  /** The badges for years on Steam: the first for one year, the second for two, and so on. */
  SteamSeniorityIcons: string[] | null;
}

export const queryOffers = read<SteamRequest<object>, SteamAnswer<TradeOfferSet>>('POST SteamApi/QueryOffers');
export const querySteamLevel = read<SteamRequest<{ SteamId: string }>, SteamAnswer<{ player_level?: number | null }>>(
  'POST SteamApi/QuerySteamLevel',
);
export const handleOffers = change<
  SteamRequest<{ Accept: boolean; Offers: { OfferId: string; IsOurOffer?: boolean; OfferState?: number }[] }>,
  SteamAnswer<{ Success: boolean }>
>('POST SteamApi/MultiHandleOffer');

export interface ConfirmationRow {
  id: string;
  nonce: string;
  /** 2 is a trade offer, 3 a listing on Steam's market. */
  type: number;
  type_name: string;
  /** Seconds since 1970. */
  creation_time: number;
  icon: string | null;
  headline: string;
  summary: string[] | null;
  /** The title of the button that confirms. */
  accept: string;
  cancel: string;
}

export interface ConfirmationList {
  success: boolean;
  /** The Steam login has expired. */
  needauth: boolean;
  conf: ConfirmationRow[] | null;
}

export const queryConfirmations = read<
  SteamRequest<{ DeviceId: string }>,
  SteamAnswer<{ Confirmation: ConfirmationList | null }>
>('POST SteamApi/QueryConfirmations');
export const handleConfirmations = change<
  SteamRequest<{
    Accept: boolean;
    DeviceId: string;
    Confirmations: { ConfirmationId: string; ConfirmationKey: string; ConfirmType: number }[];
  }>,
  SteamAnswer<{ Success: boolean }>
>('POST SteamApi/MultiConfirm');
