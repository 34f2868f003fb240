import { fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import ApplyOpenServiceUnBind from './ApplyOpenServiceUnBind';

const service = testService();

test.each([
  [true, 'setting_unbind_success'],
  [false, 'refused'],
  [null, 'may_have_gone_through'],
] as const)('unbinding a provider that may trade for the user: after %j the page says %s', async (answer, says) => {
  service.before('OpenPlatformApply/UnUserBindAuthorization', () => reply(answer));
  const serverInfo = { ID: 7, ServiceProviderHead: '', ServiceProviderName: 'PriceKeeper' };
  renderScreen(<ApplyOpenServiceUnBind />, { params: { serverInfo } });
  fireEvent.press(screen.getByRole('button', { name: t('setting_unbind') }));
  fireEvent.press(await screen.findByText(t('sure')));
  await screen.findByText(t(says));
  expect(screen.queryAllByText(t('setting_unbind_success'))).toHaveLength(answer ? 1 : 0);
});
