import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { checkInputMaxPrice } from '@/core/helpers/typing';
import { renderScreen } from '@/testing/renderScreen';
import type { Pair } from './RangeInput';
import { RangeSection } from './RangeSection';

test('bounds are handed out in order, whichever field they are typed into, and the fields keep their texts', () => {
  const handed: string[] = [];
  function Filter() {
    const [values, setValues] = useState<Pair>(['', '']);
    return (
      <RangeSection
        title="Price"
        values={values}
        onChange={(bounds) => {
          handed.push(bounds.join('-'));
          setValues(bounds);
        }}
        filter={checkInputMaxPrice}
        placeholders={['Lowest', 'Highest']}
        presets={[{ title: 'Cheap', bounds: ['', '500'] }]}
      />
    );
  }
  renderScreen(<Filter />);
  const shown = () => ['Lowest', 'Highest'].map((name) => screen.getByLabelText(name).props.value).join('-');
  fireEvent.changeText(screen.getByLabelText('Lowest'), '20');
  for (const text of ['1', '10', '10.', '100', '10.']) fireEvent.changeText(screen.getByLabelText('Highest'), text);
  expect(handed).toEqual(['20-', '1-20', '10-20', '20-100', '10-20']);
  expect(shown()).toBe('20-10.');
  fireEvent(screen.getByLabelText('Highest'), 'blur');
  expect(shown()).toBe('20-10');
  fireEvent.press(screen.getByLabelText('Cheap'));
  expect(shown()).toBe('-500');
});
