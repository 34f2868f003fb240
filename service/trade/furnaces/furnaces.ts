import { FurnaceState, SlotState } from '@/trade/furnace/records';
import { hub } from '@service/core/hub';
import { plan } from '@service/core/later';
import type { Asset, Demo, ItemType, SteamAccount, User, World } from '@service/world';
import { needAccount } from '@service/world/people';
import { hash, randomFrom, type Random } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, hour, minute } from '@service/world/time';
import {
  drawOutcome,
  makeOutcome,
  newFormulaId,
  priceOf,
  simulate,
  tradeUpsOf,
  type Formula,
  type Material,
  type Outcome,
  type Simulation,
  type TradeUp,
} from '../formulas/formulas';
import { hasEnded, ordersOf } from '../orders/orders';
import { advance, Flow, heldIn, payIn, settle, type Share } from '../wallets';
import { accountUses } from '../accountUses';

/** Furnaces: trade-ups whose materials several users add. Money in fen. */

export interface Slot {
  id: string;
  /** What it asks for, and what that was worth when the furnace was opened. */
  material: Material;
  price: number;
  /** The wear that it takes, and that of a substitute. */
  wear: readonly [number, number];
  substituteWear: readonly [number, number];
  state: SlotState;
  by?: User;
  item?: { type: ItemType; wear?: number };
  /** The material's value, by which the income is shared. */
  value: number;
  /** The item itself, where it is one of the service's: it is gone after the trade-up. */
  asset?: Asset;
  /** The number of the order by which it is being bought. */
  order?: string;
}

interface Change {
  by: User;
  at: number;
  slot?: Slot;
  text?: Name;
}

export interface Furnace {
  id: string;
  /** Shown to users. */
  num: string;
  title: string;
  owner: User;
  /** The account that gets the materials and the outcome. */
  receiver: SteamAccount;
  formula: Formula;
  simulation: Simulation;
  /** "calculating": its deposit isn't known yet. */
  state: FurnaceState | 'calculating' | 'unpaid';
  createdAt: number;
  /** When its present state ends by itself. */
  endsAt: number;
  deposit: number;
  /** The result is worth more than the deposit. `isBeingPaid`: a payment is under way. */
  topUp?: { due: number; isBeingPaid?: boolean };
  /** A top-up that has been paid. */
  extra: number;
  /** Per cent. */
  openRate: number;
  isPublic: boolean;
  /** Takes no open fee after a loss. */
  isFreeAfterLoss: boolean;
  /** The platform trades up. */
  isCloud: boolean;
  takesSubstitutes: boolean;
  slots: Slot[];
  changes: Change[];
  /** Its owner has traded it up in the game: the materials are gone, and the platform doesn't know of it yet. */
  played?: TradeUp;
  result?: Outcome & { value: number; at: number };
  /** Ids of users. */
  confirmedBy: Set<string>;
  seenBy: Set<string>;
  /** Until then the traders add nothing: two people who try the app together can fill it. */
  keptUntil?: number;
  /** Of a cloud replace that runs as a furnace: takes what has come out. Nobody has paid a deposit for it. */
  takeResult?: (result: NonNullable<Furnace['result']>) => void;
}

interface State {
  furnaces: Map<string, Furnace>;
  random: Random;
}

/** How long each state lasts at most. */
const lasts: Partial<Record<Furnace['state'], number>> = {
  calculating: 6_000,
  unpaid: hour,
  [FurnaceState.pooling]: 2 * day,
  [FurnaceState.tradingUp]: day,
  [FurnaceState.onDisplay]: 5 * minute,
};

export const demo: Demo<State> = {};
const stateOf = (world: World): State =>
  world.part('furnaces', () => ({ furnaces: new Map(), random: randomFrom(`${world.seed} furnaces`) }), demo);

/** All furnaces, the newest last. */
export const furnacesOf = (world: World): Map<string, Furnace> => stateOf(world).furnaces;

