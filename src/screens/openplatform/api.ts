import { change, confirmed, get, post, single, untold, withRecord, type Nothing } from '@/core/contract';

/** The user's access to the open API. Each call that changes it returns the whole record. */
export interface OpenApplyState {
  /** 0 no application, 1 in review, 2 approved, 3 rejected. */
  AuditStatus: number;
  /** Why it was rejected. */
  Remark?: string;
  /** Identifies the user's access. */
  OpenApiKey?: string;
  IsBuy?: boolean;
  IsRent?: boolean;
  IsSell?: boolean;
  IsRsa2Verify?: boolean;
  /** The user's RSA key. */
  PublicKey?: string;
  DocumentAddress?: string;
  /** Where the platform sends its callbacks. */
  CallbackAddress?: string;
  CallbackSwitch?: boolean;
  CallbackPublicKey?: string;
}

export const getApplyState = untold(get<Nothing, OpenApplyState>('OpenPlatformApply/QueryApplyJoinStatus'));

/** `DockingType`: 1 with a program of the user's own, 2 with somebody else's tool. */
export const applyToJoin = single(
  confirmed(post<{ DockingType: 1 | 2; DockingLanguage: string }, boolean>('OpenPlatformApply/ApplyJoin')),
);

export const RelatedSetType = {
  publicKey: 1,
  callbackAddress: 2,
  callbackSwitch: 3,
  newCallbackKey: 4,
  newIdentity: 5,
  signature: 6,
} as const;

export const setRelated = withRecord(
  change(post<{ SetType: number; SetValue?: string | number }, OpenApplyState>('OpenPlatformApply/UserRelatedSet')),
);

/** What the API may do for the user. */
export interface ApiPowers {
  IsBuy: boolean;
  IsRent: boolean;
  IsSell: boolean;
}

/** Whether the powers may be set so. 90001: there is no key yet. 90002: something has to be done on the page in `ResultData` first. */
export const canSetPowers = get<ApiPowers & { RequestSource: '1' }, unknown>('OpenPlatformApply/IsCanSetOpenApiPower');

export const setPowers = withRecord(
  change(
    post<ApiPowers & { Purpose: string; VerfyCode: string; RequestSource: '1'; AuthorizationCode: '' }, OpenApplyState>(
      'OpenPlatformApply/UserOpenApiPowerSetNew',
    ),
  ),
);

export interface RsaSecretKeyPair {
  PublicKey: string;
  PKCS1PrivateKey: string;
  PKCS8PrivateKey: string;
}
export const generateKeys = withRecord(
  change(get<Nothing, RsaSecretKeyPair>('OpenPlatformApply/GenerateRsaSecretKey')),
);

/** A service provider that may use the user's access. */
export interface ServiceProviderInfo {
  ID: string;
  ServiceProviderHead: string;
  ServiceProviderName: string;
}
export const getProviders = untold(get<Nothing, ServiceProviderInfo[]>('OpenPlatformApply/UserBindAuthorizationList'));
export const unbindProvider = single(
  confirmed(get<{ id: string }, boolean>('OpenPlatformApply/UnUserBindAuthorization')),
);

/** What the pages say besides, as HTML. */
export const getApplyText = get<Nothing, { ActionText: string }>('Config/QueryOpenPlatformApplyConfig');
export const getSettingsText = get<Nothing, { ActionText: string }>('Config/QueryOpenQPlatformConfig');
