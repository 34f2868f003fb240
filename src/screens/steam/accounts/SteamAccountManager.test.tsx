import { act, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { renew } from '@/core/net/renewal';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import SteamAccountManager from './SteamAccountManager';

const service = testService();
const user = service.world.userByPhone(demoPhone);

test('an account that isn’t bound any more leaves its page, whoever has unbound it', async () => {
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', user.id) });
  const account = user.accounts.at(-1)!;
  renderScreen(<SteamAccountManager />, { params: { steamID: account.steamId } });
  expect(await screen.findByText(account.name)).toBeOnTheScreen();
  service.before('User/QuerySteamInfo', () => reply({ SteamId: '' }));
  act(() => renew());
  expect(await screen.findByText('绑定Steam账号')).toBeOnTheScreen();
  expect(screen.queryByText(account.name)).toBeNull();
});
