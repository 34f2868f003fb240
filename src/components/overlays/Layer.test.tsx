import { useState, type ReactNode } from 'react';
import { Keyboard, Text, TextInput, View } from 'react-native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { questions } from '@/core/navigation/questions';
import { Touchable } from '@/components/buttons/Touchable';
import { TextField } from '@/components/forms/TextField';
import { Dialog } from './Dialog';
import { Floating, Hanging } from './Floating';
import { LayerHost, useLayersAbove } from './Layer';

jest.useFakeTimers();
// The next tap would count as the second half of a double tap.
afterEach(() => act(() => jest.advanceTimersByTime(500)));

function Page({ dialogs }: { dialogs: string[] }) {
  const { hides, darkens } = useLayersAbove();
  return (
    <>
      <Text>{`${hides} ${darkens}`}</Text>
      {dialogs.map((name) => (
        <Dialog key={name} onClose={undefined}>
          <Text>{name}</Text>
        </Dialog>
      ))}
      <LayerHost />
    </>
  );
}

test('screen readers stay in the topmost dialog, and the clock turns white above them', () => {
  const { rerender } = render(<Page dialogs={['first', 'second']} />);
  const hidden = { includeHiddenElements: true };
  screen.getByText('true true', hidden);
  expect([screen.queryByText('first'), screen.queryByText('second')]).toEqual([null, expect.anything()]);

  rerender(<Page dialogs={['first']} />);
  screen.getByText('first');
  rerender(<Page dialogs={[]} />);
  screen.getByText('false false');
});

const outside = () => screen.UNSAFE_root.findAll(({ props }) => typeof props?.onPress === 'function')[0]!;
const at = (pageY: number) => ({ nativeEvent: { pageX: 300, pageY } });

test.each([
  ['a form hides the keyboard first, and what was typed stays', 'in the form', 1],
  ['a menu closes it, although a field below has the keyboard', 'below', 0],
])('a tap beside %s', (_what, field, dismissed) => {
  const close = jest.fn();
  const visible = jest.spyOn(Keyboard, 'isVisible').mockReturnValue(true);
  const focused = jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue('below' as never);
  const dismiss = jest.spyOn(Keyboard, 'dismiss').mockClear();
  dismiss.mockImplementation(() => void visible.mockReturnValue(false));
  render(
    <Dialog isInScreen onClose={close}>
      <Text>Form</Text>
    </Dialog>,
  );
  focused.mockReturnValue(field as never);
  act(() => jest.advanceTimersByTime(1000));
  fireEvent.press(outside(), at(100));
  expect(dismiss).toHaveBeenCalledTimes(dismissed);
  expect(close).toHaveBeenCalledTimes(1 - dismissed);
  act(() => jest.advanceTimersByTime(500));
  if (dismissed) fireEvent.press(outside(), at(100));
  expect(close).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});

test('a tap beside a dialog with typed text asks before it closes', async () => {
  const close = jest.fn();
  function Form() {
    const [text, setText] = useState('');
    // The keyboard's key may look up whose link it is. That makes no search field of it.
    return <TextField value={text} onChangeText={setText} placeholder="code" returnKeyType="search" />;
  }
  render(
    <Dialog isInScreen onClose={close}>
      <Form />
    </Dialog>,
  );
  fireEvent.changeText(screen.getByPlaceholderText('code'), '12');
  act(() => jest.advanceTimersByTime(1000));
  fireEvent.press(outside(), at(100));
  expect(close).not.toHaveBeenCalled();
  await act(async () => questions.get().at(-1)!.answer(true));
  expect(close).toHaveBeenCalledTimes(1);
});

test('a dialog isn’t closed by who goes on tapping the button that has opened it', () => {
  const close = jest.fn();
  const page = (dialog?: ReactNode) => (
    <View>
      {dialog}
      <Touchable key="opener" label="Opener" onPress={() => undefined} />
    </View>
  );
  const { rerender } = render(page());
  fireEvent.press(screen.getByLabelText('Opener'), at(800));
  rerender(
    page(
      <Dialog isInScreen onClose={close}>
        <Text>Dialog</Text>
      </Dialog>,
    ),
  );
  act(() => jest.advanceTimersByTime(600));
  fireEvent.press(outside(), at(805));
  expect(close).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(outside(), at(805));
  expect(close).toHaveBeenCalledTimes(1);
});

test('another tap on the button of a menu closes it', () => {
  const close = jest.fn();
  render(
    <>
      <Floating onClose={close}>
        <Text>Menu</Text>
      </Floating>
      <LayerHost />
    </>,
  );
  fireEvent.press(outside(), at(60));
  expect(close).toHaveBeenCalled();
});

test('the second half of a double tap that closes a dialog doesn’t reach what lies below', () => {
  const open = jest.fn();
  const page = (dialog?: ReactNode) => (
    <View>
      {dialog}
      <Touchable key="below" label="Below" role="switch" onPress={open} />
    </View>
  );
  const { rerender } = render(
    page(
      <Dialog isInScreen onClose={() => undefined}>
        <Touchable label="Close" onPress={() => undefined} />
      </Dialog>,
    ),
  );
  fireEvent.press(screen.getByLabelText('Close'));
  rerender(page());
  fireEvent.press(screen.getByLabelText('Below'));
  expect(open).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(screen.getByLabelText('Below'));
  expect(open).toHaveBeenCalledTimes(1);
});

test('who closes a panel by a tap above it goes on with what lies below', () => {
  const open = jest.fn();
  const page = (panel?: ReactNode) => (
    <>
      {panel}
      <Touchable key="below" label="Below" onPress={open} />
      <LayerHost />
    </>
  );
  const { rerender } = render(
    page(
      <Hanging at={{ x: 0, y: 50, width: 100, height: 50 }} onClose={() => undefined}>
        <Touchable label="Chip" onPress={() => undefined} />
      </Hanging>,
    ),
  );
  fireEvent.press(screen.getByLabelText('Chip'), at(500));
  const [above] = screen.UNSAFE_root.findAll(
    ({ props }) => typeof props?.onPress === 'function' && props['aria-hidden'] === true,
  );
  fireEvent.press(above!, at(60));
  rerender(page());
  act(() => jest.advanceTimersByTime(700));
  fireEvent.press(screen.getByLabelText('Below'), at(505));
  expect(open).toHaveBeenCalledTimes(1);
});
