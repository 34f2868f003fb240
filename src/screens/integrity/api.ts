import { change, confirmed, get, post, single, withRecord, type Nothing, type Page } from '@/core/contract';
import type { IntegrityTypeInfo } from '@/core/api/integrity';

export const getIntegrityLevels = get<Nothing, IntegrityTypeInfo[]>('IntegrityPay/QueryIntegrityTypeInfo');

/** Whether the user has passed a face check. */
export const hasFaceCertificate = get<Nothing, boolean>('IntegrityPay/CheckFaceCert');

/** Neither may be the emergency contact. */
export const getApplicant = withRecord(
  get<Nothing, { RealName: string; BindPhone: string }>('Customer/GetRealNameBindPhoneInfo'),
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
  Id?: string;
}

/** `Flag` 2: the contract has to be signed; 9: the application is complete. */
export const applyForIntegrity = withRecord(
  change(
    post<IntegrityForm, { Flag: number; IntegrityInfo: { ID: string } | null }>('IntegrityPay/IntegrityEnableApply'),
  ),
);
export const getIntegrityContract = withRecord(
  get<Nothing, { UserContractUrl: string }>('Config/QueryIntegrityPayContractConfig'),
);
/** The signature is a picture, as text. */
export const signIntegrity = single(confirmed(post<{ Sign: string }, boolean>('IntegrityPay/IntegritySign')), []);

/** Which shares of the unsettled money may be spent, transferred and withdrawn, as fractions. */
export interface IntegrityRates {
  AviliableRate: number;
  TransferRate: number;
  CashRate: number;
  /** The contract is signed. */
  IsSign: boolean;
}

export const getIntegrityRates = get<Nothing, IntegrityRates>('IntegrityPay/QueryIntegrityInfo');

/** Money that is settled on one day. */
export interface SettlementRow {
  BelongToDate: string;
  Amount: number;
}

export const getSettlements = post<{ PageIndex: number; PageSize: number }, Page<SettlementRow>>(
  'UserFundManage/GetUserWaitSettlementMoneyFlowApp',
);

export interface UsedFundsRow {
  UseType: string;
  OrderNum: string;
  UseMoney: number;
  UseTime: string;
}

export const getUsedFunds = get<
  { startime: string; endTime: string; pageIndex: number; pageSize: number },
  Page<UsedFundsRow>
>('IntegrityPay/WaitUsePageFont');

/** How much can be transferred to the balance now. */
export const getTransferable = get<Nothing, { WithdrawalMoney: number }>('IntegrityPay/IntegrityWithdrawal');
export const getSettlementTransferConfig = get<Nothing, { MinCashOutMoney: number; MaxCashOutMoney: number }>(
  'Config/QueryWaitMoneyCashOutConfig',
);
export const transferSettlement = single(
  withRecord(change(post<{ DealType: 2; Money: string }, boolean>('IntegrityPay/WaitMoneyTransferBalance'))),
  [],
);

/** The penalty for one Steam account whose sales were withdrawn. Yuan. */
export interface SteamRevokeInfo {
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

export const getPenalty = get<Nothing, Penalty>('IntegrityPay/IntegrityRevokeInfo');
