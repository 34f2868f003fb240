import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { owesPenalty } from '@/core/api/integrity';
import { t } from '@/core/i18n/texts';
import { loseLogin } from '@/core/login/logout';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { getPenalty } from './api';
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

test('whoever owes nothing can leave, also when the first question about it has failed', async () => {
  signIn(service.world.userByPhone(demoPhone).id);
  service.before(owesPenalty.path, () => reply(null, 500, 'busy'));
  renderScreen(<PenaltyPage />, { name: '/PenaltyPage' });
  await screen.findByText(t('penalty_paid'));
  expect(screen.getByLabelText(t('back'))).toBeTruthy();
});

test('whoever can’t be told what they owe isn’t held where they can’t pay it', async () => {
  signIn(service.world.userByPhone('13800138005').id);
  service.before(owesPenalty.path, undefined);
  service.before(getPenalty.path, () => reply(null, 500, 'busy'));
  renderScreen(<PenaltyPage />, { name: '/PenaltyPage' });
  await screen.findByText('busy');
  expect(screen.getByLabelText(t('back'))).toBeTruthy();
});

test('a penalty of 0 can be settled, too: nothing else lets its user go', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  signIn(service.world.userByPhone('13800138005').id);
  service.before(getPenalty.path, () => reply({ NeedPayMoney: 0 }));
  renderScreen(<PenaltyPage />, { name: '/PenaltyPage' });
  fireEvent.press(await screen.findByText(`${t('repay')} ¥0.00`));
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('/CashDeskView', expect.objectContaining({ money: 0 })));
});

test('whoever is held can pay though the question whether they still owe is refused', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  signIn(service.world.userByPhone('13800138005').id);
  service.before(getPenalty.path, undefined);
  renderScreen(<PenaltyPage />, { name: '/PenaltyPage' });
  const pay = await screen.findByRole('button', { name: new RegExp(`^${t('repay')} `) });
  service.before(owesPenalty.path, () => reply(null, 500, 'busy'));
  fireEvent.press(pay);
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('/CashDeskView', expect.anything()));
});
