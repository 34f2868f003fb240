import { useState } from 'react';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Dialog } from '@/components/overlays/Dialog';
import { pause } from '@/core/helpers/pause';
import { HandleSingleTap } from '@/core/helpers/tap';
import { shownFailure } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { renderScreen } from '@/testing/renderScreen';
import { FormPage } from './FormPage';
import { Stepper } from './Stepper';
import { TextField } from './TextField';
import { TickRow } from './TickRow';

let answer: () => void;
let refuse: (reason: unknown) => void;
const sent = jest.fn(
  (..._form: unknown[]) => new Promise<void>((resolve, reject) => ([answer, refuse] = [resolve, reject])),
);
const explained = jest.fn(() => new Promise<void>(() => undefined));

function Sale({ asks = false }) {
  const [price, setPrice] = useState('50');
  const [note, setNote] = useState('');
  const [count, setCount] = useState<number | undefined>(1);
  const [isFast, setFast] = useState(false);
  const [word, setWord] = useState('');
  const [isAsked, setAsked] = useState(false);
  const [isSure, setSure] = useState(false);
  const sell = useAction(async () => {
    setAsked(asks);
    await sent(price, note, String(count), isFast);
  });
  const explain = useQuickAction(explained);
  return (
    <>
      <TextField
        label="price"
        value={price}
        onChangeText={setPrice}
        onBlur={() => setPrice(price.replace(/^0+/, ''))}
        onSubmitEditing={() => void sell.run()}
      />
      <TextField label="note" value={note} onChangeText={setNote} />
      <TextField label="search" isSearch value={word} onChangeText={setWord} />
      <Stepper label="count" value={count} least={1} most={9} onChange={setCount} />
      <TickRow label="fast" isOn={isFast} onChange={setFast} />
      <Button title="help" onPress={() => void explain.run()} />
      <Button title="sell" isBusy={sell.isBusy} onPress={() => void sell.run()} />
      {isAsked && (
        <Dialog onClose={() => setAsked(false)}>
          <TickRow label="sure" isOn={isSure} onChange={setSure} />
        </Dialog>
      )}
    </>
  );
}

/** Changes all of the form as far as it can be changed, and says what it shows then. */
function change(): unknown[] {
  fireEvent.changeText(screen.getByLabelText('price'), '500');
  fireEvent.changeText(screen.getByLabelText('note'), 'new');
  fireEvent.press(screen.getByRole('button', { name: /多|增加|more/i }));
  fireEvent.press(screen.getByRole('checkbox', { name: 'fast' }));
  return [
    screen.getByLabelText('price').props.value,
    screen.getByLabelText('note').props.value,
    screen.getByLabelText('count').props.value,
    screen.getByRole('checkbox', { name: 'fast' }).props.accessibilityState.checked,
  ];
}

const tap = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test.each([
  ['answered', () => answer()],
  ['refused', () => refuse(shownFailure())],
])('a form shows what it has sent until that is %s', async (_how, end) => {
  renderScreen(<Sale />);
  // The cursor is still there.
  fireEvent(screen.getByLabelText('price'), 'focus');
  tap('sell');
  expect(change()).toEqual(sent.mock.lastCall);
  expect(screen.getByLabelText('price').props.editable).toBe(true);
  fireEvent.changeText(screen.getByLabelText('search'), 'AK');
  expect(screen.getByLabelText('search').props.value).toBe('AK');

  await act(async () => end());
  expect(change()).toEqual(['500', 'new', '2', true]);
});

test('a letter that reaches a field once it has gone doesn’t end all tapping', () => {
  jest.useFakeTimers();
  const { rerender } = renderScreen(<Sale />);
  jest.mocked(HandleSingleTap).mockRestore();
  const { onChangeText } = screen.getByLabelText('price').props;
  rerender(<Button title="back" onPress={() => void explained()} />);
  explained.mockClear();
  act(() => onChangeText('500'));
  jest.advanceTimersByTime(1000);
  tap('back');
  expect(explained).toHaveBeenCalled();
  jest.runAllTimers();
  jest.useRealTimers();
});

