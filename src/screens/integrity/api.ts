import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type { IntegrityTypeInfo } from '@/core/api/integrity';
import type { Id } from '@/core/helpers/sameId';

export const getIntegrityLevels = read<Nothing, IntegrityTypeInfo[]>('GET IntegrityPay/QueryIntegrityTypeInfo');

/** Whether the user has passed a face check. */
export const hasFaceCertificate = read<Nothing, boolean>('GET IntegrityPay/CheckFaceCert');

/** Neither may be the emergency contact. */
export const getApplicant = read<Nothing, { RealName: string; BindPhone: string }>(
  'GET Customer/GetRealNameBindPhoneInfo',
  { failsIf: 'empty' },
);

export interface IntegrityForm {
  StandbyName: string;
  StandbyPhone: string;
  UpImgs: string[];
  /** Longitude and latitude. */
  Location_X: number;
  Location_Y: number;
  /** The level. */
  PayType: number;
  /** The application that goes on. */
  Id?: Id;
}

/** `Flag` 2: the contract has to be signed; 9: the application is complete. */
export const applyForIntegrity = change<IntegrityForm, { Flag: number; IntegrityInfo: { ID: Id } | null }>(
  'POST IntegrityPay/IntegrityEnableApply',
  { failsIf: 'empty' },
);
export const getIntegrityContract = read<Nothing, { UserContractUrl: string }>(
  'GET Config/QueryIntegrityPayContractConfig',
  { failsIf: 'empty' },
);
/** The signature is a picture, as text. */
export const signIntegrity = changeOnce<{ Sign: string }, boolean>('POST IntegrityPay/IntegritySign', {
  failsIf: 'empty',
  identifiedBy: [],
});

/** Which shares of the unsettled money may be spent, transferred and withdrawn, as fractions. */
export interface IntegrityRates {
  AviliableRate: number;
  TransferRate: number;
  CashRate: number;
  /** The contract is signed. */
  IsSign: boolean;
}

export const getIntegrityRates = read<Nothing, IntegrityRates>('GET IntegrityPay/QueryIntegrityInfo');

/** Money that is settled on one day. */
export interface SettlementRow {
  BelongToDate: string;
  Amount: number | string;
}

/** Nothing says how many there are. */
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

/** How much can be transferred to the balance now. */
export const getTransferable = read<Nothing, { WithdrawalMoney: number }>('GET IntegrityPay/IntegrityWithdrawal');
export const getSettlementTransferConfig = read<Nothing, { MinCashOutMoney: number; MaxCashOutMoney: number }>(
  'GET Config/QueryWaitMoneyCashOutConfig',
);
export const transferSettlement = changeOnce<{ DealType: 2; Money: string }, boolean>(
  'POST IntegrityPay/WaitMoneyTransferBalance',
  { failsIf: 'empty', identifiedBy: [] },
);

/** The penalty for one Steam account whose sales were withdrawn. Yuan. */
interface SteamRevokeInfo {
  SteamId: string;
  SellOrderCount: number;
  SellOrderAmount: number;
  SellOrderAmount2: number;
  /** What the platform has paid to the buyers. */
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
