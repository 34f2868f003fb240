import { act, fireEvent, screen } from '@testing-library/react-native';
import { HandleSingleTap } from '@/core/helpers/tap';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import { Touchable } from '@/components/buttons/Touchable';

test('who taps a toast twice opens what it tells of, and nothing that lies below it', () => {
  jest.useFakeTimers();
  const [open, openBelow] = [jest.fn(), jest.fn()];
  renderScreen(<Touchable label="Below" onPress={openBelow} />);
  jest.mocked(HandleSingleTap).mockRestore();
  act(() => ToastUtil.showLink('Paid. See it', open));
  fireEvent.press(screen.getByText('Paid. See it'));
  fireEvent.press(screen.getByLabelText('Below'));
  expect(open).toHaveBeenCalledTimes(1);
  expect(openBelow).not.toHaveBeenCalled();
  act(() => jest.runAllTimers());
  jest.useRealTimers();
});
