import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { nextMoment } from '@/core/navigation/sending';
import { Router } from '@/core/navigation/router';
import type { CashDeskParams, Payable, RechargeParams } from '@/trade/payment/payable';
import { renderScreen } from '@/testing/renderScreen';
import { tellOpener, type End } from '@/trade/payment/usePaymentEnd';
import Recharge from './Recharge';
import { leaveAmount, rechargeRefusal } from './rechargeAmount';
import { signIn } from '@/testing/signIn';

const mockPay = jest.fn<Promise<void>, [Payable]>(async () => undefined);
jest.mock('@/trade/payment/shortcuts', () => ({
  getGotoCashDesk: (_page: unknown, payment: Payable) => mockPay(payment),
}));

const limits = { MinMoney: 10, MaxMoney: 500 };

test.each([
  ['', '', undefined],
  ['50', '50.00', undefined],
  ['500.01', '500.00', 'wallet_recharge_max_toast'],
  ['9.99', '10.00', 'wallet_recharge_min_toast'],
])('a left field with "%s" holds "%s"', (typed, amount, says) => {
  const left = leaveAmount(typed, limits);
  expect([left.amount, left.refusals[0]?.says]).toEqual([amount, says]);
});

test.each([
  ['0', limits, 0, 'wallet_recharge_min_toast'],
  ['0', { MinMoney: 0, MaxMoney: 500 }, 0, 'wallet_recharge_0_toast'],
  ['', undefined, 0, 'wallet_recharge_0_toast'],
  ['500.01', limits, 0, 'wallet_recharge_max_toast'],
  ['100', limits, 9999899.01, 'wallet_ask_recharge_max_toast'],
  ['100', limits, 9999899, undefined],
])('%s within %j, with %s held, is refused with %s', (amount, within, held, says) =>
  expect(rechargeRefusal(amount, within, held)?.says).toBe(says),
);

const service = testService();

function open(params: RechargeParams) {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  mockPay.mockClear();
  renderScreen(<Recharge />, { name: '/Recharge', params });
}
const forGift: CashDeskParams = { type: 1, money: '88.00', goodsNums: ['7'], receiverId: '9', couponId: 'c' };
const button = () => screen.getByRole('button', { name: '确认充值' });

test('a tap that corrects the amount sends nothing; the next one goes on with the payment that was interrupted', async () => {
  open({ type: 0, payment: forGift });
  await waitFor(() => expect(service.count('Config/QueryMoneyInchargeConfig')).toBe(1));
  const field = screen.getByLabelText('自定义金额');
  fireEvent(field, 'focus');
  fireEvent.changeText(field, '5');
  // The browser's order of events: pointer down, blur, press.
  const tap = async () => {
    fireEvent(button(), 'pointerDown');
    fireEvent(field, 'blur');
    await act(async () => void fireEvent.press(button()));
  };
  await tap();
  expect(field.props.value).toBe('10.00');
  expect(mockPay).not.toHaveBeenCalled();
  await tap();
  await waitFor(() => expect(mockPay).toHaveBeenCalledWith({ type: 0, money: '10.00' }));
});

test('an amount typed as “1,234” is 1234', async () => {
  open({ type: 0 });
  const field = screen.getByLabelText('自定义金额');
  fireEvent(field, 'focus');
  for (const key of '1,234') fireEvent.changeText(field, `${field.props.value}${key}`);
  fireEvent.press(button());
  await waitFor(() => expect(mockPay).toHaveBeenCalledWith({ type: 0, money: '1234.00' }));
});

test('the purchase fund is asked what it holds, and gets the typed amount though its field was never left', async () => {
  open({ type: 1, userCustomMoney: '12.5' });
  fireEvent.press(button());
  await waitFor(() => expect(mockPay).toHaveBeenCalledWith({ type: -1, money: '12.50' }));
  expect(service.count('PurchaseFundManage/GetTotalMoney')).toBe(1);
});

test.each<[string, RechargeParams, End, boolean, unknown[]]>([
  [
    'the payment that it was for',
    { type: 0, payment: forGift },
    'paid',
    true,
    ['/CashDeskView', { ...forGift, awaitsMoney: true }],
  ],
  [
    'that payment, without the money',
    { type: 0, payment: forGift },
    'unpaid',
    true,
    ['/CashDeskView', { ...forGift, awaitsMoney: false }],
  ],
  ['the wallet that has opened it', { type: 0 }, 'unpaid', true, ['/MyWallet', { refresh: true }, '/Recharge']],
  ['the form that the money is for', { type: 1 }, 'paid', false, ['/Recharge']],
  ['the form, when nothing was paid for what needs it', { type: 1 }, 'unpaid', false, []],
])('a recharge leads back to %s', (_where, params, end, isFromAccount, leads) => {
  const went = (['replace', 'navigate', 'close'] as const).map((way) =>
    jest.spyOn(Router, way).mockImplementation(() => undefined),
  );
  jest
    .spyOn(Router, 'getRouteNameBelow')
    .mockReturnValue(!isFromAccount ? '/PublishAskBuyDetails' : params.type ? '/AskBuyAccount' : '/MyWallet');
  open(params);
  act(() => tellOpener('/Recharge', { end, response: {}, entry: nextMoment() }));
  expect(went.flatMap((way) => way.mock.calls.flat())).toEqual(leads);
  went.forEach((way) => way.mockRestore());
});

test('late money for one recharge leaves the amount that is typed for the next', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  open({ type: 0, userCustomMoney: '50' });
  const entry = nextMoment();
  fireEvent.changeText(await screen.findByDisplayValue(/^50/), '70');
  act(() => tellOpener('/Recharge', { end: 'paid', response: {}, entry }));
  expect(close).not.toHaveBeenCalled();
  close.mockRestore();
});
