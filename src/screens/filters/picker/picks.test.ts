/*
 * Checks how items enter and leave the picked list, in free order and by position. Names go
 * through `pick` one at a time, each starting from the state the previous one returned, and the
 * result is read as one character per cell.
 */
import { emptySlots, inRow, isPicked, type PickedSticker, type StickerSlotEntry } from '@/trade/listings/stickers';
import { pick, unpick, type PickRules, type Picks } from './picks';

const item = (Name: string) => ({ Id: Name, Name, Icon: '', SteamPrice: 1, GroupName: '' });
const entry = (Name: string, Slot: number): PickedSticker => ({ ...item(Name), Slot });
/** "a__b": who sits where. */
const places = (list: readonly StickerSlotEntry[]) => list.map((each) => (isPicked(each) ? each.Name : '_')).join('');
const pickAll = (start: Picks, rules: PickRules, ...names: string[]) =>
  names.reduce((picks, name) => pick(picks, item(name), rules), start);

const free: PickRules = { chooseSlot: false, maxCount: 3 };
const byPlace: PickRules = { chooseSlot: true, maxCount: 4 };

test.each<[string, Picks, PickRules, string[], string]>([
  [
    'one after the other, the same one twice, and no more than fit',
    { list: [], slot: 0 },
    free,
    ['a', 'a', 'b', 'c'],
    'aab',
  ],
  [
    'a gap closes at the next pick',
    { list: [entry('a', 0), ...emptySlots(1, 1), entry('b', 2)], slot: 0 },
    free,
    ['c'],
    'abc',
  ],
  ['the chosen place first, then the lowest', { list: emptySlots(4), slot: 2 }, byPlace, ['a', 'b'], 'b_a_'],
  [
    'no place is left',
    { list: inRow([entry('a', 0), entry('b', 1), entry('c', 2), entry('d', 3)], 4), slot: 1 },
    byPlace,
    ['e'],
    'abcd',
  ],
])('picking: %s', (_name, start, rules, names, expected) => {
  const { list } = pickAll(start, rules, ...names);
  expect(places(list)).toBe(expected);
  // Each `Slot` has to match its index, also after a gap has closed.
  expect(list.map(({ Slot }) => Slot)).toEqual(list.map((_, at) => at));
});

test('removes the one that was tapped, whatever places the list names, and fills its place next', () => {
  // The first two entries have equal contents, so only the identity check in `unpick` can tell
  // which one was tapped.
  const list = [entry('a', 0), entry('a', 0), entry('b', 0)];
  expect(places(unpick(list, list[1]!).list)).toBe('a_b');
  const four = inRow(
    ['a', 'b', 'c', 'd'].map((name, at) => entry(name, at)),
    4,
  );
  // Removing "c" returns slot 2 as the next to fill, so "e" lands between "b" and "d".
  expect(places(pick(unpick(four, four[2]!), item('e'), byPlace).list)).toBe('abed');
});
