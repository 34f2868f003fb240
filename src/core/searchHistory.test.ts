import { act, renderHook } from '@testing-library/react-native';
import { withoutUser } from '@/core/login/logout';
import { stored } from '@/core/store';
import { useSearchHistory } from './searchHistory';

const open = (key: '730库存' | '570库存') => renderHook(() => useSearchHistory<string>(key, (word) => word)).result;

test('the last ten searches of one place and game are kept, each once and as it was typed', () => {
  const stock = open('730库存');
  for (const word of ['a', 'b', 'c, d', 'e', 'f', 'g', 'h', 'i', 'j', 'k', 'b', 'l'])
    act(() => stock.current.add(word));
  expect(stock.current.entries).toEqual(['l', 'b', 'k', 'j', 'i', 'h', 'g', 'f', 'e', 'c, d']);
  expect(open('570库存').current.entries).toEqual([]);
});

test('an older history with commas is read, and goes on', () => {
  stored.set('730库存', 'ak,awp');
  const stock = open('730库存');
  act(() => stock.current.add('awp'));
  expect(stock.current.entries).toEqual(['awp', 'ak']);
});

test('searches leave with their user; marks for "don’t show again" and accepted terms stay', () => {
  stored.change({ RefreshTokenKey: 'somebody', '730库存': ['ak'], '570buySearchHistory': ['axe'] });
  // A user's id may have letters.
  const kept = ['42-gift', '42', '420CD', '4f2a', '4f2a0CD'] as const;
  for (const key of kept) stored.set(key as '42', true);
  expect(Object.keys(withoutUser())).toEqual(expect.arrayContaining(['730库存', '570buySearchHistory']));
  for (const key of kept) expect(Object.keys(withoutUser())).not.toContain(key);
});
