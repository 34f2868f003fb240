import { read, type Nothing } from '@/core/contract';

/** Whether the user has passed the real-name certification. */
export const getCertified = read<Nothing, { IsCertificate: boolean }>('GET Customer/CheckUserCertificateAndBindPhone', {
  failsIf: 'empty',
});

export interface CertificateStatus {
  /** 0: none. */
  IsCertificate: number;
  /** Such as "审核成功". */
  State: string;
  /** What was certified. */
  CardType: string;
  RealName: string;
  CardNo: string;
  /** Opens the payment app's mini program that changes the phone number. */
  MiniProgramAddress: string;
}

export const getCertificate = read<Nothing, CertificateStatus>(
  'GET userCenter/UserCardCertApply/GetCertificateStatus',
  { reload: 'onFocus' },
);

/** Whether the user's certificate covers a business: 0 putting money in, 1 taking it out. */
export const getBusinessCertificate = read<{ Business: 0 | 1 }, boolean>(
  'GET userCenter/UserCardCertApply/GetBusinessCertificateStatus',
);

/** Terms of trade that the platform may change. */
export interface TradeConfig {
  /** Minutes in which a rental can be given back free of charge. */
  HBFQFreeFeeTime: number;
  /** A sale price is unusual below or above these multiples of the reference price. Both 0: no price is. */
  MinimumDiscount: number;
  MaximumMultiple: number;
  /** The days that an item can be let for at most. */
  RentDayMin: number;
  RentDayMax: number;
  /** Leases above so many days have a price of their own. */
  LongRentDay: number;
}

export const getQueryTradeConfig = read<Nothing, TradeConfig>('GET Config/QueryTradeConfig');

/** Whether the user may still buy items in their cool-down. Only `true` counts. */
export const checkPreSellLimit = read<Nothing, boolean>('POST ReSellGoods/ChackUserPreSaleLimit');
