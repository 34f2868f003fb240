import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getChannelStatus } from '@/core/api/updates';
import { renderScreen } from '@/testing/renderScreen';
import Setting from './Setting';
import { signIn } from '@/testing/signIn';

const service = testService();

test('a picture that is reviewed first isn’t called changed', async () => {
  const shown = jest.spyOn(ToastUtil, 'showText');
  signIn(service.world.userByPhone(demoPhone).id);
  service.before('User/ModifyHeadAvatar', () => reply(true, 0, '提交成功，审核后生效'));
  renderScreen(<Setting />, { name: '/Setting' });
  emit('UerIconUploadSuccessNotice', { url: '//pictures/1.png' });
  await waitFor(() => expect(shown).toHaveBeenCalledWith('提交成功，审核后生效'));
  expect(shown).toHaveBeenCalledTimes(1);
});

test('a check for updates that fails says why', async () => {
  const shown = jest.spyOn(ToastUtil, 'showText').mockClear();
  service.before(getChannelStatus.path, () => reply(null, 5, 'no'));
  renderScreen(<Setting />, { name: '/Setting' });
  fireEvent.press(screen.getByText(t('setting_check_update_new')));
  await waitFor(() => expect(shown).toHaveBeenCalledWith('no'));
});
