import { fireEvent, screen } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import ChangePhone from './ChangePhone';

const service = testService();
const CERTIFICATE = 'userCenter/UserCardCertApply/GetCertificateStatus';

test('whoever hasn’t the old number any more finds another way, also after a failed look-up', async () => {
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id) });
  service.before(CERTIFICATE, () => reply(null, 500, '系统维护中'));
  renderScreen(<ChangePhone />);
  const again = await screen.findByText(/重试/);
  service.before(CERTIFICATE, undefined);
  fireEvent.press(again);
  await screen.findByText(/通过支付宝更换/);
});
