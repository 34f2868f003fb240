import { act, fireEvent, screen } from '@testing-library/react-native';
import { identityOf } from '@service/outside/steam';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import SteamBindToken from './SteamBindToken';

// Like a phone.
jest.requireMock<{ keepsSecrets: boolean }>('@/platform/storage').keepsSecrets = true;

const service = testService();
const user = service.world.userByPhone(demoPhone);

test('a code that Steam has sent still counts for whoever has gone back to the login meanwhile', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  // Its authenticator is on another phone.
  const { steamId } = user.accounts[2]!;
  const { login, password } = identityOf(service.world, steamId);
  renderScreen(<SteamBindToken />, { params: { steamID: steamId, nick: '' } });
  fireEvent.changeText(screen.getByPlaceholderText('请输入Steam账号'), login);
  fireEvent.changeText(screen.getByPlaceholderText('请输入Steam密码'), password);
  fireEvent.press(screen.getByText('下一步'));
  fireEvent.press(await screen.findByText('获取验证码'));
  await screen.findByText(/重新获取/);
  await act(async () => fireEvent.press(screen.getByLabelText('返回')));
  fireEvent.press(screen.getByText('下一步'));
  fireEvent.changeText(await screen.findByPlaceholderText('请输入验证码'), '88888');
  fireEvent.press(screen.getByText('下一步'));
  await screen.findByText('进入令牌页面');
});
