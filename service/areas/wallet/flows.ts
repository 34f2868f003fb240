import { getFlows, getFlowTotals, type FlowFilter } from '@/screens/wallet/api';
import { serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { say, yuan } from '@service/records/records';
import { ordersOf } from '@service/trade/orders/orders';
import { Flow, type Movement } from '@service/trade/wallets';
import type { Name } from '@service/world/terms';
import { serverTime } from '@service/world/time';
import { movementsOf } from './history';

const names: Record<Flow, Name> = {
  [Flow.recharge]: ['充值', 'Top-up'],
  [Flow.withdrawal]: ['提现', 'Withdrawal'],
  [Flow.sale]: ['出售', 'Sale'],
  [Flow.rentOut]: ['出租', 'Rented out'],
  [Flow.rentIn]: ['租入', 'Rent'],
  [Flow.purchase]: ['购买', 'Purchase'],
  [Flow.purchaseRequest]: ['求购', 'Purchase request'],
  [Flow.refund]: ['退款', 'Refund'],
  [Flow.transferIn]: ['转入', 'Transferred in'],
  [Flow.transferOut]: ['转出', 'Transferred out'],
  [Flow.locked]: ['锁定金额', 'Locked'],
  [Flow.adjusted]: ['金额调整', 'Adjustment'],
  [Flow.deposit]: ['押金', 'Deposit'],
  [Flow.compensation]: ['赔付', 'Compensation'],
};

/** A page of a list. */
export function pageOf<Row>(rows: readonly Row[], index: unknown, size: unknown) {
  const [page, length] = [Number(index) || 1, Number(size) || 20];
  return { PageResult: rows.slice((page - 1) * length, page * length), TotalRecord: rows.length };
}

/** Some requests name the first of a month "2025-03-1". */
export const momentOfMonth = (text: string): number =>
  Date.parse(`${text.replace(/-(\d)(?= )/, '-0$1').replace(' ', 'T')}+08:00`);

/** Movements of the balance that a filter lets through. */
function find({ Type, StartTime, EndTime }: FlowFilter, { world, user }: SignedVisit): Movement[] {
  const [from, to] = [momentOfMonth(StartTime), momentOfMonth(EndTime)];
  return movementsOf(world, user).filter(
    ({ purse, flow, at }) =>
      purse === 'balance' && at >= from && at <= to + 999 && (Type.includes(0) || Type.includes(flow)),
  );
}

serveSignedIn(getFlows, (sent, visit) => {
  const { PageResult, TotalRecord } = pageOf(find(sent, visit), sent.PageIndex, sent.PageSize);
  return {
    TotalRecord,
    PageResult: PageResult.map(({ flow, at, amount, order }) => {
      const { discount = 0, preSale } = (order && ordersOf(visit.world).get(order.num)) ?? {};
      return {
        SubType: say(names[flow], visit),
        CreateTime: serverTime(at),
        ChangeMoney: `${amount > 0 ? '+' : ''}${yuan(amount).toFixed(2)}`,
        Face: amount < 0 ? yuan(discount) : 0,
        SellType: order ? (order.role === 'buyer' ? 2 : 1) : 0,
        OrderType: order?.tradeType ?? 0,
        SerialNum: order?.num ?? '',
        IsPreSale: !!preSale,
      };
    }),
  };
});

serveSignedIn(getFlowTotals, (sent, visit) => {
  const amounts = find(sent, visit).map(({ amount }) => amount);
  const total = (sign: 1 | -1) => yuan(amounts.filter((each) => each * sign > 0).reduce((sum, each) => sum + each, 0));
  return { InCome: total(1), Expenditure: Math.abs(total(-1)) };
});
