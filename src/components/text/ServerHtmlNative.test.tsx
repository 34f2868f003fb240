import { render, screen } from '@testing-library/react-native';
import { ServerHtmlNative } from './ServerHtmlNative';

test('the text in old and unknown tags shows, in its colour', () => {
  render(<ServerHtmlNative html='<p>Costs <font color="red">5%</font></p><center><p>Paid at once</p></center>' />);
  expect(screen.getByText('5%')).toHaveStyle({ color: 'red' });
  screen.getByText('Paid at once');
});
