import type { OwnerCaseSet } from '../api';
import { checkCaseCount, newEntry, publishingOf, type CasePublishEntry } from './publishing';

test.each([
  ['8', 5, '5'],
  ['03', 5, '3'],
  ['0', 5, ''],
  ['2x', 5, '2'],
  ['4', 0, ''],
])('%s of %i cases', (typed, available, kept) => expect(checkCaseCount(typed, available)).toBe(kept));

const rows = ['Case A', 'Case B'].map((BoxHashName, at) => ({ BoxHashName, GoodsNum: `7${at}` }) as OwnerCaseSet);
const typed = (UnitPrice: string, OpenBaseCount: string, PublishCount: string): CasePublishEntry => ({
  UnitPrice,
  OpenBaseCount,
  PublishCount,
});
const good = typed('12.5', '1', '4');

test.each<[string, CasePublishEntry[], string]>([
  ['a row without a price', [good, typed('', '1', '4')], 'box_incomplete'],
  [
    'a minimum above the count, even beside an incomplete row',
    [typed('3', '3', '2'), newEntry],
    'box_minimum_too_high',
  ],
  ['an emptied minimum', [good, typed('3', '', '2')], 'box_no_minimum'],
])('new sets: %s', (_name, entries, reason) => expect(publishingOf(1, '76', rows, entries)).toBe(reason));

test('the two kinds of request', () => {
  expect(publishingOf(1, '76', rows, [good, typed('3.', '2', '2')])).toEqual({
    SteamId: '76',
    BoxPublsihType: 0,
    PublishBoxGoodsItems: [
      { BoxHashName: 'Case A', UnitPrice: 12.5, OpenBaseCount: 1, PublishCount: 4 },
      { BoxHashName: 'Case B', UnitPrice: 3, OpenBaseCount: 2, PublishCount: 2 },
    ],
    PublishBoxGoodsAppendItems: [],
  });
  expect(publishingOf(0, '76', rows, [typed('', '1', '5'), newEntry])).toBe('box_incomplete');
  expect(publishingOf(0, '76', rows, [typed('', '1', '5'), typed('', '1', '6')])).toMatchObject({
    BoxPublsihType: 1,
    PublishBoxGoodsItems: [],
    PublishBoxGoodsAppendItems: [
      { GoodsNum: '70', AppendCount: 5 },
      { GoodsNum: '71', AppendCount: 6 },
    ],
  });
});
