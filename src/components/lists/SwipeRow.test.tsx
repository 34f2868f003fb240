import { useState } from 'react';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { HandleSingleTap } from '@/core/helpers/tap';
import { nativeDriver } from '@/core/theme/design';
import { renderScreen } from '@/testing/renderScreen';
import { SwipeRow } from './SwipeRow';

const remove = jest.fn();

function Row({ showsHint = false }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <SwipeRow showsHint={showsHint} isOpen={isOpen} onChange={setOpen} actions={[{ label: 'delete', onPress: remove }]}>
      <Touchable label="more" onPress={() => setOpen(true)} />
    </SwipeRow>
  );
}

it.each([
  ['nothing when somebody goes on tapping the button that has slid it open', false],
  ['what somebody has swiped aside where they tapped just before', true],
])('deletes %s', (_what, isSwiped) => {
  remove.mockClear();
  jest.useFakeTimers();
  const at = { nativeEvent: { pageX: 350, pageY: 300 } };
  renderScreen(<Row />);
  jest.mocked(HandleSingleTap).mockRestore();
  fireEvent.press(screen.getByLabelText('more'), at);
  act(() => jest.advanceTimersByTime(500));
  const [row] = screen.UNSAFE_root.findAll(({ props }) => typeof props.onMoveShouldSetResponder === 'function');
  if (isSwiped) act(() => row!.props.onResponderRelease({ nativeEvent: {}, touchHistory: { touchBank: [] } }));
  act(() => jest.advanceTimersByTime(100));
  fireEvent.press(screen.getByLabelText('delete'), at);
  expect(remove).toHaveBeenCalledTimes(isSwiped ? 1 : 0);
  act(() => jest.advanceTimersByTime(1000));
  fireEvent.press(screen.getByLabelText('delete'), at);
  expect(remove).toHaveBeenCalledTimes(isSwiped ? 2 : 1);
  act(() => jest.runAllTimers());
  jest.useRealTimers();
});

it('deletes nothing when a tap on the row meets a button that the row shows by itself', () => {
  remove.mockClear();
  const row = (isOpen: boolean) => (
    <SwipeRow isPreview isOpen={isOpen} onChange={jest.fn()} actions={[{ label: 'delete', onPress: remove }]}>
      <Touchable label="refresh" />
    </SwipeRow>
  );
  const { rerender } = renderScreen(row(false));
  fireEvent.press(screen.getByLabelText('delete'));
  expect(remove).not.toHaveBeenCalled();
  rerender(row(true));
  fireEvent.press(screen.getByLabelText('delete'));
  expect(remove).toHaveBeenCalledTimes(1);
});

it('stays open when it was opened before its hint', () => {
  jest.useFakeTimers();
  jest.replaceProperty(nativeDriver, 'useNativeDriver', false as never);
  renderScreen(<Row showsHint />);
  fireEvent.press(screen.getByLabelText('more'));
  act(() => jest.advanceTimersByTime(5000));
  const [row] = screen.root.findAll(({ type, props }) => typeof type === 'string' && !!props.onMoveShouldSetResponder);
  expect(row).toHaveStyle({ transform: [{ translateX: -120 }] });
  jest.restoreAllMocks();
  jest.useRealTimers();
});
