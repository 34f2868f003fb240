import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { HandleSingleTap } from '@/core/helpers/tap';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import { Touchable } from '@/components/buttons/Touchable';
import { Toasts } from './Toasts';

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

test.each([
  ['a quick response shows no loading indicator, but blocks taps', 200, false],
  ['a slower one shows it', 400, true],
])('%s', async (_what, time, isShown) => {
  jest.useFakeTimers();
  render(<Toasts />);
  let answer = () => {};
  act(() => void ToastUtil.showLoading(new Promise<void>((resolve) => (answer = resolve)), 'Paying'));
  act(() => jest.advanceTimersByTime(time));
  expect([!!screen.queryByText('Paying'), !!screen.toJSON()]).toEqual([isShown, true]);
  await act(async () => answer());
  expect(screen.toJSON()).toBeNull();
  jest.useRealTimers();
});
