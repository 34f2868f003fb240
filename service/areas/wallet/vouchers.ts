import { TradeType } from '@/core/api/orders';
import { getCoupons, getWithdrawalVoucher, getWithdrawalVouchers, type WithdrawalVoucher } from '@/screens/wallet/api';
import { walletTexts } from '@/screens/wallet/texts';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { fen, say, yuan } from '@service/records/records';
import { rentOrdersOf } from '@service/trade/leases/leases';
import { ordersOf } from '@service/trade/orders/orders';
import { couponRecord, orderWith, vouchersOf } from '@service/trade/vouchers';
import type { User, World } from '@service/world';
import { day, serverTime } from '@service/world/time';
import { pageOf } from './flows';

/** The app knows the states by its own words. */
const words = {
  open: walletTexts.mine_benefits_not_use,
  used: walletTexts.mine_benefits_used,
  expired: walletTexts.mine_benefits_expired,
  invalid: walletTexts.mine_benefits_invalid,
};
const filters: Record<string, keyof typeof words> = { '1': 'open', '2': 'used', '3': 'expired', '4': 'invalid' };

serveSignedIn(getCoupons, ({ status, pagesIndex, pageSize }, visit) => {
  const { world, user } = visit;
  const rows = vouchersOf(world, user).flatMap((voucher) => {
    const num = orderWith(world, voucher)?.num ?? '';
    const state = num ? 'used' : (voucher.lapsed ?? 'open');
    if (filters[status] && filters[status] !== state) return [];
    return {
      ...couponRecord(voucher, visit),
      Status: say(words[state], visit),
      OrderNum: num,
      // The app has a page for these two.
      OrderTreadType: ordersOf(world).has(num) ? TradeType.purchase : rentOrdersOf(world).has(num) ? TradeType.rent : 0,
    };
  });
  return pageOf(rows, pagesIndex, pageSize);
});

/** Frees withdrawals from their fee. Money in fen. */
interface Quota {
  id: string;
  all: number;
  used: number;
  from: number;
  until: number;
}

const quotasOf = (world: World, user: User): Quota[] =>
  world.part(`quotas ${user.id}`, () => {
    const { start } = world;
    const make = (index: number, all: number, used: number, from: number, until: number): Quota => ({
      id: `${user.id}9${index}`,
      all,
      used,
      from: start + from * day,
      until: start + until * day,
    });
    return [make(1, 100_000, 30_000, -10, 50), make(2, 20_000, 20_000, -20, 40), make(3, 50_000, 12_000, -90, -30)];
  });

/** Frees a further amount from its fee, for a year. */
export function addQuota(world: World, user: User, amount: number): void {
  const quotas = quotasOf(world, user);
  quotas.unshift({
    id: `${user.id}9${quotas.length + 1}`,
    all: amount,
    used: 0,
    from: Date.now(),
    until: Date.now() + 365 * day,
  });
}

const isOver = ({ until }: Quota) => until < Date.now();
const isFree = (quota: Quota) => !isOver(quota) && quota.used < quota.all;

const quotaRecord = ({ id, all, used, from, until }: Quota): WithdrawalVoucher => ({
  ID: id,
  Quota: yuan(all),
  UsedQuota: yuan(used),
  ResidueQuota: yuan(all - used),
  CreateTime: serverTime(from),
  ExpireTime: serverTime(until),
});

serveSignedIn(getWithdrawalVouchers, ({ Status, PageIndex, PageSize }, { world, user }) =>
  pageOf(
    quotasOf(world, user)
      .filter((quota) => isOver(quota) === (Status === '3'))
      .map(quotaRecord),
    PageIndex,
    PageSize,
  ),
);

serveSignedIn(getWithdrawalVoucher, ({ withdrawalMoney }, { world, user }) => {
  const found = fen(withdrawalMoney) > 0 && quotasOf(world, user).find(isFree);
  return found ? quotaRecord(found) : null;
});

/** Uses a part of a quota for a withdrawal. The returned function gives it back. */
export function takeQuota({ world, user }: SignedVisit, id: string, part: number, amount: number): () => void {
  const quota = quotasOf(world, user).find((each) => each.id === id);
  if (!quota || !isFree(quota) || !(part > 0) || part > amount || part > quota.all - quota.used)
    return refuse(300103, ['提现免手续费券不可用', 'This voucher can’t be used']);
  quota.used += part;
  return () => void (quota.used -= part);
}
