import { OrderState, TradeType } from '@/core/api/orders';
import type { MaterialUse } from '@/trade/furnace/payments';
import { FurnaceState, SlotState } from '@/trade/furnace/records';
import { refuse, type SignedVisit } from '@service/core/dispatch';
import { later } from '@service/core/later';
import type { Asset, Listing, SteamAccount, User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { day } from '@service/world/time';
import { canReplace, fillSlot, fits, freeSlot, furnacesOf, reserve, type Furnace, type Slot } from './furnaces';
import { onOrder, type Order } from '../orders/orders';
import { statusOf } from '../stock';
import { offerSources, type SteamOffer } from '../steamOffers';

/** How own items and bought ones get into the slots of a furnace. */

/** What a payment for materials does besides buying them: see `areas/cashdesk/purchases.ts`. */
interface MaterialPurchase {
  /** The account that the items go to. */
  receiver: SteamAccount;
  /** Runs once the orders exist, in the order of the listings. */
  placed: (orders: readonly Order[]) => void;
}

interface PurchaseFields {
  FurnaceId?: string;
  OrderType: TradeType;
}

/** By `ReplaceBusinessType`. Each area adds what it takes materials for. */
export const materialPurchases: Partial<
  Record<MaterialUse, (sent: PurchaseFields, listings: readonly Listing[], visit: SignedVisit) => MaterialPurchase>
> = {};

/** Whatever is filled like a furnace. Cloud replaces add theirs. */
export const furnaceSources: ((world: World) => Iterable<Furnace>)[] = [(world) => furnacesOf(world).values()];
const allFurnaces = (world: World): Furnace[] => furnaceSources.flatMap((source) => [...source(world)]);

export const furnaceToFill = (id: unknown, { world }: SignedVisit): Furnace => {
  const furnace = allFurnaces(world).find((one) => one.id === String(id));
  return furnace?.state === FurnaceState.pooling
    ? furnace
    : refuse(500, ['该熔炉已不在拼炉中，请刷新后查看', 'This furnace isn’t being filled any more']);
};

/** The furnace that a slot belongs to, with the slot. */
export function slotToFill(id: unknown, visit: SignedVisit): { furnace: Furnace; slot: Slot } {
  for (const furnace of allFurnaces(visit.world)) {
    const slot = furnace.slots.find((one) => one.id === String(id));
    if (slot) return { furnace: furnaceToFill(furnace.id, visit), slot };
  }
  return refuse(3002, ['该材料位不存在', 'There is no such slot']);
}

const full = () =>
  refuse(500, [
    '所选材料超出熔炉的空位，请重新选择',
    'There aren’t enough free slots for these items. Please choose again.',
  ]);

/** A free slot for each item. With `only`, that slot takes one substitute. */
export function chooseSlots(furnace: Pick<Furnace, 'slots'>, items: readonly Asset[], only?: Slot): Slot[] {
  const chosen = new Map<Slot, Asset>();
  /** An item takes the slot of another one that can go elsewhere: each slot has a wear of its own. */
  const place = (item: Asset, tried = new Set<Slot>()): boolean =>
    furnace.slots.some((slot) => {
      const takes = only ? slot === only && canReplace(slot, item) : fits(slot, item);
      if (slot.state !== SlotState.empty || tried.has(slot) || !takes) return false;
      tried.add(slot);
      const other = chosen.get(slot);
      if (other && !place(other, tried)) return false;
      chosen.set(slot, item);
      return true;
    });
  if (!items.length || !items.every((item) => place(item))) return full();
  return items.map((item) => [...chosen].find(([, one]) => one === item)![0]);
}

/** Free to be given away, or already where it belongs. */
export const isFree = (asset: Asset, furnace: Furnace): boolean =>
  statusOf(asset) === 1 && (asset.account === furnace.receiver || asset.tradableAt <= Date.now());

/** What the owner could put on sale for those who add materials. */
export const itemsToList = (furnace: Furnace): Asset[] =>
  furnace.takesSubstitutes && furnace.state === FurnaceState.pooling
    ? [...furnace.receiver.inventory].filter(
        (asset) =>
          furnace.slots.some((slot) => slot.state === SlotState.empty && fits(slot, asset)) &&
          asset.tradableAt <= Date.now() &&
          isFree(asset, furnace),
      )
    : [];

const random = randomFrom(`materials ${Date.now()}`);

/** Own items that a trade offer takes to a furnace. */
interface Journey {
  id: string;
  furnace: Furnace;
  from: SteamAccount;
  items: { slot: Slot; asset: Asset }[];
  by: User;
  since: number;
}
const journeysOf = (world: World): Map<string, Journey> => world.part('materialJourneys', () => new Map());

/** How long a trade offer waits before it is confirmed by itself. */
const TRAVEL = 30_000;

function arrive(world: World, { id, furnace, items, by }: Journey): void {
  if (!journeysOf(world).delete(id)) return;
  if (furnace.state !== FurnaceState.pooling) return;
  for (const { slot, asset } of items) {
    world.handOver(slot, furnace.receiver, Date.now() + 7 * day);
    fillSlot(furnace, slot, by, asset, world, asset);
  }
}

/** Own items go into slots: at once from the receiving account, else by one Steam trade offer for each account. */
export function supply(
  world: World,
  furnace: Furnace,
  slots: readonly Slot[],
  assets: readonly Asset[],
  by: User,
): void {
  const journeys = new Map<SteamAccount, Journey>();
  assets.forEach((asset, at) => {
    const slot = slots[at]!;
    const from = asset.account;
    world.hold([asset], slot);
    if (from === furnace.receiver) return fillSlot(furnace, slot, by, asset, world, asset);
    reserve(furnace, slot, by);
    Object.assign(slot, { item: asset, asset });
    const journey = journeys.get(from) ?? { id: random.digits(10), furnace, from, items: [], by, since: Date.now() };
    journey.items.push({ slot, asset });
    journeys.set(from, journey);
  });
  for (const journey of journeys.values()) {
    journeysOf(world).set(journey.id, journey);
    later(TRAVEL, () => arrive(world, journey));
  }
}

offerSources.push((world, account) =>
  [...journeysOf(world).values()]
    .filter(({ from, furnace }) => from === account && furnace.state === FurnaceState.pooling)
    .map((journey): SteamOffer => ({
      id: journey.id,
      partner: journey.furnace.receiver,
      isOurs: true,
      isToConfirm: true,
      gives: journey.items.map(({ asset }) => asset.type),
      receives: [],
      since: journey.since,
      agree: () => arrive(world, journey),
      decline: () => {
        if (journeysOf(world).delete(journey.id))
          journey.items.forEach(({ slot }) => freeSlot(journey.furnace, slot, world));
      },
    })),
);

/** Bought materials fill their slots once they are delivered. */
const bought = (world: World): Map<string, { furnace: Furnace; slot: Slot }> =>
  world.part('boughtMaterials', () => new Map());

export function reserveFor(world: World, furnace: Furnace, slots: readonly Slot[], orders: readonly Order[]): void {
  orders.forEach((order, at) => {
    const slot = slots[at]!;
    bought(world).set(order.num, { furnace, slot });
    reserve(furnace, slot, order.buyer, order.num);
    slot.item = order.listing.asset;
  });
}

onOrder((world, order) => {
  const found = bought(world).get(order.num);
  if (!found) return;
  const { furnace, slot } = found;
  if (order.state === OrderState.cancelled) {
    freeSlot(furnace, slot, world);
    bought(world).delete(order.num);
  } else if (order.state === OrderState.settling) {
    const { asset } = order.listing;
    // Unless the furnace has ended meanwhile.
    if (slot.order === order.num) fillSlot(furnace, slot, order.buyer, asset, world, asset);
    bought(world).delete(order.num);
  }
});
