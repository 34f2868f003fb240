import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { walletOf } from '@service/trade/wallets';
import { demoPhone } from '@service/world';
import { getPurchaseFund } from '@/core/api/payments';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import type { RechargeRecord } from './api';
import RechargeRecords from './RechargeRecords';
import { signIn } from '@/testing/signIn';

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

beforeEach(() => {
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
});

test.each([
  ['an answer', () => reply(true)],
  [
    'none',
    () => {
      throw new TypeError('Network request failed');
    },
  ],
])('a late refund with %s leaves no form for the same one, also if it was opened again', async (_what, end) => {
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

test.each([
  ['first', [0, 1]],
  ['last', [1, 0]],
])(
  'of two recharges, the refund form is for the one tapped later, if the other’s answer comes %s',
  async (_when, order) => {
    const all = [recharge, { ...recharge, SerialNum: '8', Amount: 20, CanRefundAmount: 20 }];
    service.before('UserFundManage/UserRechargeCashOutFlow', () => reply({ PageResult: all, TotalRecord: 2 }));
    const answers: (() => void)[] = [];
    service.before(getPurchaseFund.path, async () => {
      await new Promise<void>((answer) => answers.push(answer));
      return reply({ CashOut: 100 });
    });
    renderScreen(<RechargeRecords />, { name: '/RechargeRecords', params: { type: 4 } });
    for (const [before, link] of (await screen.findAllByText('退回')).entries()) {
      fireEvent.press(link);
      await waitFor(() => expect(answers).toHaveLength(before + 1));
    }
    const busy = () => screen.queryAllByRole('button', { busy: true, includeHiddenElements: true });
    for (const [answered, place] of order.entries()) {
      answers[place]!();
      await waitFor(() => expect(busy()).toHaveLength(1 - answered));
    }
    expect(screen.getByPlaceholderText(/最多可退.*20/)).toBeOnTheScreen();
  },
);

test('an impatient second tap on “Refund” still leads to its form', async () => {
  service.before('UserFundManage/UserRechargeCashOutFlow', () => reply({ PageResult: [recharge], TotalRecord: 1 }));
  let answer = () => undefined as void;
  const answered = new Promise<void>((resolve) => (answer = resolve));
  service.before(getPurchaseFund.path, () => answered.then(() => reply({ CashOut: 100 })));
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  renderScreen(<RechargeRecords />, { name: '/RechargeRecords', params: { type: 4 } });
  for (const _tap of [1, 2]) fireEvent.press(await screen.findByText('退回'));
  answer();
  await screen.findByPlaceholderText(/最多可退/);
  expect(push).not.toHaveBeenCalled();
});

test('a part of a recharge goes back the way it came', async () => {
  service.before('UserFundManage/UserRechargeCashOutFlow', undefined);
  service.before('UserFundManage/PurchaseRechargeRefund', undefined);
  service.before(getPurchaseFund.path, undefined);
  const user = service.world.userByPhone(demoPhone);
  const before = walletOf(service.world, user).fund;
  renderScreen(<RechargeRecords />, { name: '/RechargeRecords', params: { type: 1 } });
  fireEvent.press((await screen.findAllByText('退回'))[0]!);
  fireEvent.changeText(await screen.findByPlaceholderText(/最多可退/), '5.5');
  fireEvent.press(screen.getAllByRole('button', { name: '退回' }).at(-1)!);
  await screen.findByText(/支付宝账户，请注意查收/);
  await screen.findByText('退回中', { includeHiddenElements: true });
  expect(before - walletOf(service.world, user).fund).toBe(550);
});

test.each([0, '0', undefined])(
  'a recharge with state %j is refunded, also where its record names no account',
  async (State) => {
    const unnamed = { ...recharge, State, AccountType: undefined };
    service.before('UserFundManage/UserRechargeCashOutFlow', () => reply({ PageResult: [unnamed], TotalRecord: 1 }));
    service.before('UserFundManage/PurchaseRechargeRefund', () => reply(true));
    service.before(getPurchaseFund.path, () => reply({ CashOut: 100 }));
    renderScreen(<RechargeRecords />, { name: '/RechargeRecords', params: { type: 4 } });
    fireEvent.press(await screen.findByText('退回'));
    fireEvent.changeText(await screen.findByPlaceholderText(/最多可退/), '5');
    fireEvent.press(screen.getAllByRole('button', { name: '退回' }).at(-1)!);
    await screen.findByText(/请注意查收/);
  },
);
