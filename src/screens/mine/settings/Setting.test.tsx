import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getChannelStatus } from '@/core/api/updates';
import { renderScreen } from '@/testing/renderScreen';
import Setting from './Setting';

const service = testService();

test('a check for updates that fails says why', async () => {
  const shown = jest.spyOn(ToastUtil, 'showText');
  service.before(getChannelStatus.path, () => reply(null, 5, 'no'));
  renderScreen(<Setting />, { name: '/Setting' });
  fireEvent.press(screen.getByText(t('setting_check_update_new')));
  await waitFor(() => expect(shown).toHaveBeenCalledWith('no'));
});
