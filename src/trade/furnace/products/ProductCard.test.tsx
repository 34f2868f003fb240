import { render, screen } from '@testing-library/react-native';
import { ProductCard } from './ProductCard';

test.each([
  [0, '¥--'],
  ['0.00', '¥--'],
  [12.5, '¥12.50'],
])('a product with a price of %p reads %s', (price, text) => {
  render(<ProductCard product={{ AssetId: '1', SPName: 'AK-47' } as never} price={price} />);
  expect(screen.getByText(text)).toBeTruthy();
});