/** Tells its owner, and all who have added something. */
export const tellOf = ({ owner, slots }: Furnace): void => hub.tell(owner, ...slots.flatMap(({ by }) => by ?? []));

/** `time`: when this state ends by itself. */
export function moveFurnace(
  furnace: Furnace,
  state: Furnace['state'],
  world: World,
  time = lasts[state] ?? Infinity,
): void {
  furnace.state = state;
  furnace.endsAt = Date.now() + time;
  tellOf(furnace);
  if (state === FurnaceState.pooling) furnace.keptUntil = Date.now() + 25_000;
  // The cloud sees to those of its own.
  plan(furnace, furnace.endsAt, () => furnacesOf(world).has(furnace.id) && endState(furnace, world));
}

/** Formulas that take any wear have a deposit at once. New ones never do. */
export const takesAnyWear = ({ createdAt, id }: Formula, world: World): boolean =>
  createdAt < world.start && hash(id) % 5 < 3;

/** A formula of the first user's whose outcome is always worth more than the deposit. */
export const SURPRISE = '常用配方';

interface Terms {
  owner: User;
  formula: Formula;
  receiver?: SteamAccount;
  title?: string;
  openRate?: number;
  isPublic?: boolean;
  isFreeAfterLoss?: boolean;
  isCloud?: boolean;
  takesSubstitutes?: boolean;
}

/** A furnace that isn't stored yet: `openFurnace` does that. */
export function makeFurnace(terms: Terms, world: World, random: Random = stateOf(world).random): Furnace {
  const { owner, formula, title = '', openRate = 0, isPublic = true } = terms;
  const simulation = simulate(formula.materials, world);
  const isEasy = takesAnyWear(formula, world);
  return {
    id: random.digits(9),
    num: `HL${random.digits(10)}`,
    title,
    owner,
    receiver: terms.receiver ?? needAccount(owner),
    formula,
    simulation,
    state: 'unpaid',
    createdAt: Date.now(),
    endsAt: Infinity,
    deposit: priceOf(simulation.best.type, world),
    extra: 0,
    openRate,
    isPublic,
    isFreeAfterLoss: !!terms.isFreeAfterLoss,
    isCloud: !!terms.isCloud,
    takesSubstitutes: !!terms.takesSubstitutes,
    slots: formula.materials.map((material) => {
      const [from, to] = material.type.wear!;
      const wish = material.wear ?? to;
      return {
        id: random.digits(9),
        material,
        price: priceOf(material.type, world),
        wear: [from, isEasy ? to : Math.min(to, Number((wish + (to - from) * 0.15).toFixed(4)))],
        substituteWear: [0, Math.min(1, Number((wish + 0.1).toFixed(4)))],
        state: SlotState.empty,
        value: 0,
      };
    }),
    changes: [],
    confirmedBy: new Set(),
    seenBy: new Set(),
  };
}

export function openFurnace(furnace: Furnace, state: 'calculating' | 'unpaid' | '100', world: World): void {
  moveFurnace(furnace, state, world);
  stateOf(world).furnaces.set(furnace.id, furnace);
}

/** Removes a furnace that was never opened, and whose payments have gone back. */
export function removeFurnace(furnace: Furnace, world: World): void {
  furnacesOf(world).delete(furnace.id);
  tellOf(furnace);
}

const isFull = ({ slots }: Furnace): boolean => slots.every(({ state }) => state === SlotState.added);

/** Whether an item is what a slot asks for. */
export const fits = (
  { material, wear }: Pick<Slot, 'material' | 'wear'>,
  item: { type: ItemType; wear?: number },
): boolean => item.type === material.type && item.wear !== undefined && wear[0] <= item.wear && item.wear < wear[1];

/** Whether an item may stand in for what a slot asks for. */
export const canReplace = ({ material, substituteWear: [from, to] }: Slot, item: { type: ItemType; wear?: number }) =>
  item.type.collection?.key === material.type.collection?.key &&
  item.type.rarity === material.type.rarity &&
  item.type.quality === material.type.quality &&
  item.wear !== undefined &&
  from <= item.wear &&
  item.wear < to;

