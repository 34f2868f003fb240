import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { getUser, type UserInfo } from '@/core/api/user';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import AccountSecurity from './AccountSecurity';
import { getCancellation, mayCancelAccount } from './api';
import { signIn } from '@/testing/signIn';

const service = testService();
const refused = { IsShowWait: false, FailReason: 'no' };

beforeEach(() => {
  const { id } = service.world.userByPhone(demoPhone);
  signIn(id, { LanguageAutoKey: false, USERINFO: { UserId: id } as UserInfo });
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
});

test.each([
  ['a waiting one', { IsShowWait: true, FailReason: '' }, false, '/CommitLogout'],
  ['a refusal that is news', refused, undefined, '/CommitLogout'],
  ['a refusal that was seen', refused, false, '/Logout'],
  ['none', { IsShowWait: false, FailReason: '' }, undefined, '/Logout'],
  ['no record', null, undefined, '/Logout'],
])('the cancellation of an account with %s', async (_about, logoutInfo, ISCANINTOLOGOUT, opens) => {
  stored.remove('ISCANINTOLOGOUT');
  stored.change({ ISCANINTOLOGOUT });
  service.before(mayCancelAccount.path, () => reply(true));
  service.before(getCancellation.path, () => reply(logoutInfo));
  const push = jest.spyOn(Router, 'push').mockReset();
  renderScreen(<AccountSecurity />);
  fireEvent.press(screen.getByText(t('set_account_cancleaccount')));
  await waitFor(() => expect(push).toHaveBeenCalled());
  expect(push.mock.calls[0]![0]).toBe(opens);
});

test('a number that was changed on another device shows', async () => {
  service.before(getUser.path, () => reply({ UserId: '1', BindMobile: '139****5678' }));
  renderScreen(<AccountSecurity />);
  await screen.findByText('139****5678');
});
