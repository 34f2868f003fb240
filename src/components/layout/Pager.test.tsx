import { useState } from 'react';
import { View } from 'react-native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Button } from '@/components/buttons/Button';
import { Layer } from '@/components/overlays/Layer';
import { usePage } from '@/core/navigation/page';
import { useQuickAction } from '@/core/net/actions';
import { renderScreen } from '@/testing/renderScreen';
import { Pager } from './Pager';

const opened: string[] = [];
let answer = () => {};

function Opens({ name }: { name: string }) {
  const page = usePage();
  const open = useQuickAction(async () => {
    await new Promise<void>((resolve) => (answer = resolve));
    if (page.isInFront()) opened.push(name);
  });
  return <Button title={name} onPress={() => void open.run()} />;
}

const First = () => (
  <>
    <Opens name="on the first" />
    <Layer>
      <Opens name="in its dialog" />
    </Layer>
  </>
);

function Pages() {
  const [index, setIndex] = useState(0);
  return (
    <View>
      <Opens name="above the pages" />
      <Button title="turn" onPress={() => setIndex(1 - index)} />
      <Pager index={index} onChange={setIndex} pages={[() => <First />, () => null]} />
    </View>
  );
}

test.each([
  ['on the first', 0, true],
  ['on the first', 1, false],
  ['on the first', 2, true],
  ['in its dialog', 1, false],
  ['above the pages', 1, true],
])('a late answer to a button %s, after %d turns', async (name, turns, opens) => {
  opened.length = 0;
  renderScreen(<Pages />);
  fireEvent.press(screen.getByText(name));
  for (let turn = 0; turn < turns; turn++) fireEvent.press(screen.getByText('turn'));
  await act(async () => answer());
  expect(opened).toEqual(opens ? [name] : []);
});
