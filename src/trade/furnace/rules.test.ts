import { FurnaceStateText, SlotState, type FurnaceMaterial } from './records';
import { gainOf, getLimitAddStockData, outcomesOf, topUpOf, wearRange } from './rules';

const slot = (HashName: string, State = SlotState.empty): FurnaceMaterial => ({ ID: '1', State, HashName });

test('a furnace takes as many items of a type as it has open slots for it', () => {
  expect(
    getLimitAddStockData([
      slot('b'),
      slot('a'),
      slot('c', SlotState.added),
      slot('b'),
      slot('a', SlotState.adding),
      { ...slot('b'), State: undefined as never },
    ]),
  ).toEqual([
    { key: '0-b', HashName: 'b', Num: 3 },
    { key: '0-a', HashName: 'a', Num: 1 },
  ]);
  expect(getLimitAddStockData([slot('a', SlotState.added)])).toEqual([]);
});

test('the list of results holds what may come out until something has', () => {
  const [one, other] = [{ HashName: 'one' }, { HashName: 'other' }];
  const read = (FurnaceState: string) => outcomesOf({ FurnaceState, HLResult: [one], RealResultInfo: [other] });
  for (const state of [FurnaceStateText.onDisplay, FurnaceStateText.inReview, FurnaceStateText.completed])
    expect(read(state)).toEqual({ real: [one], simulated: [other] });
  for (const state of [FurnaceStateText.pooling, FurnaceStateText.failed, 'anything else'])
    expect(read(state)).toEqual({ real: [], simulated: [one] });
});

test.each([
  [undefined, undefined],
  [null, undefined],
  [{}, undefined],
  [{ NeedSupplementaryMoney: null }, undefined],
  [{ NeedSupplementaryMoney: 0 }, undefined],
  [{ NeedSupplementaryMoney: 12.5 }, 12.5],
])('with %p, a top-up of %p is owed', (DepositeExtend, due) => {
  expect(topUpOf({ DepositeExtend })).toBe(due);
});

test('the gain is exact, and nothing is won or lost while a price is missing', () => {
  expect([gainOf(0.3, 0.1), gainOf('0.1', 0.3)]).toEqual(['0.2', '-0.2']);
  expect([gainOf(undefined, 0.1), gainOf(0, 0.1), gainOf(0.3, null)]).toEqual([undefined, undefined, undefined]);
});

test('substitutes have a wear range of their own', () => {
  const material = {
    ...slot('a'),
    FurnaceMatWear: { MinWear: 0, MaxWear: 0.07, ReplaceMinWear: 0.15, ReplaceMaxWear: 0.38 },
  };
  expect(wearRange(material, false)).toEqual({ from: '0', to: '0.07' });
  expect(wearRange(material, true)).toEqual({ from: '0.15', to: '0.38' });
  for (const FurnaceMatWear of [undefined, { MinWear: 0, MaxWear: 0 }])
    expect(wearRange({ FurnaceMatWear })).toBeUndefined();
});
