import { Text } from 'react-native';
import { render, screen } from '@testing-library/react-native';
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
