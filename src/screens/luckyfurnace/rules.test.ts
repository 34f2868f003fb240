import type { LuckyFurnaceSlot } from './api';
import { stopAt } from './reel';
import { gradeAfterJoining, overlayOf } from './rules';

test.each([
  ['in the furnace, somebody else’s', { AddState: 2, IsUserAdd: false, AddSource: 1 }, undefined],
  ['in the furnace, one’s own', { AddState: 2, IsUserAdd: true, AddSource: 1 }, 'added'],
  ['on its way, somebody else’s', { AddState: 1, IsUserAdd: false, AddSource: 2 }, 'adding'],
  ['on its way from the inventory', { AddState: 1, IsUserAdd: true, AddSource: 1 }, 'confirm'],
  ['bought, and not delivered yet', { AddState: 1, IsUserAdd: true, AddSource: 2 }, 'order'],
])('a material that is %s', (_what, slot, overlay) => {
  expect(overlayOf(slot as unknown as LuckyFurnaceSlot)).toBe(overlay);
});

test.each([
  [4, 3],
  ['6', 5],
  [2, 1],
  [1, 1],
  ['', 1],
])('an outcome of grade %p leads to the furnaces of grade %i', (outcome, grade) => {
  expect(gradeAfterJoining(outcome)).toBe(grade);
});

test('the reel stops with the 30th entry in the middle', () => {
  expect([375, 390, 414].map(stopAt)).toEqual([3352.5, 3345, 3333]);
});
