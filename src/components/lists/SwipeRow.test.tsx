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

it('deletes nothing when somebody taps the button twice that has slid it open', () => {
  jest.useFakeTimers();
  const at = { nativeEvent: { pageX: 293, pageY: 231 } };
  renderScreen(<Row />);
  fireEvent.press(screen.getByLabelText('more'), at);
  act(() => jest.advanceTimersByTime(700));
  fireEvent.press(screen.getByLabelText('delete'), at);
  expect(remove).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1100));
  fireEvent.press(screen.getByLabelText('delete'), at);
  expect(remove).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
