import type { openOrder } from '@/trade/orders/openOrder';
import { TradeType } from '@/core/api/orders';
import { isEmpty } from '@/core/helpers/checks';
import type { CashCoupon, WithdrawalVoucher } from './api';
import { walletTexts } from './texts';

/** The state comes as a word, in the language of its request, which may have changed since. */
const isOneOf = (
  status: string,
  ...keys: ('mine_benefits_used' | 'mine_benefits_expired' | 'mine_benefits_invalid')[]
) => keys.some((key) => (walletTexts[key] as readonly string[]).includes(status));

export const isUsable = ({ Status }: Pick<CashCoupon, 'Status'>): boolean =>
  !isOneOf(Status, 'mine_benefits_used', 'mine_benefits_expired', 'mine_benefits_invalid');

const opened: readonly number[] = [TradeType.purchase, TradeType.rent];

/** The order that a coupon was used for, as `openOrder` takes it. */
export const orderOf = ({
  Status,
  OrderNum,
  OrderTreadType,
}: Pick<CashCoupon, 'Status' | 'OrderNum' | 'OrderTreadType'>): Parameters<typeof openOrder>[0] | undefined =>
  isOneOf(Status, 'mine_benefits_used') && OrderNum && opened.includes(OrderTreadType)
    ? { orderIds: [OrderNum], tradeKind: OrderTreadType }
    : undefined;

/** How much of a quota is used, from 0 to 1. */
export function usedShareOf({ Quota, ResidueQuota }: Pick<WithdrawalVoucher, 'Quota' | 'ResidueQuota'>): number {
  if (!Quota || isEmpty(ResidueQuota)) return 0;
  return ResidueQuota > 0 ? 1 - ResidueQuota / Quota : 1;
}
