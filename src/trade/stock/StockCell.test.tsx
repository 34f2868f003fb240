import { render, screen } from '@testing-library/react-native';
import type { StockItem } from '@/core/api/stock';
import { noSelection } from '@/trade/selection/selection';
import { StockGridCell, StockListCell } from './StockCell';

const none = () => undefined;
const selection = { get: () => noSelection, set: none, listen: () => none };

test.each([
  [0, '¥--'],
  [12.5, '¥12.50'],
])('an item with a reference price of %p reads %s', (ReferencePrice, text) => {
  const single = { AssetId: '1', GoodsName: 'AK-47', Property: [], TradableExpires: '', ReferencePrice };
  const item = { ...single, Items: [single] } as never as StockItem;
  const props = { item, merging: false, selection, onSelect: none, onCount: none, onOpen: none, onSubsidy: none };
  render(<StockListCell {...props} />);
  expect(screen.getByText(text)).toBeTruthy();
  render(<StockGridCell {...props} columns={3} />);
  expect(screen.getByText(text)).toBeTruthy();
});
