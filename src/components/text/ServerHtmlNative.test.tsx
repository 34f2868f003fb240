import { Linking } from 'react-native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ServerHtmlNative } from './ServerHtmlNative';

test('the text in old and unknown tags shows, in its colour', () => {
  render(<ServerHtmlNative html='<p>Costs <font color="red">5%</font></p><center><p>Paid at once</p></center>' />);
  expect(screen.getByText('5%')).toHaveStyle({ color: 'red' });
  screen.getByText('Paid at once');
});

test('a link opens, also without a scheme, and where its page does nothing of its own with it', () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<ServerHtmlNative html='<a href="//shop.example/a?b=1">Rules</a>' />);
  fireEvent.press(screen.getByText('Rules'));
  expect(open).toHaveBeenCalledWith('https://shop.example/a?b=1');
});
