import { fireEvent, screen } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import ApplyOpenSetting from './ApplyOpenSetting';

const service = testService();
const PROVIDERS = 'OpenPlatformApply/UserBindAuthorizationList';

test('who may trade for the user isn’t left out because it couldn’t be loaded', async () => {
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id) });
  service.before(PROVIDERS, () => reply(null, 500, '系统维护中'));
  renderScreen(<ApplyOpenSetting />);
  const again = await screen.findByText(/重试/);
  service.before(PROVIDERS, () => reply([{ ID: '1', ServiceProviderHead: '', ServiceProviderName: '云端店铺助手' }]));
  fireEvent.press(again);
  await screen.findByText('云端店铺助手');
});
