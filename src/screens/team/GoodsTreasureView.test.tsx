import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { followChanges, getUserInfo } from '@/core/account/loaders';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import GoodsTreasureView from './GoodsTreasureView';
import { signIn } from '@/testing/signIn';

const service = testService();

test('whose programme was disabled is told why, wherever it would lead on', async () => {
  const user = service.world.userByPhone('13800138008');
  signIn(user.id);
  await getUserInfo();
  const showText = jest.spyOn(ToastUtil, 'showText');
  renderScreen(<GoodsTreasureView />);
  for (const name of ['spb_activate_now', 'spb_my_team'] as const) {
    const button = (await screen.findAllByText(t(name))).at(-1)!;
    fireEvent.press(button);
  }
  expect(showText.mock.calls.flat()).toEqual(Array(2).fill(expect.stringContaining('unusual trades')));
});

test('the question to join is gone once the user has joined, also when the answer was lost', async () => {
  const user = Object.assign(service.world.userByPhone('13911112222'), { certified: true });
  signIn(user.id);
  await getUserInfo();
  const stopFollowing = followChanges();
  renderScreen(<GoodsTreasureView />);
  const join = () => fireEvent.press(screen.getAllByText(t('spb_activate_now')).at(-1)!);
  join();
  fireEvent.press(screen.getByRole('checkbox'));
  service.loseAnswer('SPBUser/ActivateSpb');
  await act(async () => join());
  await waitFor(() => expect(screen.queryByText(t('spb_activate_headline'))).toBeNull());
  stopFollowing();
});