test('what is typed just before the tap isn’t sent as it was before, however busy the phone is', async () => {
  renderScreen(<Sale />);
  jest.mocked(HandleSingleTap).mockRestore();
  sent.mockClear();
  // Phones hand over both events at once, and render afterwards.
  act(() => {
    fireEvent.changeText(screen.getByLabelText('price'), '500');
    tap('sell');
  });
  expect(sent).not.toHaveBeenCalled();
  await pause(2);
  tap('sell');
  expect(sent.mock.lastCall![0]).toBe('500');
});

test('Enter right after the last letter sends all that was typed, and leaving the field keeps it', () => {
  renderScreen(<Sale />);
  sent.mockClear();
  const price = screen.getByLabelText('price');
  const typeAnd = (event: string, text: string) =>
    act(() => {
      fireEvent.changeText(price, text);
      fireEvent(price, event, { nativeEvent: {} });
    });
  typeAnd('blur', '0500');
  expect(screen.getByLabelText('price').props.value).toBe('500');
  typeAnd('submitEditing', '5000');
  expect(sent.mock.calls.map(([typed]) => typed)).toEqual(['5000']);
});

test('whoever waits sees that the form rests, but nothing flickers before', async () => {
  jest.useFakeTimers();
  renderScreen(<Sale />);
  const resting = () => screen.queryAllByRole(/checkbox|button/, { disabled: true }).length;
  const before = resting();
  tap('sell');
  act(() => jest.advanceTimersByTime(300));
  expect([screen.getByLabelText('note').props.editable, resting()]).toEqual([true, before + 1]);
  act(() => jest.advanceTimersByTime(300));
  expect([screen.getByLabelText('note').props.editable, resting() > before + 1]).toEqual([false, true]);
  await act(async () => answer());
  expect([screen.getByLabelText('note').props.editable, resting()]).toEqual([true, before]);
  jest.useRealTimers();
});

test('a question that comes with the action can be answered', () => {
  renderScreen(<Sale asks />);
  tap('sell');
  fireEvent.press(screen.getByRole('checkbox', { name: 'sure' }));
  expect(screen.getByRole('checkbox', { name: 'sure' }).props.accessibilityState.checked).toBe(true);
});

test('nothing in a form opens while it is being sent, but its buttons work', async () => {
  const [choose, leave] = [jest.fn(), jest.fn()];
  function Form() {
    const sell = useAction(sent);
    return (
      <FormPage bottom={<Button title="sell" onPress={() => void sell.run()} />}>
        <Touchable label="account" onPress={choose} />
        <Button title="cancel" onPress={leave} />
      </FormPage>
    );
  }
  renderScreen(<Form />);
  for (const name of ['sell', 'account', 'cancel']) tap(name);
  expect([choose.mock.calls.length, leave.mock.calls.length]).toEqual([0, 1]);
  await act(async () => answer());
  tap('account');
  expect(choose).toHaveBeenCalledTimes(1);
});

test('an explanation that is on its way leaves the form free', () => {
  renderScreen(<Sale />);
  tap('help');
  expect(change()).toEqual(['500', 'new', '2', true]);
});

function Rename({ onClose }: { onClose: () => void }) {
  const rename = useAction(explained);
  return (
    <Dialog onClose={onClose}>
      <Button title="rename" onPress={() => void rename.run()} />
      <Button title="close" onPress={onClose} />
    </Dialog>
  );
}

function Page() {
  const [isOpen, setOpen] = useState(true);
  const [text, setText] = useState('');
  return (
    <>
      <TextField label="text" value={text} onChangeText={setText} />
      {isOpen && <Rename onClose={() => setOpen(false)} />}
    </>
  );
}

test('a dialog that is closed without an answer leaves the page free', () => {
  renderScreen(<Page />);
  const type = (text: string) => {
    fireEvent.changeText(screen.getByLabelText('text'), text);
    return screen.getByLabelText('text').props.value as string;
  };
  tap('rename');
  expect(type('a')).toBe('');
  tap('close');
  expect(type('a')).toBe('a');
});
