import { PayType } from '@/core/api/payments';
import { compareMoney, type Amount } from '@/core/helpers/money';

interface Offer {
  isRecharge?: boolean;
  /** A rent whose price is only paid in instalments. */
  onlyInstalments: boolean;
  hasBalance: boolean;
  hasPeriods: boolean;
}

/** The ways to pay that the server allows, in its order, as far as this business can be paid by them here. */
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

/** What is selected before the user has chosen: the balance if it is large enough. */
export const usualWay = (offered: readonly PayType[], balance: Amount, money: Amount): PayType | undefined =>
  offered.includes(PayType.balance) && compareMoney(balance, money) >= 0 ? PayType.balance : offered[0];
