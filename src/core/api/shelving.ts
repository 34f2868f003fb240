import { read, type Nothing } from '@/core/contract';

/** How the user usually lists items. */
export interface ShelfPreference {
  /** 1 sale, 2 rent. */
  DefaultTradeType?: readonly number[] | null;
  /** One value: 8, 15 or 30. */
  DefaultRentDay?: readonly number[] | null;
  /** One-click pricing asks a deposit of at least the price times `DepositsRate`. */
  FillDeposits?: boolean;
  DepositsRate?: number | string | null;
  /** The price of long leases follows that of short ones, times `LongRentRate`. */
  FillLongRent?: boolean;
  LongRentRate?: number | string | null;
  /** The user may write descriptions. */
  IsCanDescription?: boolean;
}
export const getShelfPreference = read<Nothing, ShelfPreference>('GET User/QueryUserSetting');
