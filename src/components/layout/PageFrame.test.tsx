import { act, render, screen } from '@testing-library/react-native';
import type { WebViewProps } from 'react-native-webview';
import { PageFrame } from './PageFrame';

let mockProps: WebViewProps;
jest.mock('react-native-webview', () => ({
  WebView(props: WebViewProps) {
    mockProps = props;
    return null;
  },
}));

test('whoever goes back from a page that can’t load sees the one before', () => {
  render(<PageFrame title="" address="https://a.test/" />);
  const event = { nativeEvent: {}, preventDefault: () => undefined } as never;
  const load = () => {
    mockProps.onLoad?.(event);
    mockProps.onLoadEnd?.(event);
  };
  act(load);
  act(() => {
    mockProps.onError?.(event);
    mockProps.onLoadEnd?.(event);
  });
  expect(screen.getByText('Try again')).toBeVisible();
  act(load);
  expect(screen.queryByText('Try again')).toBeNull();
});
