import { noPackageFilter, packageFields, type PackageFilterResult } from '@/trade/packages/filter';
import { labelsOf, resultOf, typedCount } from './filterRules';
import type { LookUp } from '@/core/i18n/texts';

const t = ((key: string) => key) as LookUp;

test.each<[string, Partial<PackageFilterResult>, Partial<PackageFilterResult>, string[]]>([
  ['a package has two items', { startNum: '1', endNum: '50' }, { startNum: 2, endNum: 50 }, ['1~50']],
  [
    'two prices are numbers',
    { startPrice: '300', endPrice: '1000' },
    { startPrice: 300, endPrice: 1000 },
    ['300~1000'],
  ],
  ['one price alone', { startPrice: '', endPrice: '100' }, { startPrice: '', endPrice: '100' }, ['~100']],
  ['one wear alone', { endWear: '0.07' }, { startWear: 0, endWear: '0.07' }, ['~0.07']],
  ['an untouched wear', {}, { startWear: 0, endWear: 0 }, ['']],
])('%s', (_name, chosen, expected, labels) => {
  const selection = { ...noPackageFilter, ...chosen };
  expect(resultOf(selection, 'goods_num_range')).toMatchObject(expected);
  const section =
    'startNum' in chosen ? 'goods_num_range' : 'startPrice' in chosen ? 'total_price_range' : 'kc_average_wear_range';
  expect(labelsOf(section, selection, undefined, t)).toEqual(labels);
});

test('a typed number of items is a whole one, up to 100', () => {
  expect(['007', '2.5', '250', '', '0'].map(typedCount)).toEqual(['7', '25', '100', '', '0']);
});

test('an untouched filter sets no bound', () => {
  const { GoodsType, ...bounds } = packageFields(resultOf(noPackageFilter, 'leixing'));
  expect([GoodsType, ...Object.values(bounds)]).toEqual([[], 0, 0, 0, 0, 0, 0]);
});
