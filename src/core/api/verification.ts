import { get, post, type Nothing } from '@/core/contract';

/** Whether the user has passed the real-name certification. */
export const getCertified = get<Nothing, { IsCertificate: boolean }>('Customer/CheckUserCertificateAndBindPhone');

export interface CertificateStatus {
  /** 0: none. */
  IsCertificate: number;
  /** Such as "审核成功". */
  State: string;
}

export const getCertificate = get<Nothing, CertificateStatus>('userCenter/UserCardCertApply/GetCertificateStatus');

/** Terms of trade that the platform may change. */
export interface TradeConfig {
  /** Minutes in which a rental can be given back free of charge. */
  HBFQFreeFeeTime: number;
}

export const getQueryTradeConfig = get<Nothing, TradeConfig>('Config/QueryTradeConfig');

/** Whether the user may still buy items in their cool-down. Only `true` counts. */
export const checkPreSellLimit = post<Nothing, boolean>('ReSellGoods/ChackUserPreSaleLimit');
