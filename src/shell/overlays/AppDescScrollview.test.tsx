import { StackActions } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import type { ReactTestInstance } from 'react-test-renderer';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { giveConsent } from '@/core/login/session';
import { navigationRef } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { stored } from '@/core/store';
import { renderScreen, TestScreen } from '@/testing/renderScreen';
import AppDescScrollview, { GuideOverApp } from './AppDescScrollview';

testService();

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

test.each([
  ['shows at the consent when it has loaded', 0, 0, undefined, true],
  ['shows when it loads soon after the consent', 0, 800, undefined, true],
  ['shows though the phone has asked about notices meanwhile', 0, 100, '/NotionPermisonView', true],
  ['stays away when it loads later: the user looks around already', 0, 1200, undefined, false],
  ['stays away when the app’s background itself has loaded late', 900, 200, undefined, false],
  // The app remembers this until it ends, so it comes last.
  ['stays away when a page was opened, even if it has closed again', 0, 100, '/Test', false],
])('a new user’s guide %s', async (_rule, untilMounted, untilLoaded, opened, isShown) => {
  jest.useFakeTimers();
  stored.set('LanguageAutoKey', false);
  stored.remove('AGREEMENTPOLICYEDITINGTIME');
  if (untilMounted) giveConsent();
  jest.advanceTimersByTime(untilMounted);
  render(
    <QueryClientProvider client={queryClient}>
      <TestScreen name={opened}>{null}</TestScreen>
      <GuideOverApp />
    </QueryClientProvider>,
  );
  await pass(50);
  if (!untilMounted) await act(async () => giveConsent());
  if (opened) {
    act(() => navigationRef.dispatch(StackActions.push(opened)));
    await pass(100);
    act(() => navigationRef.goBack());
  }
  await pass(untilLoaded);
  const [page] = screen.queryAllByLabelText(/第 1 页/, { includeHiddenElements: true });
  if (page) fireEvent(page.children[0] as ReactTestInstance, 'load', { nativeEvent: {} });
  await pass(0);
  expect(!!screen.queryByText('跳过')).toBe(isShown);
  jest.useRealTimers();
});

test('the guide’s page can be looked through though its first picture is missing', async () => {
  stored.set('LanguageAutoKey', false);
  renderScreen(<AppDescScrollview />);
  expect(await screen.findByLabelText(/第 1 页/)).toBeTruthy();
});
