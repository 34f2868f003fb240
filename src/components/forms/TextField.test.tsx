import { useState } from 'react';
import { fireEvent, screen } from '@testing-library/react-native';
import { Button } from '@/components/buttons/Button';
import { renderScreen } from '@/testing/renderScreen';
import { TextField } from './TextField';

const saved = jest.fn();

function Name() {
  const [name, setName] = useState('');
  return (
    <>
      <TextField value={name} onChangeText={setName} label="name" maxLength={5} />
      <Button title="save" onPress={() => saved(name)} />
    </>
  );
}

test('on iPhones the letters of a Chinese word may be longer than the field’s limit, and what is saved is not', () => {
  renderScreen(<Name />);
  const field = screen.getByLabelText('name');
  fireEvent(field, 'focus');
  fireEvent.changeText(field, 'wo de ming zi');
  expect([field.props.value, field.props.maxLength]).toEqual(['wo de ming zi', undefined]);
  screen.getByText('13/5');

  fireEvent.changeText(field, '我的名字很长');
  expect(field.props.value).toBe('我的名字很长');
  fireEvent.press(screen.getByText('save'));
  expect(saved).toHaveBeenCalledWith('我的名字很');
  fireEvent(field, 'blur');
  expect(field.props.value).toBe('我的名字很');
});
