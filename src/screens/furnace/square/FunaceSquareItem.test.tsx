import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import type { FurnaceListItem } from '@/trade/furnace/records';
import { FunaceSquareItem } from './FunaceSquareItem';

const service = testService();
const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
const furnace = {
  FurnaceID: 'f1',
  FormulaId: '77',
  Title: '低磨损',
  FurnaceMasterName: '阿茶',
  FurnaceOpenRate: 2.5,
  PublishState: 201,
  MinIncome: 1,
  MaxIncome: 2,
} as FurnaceListItem;
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));

beforeEach(() => {
  stored.set('LanguageAutoKey', false);
  push.mockClear();
});

test('a result that its owner hasn’t seen opens by its cover only', () => {
  const look = jest.fn();
  const item = { ...furnace, FurnaceState: '300', Checked: false };
  renderScreen(<FunaceSquareItem item={item} isMyFunace type="300" checkFurnaceResult={look} />);
  fireEvent.press(screen.getByText('低磨损'));
  expect(push).not.toHaveBeenCalled();
  expect(screen.getByText('请先查看汰换结果')).toBeTruthy();
  fireEvent.press(screen.getByText('点击查看结果'));
  expect(look).toHaveBeenCalledWith(item);
});

test('one that was rejected starts another on the same terms, if the formula still allows it', async () => {
  service.before('Furnace/CreateFurnaceCheck', () => reply(false));
  renderScreen(<FunaceSquareItem item={{ ...furnace, FurnaceState: '402' }} isMyFunace type="400" />);
  fireEvent.press(screen.getByText('低磨损'));
  await settle();
  expect(push).not.toHaveBeenCalled();
  expect(screen.getByText('操作失败，请稍后重试')).toBeTruthy();

  service.before('Furnace/CreateFurnaceCheck', () => reply(true));
  fireEvent.press(screen.getByText('低磨损'));
  await settle();
  expect(push.mock.calls).toEqual([
    ['/CreateFurnaceView', { formulaID: '77', openRate: 2.5, tepmPublishState: 201, des: '低磨损' }],
  ]);
});

test('while its deposit is being worked out, there is nothing to open or to pay', () => {
  const pay = jest.fn();
  const item = { ...furnace, FurnaceState: '100', IsCalculate: true, SimulaMaxResultPrice: 0 };
  renderScreen(<FunaceSquareItem item={item} isMyFunace type="100" payDeposit={pay} />);
  fireEvent.press(screen.getByText('低磨损'));
  fireEvent.press(screen.getByText('计算中'));
  expect(screen.getByText('¥-')).toBeTruthy();
  expect([push.mock.calls.length, pay.mock.calls.length]).toEqual([0, 0]);
});
