import { OrderState, TradeType } from '@/core/api/orders';
import { PriceLimit } from '@/screens/luckyfurnace/api';
import { MaterialUse } from '@/trade/furnace/payments';
import { refuse, type SignedVisit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { later, plan } from '@service/core/later';
import type { Asset, Demo, ItemType, SteamAccount, User, World } from '@service/world';
import { needAccount } from '@service/world/people';
import { randomFrom, type Random } from '@service/world/random';
import { day } from '@service/world/time';
import {
  drawOutcome,
  gradeOf,
  isMaterial,
  makeOutcome,
  priceOf,
  simulate,
  type Material,
  type Outcome,
} from '../formulas/formulas';
import { materialPurchases } from '../furnaces/materials';
import { onOrder, ordersOf } from '../orders/orders';
import { offerSources, type SteamOffer } from '../steamOffers';

/** Lucky furnaces: ten materials of one grade from several users, one of whom gets what comes out. Money in fen. */

export const SLOTS = 10;

export interface LuckySlot {
  id: string;
  by: User;
  item: { type: ItemType; wear?: number };
  isAdded: boolean;
  /** The item itself, where it is one of the service's. */
  asset?: Asset;
  /** It is being bought. */
  order?: string;
  /** Its trade offer waits since then. */
  since: number;
}

export interface LuckyFurnace {
  id: string;
  num: string;
  /** Of the materials, 1 to 5. They share exterior and quality, too. */
  grade: number;
  exterior: NonNullable<ItemType['exterior']>;
  quality: ItemType['quality'];
  /** The platform's Steam account that holds the materials. */
  receiver: SteamAccount;
  slots: LuckySlot[];
  createdAt: number;
  /** Traders leave the last slot to the user. */
  isKept: boolean;
  /** Decided beforehand: it counts for nobody’s luck. */
  winner?: User;
  /** It is full since then, and trades up. */
  fullAt?: number;
  result?: LuckyResult;
}

export interface LuckyResult extends Outcome {
  at: number;
  value: number;
  winner: User;
  /** What runs past before the outcome stops in the middle. */
  reel: ItemType[];
  /** Ids of the users who have opened it. */
  openedBy: Set<string>;
}

/** What somebody has won. */
export interface LuckyPrize {
  id: string;
  owner: User;
  asset: Asset;
  wonAt: number;
  /** 0 held by the platform, 1 on its way to Steam, 2 there, 3 in another furnace. */
  state: 0 | 1 | 2 | 3;
}

interface State {
  furnaces: Map<string, LuckyFurnace>;
  prizes: Map<string, LuckyPrize>;
  /** How many furnaces have traded up with something of a user's, by id. */
  turns: Map<string, number>;
  random: Random;
}

const TRADE_UP = 8_000;
const TRAVEL = 30_000;

export const demo: Demo<State> = {};
export const luckyOf = (world: World): State =>
  world.part(
    'luckyFurnaces',
    () => ({
      furnaces: new Map(),
      prizes: new Map(),
      turns: new Map(),
      random: randomFrom(`${world.seed} lucky furnaces`),
    }),
    demo,
  );

const isPooling = ({ fullAt }: LuckyFurnace): boolean => fullAt === undefined;
export const hasRoom = (furnace: LuckyFurnace): boolean => isPooling(furnace) && furnace.slots.length < SLOTS;

/** What furnaces of a grade are made of. */
export const typesOfGrade = (grade: number, world: World): ItemType[] =>
  world.part(`lucky types ${grade}`, () =>
    world.types.filter((type) => type.game === '730' && isMaterial(type, world) && gradeOf(type) === grade),
  );

export const fitsLucky = ({ exterior, quality }: LuckyFurnace, type: ItemType): boolean =>
  type.exterior?.key === exterior.key && type.quality.key === quality.key;

/** The platform's accounts, one for each grade. */
const receiverOf = (grade: number, world: World): SteamAccount => world.traders[grade + 10]!.accounts[0]!;

/** A furnace for items like this one. */
export function openLucky(world: World, type: ItemType, state = luckyOf(world)): LuckyFurnace {
  const grade = gradeOf(type);
  const furnace: LuckyFurnace = {
    id: state.random.digits(9),
    num: `XY${state.random.digits(8)}`,
    grade,
    exterior: type.exterior!,
    quality: type.quality,
    receiver: receiverOf(grade, world),
    slots: [],
    createdAt: Date.now(),
    isKept: false,
  };
  state.furnaces.set(furnace.id, furnace);
  return furnace;
}

/** What doesn't fit can't be traded up with the others. */
function needFit(furnace: LuckyFurnace, type: ItemType): void {
  if (furnace.grade !== gradeOf(type) || !fitsLucky(furnace, type))
    refuse(500, ['该饰品不符合此炉的要求', 'This item doesn’t fit the furnace']);
}

/** Puts a material into the next slot. It may still be on its way. */
export function addToLucky(
  world: World,
  furnace: LuckyFurnace,
  slot: Pick<LuckySlot, 'by' | 'item'> & Partial<LuckySlot>,
): LuckySlot {
  needFit(furnace, slot.item.type);
  const made: LuckySlot = { id: luckyOf(world).random.digits(9), isAdded: true, since: Date.now(), ...slot };
  // What is being bought is held by its order.
  if (made.asset && !made.order) world.hold([made.asset], made);
  furnace.slots.push(made);
  noteChange(world, furnace);
  return made;
}

const tellOf = ({ slots }: LuckyFurnace): void => hub.tell(...slots.map(({ by }) => by));

/** Something has come or gone: everybody with a part in it is told, and a full one trades up. */
function noteChange(world: World, furnace: LuckyFurnace): void {
  tellOf(furnace);
  if (isPooling(furnace) && furnace.slots.length === SLOTS && furnace.slots.every(({ isAdded }) => isAdded))
    closeLucky(world, furnace);
}

/** It is full, and trades up a little later. */
export function closeLucky(world: World, furnace: LuckyFurnace, fullAt = Date.now()): void {
  furnace.fullAt = fullAt;
  plan(furnace, fullAt + TRADE_UP, () => furnace.result ?? tradeUp(world, furnace));
}

function arriveInLucky(world: World, furnace: LuckyFurnace, slot: LuckySlot): void {
  if (!furnace.slots.includes(slot)) return;
  world.hold([slot.asset!], slot);
  slot.isAdded = true;
  noteChange(world, furnace);
}

/** Frees a slot. A furnace that nobody has put anything into is gone. */
export function leaveLucky(world: World, furnace: LuckyFurnace, slot: LuckySlot): void {
  tellOf(furnace);
  world.release(slot);
  furnace.slots = furnace.slots.filter((one) => one !== slot);
  noteChange(world, furnace);
  if (!furnace.slots.length) luckyOf(world).furnaces.delete(furnace.id);
}

/** A user wins their first furnace, and then every second one. */
function winnerOf({ slots }: LuckyFurnace, world: World, { turns, random }: State): User {
  const users = [...new Set(slots.map(({ by }) => by))];
  const people = users.filter((user) => !world.traders.includes(user));
  const traders = users.filter((user) => world.traders.includes(user));
  const turnOf = ({ id }: User) => turns.get(id) ?? 0;
  const winner = people.find((user) => turnOf(user) % 2 === 0) ?? (traders.length ? random.pick(traders) : people[0]!);
  for (const user of people) turns.set(user.id, turnOf(user) + 1);
  return winner;
}

const REEL = 40;
/** Where the reel stops, counted from 0. */
const STOP = 29;

export function tradeUp(world: World, furnace: LuckyFurnace): LuckyResult {
  const state = luckyOf(world);
  const { random } = state;
  const materials = furnace.slots.map(({ id, item }, sort): Material => ({ id, ...item, source: 2, sort }));
  const simulation = simulate(materials, world);
  const outcome = drawOutcome(simulation, random);
  for (const slot of furnace.slots) if (slot.asset) world.useUp(slot);
  tellOf(furnace);
  const reel = Array.from({ length: REEL }, () => random.pick(simulation.outcomes).type);
  reel[STOP] = outcome.type;
  furnace.result = {
    ...outcome,
    at: Date.now(),
    value: priceOf(outcome.type, world),
    winner: furnace.winner ?? winnerOf(furnace, world, state),
    reel,
    openedBy: new Set(),
  };
  return furnace.result;
}

/** The winner has opened the result: the platform keeps the item until its cool-down is over. */
export function givePrize(
  world: World,
  owner: User,
  outcome: Pick<Outcome, 'type' | 'wear'>,
  { random, prizes }: State,
  coolDown = 7 * day,
): LuckyPrize {
  const asset = makeOutcome(world, outcome, needAccount(owner), random, Date.now() + coolDown);
  const prize: LuckyPrize = {
    id: random.digits(9),
    owner,
    asset,
    wonAt: Date.now(),
    state: 0,
  };
  world.keep(asset, prize);
  movePrize(world, prize, 0, asset.tradableAt);
  prizes.set(prize.id, prize);
  return prize;
}

/** The platform keeps it until its cool-down is over, and then sends it. */
export function movePrize(world: World, prize: LuckyPrize, state: LuckyPrize['state'], until = Infinity): void {
  const { account, tradableAt } = prize.asset;
  prize.state = state;
  if (state === 2) world.handOver(prize, account, tradableAt);
  if (state === 3) world.useUp(prize);
  plan(prize, until, () =>
    state === 0 ? movePrize(world, prize, 1, Date.now() + TRAVEL) : movePrize(world, prize, 2),
  );
}

export const luckyToFill = (id: unknown, { world }: SignedVisit): LuckyFurnace => {
  const furnace = luckyOf(world).furnaces.get(String(id));
  return furnace && hasRoom(furnace)
    ? furnace
    : refuse(500, ['该幸运合炉已满，请刷新后查看', 'This lucky furnace has filled up. Please look again.']);
};

/** The highest grades are for those who have traded before. */
export const mayUseHighGrades = ({ user, world }: SignedVisit): boolean => user.since < world.start;
export function needGrade(grade: number, visit: SignedVisit): void {
  if (grade > 3 && !mayUseHighGrades(visit)) refuse(500, highGradeTip);
}
export const highGradeTip = [
  '完成过交易的用户才可参与受限炉和保密炉',
  'Restricted and classified furnaces open after your first trades',
] as const;

/** An own item travels to the furnace by a trade offer. */
export function sendToLucky(world: World, furnace: LuckyFurnace, asset: Asset, by: User): void {
  const slot = addToLucky(world, furnace, { by, item: asset, asset, isAdded: false });
  later(TRAVEL, () => confirmOffer(world, furnace, slot));
}

function confirmOffer(world: World, furnace: LuckyFurnace, slot: LuckySlot): void {
  const { asset } = slot;
  if (slot.isAdded || !asset || !furnace.slots.includes(slot)) return;
  world.handOver(slot, furnace.receiver, Date.now() + 7 * day);
  arriveInLucky(world, furnace, slot);
}

offerSources.push((world, account) =>
  [...luckyOf(world).furnaces.values()].flatMap((furnace) =>
    furnace.slots
      .filter(({ asset, isAdded, order }) => !isAdded && !order && asset?.account === account)
      .map((slot): SteamOffer => ({
        id: slot.id,
        partner: furnace.receiver,
        isOurs: true,
        isToConfirm: true,
        gives: [slot.item.type],
        receives: [],
        since: slot.since,
        agree: () => confirmOffer(world, furnace, slot),
        decline: () => leaveLucky(world, furnace, slot),
      })),
  ),
);

const [WARNING, ONE_ITEM, ONE_DAY] = [100_00, 500_00, 1000_00];

/** What keeps a user from buying a material at this price, or warns them. */
export function limitFor(price: number, { user, world }: SignedVisit): PriceLimit {
  const today = [...ordersOf(world).values()]
    .filter(
      ({ buyer, tradeType, state, orderedAt }) =>
        buyer === user &&
        tradeType === TradeType.furnaceGift &&
        state !== OrderState.cancelled &&
        orderedAt > Date.now() - day,
    )
    .reduce((sum, order) => sum + order.price, 0);
  if (price >= ONE_ITEM) return PriceLimit.ofItem;
  if (today + price > ONE_DAY) return PriceLimit.ofDay;
  return price >= WARNING ? PriceLimit.warning : PriceLimit.none;
}

/** Bought materials take their slot at once, and fill it when they are delivered. */
materialPurchases[MaterialUse.luckyFurnace] = ({ FurnaceId }, [listing], visit) => {
  const { world } = visit;
  const { asset } = listing!;
  const known = FurnaceId ? luckyToFill(FurnaceId, visit) : undefined;
  if (known) needFit(known, asset.type);
  if (!isMaterial(asset.type, world)) refuse(500, ['该饰品无法汰换', 'This item can’t be traded up']);
  needGrade(gradeOf(asset.type), visit);
  const limit = limitFor(listing!.price, visit);
  if (limit === PriceLimit.ofItem || limit === PriceLimit.ofDay)
    refuse(500, ['该饰品超出幸运合炉的购买限额', 'This is more than can be spent on lucky furnaces']);
  return {
    receiver: known?.receiver ?? receiverOf(gradeOf(asset.type), world),
    placed: ([order]) => {
      const furnace = known && hasRoom(known) ? known : openLucky(world, asset.type);
      addToLucky(world, furnace, { by: visit.user, item: asset, asset, isAdded: false, order: order!.num });
    },
  };
};

onOrder((world, { num, state, tradeType }) => {
  if (tradeType !== TradeType.furnaceGift) return;
  if (state !== OrderState.cancelled && state !== OrderState.settling) return;
  for (const furnace of luckyOf(world).furnaces.values()) {
    const slot = furnace.slots.find(({ order, isAdded }) => order === num && !isAdded);
    if (!slot) continue;
    if (state === OrderState.cancelled) leaveLucky(world, furnace, slot);
    else arriveInLucky(world, furnace, slot);
  }
});

export const orderOfSlot = ({ order }: LuckySlot, world: World) => (order ? ordersOf(world).get(order) : undefined);
