import { CaseOrderState, CaseRole, getCaseOrder, getCaseOrders, getOpeningState } from '@/screens/box/api';
import { PayType } from '@/core/api/payments';
import { payCalls } from '@/screens/cashdesk/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { fen, say } from '@service/records/records';
import {
  caseOrdersOf,
  draftCaseOrder,
  newNumber,
  payCaseOrder,
  placeCaseOrder,
  type CaseOrder,
} from '@service/trade/cases/orders';
import { caseSetsOf, drawFillers, isOnSale } from '@service/trade/cases/sets';
import { payable } from '@service/trade/payments';
import { chosenAccount } from '@service/world/people';
import { randomFrom } from '@service/world/random';
import { pageOf } from './hall';
import { caseItemRecord, caseOrderRecord, fillerRecord, queueOf } from './records';

payable(payCalls.createWeaponCaseOrder, ({ Goods, SteamId, PayType: way }, visit) => {
  const { world, user } = visit;
  const [wanted] = Goods ?? [];
  const set = caseSetsOf(world).get(wanted?.GoodsNum ?? '');
  const count = Number(wanted?.BuyCount);
  if (!set || !wanted || !isOnSale(world, set))
    return refuse(300201, ['该套箱已下架', 'These cases are no longer on sale']);
  if (set.owner === user) refuse(300202, ['不能购买自己的武器箱', 'These cases are your own']);
  if (fen(wanted.Price) !== set.price) refuse(300201, ['价格已变更，请重新确认', 'The price has changed']);
  if (!(count > 0) || !Number.isInteger(count) || count > set.stock)
    refuse(300201, ['剩余库存数量不足', 'There aren’t that many left']);
  if (count < Math.min(set.minimum, set.stock))
    refuse(300202, [`至少购买${set.minimum}个`, `You have to open at least ${set.minimum}`]);
  const receiver = SteamId ? chosenAccount(user, SteamId) : undefined;
  const order = draftCaseOrder({ buyer: user, set, count, receiver, way: Number(way) });
  return {
    amount: [[order, set.price * count]],
    created: () => placeCaseOrder(world, order),
    paid: () => payCaseOrder(world, order),
    response: { OrderNums: [order.num] },
  };
});

function caseOrderFor({ world, user }: SignedVisit, num: string): CaseOrder {
  const order = caseOrdersOf(world).get(num);
  return order && (order.buyer === user || order.set.owner === user)
    ? order
    : refuse(3002, ['订单不存在', 'There is no such order']);
}

payable(payCalls.boxOpenPay, ({ OrderIds, PayMoney, PayType: way }, visit) => {
  const order = caseOrderFor(visit, OrderIds?.[0] ?? '');
  if (order.buyer !== visit.user || order.state !== CaseOrderState.unpaid)
    refuse(300201, ['订单状态已更新', 'This order has moved on']);
  const amount = order.price * order.count;
  if (fen(PayMoney) !== amount) refuse(300201, ['订单金额有误', 'This isn’t what the order costs']);
  const id = newNumber();
  return {
    amount: [[order, amount]],
    paid: () => {
      payCaseOrder(visit.world, order);
      order.way = Number(way ?? PayType.balance);
    },
    response: { FurnaceID: id },
    id,
  };
});

const states: Record<number, CaseOrderState> = {
  1: CaseOrderState.unpaid,
  2: CaseOrderState.opening,
  3: CaseOrderState.completed,
  4: CaseOrderState.cancelled,
};

serveSignedIn(getCaseOrders, ({ RoleType, OrderType, PageIndex, PageSize }, visit) => {
  const isOwner = Number(RoleType) === CaseRole.owner;
  const orders = [...caseOrdersOf(visit.world).values()]
    .filter(({ buyer, set }) => (isOwner ? set.owner : buyer) === visit.user)
    .filter(({ state }) => !Number(OrderType) || state === states[Number(OrderType)])
    .sort((one, other) => other.at - one.at);
  const { PageResult, TotalRecord } = pageOf(orders, PageIndex, PageSize);
  return { PageResult: PageResult.map((order) => caseOrderRecord(order, visit)), TotalRecord };
});

serveSignedIn(getCaseOrder, ({ OrderNum }, visit) => caseOrderRecord(caseOrderFor(visit, OrderNum), visit));

const FILLERS = 44;

serveSignedIn(getOpeningState, ({ OrderNum }, visit) => {
  const order = caseOrderFor(visit, OrderNum);
  const { set, stage, items, count } = order;
  if (order.state === CaseOrderState.cancelled) refuse(300201, ['订单已取消', 'This order was cancelled']);
  return {
    Status: stage,
    ...queueOf(order),
    Animation: {
      BoxImg: set.box.icon,
      BoxName: say(set.box.name, visit),
      TotalCount: count,
      ResultCount: items.length,
      Results: items.map((item) => caseItemRecord(item, visit)),
      ImgItems: drawFillers(visit.world, set.box, FILLERS, randomFrom(`reel ${order.num}`)).map(fillerRecord),
    },
  };
});
