import { change, confirmed, get, post, single, withRecord, type Nothing, type Page } from '@/core/contract';

// the phone number

/** `Token` proves it in the next step. */
export const checkOwnPhone = withRecord(
  get<{ verifyCode: string }, { VerifyResult: boolean; Token: string }>('User/ChangeBindVerify'),
);
export const changePhone = single(
  confirmed(post<{ PhoneNum: string; VerifyCode: string; Token: string }, boolean>('User/SubmitChangeBind')),
);
export const bindFirstPhone = single(
  confirmed(post<{ PhoneNum: string; VerifyCode: string }, boolean>('User/UserPhoneFirstBind')),
);

// leaving the platform

/** An application for the account's cancellation. */
export interface AccountSignoutInfo {
  IsShowWait: boolean;
  /** Why the last one has failed. */
  FailReason: string;
}

export const mayCancelAccount = get<Nothing, boolean>('usercenter/AccountSignoutApply/IsAllowSubmit');
export const getCancellation = get<Nothing, AccountSignoutInfo | null>(
  'usercenter/AccountSignoutApply/AccountSignoutTip',
);
export const cancelAccount = single(
  confirmed(get<{ applyReason: string }, boolean>('usercenter/AccountSignoutApply/AccountSignoutApply')),
);

// certification

/** How many accounts one document can certify. */
export const getSecurityCount = get<Nothing, number>('Config/GetSecurityCount');

export interface RealNameCardType {
  /** Sent back as it is. */
  Key: number | string;
  Value: string;
}

export const getCardTypes = get<Nothing, RealNameCardType[]>('userCenter/UserCardCertApply/GetCardTypeList');
/** A link to the payment app, where it goes on. 6001: the face has to be checked first. */
export const certify = withRecord(
  change(
    get<{ CardNo: string; RealName: string; Source: '3'; CardType: number | string }, string>(
      'userCenter/UserCardCertApply/AppRealNameAuthentication',
    ),
  ),
);

export const getCountries = get<Nothing, { GlobalCountries: string[] }>('Config/GetAllGlobalCountriesConfig');

export interface ForeignForm {
  /** 1 a permit of permanent residence, 2 a passport. */
  IDType: 1 | 2;
  Name: string;
  IDCard: string;
  Area: string;
  DateOfBirth: string;
  Source: 3;
  From: string;
  ReturnUrl: '';
  QuitUrl: '';
}

/** Prepares the payment that proves who somebody is. */
export const certifyForeigner = withRecord(
  change(
    post<ForeignForm, { ActionParam: string; OrderId: string }>('userCenter/UserCardCertApply/UserRealNameRecharge'),
  ),
);

// students

export interface StudentCertRecord {
  /** -1 none, 0 being verified, 1 passed, 2 failed, 3 expired. */
  State: number;
  Remark?: string;
  /** 1: enrolled. The two calls have names of their own for this and for the graduation. */
  EducationState?: number;
  EdgraduationState?: number;
  Expected?: string;
  Expectedgraduationdate?: string;
  ApplyTime?: string;
}

export const getStudentCertificate = get<Nothing, StudentCertRecord>('StudentCertification/ApplyResult');
export const getStudentRecords = get<{ PageIndex: number; PageSize: number }, Page<StudentCertRecord>>(
  'StudentCertification/ApplyRecord',
);
export const certifyStudent = single(
  change(
    get<{ verifyCode: string; certifyId: string; latitude: number; longitude: number }, unknown>(
      'StudentCertification/Apply',
    ),
  ),
);

/** A school whose students get no higher limit. */
export interface SchoolRow {
  SchoolName: string;
  Majors: string;
}

export const getSchools = get<Nothing, SchoolRow[]>('DefaultSchoolsInfo/DefaultSchoolsInfoList');

/** `FreeWithdrawalInfo`: the page that grants it, or else why there is none. */
export const getFreeWithdrawal = withRecord(
  get<Nothing, { IsFreeWithdrawal: boolean; FreeWithdrawalInfo: string }>('SubsidyCollection/GetFreeWithdrawalInfo'),
);
