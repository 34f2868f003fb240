import { screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { getWechatCode } from '../api';
import WechatPublicAccount from './WechatPublicAccount';

test('without its code, the account can still be looked for by its name', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id);
  service.before(getWechatCode.path, () => reply(null, 5, 'Busy'));
  renderScreen(<WechatPublicAccount />);
  await screen.findByText(new RegExp(t('load_failed')));
  screen.getByText(t('copy_official_account_name'));
});
