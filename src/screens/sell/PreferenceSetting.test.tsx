import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { listen } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { saveShelfPreference } from './api';
import PreferenceSetting from './PreferenceSetting';

const service = testService();

beforeEach(() => void (service.seen.length = 0));

test.each([
  ['new defaults fill the listing form that they were opened from', '/Test', 1],
  ['whoever has gone back to the form meanwhile keeps what they have chosen there', '/Shelf', 0],
])('%s', async (_what, inFront, times) => {
  signIn(service.world.userByPhone(demoPhone).id);
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const filled = jest.fn();
  const stop = listen('PreferenceSetting', filled);
  let answer = () => {};
  service.before(saveShelfPreference.path, () => new Promise<undefined>((go) => (answer = () => go(undefined))));
  renderScreen(<PreferenceSetting />);
  fireEvent.press(await screen.findByRole('button', { name: t('sy_save') }));
  await waitFor(() => expect(service.count(saveShelfPreference.path)).toBe(1));
  front.mockReturnValue(inFront);
  await act(async () => answer());
  await screen.findByText(t('mine_save_success'));
  expect(filled).toHaveBeenCalledTimes(times);
  stop();
  front.mockRestore();
});
