import { act, fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import type { UserInfo } from '@/core/api/user';
import { loseLogin } from '@/core/login/logout';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { RepaymentToast } from './RepaymentToast';

const owe = (UserId: string) => signIn(UserId, { penalty_visible: true, USERINFO: { UserId } as UserInfo });

test('whoever owes a penalty can log in again: nothing covers the login', async () => {
  const { id } = testService().world.userByPhone(demoPhone);
  owe(id);
  renderScreen(<RepaymentToast />);
  await screen.findByText(t('go_resolve'));
  act(loseLogin);
  expect(screen.queryByText(t('go_resolve'))).toBeNull();
  act(() => signIn(id));
  await screen.findByText(t('go_resolve'));
});

test('whoever comes back from a penalty that can’t be paid now isn’t locked out of the app', async () => {
  // The page opens, and closes again.
  jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const { world } = testService();
  owe(world.userByPhone(demoPhone).id);
  renderScreen(<RepaymentToast />);
  fireEvent.press(await screen.findByText(t('go_resolve')));
  expect(screen.queryByText(t('go_resolve'))).toBeNull();
  // It is paid, and another follows.
  act(() => stored.remove('penalty_visible'));
  act(() => stored.set('penalty_visible', true));
  fireEvent.press(await screen.findByText(t('go_resolve')));
  act(() => owe(world.traders[0]!.id));
  await screen.findByText(t('go_resolve'));
});
