import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { owesPenalty } from '@/core/api/integrity';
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
  const until = (day: string) => <AskingButton title="Extend" question={{ message: `Until ${day}?` }} />;
  const { rerender } = renderScreen(until('Monday'));
  press('Extend');
  rerender(until('Sunday'));
  expect(screen.queryByRole('button', { name: t('sure') })).toBeNull();
  press('Extend');
  expect(screen.getByText('Until Sunday?')).toBeTruthy();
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

test('a question asks the server for what it names, and closes when that has changed, though nobody has said so', async () => {
  jest.useFakeTimers();
  const wait = () => act(() => jest.advanceTimersByTimeAsync(2000));
  function Page() {
    const { data } = useApiQuery(owesPenalty, undefined);
    return <AskingButton title="End" question={{ message: data ? 'Sell it?' : 'Keep it?' }} />;
  }
  service.before(owesPenalty.path, () => reply(false));
  renderScreen(<Page />);
  await wait();
  press('End');
  await wait();
  expect(screen.getByText('Keep it?')).toBeTruthy();
  press(t('cancel'));
  service.before(owesPenalty.path, () => reply(true));
  press('End');
  await wait();
  expect(screen.queryByRole('button', { name: t('sure') })).toBeNull();
  jest.useRealTimers();
});
