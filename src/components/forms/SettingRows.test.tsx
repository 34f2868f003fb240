import { fireEvent, screen } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { ActionRow, RowGroup } from './SettingRows';
import { TextField } from './TextField';

test('a field goes on taking what is typed when a row appears above it', () => {
  const type = jest.fn();
  const form = (isLoaded: boolean) => (
    <RowGroup>
      {isLoaded && <ActionRow title="price" onPress={jest.fn()} />}
      <TextField label="count" value="" onChangeText={type} />
    </RowGroup>
  );
  const { rerender } = renderScreen(form(false));
  const field = screen.getByLabelText('count');
  rerender(form(true));
  fireEvent.changeText(field, '25');
  expect(type).toHaveBeenCalledWith('25');
});

test('whoever goes on tapping a row that has gone doesn’t mean the one that has come there', () => {
  const press = jest.fn();
  const group = (names: string[]) => (
    <RowGroup>
      {names.map((name) => (
        <ActionRow key={name} title={name} onPress={() => press(name)} />
      ))}
    </RowGroup>
  );
  jest.useFakeTimers();
  const { rerender } = renderScreen(group(['one', 'other']));
  jest.advanceTimersByTime(5000);
  const tap = (name: string) => fireEvent.press(screen.getByText(name), { nativeEvent: { pageX: 100, pageY: 100 } });
  tap('one');
  rerender(group(['other']));
  jest.advanceTimersByTime(700);
  tap('other');
  expect(press.mock.calls).toEqual([['one']]);
  jest.useRealTimers();
});