/** What an item counts for: market prices move on, and the shares have to add up. */
export const valueIn = ({ slots }: Furnace, type: ItemType, world: World): number =>
  slots.find(({ material }) => material.type === type)?.price ?? priceOf(type, world);

/** Somebody adds a material: until it has arrived, nobody else can fill the slot. */
export function reserve(furnace: Furnace, slot: Slot, by: User, order?: string): void {
  Object.assign(slot, { state: SlotState.adding, by, order });
  tellOf(furnace);
}

/** Frees a slot whose material won't come. */
export function freeSlot(furnace: Furnace, slot: Slot, world: World): void {
  tellOf(furnace);
  const order = ordersOf(world).get(slot.order ?? '');
  // What was bought for it goes to its buyer now.
  if (order && !hasEnded(order)) order.receiver = order.buyer.accounts[0];
  world.release(slot);
  Object.assign(slot, {
    state: SlotState.empty,
    value: 0,
    by: undefined,
    item: undefined,
    asset: undefined,
    order: undefined,
  });
}

/** The material is in. The last one makes the furnace ready to trade up. */
export function fillSlot(
  furnace: Furnace,
  slot: Slot,
  by: User,
  item: { type: ItemType; wear?: number },
  world: World,
  asset?: Asset,
): void {
  if (asset) world.hold([asset], slot);
  Object.assign(slot, {
    state: SlotState.added,
    by,
    item,
    asset,
    order: undefined,
    value: valueIn(furnace, item.type, world),
  });
  furnace.changes.unshift({ by, at: Date.now(), slot });
  tellOf(furnace);
  if (furnace.state === FurnaceState.pooling && isFull(furnace)) moveFurnace(furnace, FurnaceState.tradingUp, world);
}

/** What was traded up is gone. */
export function removeMaterials({ slots }: Furnace, world: World): void {
  for (const slot of slots) if (slot.asset) world.useUp(slot);
}

/** The same skin in the next better exterior that is worth more: less worn materials bring it. */
function betterThan(outcome: Outcome, world: World): Outcome {
  const { family, quality, wear } = outcome.type;
  const worth = priceOf(outcome.type, world);
  const [type = outcome.type] = world.types
    .filter(
      (one) =>
        one.family === family && one.quality === quality && one.wear![0] < wear![0] && priceOf(one, world) > worth,
    )
    .sort((one, other) => other.wear![0] - one.wear![0]);
  const [from, to] = type.wear!;
  return { ...outcome, type, wear: Number((to - (to - from) * 0.1).toFixed(6)) };
}

/** Trades up what is in the furnace, in the game. Nobody sees the result before `showResult`. */
export function tradeUpFurnace(furnace: Furnace, world: World): TradeUp {
  const { owner, slots, formula, simulation } = furnace;
  removeMaterials(furnace, world);
  const product = formula.name === SURPRISE ? betterThan(simulation.best, world) : drawOutcome(simulation);
  const tradeUp: TradeUp = {
    id: newFormulaId(world),
    user: owner,
    at: Date.now(),
    materials: slots.map(({ material, item }) => ({ ...material, ...item })),
    product,
    paid: simulation.cost,
    value: priceOf(product.type, world),
    formulaId: formula.id,
  };
  tradeUpsOf(world).unshift(tradeUp);
  return tradeUp;
}

/** The result is on display, and everybody can confirm it. */
export function showResult(furnace: Furnace, { product, value, at }: TradeUp, world: World): void {
  furnace.result = { ...product, value, at };
  if (value > furnace.deposit && !furnace.takeResult) furnace.topUp = { due: value - furnace.deposit };
  moveFurnace(furnace, FurnaceState.onDisplay, world);
}

