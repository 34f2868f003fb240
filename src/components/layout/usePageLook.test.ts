import { renderHook } from '@testing-library/react-native';
import { usePageLook } from './usePageLook';

test.each([
  ['https://a.test/guide', 'https://a.test/guide?language=1&theme=light'],
  ['https://a.test/guide?language=2#pay', 'https://a.test/guide?language=2&theme=light#pay'],
])('%s is opened as %s', (address, opened) => {
  const { result } = renderHook(usePageLook);
  expect(result.current(address)).toBe(opened);
});
