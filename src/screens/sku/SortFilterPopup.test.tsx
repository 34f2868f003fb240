import { fireEvent, screen } from '@testing-library/react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { HandleSingleTap } from '@/core/helpers/tap';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import SortFilterPopup from './SortFilterPopup';

beforeEach(() => jest.useFakeTimers());

test('a double tap on a line doesn’t reach what lies below it', () => {
  jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  const [onChoose, openRow] = [jest.fn(), jest.fn()];
  const menu = { name: 'menu', params: { titles: ['80%-90%', '90%-93%'], onChoose } };
  const { rerender } = renderScreen(<SortFilterPopup />, menu);
  jest.mocked(HandleSingleTap).mockRestore();
  fireEvent.press(screen.getByText('90% - 93%'));
  rerender(<Touchable label="row" onPress={openRow} />);
  fireEvent.press(screen.getByLabelText('row'));
  expect(onChoose.mock.calls).toEqual([[1]]);
  expect(openRow).not.toHaveBeenCalled();
});

test('another tap on the button that has opened the menu closes it', () => {
  const close = jest.spyOn(Router, 'close').mockClear();
  renderScreen(<SortFilterPopup />, { name: 'menu', params: { titles: ['first'], onChoose: jest.fn() } });
  const [outside] = screen.UNSAFE_root.findAll(({ props }) => typeof props.onPress === 'function');
  fireEvent.press(outside!);
  expect(close).toHaveBeenCalledTimes(1);
});
