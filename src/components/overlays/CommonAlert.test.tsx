import { act, fireEvent, screen } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { CommonAlert, type CommonAlertProps } from './CommonAlert';
import { useDialog } from './useDialog';

const alert = (props: Partial<CommonAlertProps>) => (
  <CommonAlert visible message="确定要下架吗？" sure="下架" closeClick={undefined} {...props} />
);

// Each test begins a minute after the one before it.
let now = Date.now();
beforeEach(() => jest.useFakeTimers({ now: (now += 60_000) }));
afterEach(() => jest.useRealTimers());

it('only reports its buttons: its parent hides it', () => {
  const [sureClick, closeClick] = [jest.fn(), jest.fn()];
  const props = { sureClick, closeClick, showClose: true };
  const { rerender } = renderScreen(alert({ ...props, sureDisabled: true }));
  fireEvent.press(screen.getByText('下架'));
  expect(sureClick).not.toHaveBeenCalled();
  rerender(alert(props));
  fireEvent.press(screen.getByText('下架'));
  expect(sureClick).toHaveBeenCalledTimes(1);
  expect(screen.getByText('确定要下架吗？')).toBeTruthy();

  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(screen.getByLabelText('Close'));
  expect(closeClick).toHaveBeenCalledTimes(1);
  expect(screen.getByText('确定要下架吗？')).toBeTruthy();
  rerender(alert({ ...props, visible: false }));
  expect(screen.queryByText('确定要下架吗？')).toBeNull();
});

it.each<[string, boolean, string | undefined, string]>([
  ['closes once its action has succeeded', true, undefined, ''],
  ['stays after a refusal', false, undefined, 'first'],
  ['leaves the next question alone', true, 'second', 'second'],
])('%s', async (_name, isDone, next, left) => {
  function Page() {
    const question = useDialog<string>();
    const run = async () => {
      await Promise.resolve();
      if (next) question.show(next);
      return isDone;
    };
    return (
      <>
        <Button title="ask" onPress={() => question.show('first')} />
        <AppText testID="open">{question.open ?? ''}</AppText>
        {alert({ visible: question.open === 'first', closeClick: question.close, sureClick: run })}
      </>
    );
  }
  renderScreen(<Page />);
  fireEvent.press(screen.getByText('ask'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  fireEvent.press(screen.getByText('下架'));
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(screen.getByTestId('open')).toHaveTextContent(left);
});

it('shows its buttons together with the text of the server, so that they never move', async () => {
  renderScreen(alert({ message: undefined, htmlString: '<p>押金将退还</p>' }));
  expect(screen.queryByText('下架')).toBeNull();
  await screen.findByText('下架');
  expect(screen.getByText('押金将退还')).toBeTruthy();
});

it('can be left while its text is on its way: it has no buttons yet', () => {
  const closeClick = jest.fn();
  renderScreen(alert({ isLoading: true, maskClosable: false, closeClick }));
  const [outside] = screen.UNSAFE_root.findAll(({ props }) => typeof props.onPress === 'function');
  fireEvent.press(outside!);
  expect(closeClick).toHaveBeenCalledTimes(1);
});

it.each(['下架', '取消订单'])('isn’t answered by who goes on tapping the button that has opened it: %s', (button) => {
  const at = { nativeEvent: { pageX: 264, pageY: 472 } };
  const answer = jest.fn();
  const page = (isAsked: boolean) => (
    <>
      <Touchable label="opener" onPress={() => undefined} />
      {isAsked && alert({ cancel: '取消订单', sureClick: answer, cancelClick: answer })}
    </>
  );
  const { rerender } = renderScreen(page(false));
  fireEvent.press(screen.getByLabelText('opener'), at);
  rerender(page(true));
  act(() => jest.advanceTimersByTime(700));
  fireEvent.press(screen.getByText(button), at);
  expect(answer).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1000));
  fireEvent.press(screen.getByText(button), at);
  expect(answer).toHaveBeenCalledTimes(1);
});

it('is answered at once by a tap elsewhere', () => {
  const sureClick = jest.fn();
  renderScreen(
    <>
      <Touchable label="opener" onPress={() => undefined} />
      {alert({ cancel: '取消', sureClick })}
    </>,
  );
  fireEvent.press(screen.getByLabelText('opener'), { nativeEvent: { pageX: 339, pageY: 134 } });
  fireEvent.press(screen.getByText('下架'), { nativeEvent: { pageX: 264, pageY: 472 } });
  expect(sureClick).toHaveBeenCalledTimes(1);
});
