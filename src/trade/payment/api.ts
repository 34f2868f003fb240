import { change, read, type Nothing } from '@/core/contract';

/** Without configs, nothing can be paid in instalments. */
export interface InstalmentConfig {
  MinPrice: number;
  MaxPrice: number;
  HBFQNumConfigs: { FQNum: number }[] | null;
}

export const getInstalmentConfig = read<Nothing, { HBFQPayConfigs: InstalmentConfig | null }>('GET Pay/GetHBFQConfig');

export interface VoucherInfo {
  ID: string;
  /** Yuan: the discount, and the minimum price for it. */
  Face: number;
  MeetMoney: number;
  VoucherName: string;
  /** The names of the trade types that it is for. */
  TreadType: string[] | null;
  EffectiveTime: string;
  IsAllType: boolean;
  UsedRange: Record<string, string>[] | null;
  /** Whether the buyer's account and the seller allow vouchers. */
  BuyerSupport: boolean;
  SellerSupport: boolean;
}

export const getVouchers = read<{ GoodsNum: string; money: string; tradeType: number }, VoucherInfo[]>(
  'GET Voucher/GetVoucherList',
);

/** Suspends the account of a buyer who is being guided by a stranger, for the buyer's own safety. */
export const banUser = change<{ FraudPreventionType: 1 }, unknown>('GET Pay/FraudPreventionBanUser');
