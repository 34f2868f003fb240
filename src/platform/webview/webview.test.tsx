import { Linking, Platform } from 'react-native';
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

test.each([
  ['ios', false, [true, true]],
  ['ios', true, [true, false]],
  ['android', false, [false, true]],
  // Here `incognito` would clear the cookies of the whole app.
  ['android', true, [false, false]],
] as const)('a sign-out clears the cookies of pages, a game has its own: %s, game: %s', (system, isGame, jar) => {
  jest.replaceProperty(Platform, 'OS', system as 'ios');
  render(<WebFrame title="" address="https://a.test/" isGame={isGame} />);
  expect([mockProps.incognito, mockProps.sharedCookiesEnabled]).toEqual(jar);
});
