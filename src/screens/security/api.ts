import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';

// the phone number

/** `Token` proves in the next step that the user has the old number. */
export const checkOwnPhone = read<{ verifyCode: string }, { VerifyResult: boolean; Token: string }>(
  'GET User/ChangeBindVerify',
  { failsIf: 'empty' },
);
export const changePhone = changeOnce<{ PhoneNum: string; VerifyCode: string; Token: string }, boolean>(
  'POST User/SubmitChangeBind',
  { failsIf: 'empty' },
);
export const bindFirstPhone = changeOnce<{ PhoneNum: string; VerifyCode: string }, boolean>(
  'POST User/UserPhoneFirstBind',
  { failsIf: 'empty' },
);

// deleting the account

/** The user's application to delete the account. */
export interface AccountSignoutInfo {
  IsShowWait: boolean;
  /** Why the last application was refused. */
  FailReason: string;
}

export const mayCancelAccount = read<Nothing, boolean>('GET usercenter/AccountSignoutApply/IsAllowSubmit');
export const getCancellation = read<Nothing, AccountSignoutInfo | null>(
  'GET usercenter/AccountSignoutApply/AccountSignoutTip',
);
export const cancelAccount = changeOnce<{ applyReason: string }, boolean>(
  'GET usercenter/AccountSignoutApply/AccountSignoutApply',
  { failsIf: 'empty' },
);

// certification

/** The number of accounts that one document can certify. */
export const getSecurityCount = read<Nothing, number>('GET Config/GetSecurityCount');

interface RealNameCardType {
  /** Sent back unchanged. */
  Key: string;
  Value: string;
}

export const getCardTypes = read<Nothing, RealNameCardType[]>('GET userCenter/UserCardCertApply/GetCardTypeList');
/** Returns a link to the payment app, which continues the certification. Error 6001: a face check is needed first. */
export const certify = change<{ CardNo: string; RealName: string; Source: '3'; CardType: number | string }, string>(
  'GET userCenter/UserCardCertApply/AppRealNameAuthentication',
  { failsIf: 'empty' },
);

export const getCountries = read<Nothing, { GlobalCountries: string[] | null }>(
  'GET Config/GetAllGlobalCountriesConfig',
);

export interface ForeignForm {
  /** 1 is a permanent residence permit, 2 a passport. */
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

/** Creates the payment that verifies the user's name. */
export const certifyForeigner = change<ForeignForm, { ActionParam: string; OrderId: string }>(
  'POST userCenter/UserCardCertApply/UserRealNameRecharge',
  { failsIf: 'empty' },
);

// students

export interface StudentCertRecord {
  /** -1 none, 0 or missing: being verified, 1 passed, 2 failed, 3 expired. */
  State?: number;
  Remark?: string;
  /** 1 means enrolled. The two calls have different names for this field and for the graduation. */
  EducationState?: number;
  EdgraduationState?: number;
  Expected?: string;
  Expectedgraduationdate?: string;
  ApplyTime?: string;
}

export const getStudentCertificate = read<Nothing, StudentCertRecord>('GET StudentCertification/ApplyResult', {
  reload: 'onFocus',
});
export const getStudentRecords = read<{ PageIndex: number; PageSize: number }, Page<StudentCertRecord>>(
  'GET StudentCertification/ApplyRecord',
);
export const certifyStudent = changeOnce<
  { verifyCode: string; certifyId: string; latitude: number; longitude: number },
  unknown
>('GET StudentCertification/Apply');

/** A school whose students get no higher limit. */
export interface SchoolRow {
  SchoolName: string;
  Majors: string;
}

export const getSchools = read<Nothing, SchoolRow[]>('GET DefaultSchoolsInfo/DefaultSchoolsInfoList');

/** `FreeWithdrawalInfo` is the address of the page that grants the withdrawal, or the reason why there is none. */
export const getFreeWithdrawal = read<Nothing, { IsFreeWithdrawal: boolean; FreeWithdrawalInfo: string }>(
  'GET SubsidyCollection/GetFreeWithdrawalInfo',
  { failsIf: 'empty' },
);
