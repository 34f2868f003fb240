import type { RentAccountFilterGroup } from './api';
import {
  filterGroups,
  listedGroups,
  noAccountFilter,
  toggleOption,
  toggleRange,
  usableGroups,
  type AccountFilter,
} from './filter';

const group = (Value: string, multi_choose = 0): RentAccountFilterGroup => ({
  name: `name of ${Value}`,
  multi_choose,
  Value,
  list: [
    { name: 'A', value: 'a' },
    { name: 'B', value: 'b' },
  ],
});
const groups = [
  group('price_min'),
  group('price_max'),
  group('bmoney'),
  group('qallow'),
  group('one'),
  group('many', 1),
];
const sent = (filter: AccountFilter) =>
  Object.fromEntries(
    filterGroups(groups, filter).map(({ value, list }) => [value, list.map((each) => each.value).join()]),
  );

test('servers and zones are neither shown nor sent', () =>
  expect(usableGroups([group('server_id'), group('zone_id'), group('one')])).toEqual([group('one')]));

test.each<[string, Partial<AccountFilter>, object]>([
  ['nothing', {}, { price_min: ',b', price_max: ',b', bmoney: 'a,b', qallow: 'a,b', one: '', many: '' }],
  ['a highest price', { highest: '5' }, { price_min: ',b', price_max: '5,b' }],
  ['both switches', { switches: { bmoney: true, qallow: true } }, { bmoney: '1,b', qallow: '1,b' }],
  ['switches that are off again', { switches: { bmoney: false, qallow: false } }, { bmoney: '2,b', qallow: ',b' }],
])('%s in the query', (_name, filter, expected) =>
  expect(sent({ ...noAccountFilter, ...filter })).toMatchObject(expected),
);

test.each([null, []])('a price is sent to a server whose groups name the options %p', (list) => {
  const bare = [group('price_min'), group('one')].map((each) => ({ ...each, list }));
  expect(filterGroups(bare, { ...noAccountFilter, lowest: '2' }).map((each) => each.list)).toEqual([
    [{ name: 'name of price_min', value: '2' }],
    [],
  ]);
  expect(listedGroups(bare)).toEqual([]);
});

test.each([
  ['one', 'ab', 'b'],
  ['one', 'aa', ''],
  ['many', 'ab', 'a,b'],
  ['many', 'aba', 'b'],
])('in the group of %s, taps on %s choose "%s"', (key, taps, chosen) => {
  const tapped = groups.find(({ Value }) => Value === key)!;
  const filter = [...taps].reduce(
    (now, value) =>
      toggleOption(
        now,
        tapped,
        tapped.list!.find((option) => option.value === value)!,
      ),
    noAccountFilter,
  );
  expect(sent(filter)[key]).toBe(chosen);
});

test('a second tap on a price range gives it up', () => {
  const once = toggleRange(noAccountFilter, '2-3');
  expect(once).toMatchObject({ lowest: '2', highest: '3' });
  expect(toggleRange(once, '2-3')).toEqual(noAccountFilter);
});
