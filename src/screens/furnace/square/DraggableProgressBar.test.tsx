import { act, fireEvent, screen } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { DraggableProgressBar } from './DraggableProgressBar';

test('a slider keeps the finger when it strays, and follows it', () => {
  const changed = jest.fn();
  renderScreen(<DraggableProgressBar initialValue={20} title="profit" onValueChange={changed} />);
  const slider = () => screen.getByLabelText('profit');
  fireEvent(slider().parent!, 'layout', { nativeEvent: { layout: { width: 214 } } });
  let keepsFinger: unknown;
  act(() => (keepsFinger = slider().props.onResponderGrant({ nativeEvent: { pageX: 100 } })));
  expect(keepsFinger).toBe(true);
  fireEvent(slider(), 'responderMove', { nativeEvent: { pageX: 120 } });
  expect(changed).toHaveBeenLastCalledWith(30);
});
