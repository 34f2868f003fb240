import { act, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { loseLogin } from '@/core/login/logout';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { RepaymentToast } from './RepaymentToast';

test('whoever owes a penalty can log in again: nothing covers the login', async () => {
  const { id } = testService().world.userByPhone(demoPhone);
  signIn(id, { penalty_visible: true });
  renderScreen(<RepaymentToast />);
  await screen.findByText(t('go_resolve'));
  act(loseLogin);
  expect(screen.queryByText(t('go_resolve'))).toBeNull();
  act(() => signIn(id));
  await screen.findByText(t('go_resolve'));
});
