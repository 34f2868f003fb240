import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type { IntegrityTypeInfo } from '@/core/api/integrity';
import type { Id } from '@/core/helpers/sameId';

export const getIntegrityLevels = read<Nothing, IntegrityTypeInfo[]>('GET IntegrityPay/QueryIntegrityTypeInfo');

/** Whether the user has passed a face check. */
export const hasFaceCertificate = read<Nothing, boolean>('GET IntegrityPay/CheckFaceCert');

/** The user's name and phone number. The emergency contact must have others. */
export const getApplicant = read<Nothing, { RealName: string; BindPhone: string }>(
  'GET Customer/GetRealNameBindPhoneInfo',
  { failsIf: 'empty' },
);

export interface IntegrityForm {
  StandbyName: string;
  StandbyPhone: string;
  UpImgs: string[];
  /** The longitude; `Location_Y` is the latitude. */
  Location_X: number;
  Location_Y: number;
  /** The level to apply for. */
  PayType: number;
  /** The id of an existing application, to continue it. */
  Id?: Id;
}

/** `Flag` 2: the contract still has to be signed. 9: the application is complete. */
export const applyForIntegrity = change<IntegrityForm, { Flag: number; IntegrityInfo: { ID: Id } | null }>(
  'POST IntegrityPay/IntegrityEnableApply',
  { failsIf: 'empty' },
);
export const getIntegrityContract = read<Nothing, { UserContractUrl: string }>(
  'GET Config/QueryIntegrityPayContractConfig',
  { failsIf: 'empty' },
);
/** `Sign` is a picture of the signature. */
export const signIntegrity = changeOnce<{ Sign: string }, boolean>('POST IntegrityPay/IntegritySign', {
  failsIf: 'empty',
  identifiedBy: [],
});

/** The shares of the unsettled money that can be spent, transferred and withdrawn, as fractions. */
export interface IntegrityRates {
  AviliableRate: number;
  TransferRate: number;
  CashRate: number;
  /** Whether the contract is signed. */
  IsSign: boolean;
}

export const getIntegrityRates = read<Nothing, IntegrityRates>('GET IntegrityPay/QueryIntegrityInfo');

/** The amount that is settled on one day. */
export interface SettlementRow {
  BelongToDate: string;
  Amount: number | string;
}

/** The response has no total. */
export const getSettlements = read<{ PageIndex: number; PageSize: number }, { PageResult: SettlementRow[] }>(
  'POST UserFundManage/GetUserWaitSettlementMoneyFlowApp',
);

export interface UsedFundsRow {
  UseType: string;
  OrderNum: string;
  UseMoney: number;
  UseTime: string;
}

export const getUsedFunds = read<
  { startime: string; endTime: string; pageIndex: number; pageSize: number },
  Page<UsedFundsRow> & { PageIndex: number; PageSize: number }
>('GET IntegrityPay/WaitUsePageFont');

/** The amount that can currently be transferred to the balance. */
export const getTransferable = read<Nothing, { WithdrawalMoney: number }>('GET IntegrityPay/IntegrityWithdrawal');
export const getSettlementTransferConfig = read<Nothing, { MinCashOutMoney: number; MaxCashOutMoney: number }>(
  'GET Config/QueryWaitMoneyCashOutConfig',
);
export const transferSettlement = changeOnce<{ DealType: 2; Money: string }, boolean>(
  'POST IntegrityPay/WaitMoneyTransferBalance',
  { failsIf: 'empty', identifiedBy: [] },
);

/** The penalty for one Steam account whose sales were revoked. Amounts in yuan. */
interface SteamRevokeInfo {
  SteamId: string;
  SellOrderCount: number;
  SellOrderAmount: number;
  SellOrderAmount2: number;
  /** The amount that the platform has paid to the buyers. */
  AnXinBuyDiff: number;
}

export interface Penalty {
  NeedPayMoney: number;
  SteamRevokeInfos: SteamRevokeInfo[] | null;
  IntegrityOweMoney: number;
  IntegrityOweMoney2: number;
  DeductibleDeadlineTime: string;
}

export const getPenalty = read<Nothing, Penalty>('GET IntegrityPay/IntegrityRevokeInfo', {
  zeros: ['NeedPayMoney', 'IntegrityOweMoney', 'IntegrityOweMoney2'],
});
