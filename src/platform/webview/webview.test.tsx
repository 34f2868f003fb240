import { Linking } from 'react-native';
import { render } from '@testing-library/react-native';
import type { WebViewProps } from 'react-native-webview';
import { WebFrame } from '.';

let mockProps: WebViewProps;
jest.mock('react-native-webview', () => ({
  WebView(props: WebViewProps) {
    mockProps = props;
    return null;
  },
}));

const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
const goesTo = (url: string) => mockProps.onShouldStartLoadWithRequest!({ url, isTopFrame: true } as never);

test('links of an article open outside, those of a page in the page', () => {
  const { rerender } = render(<WebFrame title="" html="<a href='https://a.test/'>" />);
  expect([goesTo('about:blank'), goesTo('https://a.test/')]).toEqual([true, false]);
  expect(opened.mock.calls).toEqual([['https://a.test/']]);

  rerender(<WebFrame title="" address="https://b.test/" />);
  expect(goesTo('https://a.test/')).toBe(true);
  expect(opened).toHaveBeenCalledTimes(1);
});
