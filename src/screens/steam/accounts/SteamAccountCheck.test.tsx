import { act, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { checkAbnormalSteam } from '../api';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import SteamAccountCheck from './SteamAccountCheck';

const service = testService();

test('a check ends, also when the phone’s clock is set back meanwhile', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id);
  renderScreen(<SteamAccountCheck />, { params: { id: user.accounts[0]!.steamId } });
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(screen.getByText(/^30/)).toBeOnTheScreen();
  jest.setSystemTime(Date.now() - 3_600_000);
  await act(() => jest.advanceTimersByTimeAsync(12_000));
  expect(service.count(checkAbnormalSteam.path)).toBe(1);
  jest.useRealTimers();
});
