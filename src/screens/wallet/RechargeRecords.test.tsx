import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import type { RechargeRecord } from './api';
import RechargeRecords from './RechargeRecords';

const service = testService();

const recharge: Partial<RechargeRecord> = {
  SerialNum: '7',
  Amount: 50,
  CreateDate: '2026-12-01 10:00:00',
  State: 0,
  AllowRefund: true,
  CanRefundAmount: 50,
  AccountType: '支付宝',
};

test.each([
  ['an answer', () => reply(true)],
  [
    'none',
    () => {
      throw new TypeError('Network request failed');
    },
  ],
])('a late refund with %s leaves no form for the same one, also if it was opened again', async (_what, end) => {
  const user = service.world.userByPhone(demoPhone);
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', user.id) });
  service.before('UserFundManage/UserRechargeCashOutFlow', () => reply({ PageResult: [recharge], TotalRecord: 1 }));
  let answer = () => undefined as void;
  const answered = new Promise<void>((resolve) => (answer = resolve));
  service.before('UserFundManage/PurchaseRechargeRefund', () => answered.then(end));
  renderScreen(<RechargeRecords />, { name: '/RechargeRecords', params: { type: 4 } });
  const form = () => screen.queryByPlaceholderText(/最多可退/, { includeHiddenElements: true });
  const open = async () => {
    fireEvent.press((await screen.findAllByText('退回'))[0]!);
    await waitFor(() => expect(form()).not.toBeNull());
  };
  await open();
  fireEvent.changeText(form()!, '5');
  fireEvent.press(screen.getAllByRole('button', { name: '退回' }).at(-1)!);
  fireEvent.press(screen.getByRole('button', { name: '取消' }));
  expect(form()).toBeNull();
  await open();
  answer();
  await waitFor(() => expect(form()).toBeNull());
});