/** What each user gets when the display ends, by user. The owner gets the item, too. */
export function sharesOf(furnace: Furnace): { user: User; added: number; fee: number; income: number }[] {
  const { owner, slots, result, deposit, extra, openRate, isFreeAfterLoss, simulation } = furnace;
  if (!result) return [];
  const pot = Math.min(result.value, deposit + extra);
  const total = slots.reduce((sum, { value }) => sum + value, 0) || 1;
  const rate = isFreeAfterLoss && result.value < simulation.cost ? 0 : openRate / 100;
  const users = new Set(slots.flatMap(({ by }) => by ?? []));
  return [...users].map((user) => {
    const added = slots.reduce((sum, slot) => sum + (slot.by === user ? slot.value : 0), 0);
    const share = Math.floor((pot * added) / total);
    const fee = user === owner ? 0 : Math.round(share * rate);
    return { user, added, fee, income: share - fee };
  });
}

/** The owner has paid what was missing. After the display, the others get their part of it at once. */
export function payTopUp(furnace: Furnace, world: World): void {
  const { topUp, state } = furnace;
  if (!topUp) return;
  const before = sharesOf(furnace);
  furnace.extra += topUp.due;
  furnace.topUp = undefined;
  tellOf(furnace);
  if (state !== FurnaceState.completed) return;
  shareOut(
    world,
    furnace,
    sharesOf(furnace).map(({ user, income }, at) => ({ user, income: income - before[at]!.income })),
  );
}

/** The others get their part of what is in it, and the owner the rest. */
function shareOut(world: World, furnace: Furnace, all: readonly { user: User; income: number }[]): void {
  const shares = all
    .filter(({ user }) => user !== furnace.owner)
    .map(({ user, income }): Share => [user, income, { flow: Flow.sale }]);
  const rest = shares.reduce((left, [, fen]) => left - fen, heldIn(world, furnace));
  settle(world, furnace, [...shares, [furnace.owner, rest, { flow: Flow.refund }]]);
}

/** Pays for what others have added to something of a user's, who has left no deposit for it. */
export function payForOthers(world: World, thing: object, owner: User, fen: number): void {
  if (world.traders.includes(owner)) payIn(world, thing, owner, fen);
  else advance(world, owner, fen, { thing });
}

function endDisplay(furnace: Furnace, world: World): void {
  const { owner, receiver, result, takeResult } = furnace;
  const shares = sharesOf(furnace);
  const others = shares.reduce((sum, { user, income }) => sum + (user === owner ? 0 : income), 0);
  if (takeResult) payForOthers(world, furnace, owner, others);
  shareOut(world, furnace, shares);
  if (takeResult) {
    takeResult(result!);
    return moveFurnace(furnace, FurnaceState.completed, world);
  }
  world.add(makeOutcome(world, result!, receiver, stateOf(world).random));
  moveFurnace(furnace, FurnaceState.completed, world);
}

/** Gives back the deposit and what has been added. */
export function failFurnace(furnace: Furnace, world: World): void {
  shareOut(world, furnace, []);
  for (const slot of furnace.slots) {
    const to = slot.asset?.account.owner === slot.by ? undefined : slot.by?.accounts[0];
    if (slot.state === SlotState.adding) freeSlot(furnace, slot, world);
    else if (slot.asset && to) world.handOver(slot, to);
    else world.release(slot);
  }
  moveFurnace(furnace, FurnaceState.failed, world);
}

function endState(furnace: Furnace, world: World): void {
  if (furnace.state === 'calculating') moveFurnace(furnace, 'unpaid', world);
  else if (furnace.state === 'unpaid') removeFurnace(furnace, world);
  else if (furnace.state === FurnaceState.onDisplay) endDisplay(furnace, world);
  // Its materials can't go back any more, so those who have added them are paid.
  else if (furnace.played) showResult(furnace, furnace.played, world);
  else failFurnace(furnace, world);
}

const ended: readonly Furnace['state'][] = [FurnaceState.completed, FurnaceState.failed, FurnaceState.rejected];
accountUses.push((world) =>
  [...furnacesOf(world).values()].filter(({ state }) => !ended.includes(state)).map(({ receiver }) => receiver),
);
