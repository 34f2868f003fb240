import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { TradeType } from '@/core/api/orders';
import { payCalls } from '@/screens/cashdesk/api';
import { buyOutSums } from '@/trade/leases/lease';
import { refuse, type SignedVisit } from '@service/core/dispatch';
import { fen } from '@service/records/records';
import { movedOn } from '@service/trade/orders/delivery';
import { payable, type Bill } from '@service/trade/payments';
import { isLet, rentOrderFor, wholeRentOf, type RentOrder } from '@service/trade/leases/leases';
import { buyOut, overtimeOf, renewLease } from '@service/trade/leases/delivery';
import { rentRecord, TRIPLE_DAYS } from '@service/trade/leases/records';
import { Flow, passOn } from '@service/trade/wallets';
import { daysLeft } from './orders';

/** What renters pay while a lease runs, or after it went wrong. */

function bill(
  [num = '']: string[],
  visit: SignedVisit,
  draft: (order: RentOrder) => { amount: Bill['amount']; paid: (now: RentOrder) => void },
): Bill {
  const { world, user } = visit;
  const order = rentOrderFor(visit, num);
  if (order.renter !== user) movedOn();
  const { amount, paid } = draft(order);
  return {
    amount,
    paid: () => {
      // If the item was sold meanwhile, the lease goes on with its new owner.
      const now = rentOrderFor(visit, num);
      passOn(world, order, now);
      paid(now);
    },
    reason: { flow: Flow.rentIn, order: { num, tradeType: TradeType.rent, role: 'buyer' } },
  };
}

payable(payCalls.reletDayPayOrders, ({ OrderIds, ReletDay }, visit) =>
  bill(OrderIds, visit, (order) => {
    const more = Number(ReletDay);
    const plain = order.maxDays - order.days;
    // The days at three times the rent come once the plain ones are used up.
    const multiple = plain > 0 ? 1 : 3;
    const most = plain > 0 ? plain : plain + TRIPLE_DAYS;
    if (!isLet(order) || order.state === LeaseState.returning) movedOn();
    if (!Number.isInteger(more) || more < 1 || more > most)
      refuse(300104, ['续租天数有误', 'It can’t be renewed for so many days']);
    const amount = order.price * more * multiple;
    return { amount: [[order, amount]], paid: (now) => renewLease(visit.world, now, { amount, days: more, multiple }) };
  }),
);

payable(payCalls.buyoutPayOrders, ({ OrderIds }, visit) =>
  bill(OrderIds, visit, (order) => {
    if (!isLet(order) || order.step === LeaseStep.protected) movedOn();
    const due = { PayAmount: overtimeOf(order) / 100, EarlyDay: daysLeft(order) };
    const { total, rent } = buyOutSums(rentRecord(order, visit), due);
    // On credit, only the days that are over are paid.
    const waived = (order.security === '301' ? wholeRentOf(order) - fen(rent) : 0) - overtimeOf(order);
    return { amount: [[order, fen(total)]], paid: (now) => buyOut(visit.world, now, waived) };
  }),
);

payable(payCalls.breachPayOrders, ({ OrderIds }, visit) =>
  bill(OrderIds, visit, ({ penalty }) => {
    if (!penalty || penalty.amount <= penalty.recovered) return movedOn();
    return { amount: penalty.amount - penalty.recovered, paid: () => void (penalty.recovered = penalty.amount) };
  }),
);
