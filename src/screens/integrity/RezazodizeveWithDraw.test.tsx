import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import RezazodizeveWithDraw from './RezazodizeveWithDraw';

const service = testService();
const says = jest.spyOn(ToastUtil, 'showText').mockImplementation();

test.each([null, ''])('nothing can be transferred when the amount for it is missing (%j)', async (WithdrawalMoney) => {
  says.mockClear();
  const user = service.world.userByPhone(demoPhone);
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', user.id) });
  service.before('IntegrityPay/IntegrityWithdrawal', () => reply({ WithdrawalMoney }));
  renderScreen(<RezazodizeveWithDraw />);
  await screen.findByText('0.00');
  fireEvent.changeText(screen.getByLabelText('转出金额'), '20');
  fireEvent.press(screen.getByRole('button', { name: t('wallet_transfer_out_money_sure') }));
  await waitFor(() => expect(says).toHaveBeenCalledWith(t('rezazodizeve_wallet_withdraw_money_max')));
});
