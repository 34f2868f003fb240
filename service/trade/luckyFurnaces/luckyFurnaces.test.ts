import { LuckyState } from '@/screens/luckyfurnace/api';
import { demoPhone, World } from '@service/world';
import { minute } from '@service/world/time';
import { addToLucky, luckyOf, SLOTS } from './luckyFurnaces';
import { stateFor } from './records';
import '@service/areas';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a full furnace trades up by itself, and the user wins the first one and then every second', () => {
  const world = new World();
  const user = world.userByPhone(demoPhone);
  const visit = { world, user, language: '2', origin: '', headers: {} };
  const won: boolean[] = [];
  const { furnaces } = luckyOf(world);
  for (const { id, slots, result } of furnaces.values())
    if (!result && slots.some(({ by }) => by === user)) furnaces.delete(id);
  for (let time = 0; time < 3; time++) {
    const kept = [...furnaces.values()].find(({ isKept, slots }) => isKept && slots.length < SLOTS)!;
    addToLucky(world, kept, { by: user, item: kept.slots[0]!.item });
    expect(stateFor(kept, visit)).toBe(LuckyState.tradingUp);
    jest.advanceTimersByTime(minute);
    expect(stateFor(kept, visit)).toBe(LuckyState.toOpen);
    won.push(kept.result!.winner === user);
  }
  expect(won).toEqual([true, false, true]);
});
