import { checkRentOrders, getRentOrder, getRentOrders, LeaseRole, LeaseState, LeaseStep } from '@/core/api/rentOrders';
import {
  cancelRentOrder as cancelCall,
  getBreachPenalty,
  getBuyOutAmount,
  getIsTradable,
  returnItem as returnCall,
  withdrawReturn as withdrawCall,
} from '@/screens/rentorders/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { say, yuan } from '@service/records/records';
import { movedOn } from '@service/trade/orders/delivery';
import { PATIENCE } from '@service/trade/orders/records';
import {
  compensationFor,
  incomeFrom,
  isDeliverable,
  isLet,
  rentOrderFor,
  rentOrderOf,
  rentOrdersOf,
  whoseRentTurn,
  type RentOrder,
} from '@service/trade/leases/leases';
import { cancelRentOrder, daysLate, overtimeOf, returnItem, withdrawReturn } from '@service/trade/leases/delivery';
import { rentNews, rentRecord, rentRow } from '@service/trade/leases/records';
import type { Name } from '@service/world/terms';
import { day, serverTime } from '@service/world/time';
import { matchesWords, page } from '../home/market';

/** Leases, for their renters and their owners. */

serveSignedIn(getRentOrders, (query, visit) => {
  const { world, user } = visit;
  const role = Number(query.UserRole) === LeaseRole.owner ? 'owner' : 'renter';
  const found = [...rentOrdersOf(world).values()]
    .filter(
      (order) =>
        order[role] === user &&
        (role === 'owner' || !order.soldAs) &&
        order.asset.type.game === String(query.GameId) &&
        (!query.Status?.length || query.Status.includes(String(order.state))) &&
        (!query.ExtensionTab || query.ExtensionTab === String(order.mark)) &&
        matchesWords(order.asset.type, query.GoodsName ?? '', order.num),
    )
    .sort((one, other) => other.orderedAt - one.orderedAt);
  return { PageResult: page(found, query).map((order) => rentRow(order, visit)), TotalRecord: found.length };
});

serveSignedIn(checkRentOrders, (numbers, visit) => numbers.map((num) => rentNews(rentOrderFor(visit, num), visit)));
serveSignedIn(getRentOrder, ({ orderId }, visit) => {
  const order = rentOrderFor(visit, orderId);
  const record = rentRecord(order, visit);
  // What the owner will get for the item.
  const sold = order.state === LeaseState.boughtOut ? compensationFor(order) : 0;
  return order.owner === visit.user
    ? { ...record, RentAmount: yuan(incomeFrom({ waived: -overtimeOf(order), ...order }) + sold) }
    : record;
});

/** A lease of which the user is the renter. */
function rented(num: string, visit: SignedVisit): RentOrder {
  const order = rentOrderFor(visit, num);
  return order.renter === visit.user ? order : movedOn();
}

const cancelled: Name = ['租客取消了订单', 'The renter cancelled it'];

serveSignedIn(cancelCall, ({ OrderId }, visit) => {
  const order = rented(OrderId, visit);
  const isLate = whoseRentTurn(order) !== visit.user && Date.now() - order.since >= PATIENCE;
  if (order.state === LeaseState.handOver && isDeliverable(order) && !isLate)
    refuse(1100102, ['出租方仍在发货时间内，暂不能取消', 'The owner still has time to deliver']);
  cancelRentOrder(visit.world, order, { renter: cancelled, owner: cancelled });
  return true;
});

/** The days that a renter still has. */
export const daysLeft = ({ endsAt }: RentOrder): number => Math.max(0, Math.floor((endsAt - Date.now()) / day));

serveSignedIn(getBuyOutAmount, ({ orderId }, visit) => {
  const order = rented(orderId, visit);
  if (!isLet(order) || order.step === LeaseStep.protected) movedOn();
  return { PayAmount: yuan(overtimeOf(order)), EarlyDay: daysLeft(order), TimeoutDay: daysLate(order) };
});

serveSignedIn(getIsTradable, ({ asserId }, { world }) => {
  const asset = world.assets.get(asserId);
  const lease = asset && rentOrderOf(asset, world);
  return { Tradable: !!asset && lease?.step !== LeaseStep.protected && asset.tradableAt <= Date.now() };
});

serveSignedIn(returnCall, ({ OrderId }, visit) => {
  const order = rented(OrderId, visit);
  const isLate = order.state === LeaseState.overdue && order.step === LeaseStep.none;
  if ((order.state !== LeaseState.running && !isLate) || order.step === LeaseStep.protected) movedOn();
  returnItem(visit.world, order);
  return true;
});

serveSignedIn(withdrawCall, ({ OrderId }, visit) => {
  withdrawReturn(visit.world, rented(OrderId, visit));
  return true;
});

serveSignedIn(getBreachPenalty, (numbers, visit) =>
  numbers.flatMap((num) => {
    const { penalty } = rented(num, visit);
    return penalty
      ? {
          Remark: say(['逾期未归还租赁饰品', 'The rented item wasn’t returned in time'], visit),
          ClaimAmount: yuan(penalty.amount),
          RecoverAmount: yuan(penalty.recovered),
          CreateTime: serverTime(penalty.at),
        }
      : [];
  }),
);
