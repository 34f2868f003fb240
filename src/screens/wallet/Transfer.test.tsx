import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { getBalance, getPurchaseFund } from '@/core/api/payments';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { renderScreen } from '@/testing/renderScreen';
import TransferOutToWallet from './TransferOutToWallet';
import WalletBalanceTransfer from './WalletBalanceTransfer';
import { signIn } from '@/testing/signIn';

const service = testService();

test.each([
  ['into the purchase fund', WalletBalanceTransfer, '确认转入', 12.5],
  ['out of the purchase fund', TransferOutToWallet, '确认转出', -12.5],
])('what is typed goes %s, and the page closes', async (_where, Page, button, moved) => {
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  const sums = async () =>
    [(await callApi(getBalance))!.Remaining, (await callApi(getPurchaseFund)).Remaining] as const;
  const [balance, fund] = await sums();
  renderScreen(<Page />);
  fireEvent.changeText(screen.getByPlaceholderText('请输入金额'), '12.5');
  await waitFor(() => expect(screen.getByRole('button', { name: button })).toBeEnabled());
  fireEvent.press(screen.getByRole('button', { name: button }));
  await waitFor(() => expect(close).toHaveBeenCalled());
  expect(await sums()).toEqual([balance - moved, fund + moved]);
  close.mockRestore();
});
