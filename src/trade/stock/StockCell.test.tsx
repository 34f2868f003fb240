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

test('a selected row counts the items that can join its selection, not those in another state', () => {
  const one = { GoodsName: 'AK-47', Property: [], CanPublish: true, TradableExpires: '' };
  const Items = ['a', 'b', 'c', 'd'].map((AssetId) => ({ ...one, AssetId }));
  Items[0]!.TradableExpires = '2999-01-01 00:00:00';
  const item = { ...Items[0], Items } as never as StockItem;
  const props = { item, merging: true, onSelect: none, onCount: none, onOpen: none, onSubsidy: none };
  const chosen = new Map([['a', ['b', 'c']]]);
  render(<StockListCell {...props} selection={{ ...selection, get: () => chosen }} />);
  screen.getByText('3');
});
