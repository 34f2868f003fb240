import { useState } from 'react';
import { fireEvent, screen } from '@testing-library/react-native';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { Stepper } from './Stepper';

function Count() {
  const [count, setCount] = useState<number | undefined>(5);
  return <Stepper label="count" value={count} onChange={setCount} least={2} most={77} />;
}

const shown = () => screen.getByLabelText('count').props.value as string;

test('an empty field has no count, and never the count 0', () => {
  const change = jest.fn();
  renderScreen(<Stepper label="count" value={5} onChange={change} least={1} most={77} />);
  for (const typed of ['', '0', '-', '1']) fireEvent.changeText(screen.getByLabelText('count'), typed);
  expect(change.mock.calls).toEqual([[undefined], [undefined], [undefined], [1]]);
});

// What is typed, what the field holds, and what one less and one more make of that.
test.each([
  ['12', '12', '11', '13'],
  ['99999', '77', '76', '77'],
  ['1.5', '1', '1', '2'],
  ['007', '7', '6', '8'],
  ['', '', '', '2'],
])('typing %j gives %j', (typed, held, less, more) => {
  const after = (button: 'one_less' | 'one_more') => {
    renderScreen(<Count />);
    fireEvent.changeText(screen.getByLabelText('count'), typed);
    expect(shown()).toBe(held);
    fireEvent.press(screen.getByRole('button', { name: t(button) }));
    const count = shown();
    screen.unmount();
    return count;
  };
  expect([after('one_less'), after('one_more')]).toEqual([less, more]);
});
