import { Text } from 'react-native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { isMisplaced } from '@/core/helpers/tap';
import { Dialog, Floating, LayerHost, useLayersAbove } from './Layer';

jest.useFakeTimers();
// The next tap would count as the second half of a double tap.
afterEach(() => act(() => jest.advanceTimersByTime(500)));

function Page({ dialogs }: { dialogs: string[] }) {
  const { hides, darkens } = useLayersAbove();
  return (
    <>
      <Text>{`${hides} ${darkens}`}</Text>
      {dialogs.map((name) => (
        <Dialog key={name}>
          <Text>{name}</Text>
        </Dialog>
      ))}
      <LayerHost />
    </>
  );
}

test('screen readers stay in the topmost dialog, and the clock turns white above them', () => {
  const { rerender } = render(<Page dialogs={['first', 'second']} />);
  const hidden = { includeHiddenElements: true };
  screen.getByText('true true', hidden);
  expect([screen.queryByText('first'), screen.queryByText('second')]).toEqual([null, expect.anything()]);

  rerender(<Page dialogs={['first']} />);
  screen.getByText('first');
  rerender(<Page dialogs={[]} />);
  screen.getByText('false false');
});

const outside = () => screen.UNSAFE_root.findAll(({ props }) => typeof props?.onPress === 'function')[0]!;
const at = (pageY: number) => ({ nativeEvent: { pageX: 300, pageY } });

test('who goes on tapping the button that has opened a dialog doesn’t close it; a tap elsewhere does', () => {
  const close = jest.fn();
  isMisplaced(at(800) as never, 'opener', 0);
  render(
    <Dialog isInScreen onClose={close}>
      <Text>Dialog</Text>
    </Dialog>,
  );
  fireEvent.press(outside(), at(805));
  expect(close).not.toHaveBeenCalled();
  fireEvent.press(outside(), at(100));
  expect(close).toHaveBeenCalled();
});

test('a menu opens at once, so another tap on its button closes it', () => {
  const close = jest.fn();
  isMisplaced(at(60) as never, 'opener', 0);
  render(
    <>
      <Floating onClose={close}>
        <Text>Menu</Text>
      </Floating>
      <LayerHost />
    </>,
  );
  fireEvent.press(outside(), at(60));
  expect(close).toHaveBeenCalled();
});
