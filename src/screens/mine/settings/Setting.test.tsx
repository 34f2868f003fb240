import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { editUser } from '@/core/account/loaders';
import { getIosVersion } from '@/core/api/updates';
import type { UserInfo } from '@/core/api/user';
import { Router } from '@/core/navigation/router';
import { pickFiles } from '@/platform/picker';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import ChangeHeaderImgView from './ChangeHeaderImgView';
import Setting from './Setting';

jest.mock('@/platform/picker', () => ({
  ...jest.requireActual<object>('@/platform/picker'),
  requestLibrary: async () => 'granted',
  pickFiles: jest.fn(),
}));

const service = testService();

test('a check for updates that fails says why', async () => {
  const shown = jest.spyOn(ToastUtil, 'showText');
  service.before(getIosVersion.path, () => reply(null, 5, 'no'));
  renderScreen(<Setting />, { name: '/Setting' });
  fireEvent.press(screen.getByText(t('setting_check_update_new')));
  await waitFor(() => expect(shown).toHaveBeenCalledWith('no'));
});

test('only whoever has a picture can look at it', async () => {
  const user = service.world.userByPhone(demoPhone);
  const look = () => screen.queryByText(t('setting_changeuserimg_lookimg'));
  signIn(user.id, { USERINFO: { UserId: user.id, UserHead: user.avatar } as UserInfo });
  renderScreen(<ChangeHeaderImgView />, { name: '/ChangeHeaderImgView' });
  expect(look()).toBeTruthy();
  act(() => editUser({ UserHead: '' }));
  expect(look()).toBeNull();
});

test('the album stays open, since the sheet that has opened it closes only afterwards', async () => {
  const closed = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  let cancel = () => {};
  jest.mocked(pickFiles).mockReturnValue(new Promise((resolve) => (cancel = () => resolve([]))));
  renderScreen(<ChangeHeaderImgView />, { name: '/ChangeHeaderImgView' });
  fireEvent.press(screen.getByText(t('setting_selectimg_fromalbum')));
  await waitFor(() => expect(pickFiles).toHaveBeenCalled());
  expect(closed).not.toHaveBeenCalled();
  cancel();
  await waitFor(() => expect(closed).toHaveBeenCalled());
});
