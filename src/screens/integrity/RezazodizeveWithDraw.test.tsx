import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { levels, trustOf } from '@service/trade/trust';
import { walletOf } from '@service/trade/wallets';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import RezazodizeveWithDraw from './RezazodizeveWithDraw';
import { signIn } from '@/testing/signIn';

const service = testService();
const says = jest.spyOn(ToastUtil, 'showText').mockImplementation();

test.each([null, ''])('nothing can be transferred when the amount for it is missing (%j)', async (WithdrawalMoney) => {
  says.mockClear();
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
  service.before('IntegrityPay/IntegrityWithdrawal', () => reply({ WithdrawalMoney }));
  renderScreen(<RezazodizeveWithDraw />);
  await screen.findByText('0.00');
  fireEvent.changeText(screen.getByLabelText('转出金额'), '20');
  fireEvent.press(screen.getByRole('button', { name: t('wallet_transfer_out_money_sure') }));
  await waitFor(() => expect(says).toHaveBeenCalledWith(t('rezazodizeve_wallet_withdraw_money_max')));
});

test('what the level allows goes to the balance, once the agreement is accepted', async () => {
  const { world } = service;
  const user = world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
  service.before('IntegrityPay/IntegrityWithdrawal', undefined);
  trustOf(world, user).level = levels[2]!;
  const before = walletOf(world, user).balance;
  renderScreen(<RezazodizeveWithDraw />);
  fireEvent.changeText(screen.getByLabelText('转出金额'), '12.5');
  fireEvent.press(screen.getByRole('checkbox'));
  const sure = screen.getByRole('button', { name: t('wallet_transfer_out_money_sure') });
  await waitFor(() => expect(sure).toBeEnabled());
  fireEvent.press(sure);
  await waitFor(() => expect(says).toHaveBeenCalledWith(t('wallet_transfer_out_success')));
  expect(walletOf(world, user).balance - before).toBe(1250);
});
