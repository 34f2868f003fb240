import type { ReactTestInstance } from 'react-test-renderer';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { giveConsent } from '@/core/login/session';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { GuideOverApp } from './AppDescScrollview';

testService();

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

test.each([
  ['shows at the consent when it has loaded', 0, 0, true],
  ['shows when it loads soon after the consent', 0, 800, true],
  ['stays away when it loads later: the user looks around already', 0, 1200, false],
  ['stays away when the app’s background itself has loaded late', 900, 200, false],
])('a new user’s guide %s', async (_rule, untilMounted, untilLoaded, isShown) => {
  jest.useFakeTimers();
  stored.set('LanguageAutoKey', false);
  stored.remove('AGREEMENTPOLICYEDITINGTIME');
  if (untilMounted) giveConsent();
  jest.advanceTimersByTime(untilMounted);
  renderScreen(<GuideOverApp />);
  await pass(50);
  if (!untilMounted) await act(async () => giveConsent());
  await pass(untilLoaded);
  const [page] = screen.queryAllByLabelText(/第 1 页/, { includeHiddenElements: true });
  if (page) fireEvent(page.children[0] as ReactTestInstance, 'load', { nativeEvent: {} });
  await pass(0);
  expect(!!screen.queryByText('跳过')).toBe(isShown);
  jest.useRealTimers();
});
