import { FurnaceState, SlotState } from '@/trade/furnace/records';
import { hub } from '@service/core/hub';
import { demoPhone, World } from '@service/world';
import { hour, minute } from '@service/world/time';
import { formulasOf } from '../formulas/formulas';
import {
  fillSlot,
  furnacesOf,
  makeFurnace,
  moveFurnace,
  openFurnace,
  payTopUp,
  sharesOf,
  showResult,
  SURPRISE,
  tradeUpFurnace,
  type Furnace,
} from './furnaces';
import { payIn, walletOf } from '../wallets';
import { furnaceRecord } from './records';
import '@service/areas';

beforeAll(() => void jest.useFakeTimers());
afterAll(() => void jest.useRealTimers());

const world = new World();
const owner = world.userByPhone(demoPhone);
const [friend, other] = world.traders;

test('the first user has furnaces in every state, and owes nothing', () => {
  const own = [...furnacesOf(world).values()].filter((furnace) => furnace.owner === owner);
  const states = new Set(own.map(({ state }) => state));
  for (const state of [...Object.values(FurnaceState), 'unpaid'] as const) expect(states).toContain(state);
  expect(own.some(({ topUp }) => topUp)).toBe(false);
  expect(own.some(({ slots }) => slots.some(({ state }) => state === SlotState.adding))).toBe(true);
});

/** A full furnace. The others are gone, so that nobody is paid for them. */
function fill(openRate: number, isFreeAfterLoss = false, name?: string): Furnace {
  const formula = [...formulasOf(world).values()].find(
    (one) => one.owner === owner && one.name === (name ?? '留给自己'),
  )!;
  const furnace = makeFurnace({ owner, formula, openRate, isFreeAfterLoss }, world);
  furnacesOf(world).clear();
  payIn(world, furnace, owner, furnace.deposit);
  openFurnace(furnace, FurnaceState.pooling, world);
  furnace.slots.forEach((slot, at) => {
    expect(furnace.state).toBe(FurnaceState.pooling);
    fillSlot(furnace, slot, at % 3 ? friend! : other!, slot.material, world);
  });
  expect(furnace.state).toBe(FurnaceState.tradingUp);
  return furnace;
}

/** Lets the display end. */
function end(furnace: Furnace) {
  const { balance } = walletOf(world, owner);
  const others = [friend!, other!].map((user) => walletOf(world, user).balance);
  jest.advanceTimersByTime(5 * minute);
  expect(furnace.state).toBe(FurnaceState.completed);
  return {
    owner: walletOf(world, owner).balance - balance,
    others: [friend!, other!].map((user, at) => walletOf(world, user).balance - others[at]!),
  };
}

test('the deposit pays those who have added something, and the owner keeps the fee, the rest and the item', () => {
  const furnace = fill(10);
  const { inventory } = furnace.receiver;
  showResult(furnace, tradeUpFurnace(furnace, world), world);
  const shares = sharesOf(furnace);
  const items = inventory.size;
  const paid = end(furnace);
  expect(paid.others.reduce((sum, income) => sum + income, paid.owner)).toBe(furnace.deposit);
  for (const { user, fee, income } of shares) {
    expect(fee).toBe(Math.round((fee + income) * 0.1));
    expect(paid.others[user === friend ? 0 : 1]).toBe(income);
  }
  expect(inventory.size).toBe(items + 1);
});

test('the sum that explains the owner’s fee adds up, though each of the others pays whole fen', () => {
  const furnace = fill(3);
  furnace.slots.forEach((slot, at) => Object.assign(slot, { by: world.traders[at + 1], value: 80 }));
  showResult(furnace, { ...tradeUpFurnace(furnace, world), value: 850 }, world);
  const { OpenFeeFormula } = furnaceRecord(furnace, { world, user: owner, language: '2', headers: {}, origin: '' });
  expect(OpenFeeFormula).toBe(`${Array(10).fill('0.03').join(' + ')} = 0.30`);
});

test('after a loss there may be no fee', () => {
  const furnace = fill(10, true);
  showResult(furnace, { ...tradeUpFurnace(furnace, world), value: Math.floor(furnace.simulation.cost / 2) }, world);
  expect(sharesOf(furnace).every(({ fee }) => fee === 0)).toBe(true);
});

test('a result above the deposit is shared out only as far as it is covered', () => {
  const furnace = fill(0, false, SURPRISE);
  showResult(furnace, tradeUpFurnace(furnace, world), world);
  const due = furnace.topUp!.due;
  expect(due).toBeGreaterThan(0);
  const sum = () => sharesOf(furnace).reduce((total, { income }) => total + income, 0);
  expect(Math.abs(sum() - furnace.deposit)).toBeLessThan(3);
  furnace.extra = due;
  expect(Math.abs(sum() - furnace.deposit - due)).toBeLessThan(3);
});

test('what was traded up in the game counts, also when its owner never says so', () => {
  const furnace = fill(10);
  moveFurnace(furnace, FurnaceState.tradingUp, world, 1000);
  furnace.played = tradeUpFurnace(furnace, world);
  jest.advanceTimersByTime(1000);
  expect(furnace.state).toBe(FurnaceState.onDisplay);
  const { others } = end(furnace);
  for (const income of others) expect(income).toBeGreaterThan(0);
});

test('a top-up that is paid after the display still reaches those who have added something', () => {
  const furnace = fill(10, false, SURPRISE);
  showResult(furnace, tradeUpFurnace(furnace, world), world);
  const { due } = furnace.topUp!;
  end(furnace);
  const balances = () => [owner, friend!, other!].map((user) => walletOf(world, user).balance);
  const before = balances();
  payIn(world, furnace, owner, due);
  payTopUp(furnace, world);
  const [rest, ...more] = balances().map((balance, at) => balance - before[at]!) as [number, number, number];
  expect(rest + more[0]! + more[1]!).toBe(due);
  for (const part of more) expect(part).toBeGreaterThan(0);
  expect(furnace.topUp).toBeUndefined();
});

test('a furnace that isn’t paid in time is gone, and its owner’s open apps learn of it', () => {
  const [formula] = [...formulasOf(world).values()].filter((one) => one.owner === owner);
  const furnace = makeFurnace({ owner, formula: formula! }, world);
  openFurnace(furnace, 'unpaid', world);
  const tell = jest.spyOn(hub, 'tell');
  jest.advanceTimersByTime(hour);
  expect(furnacesOf(world).has(furnace.id)).toBe(false);
  expect(tell).toHaveBeenCalledWith(owner);
});
