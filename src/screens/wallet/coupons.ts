import type { openOrder } from '@/trade/orders/openOrder';
import { TradeType } from '@/core/api/orders';
import { isEmpty } from '@/core/helpers/checks';
import { accSub } from '@/core/helpers/money';
import type { CashCoupon, WithdrawalVoucher } from './api';
import { walletTexts } from './texts';

/** Compares the status in both languages: it is a word in the language of its request, which may have changed since. */
const isOneOf = (
  status: string,
  ...keys: ('mine_benefits_used' | 'mine_benefits_expired' | 'mine_benefits_invalid')[]
) => keys.some((key) => (walletTexts[key] as readonly string[]).includes(status));

export const isUsable = ({ Status }: Pick<CashCoupon, 'Status'>): boolean =>
  !isOneOf(Status, 'mine_benefits_used', 'mine_benefits_expired', 'mine_benefits_invalid');

const opened: readonly number[] = [TradeType.purchase, TradeType.rent];

/** The order in which a coupon was used, in the format of `openOrder`. */
export const orderOf = ({
  Status,
  OrderNum,
  OrderTreadType,
}: Pick<CashCoupon, 'Status' | 'OrderNum' | 'OrderTreadType'>): Parameters<typeof openOrder>[0] | undefined =>
  isOneOf(Status, 'mine_benefits_used') && OrderNum && opened.includes(OrderTreadType)
    ? { orderIds: [OrderNum], tradeKind: OrderTreadType }
    : undefined;

type Quota = Pick<WithdrawalVoucher, 'Quota' | 'UsedQuota' | 'ResidueQuota'>;

/**
 * How much of a voucher is used and left, and the used share from 0 to 1. Some servers leave out a 0, which is then
 * computed from the other value.
 */
export function quotaOf({ Quota, UsedQuota, ResidueQuota }: Quota) {
  const rest = (part: number) => (isEmpty(part) || isEmpty(Quota) ? undefined : Number(accSub(Quota, part)));
  const left = isEmpty(ResidueQuota) ? rest(UsedQuota) : ResidueQuota;
  const used = isEmpty(UsedQuota) ? rest(ResidueQuota) : UsedQuota;
  const share = !Quota || left === undefined ? 0 : left > 0 ? 1 - left / Quota : 1;
  return { left, used, share };
}
