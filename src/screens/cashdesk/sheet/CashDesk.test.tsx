import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { QueryClientProvider } from '@tanstack/react-query';
import { answers } from '@/core/answers';
import { testDesk } from '../payment/testDesk';
import { CashDesk } from './CashDesk';

jest.mock('@/core/tap', () => ({ HandleSingleTap: (action: () => unknown) => action() }));

const desk = testDesk();
const { service, user } = desk;
const dear = () => [...service.world.listings.values()].find(({ trade, state, price, seller }) => trade === 'sale' && state === 'live' && price > 30_000 && price < 90_000 && seller !== user && !seller.id.endsWith('7'))!;

function open(money: string, more: object = {}) {
  const payment = desk.open({ type: 1, money, goodsNums: [dear().num], ...more });
  const pay = jest.spyOn(payment, 'pay').mockResolvedValue();
  const recharge = jest.spyOn(payment, 'goToRecharge').mockReturnValue();
  render(
    <QueryClientProvider client={answers}>
      <CashDesk payment={payment} />
    </QueryClientProvider>,
  );
  return { pay, recharge };
}
const press = async (label: string) => fireEvent.press(await screen.findByLabelText(label));

beforeEach(() => desk.reset());
afterEach(() => service.before('UserFundManage/GetTotalMoney', undefined));

test('voucher and instalments change what is due, and go out with the payment', async () => {
  const { pay } = open('400.00');
  await screen.findByLabelText('余额');
  await waitFor(() => expect(screen.getByLabelText('余额')).toBeChecked());
  fireEvent.press(await screen.findByText('代金券'));
  await press('步枪专享券, ¥15');
  await press('确定');
  await press('花呗分期');
  fireEvent.press(screen.getByText(/× 12/));
  await press('确认支付');
  // 385 and 7.5 % of it
  expect(pay.mock.calls[0]![0]).toMatchObject({ way: 3, price: '385.00', due: '413.88', voucher: { Face: 15 }, period: { FQNum: 12 } });
});

test('a balance that is too small leads to the recharge, one that is unknown isn’t offered', async () => {
  const { recharge } = open('9000.00');
  await press('去充值');
  expect(recharge).toHaveBeenCalled();
  screen.unmount();

  service.before('UserFundManage/GetTotalMoney', () => {
    throw new TypeError('Network request failed');
  });
  const { pay } = open('400.00');
  await waitFor(() => expect(screen.getByLabelText('支付宝')).toBeChecked());
  expect(screen.queryByLabelText('余额')).toBeNull();
  await press('确认支付');
  expect(pay.mock.calls[0]![0]).toMatchObject({ way: 1, due: '400.00' });
  service.before('UserFundManage/GetTotalMoney', undefined);
  fireEvent.press(screen.getByText(/部分支付信息加载失败/));
  expect(await screen.findByLabelText('余额')).toBeTruthy();
});
