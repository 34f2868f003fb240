import { act, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { getFlows } from './api';
import MyWallet from './MyWallet';

const service = testService();
afterEach(() => jest.useRealTimers());

test('after a recharge, the records are those of this month, also when another one has begun since the wallet was opened', async () => {
  jest.useFakeTimers({ now: Date.parse('2026-12-31T23:59:00+08:00') });
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const opened: { name: string; params?: object } = { name: '/MyWallet' };
  renderScreen(<MyWallet />, opened);
  const askedFrom = () =>
    (service.seen.findLast(({ path }) => path === getFlows.path)?.sent as { StartTime: string } | undefined)?.StartTime;
  await waitFor(() => expect(askedFrom()).toBe('2026-12-1 00:00:00'));
  await act(() => jest.advanceTimersByTimeAsync(120_000));
  opened.params = { refresh: true };
  screen.rerender(<MyWallet />);
  await waitFor(() => expect(askedFrom()).toBe('2027-01-1 00:00:00'));
});
