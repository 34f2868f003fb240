import { fireEvent, screen } from '@testing-library/react-native';
import { HandleSingleTap, isMisplaced } from '@/core/helpers/tap';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import SortFilterPopup from './SortFilterPopup';

test('a double tap on a line doesn’t reach what lies below it', () => {
  jest.useFakeTimers();
  jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  const [onChoose, openRow] = [jest.fn(), jest.fn()];
  renderScreen(<SortFilterPopup />, { name: 'menu', params: { titles: ['first', 'second'], onChoose } });
  jest.mocked(HandleSingleTap).mockRestore();
  fireEvent.press(screen.getByText('second'));
  HandleSingleTap(openRow);
  expect(onChoose.mock.calls).toEqual([[1]]);
  expect(openRow).not.toHaveBeenCalled();
});

test('another tap on the button that has opened the menu closes it', () => {
  const close = jest.spyOn(Router, 'close').mockClear();
  const at = { nativeEvent: { pageX: 60, pageY: 120 } };
  isMisplaced(at as never, 'opener', null);
  renderScreen(<SortFilterPopup />, { name: 'menu', params: { titles: ['first'], onChoose: jest.fn() } });
  const [outside] = screen.UNSAFE_root.findAll(({ props }) => typeof props.onPress === 'function');
  fireEvent.press(outside!, at);
  expect(close).toHaveBeenCalledTimes(1);
});
