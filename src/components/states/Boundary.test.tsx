import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { t } from '@/core/i18n/texts';
import * as crash from '@/platform/crash';
import { Boundary } from './Boundary';

test('a screen that can’t be drawn is reported, and can be tried again beside the others', () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const report = jest.spyOn(crash, 'sendReport').mockImplementation(() => undefined);
  let isBroken = true;
  const Screen = () => {
    if (isBroken) throw new TypeError('no such field');
    return <Text>listing</Text>;
  };
  render(
    <>
      <Text>tabs</Text>
      <Boundary>
        <Screen />
      </Boundary>
    </>,
  );
  screen.getByText('tabs');
  expect(report).toHaveBeenCalledWith(expect.objectContaining({ message: 'no such field' }));
  isBroken = false;
  fireEvent.press(screen.getByText(t('try_again')));
  screen.getByText('listing');
});
