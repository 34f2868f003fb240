import { OrderState } from '@/core/api/orders';
import { getRentCurves, getSaleCurves, getTradeRecords, type PriceCurve, type TradeRecord } from '@/screens/sku/api';
import { serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { iconOf, say, yuan } from '@service/records/records';
import { ordersOf, type Order } from '@service/trade/orders/orders';
import { requestsOf } from '@service/trade/purchaseRequests';
import type { ItemType } from '@service/world';
import { randomFrom } from '@service/world/random';
import { phases, type Name } from '@service/world/terms';
import { day, hour, momentOf, serverTime } from '@service/world/time';

/** An item type's past: its latest trades, and its prices day by day. */

const sales: Name[] = [
  ['在售', 'Sale'],
  ['求购', 'Request'],
  ['还价', 'Offer'],
];
const rentals: Name[] = [
  ['短租', 'Short lease'],
  ['长租', 'Long lease'],
];

const unpaid: readonly OrderState[] = [OrderState.unpaid, OrderState.cancelled];

/** Sales on this service come first. */
const realSales = (type: ItemType, { world }: SignedVisit): Order[] =>
  [...ordersOf(world).values()]
    .filter(({ listing, state }) => listing.asset.type === type && !listing.items && !unpaid.includes(state))
    .sort((one, other) => other.orderedAt - one.orderedAt);

serveSignedIn(getTradeRecords, ({ goodsId, hashName = '', gameId, recordType, count }, visit) => {
  const { world } = visit;
  const type = goodsId ? world.itemType(goodsId) : world.itemTypeNamed(gameId === '570' ? '570' : '730', hashName);
  if (!type) return [];
  const isRent = recordType === '2';
  const random = randomFrom(`${world.seed} records ${type.id} ${recordType}`);
  const price = isRent ? world.offers(type, 'rent').bottom || type.price * 0.0015 : type.price;
  const GoodsIcon = iconOf(type);
  let at = world.start;
  const earlier = Array.from({ length: isRent && !type.rentable ? 0 : 10 }, (): TradeRecord => {
    at -= (random.between(0.5, 30) * hour) / type.heat;
    const kind = say(random.pick(isRent ? rentals : sales), visit);
    return {
      GoodsIcon,
      Price: yuan(Math.max(1, Math.round(price * random.between(0.92, 1.12)))),
      TradeType: isRent ? '' : kind,
      RentType: isRent ? kind : '',
      Time: serverTime(at),
    };
  });
  const real = isRent ? [] : realSales(type, visit);
  return [
    ...real.map((order): TradeRecord => ({
      GoodsIcon,
      Price: yuan(order.price),
      TradeType: say(sales[0]!, visit),
      RentType: '',
      Time: serverTime(order.orderedAt),
    })),
    ...earlier,
  ].slice(0, Number(count));
});

/** Waves of different lengths, with a little noise: the same value for the same day at every request. */
function levelOn(date: number, seed: string): number {
  const random = randomFrom(seed);
  const wave = (length: number, height: number) =>
    Math.sin((date / length + random()) * 2 * Math.PI) * height * random.between(0.5, 1);
  return 1 + wave(290, 0.14) + wave(83, 0.07) + wave(19, 0.03) + (randomFrom(`${seed} ${date}`)() - 0.5) * 0.03;
}

/** Prices for each day from one date to another, which end at today's. Without a price today there is no curve. */
function curve(PriceType: number, today: number, seed: string, from: string, to: string): PriceCurve[] {
  if (!today) return [];
  const dayOf = (moment: number) => Math.floor((moment + 8 * hour) / day);
  const now = dayOf(Date.now());
  const [first, last] = [from, to].map((date) => dayOf(momentOf(`${date} 00:00:00`)));
  const Data: { Time: string; Price: number }[] = [];
  for (let date = Math.max(first!, now - 365); date <= Math.min(last!, now); date++)
    Data.push({
      Time: serverTime(date * day - 8 * hour).slice(0, 10),
      Price: yuan(Math.max(1, (today * levelOn(date, seed)) / levelOn(now, seed))),
    });
  return [{ PriceType, Data }];
}

serveSignedIn(getSaleCurves, ({ goodsId, startDate, endDate, style }, { world }) => {
  const type = world.itemType(goodsId);
  if (!type) return [];
  const phase = phases.find(({ label }) => label.some((name) => name === style));
  const worth = phase?.worth ?? 1;
  // The best price comes first. Who wants a ruby doesn't pay as much for the other styles.
  const wanted = requestsOf(world)
    .get(type)
    ?.find((request) => !style || !request.phase || request.phase.label === phase?.label);
  const line = (kind: number, today: number) =>
    curve(kind, today, `${type.id} ${style ?? ''} ${kind}`, startDate, endDate);
  return [
    ...line(1, world.offers(type, 'sale').bottom * worth),
    ...line(2, type.price * 1.36 * worth),
    ...line(3, wanted?.price ?? 0),
  ];
});

serveSignedIn(getRentCurves, ({ goodsId, startDate, endDate }, { world }) => {
  const type = world.itemType(goodsId);
  if (!type) return [];
  const long = [...world.offered(type, 'rent')].map(({ rent }) => rent!.longPrice);
  const line = (kind: number, today: number) => curve(kind, today, `${type.id} rent ${kind}`, startDate, endDate);
  return [
    ...line(1, world.offers(type, 'rent').bottom),
    ...line(2, long.length ? Math.min(...long) : 0),
    ...line(3, world.offers(type, 'sale').bottom),
  ];
});
