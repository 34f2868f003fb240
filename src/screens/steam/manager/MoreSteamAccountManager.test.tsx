import { act, screen } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renewFront } from '@/core/net/renewal';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import MoreSteamAccountManager from './MoreSteamAccountManager';

const service = testService();

test('whoever comes back to their accounts sees how they stand on Steam by now', async () => {
  const me = service.world.userByPhone(demoPhone);
  const [account] = me.accounts;
  stored.change({ TokenKey: makeToken('access', me.id), LanguageAutoKey: false });
  renderScreen(<MoreSteamAccountManager />);
  await screen.findByText(account!.name);
  expect(screen.queryByText('登录状态已失效')).toBeNull();
  account!.expired = true;
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 5000);
  act(() => renewFront());
  await screen.findByText('登录状态已失效');
});
