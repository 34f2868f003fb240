import { change, read, type Nothing } from '@/core/contract';
import type { Id } from '@/core/helpers/sameId';

/** An application for the trust programme. */
export interface IntegrityApplication {
  ID: Id;
  /** 0 submitted, 100 approved, -100 rejected, 200 disabled. */
  Status: number;
  /** The contract is signed. */
  IsSign: boolean;
  /** The user has seen the rejection. */
  IsLook: boolean;
  /** The level that was applied for. */
  PayType: number;
  /** Why it was rejected. */
  Remark: string;
  /** The proofs of the address, and the emergency contact. */
  UpImgs: string[] | null;
  StandbyName: string;
  StandbyPhone: string;
}

/** What a level grants. Rates are fractions of the money that waits for its settlement. */
interface Grants {
  Description: string;
  /** The share that may be spent. */
  AviliableRate: number;
  /** The share that may be withdrawn. */
  CashRate: number;
  /** The user's listings carry the mark for safe purchases. */
  IsAnXinBuy: boolean;
}

/** The level in force. */
export interface IntegrityLevel extends Grants {
  /** 0 is the base level, which everybody has. */
  PayType: number;
}

/** A level that can be applied for. */
export interface IntegrityTypeInfo extends Grants {
  /** The level's code: the `PayType` of an application. */
  IntegrityPayType: number;
  IntegrityTypeCinese: string;
  CanApply: boolean;
}

/** How the user stands in the trust programme. */
export interface IntegrityInfo {
  IsDisable: boolean;
  DisableReason: string;
  IsCanUpLevel: boolean;
  LastApplyInfo: IntegrityApplication | null;
  LastSuccessInfo: IntegrityLevel | null;
  /** The levels above the one in force. */
  CanApplyIntegrityPaysInfos: IntegrityTypeInfo[] | null;
}

export const getIntegrityInfo = read<Nothing, IntegrityInfo>('GET IntegrityPay/QueryIntegrityInfoNew', {
  reload: 'onFocus',
});
/** The same call for the page that shows it. `IsNeedUpdate`: a rejection counts as seen, and the next response no longer has it. */
export const readIntegrityInfo = change<{ IsNeedUpdate: boolean }, IntegrityInfo>(
  'GET IntegrityPay/QueryIntegrityInfoNew',
  { affects: [] },
);

/** Whether the user owes a penalty: nothing else works until it is paid. */
export const owesPenalty = read<Nothing, boolean>('GET IntegrityPay/ExistIntegrityRevokeRecord');
