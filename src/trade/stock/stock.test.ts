import type { StockItem } from '@/core/api/stock';
import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { countSelected, noSelection, selectCount, selectedItems, type Selection } from '@/trade/selection/selection';
import { getTextMemo, isHidden, mergeStateOf, refusalOf, selectableItems } from './rules';
import { selectAllRows, tapRow } from './selecting';

const now = Date.parse('2026-03-01T12:00:00+08:00');
beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

const [past, later, never] = ['2026-02-01 00:00:00', '2026-03-02 18:00:00', '9999-12-31 00:00:00'];
const item = (AssetId: string, more: Partial<StockItem> = {}): StockItem => {
  const single = {
    AssetId,
    Status: 1,
    CanPublish: true,
    TradableExpires: past,
    Items: [],
    ...more,
  } as never as StockItem;
  return { ...single, Items: more.Items ?? [single] };
};

/** A merged row: so many items out of their cool-down, in it, and on sale. */
function merged(id: string, free: number, cooling = 0, listed = 0): StockItem {
  const of = (kind: string, count: number, more: Partial<StockItem>) =>
    Array.from({ length: count }, (_, at) => item(`${id}-${kind}${at}`, more));
  const Items = [
    ...of('free', free, {}),
    ...of('cooling', cooling, { TradableExpires: later }),
    ...of('listed', listed, { Status: 2, CanPublish: false }),
  ];
  return item(id, { Items, TradableExpires: cooling ? later : past });
}

test.each([
  [merged('a', 4), 1, 4],
  [merged('a', 3, 1), 2, 1],
  [merged('a', 2, 0, 1), 3, 2],
  [merged('a', 0, 0, 2), 5, 0],
])('a merged row is in state %#: only items of one cool-down state are selected together', (row, state, count) => {
  expect(mergeStateOf(row)).toBe(state);
  expect(selectableItems(row, true)).toHaveLength(count);
});

test.each<[Partial<StockItem>, string]>([
  [{ Status: 4 }, t('kc_renting_tip')],
  [{ Status: 9 }, t('ornament_has_been_sold')],
  [{ TradableExpires: never }, t('kc_not_trade_tip')],
  [{ TradableExpires: later }, t('kc_remaining_time_trade_tip', { time: `1${t('spb_day')}6${t('spb_hours_unit')}` })],
])('what can’t be selected says why: %j', (more, tip) => {
  const row = item('a', { CanPublish: false, ...more });
  expect(tapRow(noSelection, row, { rows: [row], merging: false }, t)).toBe(tip);
  expect(refusalOf(row, true, t)).toBe(t('kc_not_trade_tip'));
});

test('a phone whose clock is wrong says the same of a cool-down', () => {
  const refusal = () => refusalOf(item('a', { TradableExpires: later }), false, t);
  const right = refusal();
  jest.setSystemTime(now - 5 * 3_600_000);
  stored.set('DiffTIME', 5 * 3600);
  expect(refusal()).toBe(right);
  stored.remove('DiffTIME');
});

test('items in their cool-down and others aren’t selected together, and 500 are enough', () => {
  const rows = [merged('a', 480), merged('b', 30), merged('c', 1), merged('d', 0, 2), merged('e', 0, 0, 3)];
  const source = { rows, merging: true };
  const tap = (selection: Selection, at: number) => tapRow(selection, rows[at]!, source, t);
  const full = [0, 1].reduce((selection, at) => tap(selection, at) as Selection, noSelection);
  expect(countSelected(full)).toBe(500);
  expect(tap(full, 2)).toBe(t('kc_max_select_tip', { max: 500 }));
  const less = tap(full, 1) as Selection;
  expect(countSelected(less)).toBe(480);
  expect(tap(less, 3)).toBe(t('kc_not_together_trade_tip'));
  expect([...selectAllRows(less, source).keys()]).toEqual(['a', 'b']);
  expect(selectedItems(selectAllRows(tap(noSelection, 3) as Selection, source))).toEqual(['d-cooling0', 'd-cooling1']);
  // While its number is typed anew, a row stays selected without an item.
  expect([...selectCount(less, 'a', selectableItems(rows[0]!, true), 0)]).toEqual([['a', []]]);
});

test.each([
  [{}, t('sale_cost_price')],
  [{ BasePrice: 12.5 }, t('sale_cost_price_with_price', { price: '12.50' })],
  [{ BasePrice: 12.5, Memo: 'mine' }, 'mine'],
])('the label of a remark: %j', (noted, label) => expect(getTextMemo(noted, t)).toBe(label));

test.each([
  [4, false, true],
  [4, undefined, true],
  [5, false, false],
  [2, true, false],
])('status %s with a visible listing %s is covered: %s', (Status, Visible, hidden) =>
  expect(isHidden(item('a', { Status, Items: [item('a', { Visible })] }))).toBe(hidden),
);
