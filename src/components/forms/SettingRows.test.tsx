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
