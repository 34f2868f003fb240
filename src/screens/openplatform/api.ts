import type { Id } from '@/core/helpers/sameId';
import { change, changeOnce, read, type Nothing } from '@/core/contract';

/** The user's access to the open API. Each call that changes it returns the whole record. */
export interface OpenApplyState {
  /** 0 no application, 1 in review, 2 approved, 3 rejected. */
  AuditStatus: number;
  /** Why it was rejected. */
  Remark: string;
  /** Identifies the user's access. */
  OpenApiKey: string;
  IsBuy: boolean;
  IsRent: boolean;
  IsSell: boolean;
  IsRsa2Verify: boolean;
  /** The user's RSA key. */
  PublicKey: string;
  DocumentAddress: string;
  /** Where the platform sends its callbacks. */
  CallbackAddress: string;
  CallbackSwitch: boolean;
  CallbackPublicKey: string;
}

export const getApplyState = read<Nothing, OpenApplyState>('GET OpenPlatformApply/QueryApplyJoinStatus', {
  reload: 'onFocus',
  failsIf: 'empty',
});

/** `DockingType`: 1 with a program of the user's own, 2 with somebody else's tool. */
export const applyToJoin = changeOnce<{ DockingType: 1 | 2; DockingLanguage: string }, boolean>(
  'POST OpenPlatformApply/ApplyJoin',
  { failsIf: 'empty' },
);

export const RelatedSetType = {
  publicKey: 1,
  callbackAddress: 2,
  callbackSwitch: 3,
  newCallbackKey: 4,
  newIdentity: 5,
  signature: 6,
} as const;

type TypeOf = typeof RelatedSetType;
/** A setting and its new value. What the platform makes anew has none. */
export type RelatedSetting =
  | { SetType: TypeOf['publicKey'] | TypeOf['callbackAddress']; SetValue: string }
  | { SetType: TypeOf['callbackSwitch'] | TypeOf['signature']; SetValue: 0 | 1 }
  | { SetType: TypeOf['newCallbackKey'] }
  | { SetType: TypeOf['newIdentity']; SetValue: '' };

export const setRelated = change<RelatedSetting, OpenApplyState>('POST OpenPlatformApply/UserRelatedSet', {
  failsIf: 'empty',
});

/** What the API may do for the user. */
export interface ApiPowers {
  IsBuy: boolean;
  IsRent: boolean;
  IsSell: boolean;
}

/** Whether the powers may be set so. 90001: there is no key yet. 90002: something has to be done on the page in `ResultData` first. */
export const canSetPowers = read<ApiPowers & { RequestSource: '1' }, unknown>(
  'GET OpenPlatformApply/IsCanSetOpenApiPower',
);

export const setPowers = change<
  ApiPowers & { Purpose: string; VerfyCode: string; RequestSource: '1'; AuthorizationCode: '' },
  OpenApplyState
>('POST OpenPlatformApply/UserOpenApiPowerSetNew', { failsIf: 'empty' });

export interface RsaSecretKeyPair {
  PublicKey: string;
  PKCS1PrivateKey: string;
  PKCS8PrivateKey: string;
}
export const generateKeys = change<Nothing, RsaSecretKeyPair>('GET OpenPlatformApply/GenerateRsaSecretKey', {
  failsIf: 'empty',
});

/** A service provider that may use the user's access. */
export interface ServiceProviderInfo {
  ID: Id;
  ServiceProviderHead: string;
  ServiceProviderName: string;
}
export const getProviders = read<Nothing, ServiceProviderInfo[]>('GET OpenPlatformApply/UserBindAuthorizationList', {
  reload: 'onFocus',
});
export const unbindProvider = changeOnce<{ id: Id }, boolean>('GET OpenPlatformApply/UnUserBindAuthorization', {
  failsIf: 'empty',
});

/** What the pages say besides, as HTML. */
export const getApplyText = read<Nothing, { ActionText: string }>('GET Config/QueryOpenPlatformApplyConfig');
export const getSettingsText = read<Nothing, { ActionText: string }>('GET Config/QueryOpenQPlatformConfig');
