import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import ChangePhone from './ChangePhone';
import { signIn } from '@/testing/signIn';

const service = testService();
const CERTIFICATE = 'userCenter/UserCardCertApply/GetCertificateStatus';

test('whoever hasn’t the old number any more finds another way, also after a failed look-up', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before(CERTIFICATE, () => reply(null, 500, '系统维护中'));
  renderScreen(<ChangePhone />);
  const again = await screen.findByText(/重试/);
  service.before(CERTIFICATE, undefined);
  fireEvent.press(again);
  await screen.findByText(/通过支付宝更换/);
});

test('a wrong code is called wrong; with the right one the new number can be entered', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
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
