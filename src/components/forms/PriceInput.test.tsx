import { useState } from 'react';
import { fireEvent, render, screen } from '@testing-library/react-native';
import * as device from '@/platform/device';
import { PriceInput } from './PriceInput';

const reported = jest.fn();

function Price() {
  const [price, setPrice] = useState('');
  reported(price);
  return <PriceInput label="price" value={price} onChangeText={setPrice} />;
}

test('a point may follow the price while it is typed, and is never part of it', () => {
  render(<Price />);
  const field = screen.getByLabelText('price');
  const type = (text: string) => {
    fireEvent.changeText(field, text);
    return [field.props.value as unknown, reported.mock.lastCall?.[0] as unknown];
  };
  expect(type('12。')).toEqual(['12.', '12']);
  expect(type('12.5')).toEqual(['12.5', '12.5']);
  expect(type('12.')).toEqual(['12.', '12']);
  expect(type('12')).toEqual(['12', '12']);
  expect(type('.')).toEqual(['0.', '0']);
  fireEvent(field, 'blur');
  expect(field.props.value).toBe('0');
});

test.each([
  ['1,234', '1234'],
  ['1,234,567.5', '1234567.5'],
  ['12,5', '12.5'],
  ['12，50', '12.50'],
])('"%s" is the same price typed as pasted: %s', (text, price) => {
  render(<Price />);
  const field = screen.getByLabelText('price');
  for (const key of text) fireEvent.changeText(field, `${field.props.value}${key}`);
  expect(reported.mock.lastCall).toEqual([price]);
  fireEvent(field, 'blur');
  expect(field.props.value).toBe(price);
});

test('where the decimal key is a comma, a third decimal is left out', () => {
  const hasComma = jest.spyOn(device, 'hasDecimalComma').mockReturnValue(true);
  render(<Price />);
  const field = screen.getByLabelText('price');
  for (const key of '1,234') fireEvent.changeText(field, `${field.props.value}${key}`);
  expect(reported.mock.lastCall).toEqual(['1.23']);
  fireEvent.changeText(field, '1,234');
  expect(reported.mock.lastCall).toEqual(['1234']);
  hasComma.mockRestore();
});
