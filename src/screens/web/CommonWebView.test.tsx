import { act, fireEvent, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { navigationRef, Router } from '@/core/navigation/router';
import type { WebFrameProps } from '@/platform/webview/types';
import * as renewal from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import CommonWebView from './CommonWebView';
import { pageAddress, type WebPageParams } from './pageAddress';

const mockFrame: { props?: WebFrameProps; goBack: jest.Mock; reload: jest.Mock } = {
  goBack: jest.fn(),
  reload: jest.fn(),
};
jest.mock('@/platform/webview', () => {
  const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  return {
    WebFrame: (props: WebFrameProps) => {
      useImperativeHandle(props.ref, () => ({ goBack: mockFrame.goBack, reload: mockFrame.reload, send: jest.fn() }));
      mockFrame.props = props;
      return null;
    },
  };
});

const close = jest.spyOn(Router, 'close').mockImplementation(() => screen.unmount());
const open = (params: WebPageParams) => renderScreen(<CommonWebView />, { params });
const say = (address: string, canGoBack: boolean, title = '') =>
  act(() => mockFrame.props!.onNavigation!({ address, canGoBack, title, isLoading: false }));

test('back goes one page back, and from the first page out, which tells the list that opened it', () => {
  const told = jest.spyOn(renewal, 'reload');
  open({ url: '//steam.test/offer', from: 'OrderBuyListController' });
  expect(mockFrame.props?.address).toBe('https://steam.test/offer');

  say('https://steam.test/next', true, 'Next');
  expect(navigationRef.getCurrentOptions()).toMatchObject({ title: 'Next' });
  fireEvent.press(screen.getByLabelText('Back'));
  expect(mockFrame.goBack).toHaveBeenCalledTimes(1);
  expect(told).not.toHaveBeenCalled();

  say('https://steam.test/offer', false);
  fireEvent.press(screen.getByLabelText('Back'));
  expect(close).toHaveBeenCalledTimes(1);
  expect(told).toHaveBeenCalledTimes(1);
});

test('a given title stays', () => {
  open({ url: 'https://steam.test/', title: 'Offer' });
  say('https://steam.test/', false, 'Something else');
  expect(navigationRef.getCurrentOptions()).toMatchObject({ title: 'Offer' });
});

test('a page that only hands over to the messenger is left once, though it is reported twice', () => {
  jest.useFakeTimers();
  const system = jest.replaceProperty(Platform, 'OS', 'android');
  mockFrame.goBack.mockClear();
  open({ url: 'https://steam.test/' });
  for (let report = 0; report < 2; report++) {
    say('https://open.weixin.qq.com/connect', true);
    jest.advanceTimersByTime(200);
  }
  jest.advanceTimersByTime(500);
  expect(mockFrame.goBack).toHaveBeenCalledTimes(1);
  system.restore();
  jest.useRealTimers();
});

test('a page that can’t load offers to try again', () => {
  open({ url: 'https://steam.test/' });
  act(() => mockFrame.props!.onFailure!());
  fireEvent.press(screen.getByText('Try again'));
  expect(mockFrame.reload).toHaveBeenCalled();
  expect(screen.queryByText('Try again')).toBeNull();
});

test.each([
  ['//a.test/b', 'https://a.test/b'],
  ['http://a.test', 'http://a.test'],
  ['a.test', 'https://a.test'],
  ['javascript:alert(1)', 'https://javascript:alert(1)'],
  ['', ''],
])('%s is opened as %s', (url, address) => expect(pageAddress(url)).toBe(address));
