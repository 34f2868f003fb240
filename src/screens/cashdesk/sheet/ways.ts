import { PayType } from '@/core/api/payments';
import { compareMoney, type Amount } from '@/core/helpers/money';

interface Offer {
  isRecharge?: boolean;
  /** A rent that can only be paid in instalments. */
  onlyInstalments: boolean;
  hasBalance: boolean;
  hasPeriods: boolean;
}

/** The server's list of allowed ways, in its order, without those that don't work for this business. */
export function offeredWays(
  allowed: readonly (number | string)[],
  { isRecharge, onlyInstalments, hasBalance, hasPeriods }: Offer,
): PayType[] {
  const can: Partial<Record<number, boolean>> = {
    [PayType.alipay]: !onlyInstalments,
    [PayType.balance]: !onlyInstalments && !isRecharge && hasBalance,
    [PayType.instalments]: !isRecharge && hasPeriods,
  };
  return [...new Set(allowed.map(Number))].filter((way): way is PayType => can[way] === true);
}

/** The preselected way: the balance if it suffices, else the first that can pay. */
export const usualWay = (offered: readonly PayType[], balance: Amount, money: Amount): PayType | undefined =>
  offered.includes(PayType.balance) && compareMoney(balance, money) >= 0
    ? PayType.balance
    : (offered.find((way) => way !== PayType.balance) ?? offered[0]);
