import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { uploadImageWithPaths } from '@/core/net/upload';
import { pickFiles, type PickedFile } from '@/platform/picker';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import ChangeHeaderImgView from './ChangeHeaderImgView';

jest.mock('@/platform/picker', () => ({ pickFiles: jest.fn(), requestLibrary: async () => 'granted' }));
jest.mock('@/core/net/upload');
const service = testService();

test('a picture is saved though its user has gone on, and isn’t called changed before its review', async () => {
  const shown = jest.spyOn(ToastUtil, 'showText');
  signIn(service.world.userByPhone(demoPhone).id);
  service.before('User/ModifyHeadAvatar', () => reply(true, 0, '提交成功，审核后生效'));
  jest.mocked(pickFiles).mockResolvedValue([{ uri: '1.jpg' } as PickedFile]);
  jest.mocked(uploadImageWithPaths).mockResolvedValue(['//pictures/1.png']);
  const { unmount } = renderScreen(<ChangeHeaderImgView />);
  fireEvent.press(screen.getByText(t('setting_selectimg_fromalbum')));
  unmount();
  await waitFor(() => expect(shown.mock.calls).toEqual([['提交成功，审核后生效']]));
  expect(service.seen.at(-1)).toMatchObject({ sent: { headAvatar: '//pictures/1.png' } });
});
