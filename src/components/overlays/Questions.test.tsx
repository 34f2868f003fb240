import { act, fireEvent, screen } from '@testing-library/react-native';
import { Button } from '@/components/buttons/Button';
import { useAction } from '@/core/net/actions';
import { SidePage } from '@/core/net/reload';
import { usePage } from '@/core/navigation/page';
import { renderScreen } from '@/testing/renderScreen';

const said = jest.fn();

function Page() {
  const page = usePage();
  const remove = useAction(async () => {
    said(await page.ask({ title: 'Delete it?', sure: 'Delete it' }));
    await new Promise(() => undefined);
  });
  return <Button title="Delete" isBusy={remove.isBusy} onPress={() => void remove.run()} />;
}

const ask = () => {
  fireEvent.press(screen.getByRole('button', { name: 'Delete' }));
  expect(screen.getByText('Delete it?')).toBeTruthy();
  // The button turns once the user has agreed.
  expect(screen.getByRole('button', { name: 'Delete' })).not.toBeBusy();
};

beforeEach(() => said.mockReset());

test.each([
  ['Delete it', true],
  ['Cancel', false],
])('an action asks, and goes on with the answer: %s', async (name, isYes) => {
  renderScreen(<Page />);
  ask();
  await act(async () => void fireEvent.press(screen.getByRole('button', { name })));
  expect([said.mock.calls, screen.queryByText('Delete it?')]).toEqual([[[isYes]], null]);
  expect(screen.getByRole('button', { name: 'Delete' })).toBeBusy();
});

test('a page that closes takes its question along, and the answer is no', async () => {
  const { unmount } = renderScreen(<Page />);
  ask();
  await act(async () => unmount());
  expect(said).toHaveBeenCalledWith(false);
});

test('a question about one of several listings doesn’t open over the next one', async () => {
  let answer = () => {};
  function Listing() {
    const page = usePage();
    const takeOff = useAction(async () => {
      await new Promise<void>((resolve) => (answer = resolve));
      said(await page.ask({ title: 'Take it off sale?' }));
    });
    return <Button title="Take off" onPress={() => void takeOff.run()} />;
  }
  const pager = (isShown: boolean) => (
    <SidePage isShown={isShown}>
      <Listing />
    </SidePage>
  );
  const { rerender } = renderScreen(pager(true));
  fireEvent.press(screen.getByRole('button', { name: 'Take off' }));
  rerender(pager(false));
  await act(async () => answer());
  expect([said.mock.calls, screen.queryByText('Take it off sale?')]).toEqual([[[false]], null]);
});
