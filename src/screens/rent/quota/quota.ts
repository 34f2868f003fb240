import { accSub, toMoney, type Amount } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import type { RentFreeDepositUserDetail } from '../api';

/** Formats an amount as "¥1,234.50" in every language. */
export const grouped = (amount: Amount): string =>
  toMoney(amount)
    .replace(/\B(?=(\d{3})+\.)/g, ',')
    .replace(/^-?/, `$&${RMB}`);

/** The rest of the quota, as a text and as a share. More than the whole quota may be in use. */
export function leftOf({ Quota, UsedQuota }: Pick<RentFreeDepositUserDetail, 'Quota' | 'UsedQuota'>) {
  const left = accSub(Quota, UsedQuota);
  const total = Quota;
  return { text: grouped(left), share: total > 0 ? Math.max(0, Number(left) / total) : 0 };
}
