import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { read } from '@/core/contract';
import { t } from '@/core/i18n/texts';
import { pause } from '@/core/helpers/pause';
import { Router } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { renderScreen } from '@/testing/renderScreen';
import { AskingButton } from './AskingButton';

const service = testService();
const withdraw = jest.fn();
const page = (canWithdraw: boolean) =>
  canWithdraw ? <AskingButton title="Withdraw" question={{ title: 'Really?' }} onPress={withdraw} /> : <></>;
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('a button acts once its question was answered, and takes the question along when it goes', async () => {
  const { rerender } = renderScreen(page(true));
  press('Withdraw');
  expect(withdraw).not.toHaveBeenCalled();
  press(t('sure'));
  await waitFor(() => expect(withdraw).toHaveBeenCalledTimes(1));
  expect(screen.queryByText('Really?')).toBeNull();

  press('Withdraw');
  rerender(page(false));
  expect(screen.queryByText('Really?')).toBeNull();
  rerender(page(true));
  expect(screen.queryByText('Really?')).toBeNull();
});

test('nobody says yes to something else than they have read', async () => {
  const extend = jest.fn();
  const until = (day: string) => (
    <AskingButton title="Extend" question={{ message: `Until ${day}?` }} onPress={() => extend(day)} />
  );
  const { rerender } = renderScreen(until('Monday'));
  press('Extend');
  rerender(until('Sunday'));
  press(t('sure'));
  await screen.findByText('Until Sunday?');
  expect(extend).not.toHaveBeenCalled();
  press(t('sure'));
  await waitFor(() => expect(extend.mock.calls).toEqual([['Sunday']]));
});

test('a yes is for the row that was asked about, when the list has given its button to another', async () => {
  const end = jest.fn();
  const row = (id: string) => <AskingButton title="End" question={{ message: 'Now?' }} onPress={() => end(id)} />;
  const { rerender } = renderScreen(row('first'));
  press('End');
  rerender(row('second'));
  press(t('sure'));
  await waitFor(() => expect(end.mock.calls).toEqual([['first']]));
});

describe('about a sum that the server changes', () => {
  const end = jest.fn();
  const getDue = read<undefined, { Money: number }>('GET Test/Due');
  const wait = (time = 2000) => act(() => jest.advanceTimersByTimeAsync(time));
  function Page() {
    const { data } = useApiQuery(getDue, undefined);
    return <AskingButton title="End" question={{ message: `For ${data?.Money}?` }} onPress={() => end(data?.Money)} />;
  }
  beforeEach(() => {
    jest.useFakeTimers();
    end.mockClear();
  });
  afterEach(() => {
    jest.useRealTimers();
    jest.restoreAllMocks();
  });

  test('a question asks for what it names, and can be answered though that changes each time', async () => {
    let due = 0;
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
    await wait(0);
    expect(end).toHaveBeenCalledTimes(1);
  });

  interface Sum {
    next: number;
    after: number;
    cancels?: boolean;
    /** A notice has led them to another page. */
    leaves?: boolean;
  }
  test.each<[string, Sum, { ended: number[][]; asked?: string }]>([
    ['asked again if it has changed', { next: 9, after: 1000 }, { ended: [], asked: 'For 9?' }],
    ['heard if it hasn’t', { next: 16, after: 1000 }, { ended: [[16]] }],
    ['heard if it doesn’t come', { next: 9, after: 60_000 }, { ended: [[16]] }],
    ['not heard if they cancel', { next: 16, after: 1000, cancels: true }, { ended: [] }],
    ['asked again if they leave the page', { next: 16, after: 1000, leaves: true }, { ended: [], asked: 'For 16?' }],
  ])('who says yes before it has loaded is %s', async (_what, { next, after, cancels, leaves }, { ended, asked }) => {
    service.before(getDue.path, () => reply({ Money: 16 }));
    renderScreen(<Page />);
    await wait();
    service.before(getDue.path, () => pause(after).then(() => reply({ Money: next })));
    press('End');
    await wait(500);
    press(t('sure'));
    press(t('sure'));
    expect(end).not.toHaveBeenCalled();
    if (cancels) press(t('cancel'));
    if (leaves) jest.spyOn(Router, 'getCurrentKey').mockReturnValue('notice');
    await wait(4000);
    expect(end.mock.calls).toEqual(ended);
    expect(screen.queryByText(/^For/)?.props.children).toBe(asked);
  });
});
