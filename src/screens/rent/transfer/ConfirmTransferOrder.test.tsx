import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import type { Payable } from '@/trade/payment/payable';
import ConfirmTransferOrder from './ConfirmTransferOrder';
import { signIn } from '@/testing/signIn';

const mockPay = jest.fn<Promise<void>, [Payable]>(async () => undefined);
jest.mock('@/trade/payment/shortcuts', () => ({
  getGotoCashDesk: (_page: unknown, payment: Payable) => mockPay(payment),
}));

test('a lease is paid at its own price, whatever the item was sold for', async () => {
  const { world } = testService();
  const me = world.userByPhone(demoPhone);
  me.certified = true;
  const steam = { SteamId: me.accounts[0]!.steamId, NickName: '' };
  signIn(me.id, { LanguageAutoKey: false, STEAMINFO: steam, RECEIVEGOODSSTEAMINFO: steam });
  const goodsInfo = { GoodsNum: '7', SellPrice: 100, SellingPrice: 900, RentAmount: 2.1, ReletAmount: 0.2 };
  renderScreen(<ConfirmTransferOrder />, { params: { goodsInfo } });
  fireEvent.press(screen.getByRole('checkbox'));
  expect(screen.queryByText(/900/)).toBeNull();
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: '立即过户' })));
  fireEvent.press(await screen.findByText('我已阅读相关提醒，并继续执行此操作'));
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: '确认' })));
  await waitFor(() => expect(mockPay).toHaveBeenCalled());
  expect(mockPay.mock.calls[0]![0]).toMatchObject({ money: '102.30', sellPrice: 100, rentAmount: 2.3 });
});
