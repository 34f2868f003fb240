import { fireEvent, screen } from '@testing-library/react-native';
import { stored } from '@/core/store';
import { HandleSingleTap } from '@/core/helpers/tap';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import SortFilterPopup from './SortFilterPopup';

test('a double tap neither closes the menu that it opened, nor reaches what lies below a line', () => {
  jest.useFakeTimers();
  stored.set('LanguageAutoKey', false);
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  const [onChoose, openRow] = [jest.fn(), jest.fn()];
  renderScreen(<SortFilterPopup />, { name: 'menu', params: { titles: ['first', 'second'], onChoose } });
  jest.mocked(HandleSingleTap).mockRestore();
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
