import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { loseLogin } from '@/core/login/logout';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import PenaltyPage from './PenaltyPage';
import { signIn } from '@/testing/signIn';

const service = testService();

test.each([false, null])(
  'whoever owes nothing any more can leave, also when the server says so by %s',
  async (owes) => {
    const user = service.world.userByPhone(demoPhone);
    signIn(user.id, { LanguageAutoKey: false });
    service.before('IntegrityPay/ExistIntegrityRevokeRecord', () => reply(owes));
    renderScreen(<PenaltyPage />, { name: '/PenaltyPage' });
    await screen.findByText(/已完成/);
  },
);

test('whoever owes stays until it is paid, unless their login has expired', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  signIn(service.world.userByPhone('13800138005').id);
  service.before('IntegrityPay/ExistIntegrityRevokeRecord', undefined);
  renderScreen(<PenaltyPage />, { name: '/PenaltyPage' });
  await waitFor(() => expect(screen.getByText(t('pending_penalty_amount'))).toBeTruthy());
  expect(screen.queryByLabelText(t('back'))).toBeNull();
  act(loseLogin);
  fireEvent.press(screen.getByLabelText(t('back')));
  expect(close).toHaveBeenCalledWith('/PenaltyPage');
});
