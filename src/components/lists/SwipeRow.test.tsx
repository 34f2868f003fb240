import { useState } from 'react';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { renderScreen } from '@/testing/renderScreen';
import { SwipeRow } from './SwipeRow';

const remove = jest.fn();

function Row() {
  const [isOpen, setOpen] = useState(false);
  return (
    <SwipeRow isOpen={isOpen} onChange={setOpen} actions={[{ label: 'delete', onPress: remove }]}>
      <Touchable kind="plain" label="more" onPress={() => setOpen(true)} />
    </SwipeRow>
  );
}

it.each([
  ['nothing when somebody taps the button twice that has slid it open', false],
  ['what somebody has swiped aside where they tapped just before', true],
])('deletes %s', (_what, isSwiped) => {
  remove.mockClear();
  jest.useFakeTimers();
  const at = { nativeEvent: { pageX: 293, pageY: 231 } };
  renderScreen(<Row />);
  fireEvent.press(screen.getByLabelText('more'), at);
  const [row] = screen.UNSAFE_root.findAll(({ props }) => typeof props.onMoveShouldSetResponder === 'function');
  if (isSwiped) act(() => row!.props.onResponderRelease({ nativeEvent: {}, touchHistory: { touchBank: [] } }));
  act(() => jest.advanceTimersByTime(700));
  fireEvent.press(screen.getByLabelText('delete'), at);
  expect(remove).toHaveBeenCalledTimes(isSwiped ? 1 : 0);
  act(() => jest.advanceTimersByTime(1100));
  fireEvent.press(screen.getByLabelText('delete'), at);
  expect(remove).toHaveBeenCalledTimes(isSwiped ? 2 : 1);
  act(() => jest.runAllTimers());
  jest.useRealTimers();
});
