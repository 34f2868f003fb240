import { useState } from 'react';
import { AccessibilityInfo, ActivityIndicator } from 'react-native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppText } from '@/components/text/AppText';
import { HandleSingleTap } from '@/core/helpers/tap';
import { List } from '@/platform/list';
import { renderScreen } from '@/testing/renderScreen';
import { Button } from './Button';
import { Touchable } from './Touchable';

test('for VoiceOver, a card offers the buttons in it as its actions', () => {
  const pressed = jest.fn();
  const card = (isDisabled: boolean) => (
    <Touchable label="order" onPress={() => pressed('order')}>
      <Touchable onPress={() => pressed('pay')}>
        <AppText>pay</AppText>
      </Touchable>
      <Touchable label="cancel" disabled={isDisabled} onPress={() => pressed('cancel')} />
    </Touchable>
  );
  renderScreen(card(false));
  const listeners = jest.mocked(AccessibilityInfo.addEventListener).mock.calls as unknown as [
    string,
    (isOn: boolean) => void,
  ][];
  act(() => new Map(listeners).get('screenReaderChanged')!(true));
  const order = () => screen.getByLabelText('order');
  const actions = () => (order().props.accessibilityActions as { name: string }[]).map(({ name }) => name);
  expect(actions()).toEqual(['pay', 'cancel']);
  fireEvent(order(), 'accessibilityAction', { nativeEvent: { actionName: 'cancel' } });
  expect(pressed.mock.calls).toEqual([['cancel']]);
  screen.rerender(card(true));
  expect(actions()).toEqual(['pay']);
});

test('an impatient tap on a busy button doesn’t open the card around it', () => {
  renderScreen(
    <Touchable label="order" onPress={jest.fn()}>
      <Button title="pay" isBusy />
    </Touchable>,
  );
  // As on a phone: a tap goes to the first view, from the innermost on, that takes it.
  let view = screen.UNSAFE_getByType(ActivityIndicator).parent;
  while (view && !(typeof view.type === 'string' && view.props.onStartShouldSetResponder?.())) view = view.parent;
  expect(view).toBeTruthy();
  expect(view).not.toBe(screen.getByLabelText('order'));
});

test('an action that a button starts doesn’t take the tap for what it is to send', () => {
  const send = jest.fn((_count = 1) => undefined);
  renderScreen(<Button title="send" onPress={send} />);
  fireEvent.press(screen.getByText('send'), { nativeEvent: {} });
  expect(send.mock.calls).toEqual([[]]);
});

const accepted = jest.fn();
const tap = (label: string, nativeEvent: object = { pageX: 300, pageY: 200 }) =>
  fireEvent.press(screen.getByLabelText(label), { nativeEvent });

/** Three offers of many: where one leaves, another appears. */
function Offers() {
  const [first, setFirst] = useState(0);
  return (
    <List
      data={['a', 'b', 'c', 'd', 'e'].slice(first, first + 3)}
      keyExtractor={(offer) => offer}
      renderItem={({ item }) => (
        <Touchable
          label={item}
          commits
          onPress={() => {
            accepted(item);
            setFirst(first + 1);
          }}
        />
      )}
    />
  );
}

test.each<[string, taps: [label: string, place: object | undefined, after: number][], counted: string[]]>([
  [
    'ignores who goes on tapping where the offer before was, until they pause for a second',
    [
      ['a', undefined, 5000],
      ['b', { pageX: 325, pageY: 178 }, 600],
      ['b', undefined, 600],
      ['b', undefined, 1000],
    ],
    ['a', 'b'],
  ],
  [
    'hears a tap elsewhere at once',
    [
      ['a', undefined, 5000],
      ['c', { pageX: 300, pageY: 300 }, 600],
    ],
    ['a', 'c'],
  ],
  [
    'hears keys at once',
    [
      ['a', {}, 5000],
      ['b', {}, 600],
      ['c', { pageX: 0, pageY: 0 }, 600],
      ['d', { pageX: 0, pageY: 0 }, 600],
    ],
    ['a', 'b', 'c', 'd'],
  ],
])('a button that accepts an offer %s', (_name, taps, counted) => {
  jest.useFakeTimers();
  accepted.mockClear();
  renderScreen(<Offers />);
  for (const [label, place, after] of taps) {
    jest.advanceTimersByTime(after);
    tap(label, place);
  }
  expect(accepted.mock.calls.flat()).toEqual(counted);
  jest.useRealTimers();
});

test('a finger on its way to a row that has just moved up doesn’t tap the next one; the rows above hear it', () => {
  jest.useFakeTimers();
  accepted.mockClear();
  // A constant: the list renders only new rows, and those that have moved stay as they are.
  const renderItem = ({ item }: { item: string }) => <Touchable label={item} onPress={() => accepted(item)} />;
  const keyOf = (offer: string) => offer;
  const offers = (...ids: string[]) => <List data={ids} keyExtractor={keyOf} renderItem={renderItem} />;
  renderScreen(offers('a', 'b', 'c', 'd'));
  screen.rerender(offers('a', 'c', 'd'));
  jest.advanceTimersByTime(200);
  tap('d');
  tap('a');
  jest.advanceTimersByTime(200);
  tap('c');
  screen.rerender(offers('a', 'c', 'd', 'e'));
  tap('c');
  expect(accepted.mock.calls.flat()).toEqual(['a', 'c', 'c']);
  jest.useRealTimers();
});

test('after a tap that opens something, all taps are ignored for half a second; a stepper is as quick as its user', () => {
  jest.useFakeTimers();
  accepted.mockClear();
  renderScreen(
    <>
      <Touchable label="more" isInput onPress={() => accepted('more')} />
      <Touchable label="account" role="radio" onPress={() => accepted('account')} />
      <Touchable label="open" onPress={() => accepted('open')} />
    </>,
  );
  jest.mocked(HandleSingleTap).mockRestore();
  for (const label of ['more', 'more', 'account', 'open', 'account', 'more', 'open']) tap(label);
  jest.advanceTimersByTime(500);
  tap('account');
  expect(accepted.mock.calls.flat()).toEqual(['more', 'more', 'account', 'open', 'account']);
  jest.useRealTimers();
});
