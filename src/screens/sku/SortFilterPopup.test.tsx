import { fireEvent, render, screen } from '@testing-library/react-native';
import { stored } from '@/core/store';
import { HandleSingleTap } from '@/core/helpers/tap';
import { Router, ThisRoute } from '@/core/navigation/router';
import SortFilterPopup from './SortFilterPopup';

test('a double tap neither closes the menu that it opened, nor reaches what lies below a line', () => {
  jest.useFakeTimers();
  stored.set('LanguageAutoKey', false);
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  const [onChoose, openRow] = [jest.fn(), jest.fn()];
  render(
    <ThisRoute value={{ key: 'menu', name: '/SortFilterPopup', params: { titles: ['first', 'second'], onChoose } }}>
      <SortFilterPopup />
    </ThisRoute>,
  );
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(close).not.toHaveBeenCalled();
  jest.advanceTimersByTime(600);
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(close).toHaveBeenCalledWith('menu');

  fireEvent.press(screen.getByText('second'));
  HandleSingleTap(openRow);
  expect(onChoose.mock.calls).toEqual([[1]]);
  expect(openRow).not.toHaveBeenCalled();
});
