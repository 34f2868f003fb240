import { Text } from 'react-native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { isMisplaced } from '@/core/helpers/tap';
import { Dialog, LayerHost, useLayersAbove } from './Layer';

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

test('who goes on tapping the button that has opened a dialog doesn’t close it; a tap elsewhere does', () => {
  const at = (pageY: number) => ({ nativeEvent: { pageX: 300, pageY } });
  const close = jest.fn();
  isMisplaced(at(800) as never, 'opener', 0);
  render(
    <Dialog isInScreen onClose={close}>
      <Text>Dialog</Text>
    </Dialog>,
  );
  const [outside] = screen.UNSAFE_root.findAll(({ props }) => typeof props.onPress === 'function');
  fireEvent.press(outside!, at(805));
  expect(close).not.toHaveBeenCalled();
  fireEvent.press(outside!, at(100));
  expect(close).toHaveBeenCalled();
});
