import type { AssetPreview } from '@/core/api/market';
import { joinFacts } from './facts';

const fact = (AssetId: string | number, GoodsName: string) =>
  ({ AssetId, GoodsName, PaintWear: '0.1' }) as AssetPreview;
const rows = [
  { AssetId: '1', GoodsName: 'row' },
  { AssetId: '2', GoodsName: 'row' },
];

test('rows without facts stay, but are marked, and two facts for one asset double nothing', () => {
  expect(joinFacts(rows, [fact('2', 'first'), fact('2', 'second')])).toEqual([
    { ...rows[0], isUnknownToSteam: true },
    { AssetId: '2', GoodsName: 'first', PaintWear: '0.1' },
  ]);
  expect(joinFacts(rows, null)).toEqual(rows);
});

test('lists decide who wins where both have a field', () => {
  expect(joinFacts(rows, [fact('1', 'fact')], 'row')[0]).toEqual({ AssetId: '1', GoodsName: 'row', PaintWear: '0.1' });
});

test.each(['facts', 'row'] as const)('an empty field gives way to a filled one, also when the %s win', (wins) => {
  const row = { AssetId: '1', PaintWear: '', Stickers: [{ Name: 'a' }], Tradable: false, CDTimeSec: 0 };
  const known = { AssetId: '1', PaintWear: '0.1', Stickers: [], Tradable: false, CDTimeSec: 0 };
  expect(joinFacts([row], [known as unknown as AssetPreview], wins)).toEqual([{ ...row, PaintWear: '0.1' }]);
});
