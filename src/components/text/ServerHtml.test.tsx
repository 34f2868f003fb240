import { render, screen } from '@testing-library/react-native';
import { ServerHtml } from './ServerHtml';

jest.mock('./ServerHtmlNative', () => {
  throw new Error('Loading the module failed');
});

test('what a server has to say can be read though its renderer didn’t load', async () => {
  render(<ServerHtml html="<p>Costs <b>5%</b></p><p>Paid at once</p>" />);
  await screen.findByText('Costs 5%\nPaid at once');
});
