import { act, screen } from '@testing-library/react-native';
import { userRecord } from '@service/areas/mine/user';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { getAccountList } from '@/core/login/accounts';
import { logoutAccount } from '@/core/login/logout';
import { renderScreen } from '@/testing/renderScreen';
import SwitchAccount from './SwitchAccount';
import { signIn } from '@/testing/signIn';

const { world } = testService();

test('a user whose id is a number is the current one, and leaves the phone with the sign-out', async () => {
  const user = world.userByPhone(demoPhone);
  const record = { ...userRecord(world, user), UserId: 17 as never };
  signIn(user.id, { LanguageAutoKey: false, USERINFO: record });
  renderScreen(<SwitchAccount />);
  await screen.findByText('当前账号');
  expect(screen.queryByText('切换')).toBeNull();
  act(logoutAccount);
  expect(getAccountList()).toEqual({});
});

test('an account without a phone number names none', async () => {
  const user = world.userByPhone(demoPhone);
  // A server may leave out what is empty.
  const { BindMobile: _, ...record } = userRecord(world, user);
  signIn(user.id, { LanguageAutoKey: false, USERINFO: record as never });
  renderScreen(<SwitchAccount />);
  await screen.findByText('当前账号');
  expect(screen.queryByText(/手机号/)).toBeNull();
});
