import { AppText } from '@/components/text/AppText';
import { act, render, screen } from '@testing-library/react-native';
import { Coverable } from '@/testing/Coverable';
import { useGuardCode } from './useGuardCode';

function Code() {
  const { code, left } = useGuardCode('MTIzNDU2Nzg5MDEyMzQ1Njc4OTA=');
  return <AppText>{`${code} ${left}`}</AppText>;
}

const page = (isCovered: boolean) => (
  <Coverable isCovered={isCovered}>
    <Code />
  </Coverable>
);

beforeEach(() => jest.useFakeTimers({ now: 0, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] }));
afterEach(() => jest.useRealTimers());

test('a screen that was covered for longer than its code shows the one that counts now, and goes on', async () => {
  const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  const { rerender } = render(page(false));
  await pass(1);
  expect(screen.getByText('GG5F5 29')).toBeTruthy();
  await act(async () => rerender(page(true)));
  await pass(63);
  await act(async () => rerender(page(false)));
  expect(screen.getByText('B26KJ 26')).toBeTruthy();
  await pass(30);
  expect(screen.getByText(/ 26$/)).toBeTruthy();
  expect(screen.queryByText(/^B26KJ/)).toBeNull();
});
