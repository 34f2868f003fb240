import { get, type Nothing } from '@/core/contract';

/** An application for the trust programme. */
export interface IntegrityApplication {
  /** 0 submitted, 100 approved, -100 rejected, 200 disabled. */
  Status: number;
  /** The contract is signed. */
  IsSign: boolean;
  /** The user has seen the rejection. */
  IsLook: boolean;
  /** The level; 0 is none. */
  PayType: number;
  /** Why it was rejected. */
  Remark: string;
}

/** How the user stands in the trust programme. */
export interface IntegrityInfo {
  IsDisable: boolean;
  IsCanUpLevel: boolean;
  LastApplyInfo: IntegrityApplication | null;
  LastSuccessInfo: IntegrityApplication | null;
}

export const getIntegrityInfo = get<{ IsNeedUpdate?: boolean } | Nothing, IntegrityInfo>(
  'IntegrityPay/QueryIntegrityInfoNew',
);

/** Whether the user owes a penalty: nothing else works until it is paid. */
export const owesPenalty = get<Nothing, boolean>('IntegrityPay/ExistIntegrityRevokeRecord');
