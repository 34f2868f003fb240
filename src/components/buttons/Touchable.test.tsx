import { useState } from 'react';
import { AccessibilityInfo, ActivityIndicator } from 'react-native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppText } from '@/components/text/AppText';
import { List } from '@/platform/list';
import { renderScreen } from '@/testing/renderScreen';
import { Button } from './Button';
import { atRest, Touchable } from './Touchable';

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
let now = Date.now();

/** Three offers of many: where one leaves, another appears. */
function Offers() {
  const [first, setFirst] = useState(0);
  const accept = (offer: string) => {
    accepted(offer);
    setFirst(first + 1);
  };
  return (
    <>
      <List
        data={['a', 'b', 'c', 'd', 'e'].slice(first, first + 3)}
        keyExtractor={(offer) => offer}
        renderItem={({ item }) => (
          <>
            <Touchable label={item} onPress={() => accept(item)} />
            <Touchable label={`accept ${item}`} commits onPress={() => accept(item)} />
            <Touchable label={`remove ${item}`} isInput onPress={() => accept(item)} />
          </>
        )}
      />
      <Touchable label="next" onPress={() => accept('next')} />
    </>
  );
}

test.each<[string, taps: [label: string, place: object, after?: number][], counted: string[]]>([
  [
    'impatient taps on the place of a row that has left, for a second',
    [
      ['a', { pageX: 300, pageY: 200 }],
      ['b', { pageX: 325, pageY: 178 }, 600],
      ['b', { pageX: 300, pageY: 200 }, 600],
    ],
    ['a', 'b'],
  ],
  [
    'impatient taps on what accepts something, until there was none for a second',
    [
      ['accept a', { pageX: 300, pageY: 200 }],
      ['accept b', { pageX: 325, pageY: 178 }, 600],
      ['accept b', { pageX: 300, pageY: 200 }, 900],
      ['accept b', { pageX: 300, pageY: 200 }, 900],
      ['accept b', { pageX: 300, pageY: 200 }, 1100],
    ],
    ['a', 'b'],
  ],
  [
    'taps that take one row after another out of a form',
    [
      ['remove a', { pageX: 300, pageY: 200 }],
      ['remove b', { pageX: 300, pageY: 200 }, 600],
      ['remove c', { pageX: 300, pageY: 200 }, 600],
    ],
    ['a', 'b', 'c'],
  ],
  [
    'a tap on another row',
    [
      ['a', { pageX: 300, pageY: 200 }],
      ['c', { pageX: 300, pageY: 300 }, 600],
    ],
    ['a', 'c'],
  ],
  [
    'a button outside of the list, such as “back” on the page below',
    [
      ['a', { pageX: 20, pageY: 20 }],
      ['next', { pageX: 20, pageY: 20 }, 600],
    ],
    ['a', 'next'],
  ],
  [
    'the same button again',
    [
      ['next', { pageX: 300, pageY: 700 }],
      ['next', { pageX: 300, pageY: 700 }, 600],
    ],
    ['next', 'next'],
  ],
  [
    'keys',
    [
      ['a', {}],
      ['b', {}, 600],
      ['c', { pageX: 0, pageY: 0, detail: 0 }, 600],
      ['d', { pageX: 0, pageY: 0, detail: 0 }, 600],
    ],
    ['a', 'b', 'c', 'd'],
  ],
])('%s', (_name, taps, counted) => {
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now);
  accepted.mockClear();
  renderScreen(<Offers />);
  for (const [label, nativeEvent, after = 5000] of taps) {
    now += after;
    fireEvent.press(screen.getByLabelText(label), { nativeEvent });
  }
  expect(accepted.mock.calls.flat()).toEqual(counted);
  clock.mockRestore();
});

test('an impatient tap doesn’t reach a new row that has pushed the tapped one down', () => {
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now);
  accepted.mockClear();
  const offers = (data: string[]) => (
    <List
      data={data}
      keyExtractor={(offer) => offer}
      renderItem={({ item }) => <Touchable label={item} onPress={() => accepted(item)} />}
    />
  );
  const at = { nativeEvent: { pageX: 300, pageY: 200 } };
  renderScreen(offers(['b', 'c']));
  fireEvent.press(screen.getByLabelText('b'), at);
  screen.rerender(offers(['a', 'b', 'c']));
  now += 600;
  fireEvent.press(screen.getByLabelText('a'), at);
  expect(accepted.mock.calls.flat()).toEqual(['b']);
  clock.mockRestore();
});

test('a tap that was on its way when a row came below the finger doesn’t reach that', () => {
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now);
  accepted.mockClear();
  const offers = (data: string[]) => (
    <List
      data={data}
      keyExtractor={(offer) => offer}
      renderItem={({ item }) => <Touchable label={item} commits onPress={() => accepted(item)} />}
    />
  );
  const tap = () => fireEvent.press(screen.getByLabelText('a'), { nativeEvent: { pageX: 300, pageY: 400 } });
  renderScreen(offers(['b', 'c']));
  now += 5000;
  screen.rerender(offers(['a', 'b', 'c']));
  now += 150;
  tap();
  expect(accepted).not.toHaveBeenCalled();
  now += 1100;
  tap();
  expect(accepted.mock.calls).toEqual([['a']]);
  clock.mockRestore();
});

test('the second half of a double tap on a choice doesn’t reach the button that comes there as its list closes', () => {
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now);
  accepted.mockClear();
  renderScreen(
    <>
      <Touchable role="radio" label="account" onPress={() => accepted('account')} />
      <Button title="send" onPress={() => accepted('send')} />
    </>,
  );
  const tap = (label: string, after: number) => {
    now += after;
    fireEvent.press(screen.getByLabelText(label), { nativeEvent: { pageX: 300, pageY: 540 } });
  };
  tap('account', 5000);
  tap('send', 150);
  tap('send', 100);
  expect(accepted.mock.calls.flat()).toEqual(['account']);
  // Whoever goes on as quickly isn't ignored for longer.
  tap('send', 100);
  expect(accepted.mock.calls.flat()).toEqual(['account', 'send']);
  clock.mockRestore();
});

test('the second half of the double tap that opens a dialog chooses nothing in it', () => {
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now);
  accepted.mockClear();
  const choices = (isOpen: boolean) => (
    <>
      <Touchable label="pay" onPress={() => accepted('pay')} />
      {isOpen && <Touchable role="radio" label="instalments" onPress={() => accepted('instalments')} />}
    </>
  );
  const tap = (label: string, after: number) => {
    now += after;
    fireEvent.press(screen.getByLabelText(label), { nativeEvent: { pageX: 300, pageY: 540 } });
  };
  renderScreen(choices(false));
  tap('pay', 5000);
  screen.rerender(choices(true));
  tap('instalments', 150);
  expect(accepted.mock.calls.flat()).toEqual(['pay']);
  // Choices are made quickly.
  tap('instalments', 200);
  expect(accepted.mock.calls.flat()).toEqual(['pay', 'instalments']);
  clock.mockRestore();
});

test('a button that ignores a tap rests until the next one counts', () => {
  jest.useFakeTimers({ now });
  renderScreen(<Offers />);
  const at = { nativeEvent: { pageX: 300, pageY: 200 } };
  fireEvent.press(screen.getByLabelText('a'), at);
  act(() => jest.advanceTimersByTime(600));
  fireEvent.press(screen.getByLabelText('b'), at);
  expect(screen.getByLabelText('b')).toHaveStyle(atRest);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByLabelText('b')).not.toHaveStyle(atRest);
  jest.useRealTimers();
});
