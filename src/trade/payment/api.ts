import { change, read, type Nothing } from '@/core/contract';

/** The server's conditions for instalments. Without them, nothing can be paid in instalments. */
export interface InstalmentConfig {
  MinPrice: number;
  MaxPrice: number;
  HBFQNumConfigs: { FQNum: number }[] | null;
}

export const getInstalmentConfig = read<Nothing, { HBFQPayConfigs: InstalmentConfig | null }>('GET Pay/GetHBFQConfig');

export interface VoucherInfo {
  ID: string;
  /** The discount in yuan, and the lowest price for it. */
  Face: number;
  MeetMoney: number;
  VoucherName: string;
  /** The names of the trade types for which it is valid. */
  TreadType: string[] | null;
  EffectiveTime: string;
  IsAllType: boolean;
  UsedRange: Record<string, string>[] | null;
  /** Whether the buyer's account and the seller accept vouchers. */
  BuyerSupport: boolean;
  SellerSupport: boolean;
}

export const getVouchers = read<{ GoodsNum: string; money: string; tradeType: number }, VoucherInfo[]>(
  'GET Voucher/GetVoucherList',
);

/** Suspends the user's own account, to protect buyers whom a stranger is telling what to do. */
export const banUser = change<{ FraudPreventionType: 1 }, unknown>('GET Pay/FraudPreventionBanUser');
