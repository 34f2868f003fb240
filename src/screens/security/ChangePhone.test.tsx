import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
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

test('a wrong code is called wrong; with the right one the new number can be entered', async () => {
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id) });
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  renderScreen(<ChangePhone />);
  const enter = (code: string) => {
    fireEvent.changeText(screen.getByPlaceholderText(t('input_code_please')), code);
    fireEvent.press(screen.getByRole('button', { name: t('sy_nextstep') }));
  };
  enter('123456');
  await screen.findByText(t('steam_token_wrong_tip'));
  expect(push).not.toHaveBeenCalled();
  enter('888888');
  await waitFor(() => expect(push).toHaveBeenCalledWith('/ChangeNewPhone', { token: expect.stringMatching(/./) }));
});
