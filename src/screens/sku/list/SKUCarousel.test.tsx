import { fireEvent, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import type { GoodsListing } from '@/core/api/market';
import { renderScreen } from '@/testing/renderScreen';
import { SKUCarousel } from './SKUCarousel';

const names = ['Ann', 'Ben', 'Cid', 'Dan', 'Eve'];
const carousel = (...sellers: string[]) => {
  const rows = sellers.map((UserName) => ({ GoodsNum: UserName, UserName, TradeType: 6 }) as GoodsListing);
  const offers = { shown: { presale: { rows } }, isLoading: false } as never;
  return <SKUCarousel item={{ item: {}, groups: {} } as never} offers={offers} onMark={jest.fn()} />;
};
const front = () => names.filter((name) => screen.queryByLabelText(name));

test('the offer in front stays there when others are sold, and gives way to the next one when it is', () => {
  const { rerender } = renderScreen(carousel(...names));
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), { nativeEvent: { contentOffset: { x: 2 * 750, y: 0 } } });
  expect(front()).toEqual(['Cid']);
  rerender(carousel('Ben', 'Cid', 'Dan', 'Eve'));
  expect(front()).toEqual(['Cid']);
  rerender(carousel('Ben', 'Dan', 'Eve'));
  expect(front()).toEqual(['Dan']);
  rerender(carousel('Dan', 'Eve'));
  expect(front()).toEqual(['Dan']);
});
