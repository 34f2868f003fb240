import type { ShelfItem } from '@/trade/shelf/item';
import { withPrices } from './rules';

const row = (AssetId: string, GoodsId: string) =>
  ({ AssetId, GoodsId, SellPrice: '5', Items: [{ AssetId }] }) as unknown as ShelfItem;

test('one-click pricing tells rare items from ordinary ones, and keeps prices where it has none', () => {
  const rows = [row('rare', '1'), row('plain', '1'), row('unknown', '2'), row('unpriced', '3')];
  const prices = [
    { AssertsID: ['rare'], GoodsId: '1', Price: 900 },
    { GoodsId: '1', Price: 12.3 },
    { AssertsID: ['unpriced'], GoodsId: '3', Price: 0 },
  ];
  expect(withPrices(rows, prices).map(({ SellPrice }) => SellPrice)).toEqual(['900.00', '12.30', '5', '5']);
});
