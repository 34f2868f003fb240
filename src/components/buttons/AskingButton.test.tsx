import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { read } from '@/core/contract';
import { t } from '@/core/i18n/texts';
import { useApiQuery } from '@/core/net/queries';
import { renderScreen } from '@/testing/renderScreen';
import { AskingButton } from './AskingButton';

const service = testService();
const withdraw = jest.fn();
const page = (canWithdraw: boolean) =>
  canWithdraw ? <AskingButton title="Withdraw" question={{ title: 'Really?' }} onPress={withdraw} /> : <></>;
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('a button acts once its question was answered, and takes the question along when it goes', () => {
  const { rerender } = renderScreen(page(true));
  press('Withdraw');
  expect(withdraw).not.toHaveBeenCalled();
  press(t('sure'));
  expect(withdraw).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Really?')).toBeNull();

  press('Withdraw');
  rerender(page(false));
  expect(screen.queryByText('Really?')).toBeNull();
  rerender(page(true));
  expect(screen.queryByText('Really?')).toBeNull();
});

test('nobody says yes to something else than they have read', () => {
  const extend = jest.fn();
  const until = (day: string) => (
    <AskingButton title="Extend" question={{ message: `Until ${day}?` }} onPress={() => extend(day)} />
  );
  const { rerender } = renderScreen(until('Monday'));
  press('Extend');
  rerender(until('Sunday'));
  press(t('sure'));
  expect(extend).not.toHaveBeenCalled();
  expect(screen.getByText('Until Sunday?')).toBeTruthy();
  press(t('sure'));
  expect(extend.mock.calls).toEqual([['Sunday']]);
});

test('a yes is for the row that was asked about, when the list has given its button to another', () => {
  const end = jest.fn();
  const row = (id: string) => <AskingButton title="End" question={{ message: 'Now?' }} onPress={() => end(id)} />;
  const { rerender } = renderScreen(row('first'));
  press('End');
  rerender(row('second'));
  press(t('sure'));
  expect(end.mock.calls).toEqual([['first']]);
});

test('a question asks the server for what it names, and can be answered though that changes each time', async () => {
  jest.useFakeTimers();
  const wait = () => act(() => jest.advanceTimersByTimeAsync(2000));
  const end = jest.fn();
  const getDue = read<undefined, { Money: number }>('GET Test/Due');
  let due = 0;
  function Page() {
    const { data } = useApiQuery(getDue, undefined);
    return <AskingButton title="End" question={{ message: `For ${data?.Money}?` }} onPress={end} />;
  }
  service.before(getDue.path, () => reply({ Money: ++due }));
  renderScreen(<Page />);
  await wait();
  press('End');
  await wait();
  press(t('sure'));
  await wait();
  expect(screen.getByText('For 2?')).toBeTruthy();
  expect(end).not.toHaveBeenCalled();
  press(t('sure'));
  expect(end).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
