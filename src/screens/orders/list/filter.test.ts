import { filterQuery, isFilterOn, noFilter, yearBefore } from './filter';

test.each([
  [{}, false, 0],
  [{ kind: '0' }, true, 0],
  [{ kind: '2' }, true, 2],
  [{ endTime: '2026-07-31' }, true, 0],
  [{ quickTime: '1' }, true, 0],
])('the filter %j is on: %s', (chosen, isOn, OrdersType) => {
  const filter = { ...noFilter, ...chosen };
  expect(isFilterOn(filter)).toBe(isOn);
  expect(filterQuery(filter)).toMatchObject({ OrdersType, FastTimeFilter: filter.quickTime });
});

test('the year before a leap day begins on 28 February', () => {
  expect(yearBefore('2028-02-29')).toBe('2027-02-28');
  expect(yearBefore('2026-03-01')).toBe('2025-03-01');
});
