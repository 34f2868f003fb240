import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { cancelFurnace, findOwnFurnaces } from './api';
import { MyFurnaceList } from './MyFurnaceList';

const service = testService();
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));

beforeEach(() => stored.set('LanguageAutoKey', false));
afterEach(() => jest.useRealTimers());

test('on a slow line that loses a response, a furnace that is being valued can be paid for in the end', async () => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
  const row = { FurnaceID: 'F1', Title: '低磨损', FurnaceState: '100', Checked: true, CanPayment: true };
  let asked = 0;
  service.before(findOwnFurnaces.path, async () => {
    const IsCalculate = !asked++;
    await new Promise((resolve) => asked === 2 || setTimeout(resolve, 6000));
    return reply({ PageResult: [{ ...row, IsCalculate }], TotalRecord: 1 });
  });
  renderScreen(<MyFurnaceList type="100" searchText="" isInFront />);
  await pass(7000);
  expect(screen.queryByRole('button', { name: '缴纳押金' })).toBeNull();
  for (let second = 0; second < 60; second++) await pass(1000);
  expect(screen.getByRole('button', { name: '缴纳押金' })).toBeTruthy();
});

test('a furnace goes once the server says that it is cancelled', async () => {
  const row = { FurnaceID: 'F1', Title: '低磨损', FurnaceState: '100', CanCancel: true, Checked: true };
  service.before(findOwnFurnaces.path, () => reply({ PageResult: [row], TotalRecord: 1 }));
  renderScreen(<MyFurnaceList type="100" searchText="" isInFront />);
  await settle();
  const cancel = async (isDone: boolean) => {
    service.before(cancelFurnace.path, () => reply(isDone));
    const button = screen.getByRole('button', { name: '取消', includeHiddenElements: true });
    fireEvent(button, 'focus');
    fireEvent.press(button);
    await settle();
  };
  await cancel(false);
  expect(screen.getByText('低磨损')).toBeTruthy();
  await cancel(true);
  expect(screen.queryByText('低磨损')).toBeNull();
  expect(service.seen.findLast(({ path }) => path === 'Furnace/CancelFurnace')?.sent).toEqual({ furnaceId: 'F1' });
});
