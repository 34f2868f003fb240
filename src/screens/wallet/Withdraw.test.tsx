import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { getBusinessCertificate } from '@/core/api/verification';
import { Router } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import Withdraw from './Withdraw';
import { signIn } from '@/testing/signIn';

const service = testService();
const says = jest.spyOn(ToastUtil, 'showText');
const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
const replace = jest.spyOn(Router, 'openAnew').mockImplementation(() => undefined);
const cashOut = 'UserFundManage/UserCashOut';
const totals = 'UserFundManage/GetTotalMoney';
const fund = 'PurchaseFundManage/GetTotalMoney';
const vouchers = 'UserVoucher/GetUserWithdrawalVoucher';

beforeEach(() => {
  for (const path of [cashOut, totals, fund, vouchers]) service.before(path, undefined);
  service.seen.length = 0;
  push.mockClear();
  says.mockClear();
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
});

const open = (type = 0) => renderScreen(<Withdraw />, { name: '/Withdraw', params: { type } });
const account = () => screen.getByLabelText('支付宝账号');
const type = (amount: string) => fireEvent.changeText(screen.getByLabelText('提现金额'), amount);
const send = () => act(async () => void fireEvent.press(screen.getByRole('button', { name: '确认提现' })));
const sent = () => service.seen.filter(({ path }) => path === cashOut).map((seen) => seen.sent);

test('the stored account fills an untouched field, and never one that was typed', async () => {
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  service.before(totals, () => answered);
  open();
  fireEvent.changeText(account(), 'typed@example.com');
  await act(async () => answer());
  await screen.findByText('2480.50');
  expect(account().props.value).toBe('typed@example.com');
});

test('the stored account doesn’t become another one below the finger, to which the money would go', async () => {
  const found = { Remaining: 50, CashOutMoney: 50, TransAccount: 'first@example.com' };
  service.before(totals, () => reply(found));
  open();
  await waitFor(() => expect(account().props.value).toBe('first@example.com'));
  Object.assign(found, { CashOutMoney: 40, TransAccount: 'other@example.com' });
  act(() => reload());
  await screen.findByText('40.00');
  expect(account().props.value).toBe('first@example.com');
});

test('nothing to withdraw is 0, also when its amount is missing', async () => {
  service.before(totals, () => reply({ Remaining: 5, CashOutMoney: null }));
  open();
  fireEvent.press(await screen.findByRole('button', { name: '全部提现' }));
  expect(screen.getByLabelText('提现金额').props.value).toBe('0');
});

test.each([null, ''])('what the fund can pay out isn’t called 0 when its amount is missing (%j)', async (CashOut) => {
  service.before(fund, () => reply({ Remaining: 50, CashOut, TransAccount: 'a' }));
  service.before(cashOut, () => reply(true));
  open(1);
  type('20');
  await screen.findByText('18.00元');
  expect([screen.queryByText('0.00'), screen.queryByText('全部提现')]).toEqual([null, null]);
  await send();
  await waitFor(() => expect(sent()).toMatchObject([{ Money: '20', OrderType: 5 }]));
});

test('a withdrawal waits for the answer about vouchers; once that has failed, the next tap pays the full fee', async () => {
  open();
  await screen.findByText('2480.50');
  service.before(vouchers, () => reply(null, 7, '服务器繁忙'));
  type('1000');
  await screen.findByText('990.00元');
  await send();
  await waitFor(() => expect(sent()).toEqual([{ Money: '1000', Account: 'hean@example.com', OrderType: 2 }]));
});

test('a voucher whose look-up has failed still saves the fee', async () => {
  open();
  await screen.findByText(/^\d+\.50$/);
  service.before(vouchers, () => reply(null, 7, '服务器繁忙'));
  type('1000');
  await screen.findByText('990.00元');
  service.before(vouchers, () => reply({ ID: 'V1', Quota: 5000, UsedQuota: 0, ResidueQuota: 5000 }));
  await send();
  await waitFor(() => expect(sent()).toMatchObject([{ WithdrawalVoucherId: 'V1', UsedQuota: '1000' }]));
});

test.each<[string, () => object]>([
  [
    'no answer',
    () => {
      throw new TypeError('Network request failed');
    },
  ],
  ['an empty one', () => reply(null)],
])('after %s the money may have moved: the records open, and nothing invites to send it again', async (_, answer) => {
  open();
  await screen.findByText(/^\d+\.50$/);
  type('100');
  await screen.findByText('100.00元');
  service.before(cashOut, answer);
  const inFront = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Withdraw');
  await send();
  await waitFor(() => expect(replace).toHaveBeenCalledWith('/WithdrawRecords', { type: 0 }));
  inFront.mockRestore();
  expect(push).not.toHaveBeenCalledWith('/WithdrawState', expect.anything());
});

test('a withdrawal that the server hasn’t taken leaves the form as it is', async () => {
  open();
  await screen.findByText(/^\d+\.50$/);
  type('100');
  await screen.findByText('100.00元');
  service.before(cashOut, () => reply(false));
  await send();
  await waitFor(() => expect(says).toHaveBeenCalledWith('操作失败，请稍后重试'));
  expect(push).not.toHaveBeenCalled();
  expect(screen.getByLabelText('提现金额').props.value).toBe('100');
});

test('who leaves before a withdrawal is sent keeps their money', async () => {
  open();
  await screen.findByText(/^\d+\.50$/);
  type('100');
  await screen.findByText('100.00元');
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Withdraw');
  service.before(getBusinessCertificate.path, () => void front.mockReturnValue('/MyWallet'));
  await send();
  await waitFor(() => expect(screen.getByRole('button', { name: '确认提现' })).toBeEnabled());
  expect(sent()).toEqual([]);
  service.before(getBusinessCertificate.path, undefined);
  front.mockRestore();
});

test('who leaves while a withdrawal is on its way can’t send it again, and is told when it has arrived', async () => {
  let answer = () => undefined as void;
  service.before(cashOut, () => new Promise<void>((resolve) => (answer = resolve)));
  open();
  await screen.findByText(/^\d+\.50$/);
  type('100');
  await screen.findByText('100.00元');
  await send();
  await waitFor(() => expect(sent()).toHaveLength(1));
  screen.unmount();
  renderScreen(<Withdraw />, { name: '/WithdrawAgain', params: { type: 0 } });
  await screen.findByText(/^\d+\.50$/);
  type('100');
  await screen.findByText('100.00元');
  await send();
  expect(says).toHaveBeenCalledWith('上一步操作还没有结果，本次操作未提交，请稍后再试');
  await act(async () => answer());
  await waitFor(() => expect(says).toHaveBeenCalledWith('提现申请已提交'));
  expect(sent()).toHaveLength(1);
  expect(push).not.toHaveBeenCalled();
});
