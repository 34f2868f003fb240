import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { emit } from '@/core/events';
import { questions } from '@/core/navigation/questions';
import { askOutsidePage } from '@/core/navigation/outsidePages';
import { navigationRef, Router } from '@/core/navigation/router';
import { AppVersion } from '@/core/settings';
import { stored } from '@/core/store';
import { containers, registry } from './navigation/registry';
import { Root } from './Root';

jest.mock('./navigation/tabs', () => {
  const Empty = () => null;
  return { TabNavigator: Empty, TabPlayReplaceNavigator: Empty, BoxNavigator: Empty, TokenNavigator: Empty };
});
jest.mock('./start/Background', () => ({ __esModule: true, default: () => null }));
jest.mock('@/core/helpers/pause', () => ({ pause: async () => undefined }));
jest.mock('@/platform/splash', () => ({ hideSplash: () => undefined }));

testService();
const stack = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
const settle = () => act(async () => undefined);

beforeEach(() => {
  Router.setUp({ registry, containers, openLogin: () => undefined });
  stored.change({ App_desc_key: AppVersion, LanguageAutoKey: false });
});

/** Android may make the activity anew in the same process: its new root mounts before the last one has unmounted. */
async function renderAgain(first: ReturnType<typeof render>): Promise<void> {
  render(<Root />);
  await settle();
  first.unmount();
  await settle();
}

test('a new root goes on when the last one unmounts', async () => {
  stored.set('AGREEMENTPOLICYEDITINGTIME', 'true');
  const first = render(<Root />);
  await settle();
  const closed = jest.fn();
  act(() => void askOutsidePage('https://example.com', 'page').then(closed));
  await renderAgain(first);
  expect(closed).toHaveBeenCalledWith(undefined);
  act(() => Router.push('/AboutMe'));
  expect(stack()).toEqual(['/Home', '/AboutMe']);
});

test('a shortcut of the system to the purchase requests closes no open dialog without asking', async () => {
  stored.change({ AGREEMENTPOLICYEDITINGTIME: 'true', TokenKey: 'token', RefreshTokenKey: 'token' });
  render(<Root />);
  await settle();
  act(() => Router.push('/BindSteamView'));
  act(() => emit('11111'));
  expect(stack()).toEqual(['/Home', '/BindSteamView']);
  await act(async () => questions.get().at(-1)!.answer(true));
  expect(stack()).toEqual(['/Home']);
});

test('a swipe from the edge closes no page with typed text', async () => {
  stored.change({ AGREEMENTPOLICYEDITINGTIME: 'true', TokenKey: 'token', RefreshTokenKey: 'token' });
  render(<Root />);
  await settle();
  act(() => Router.push('/CDKExchange'));
  await settle();
  const canSwipe = () => screen.UNSAFE_getAllByType('RNSScreen' as never).at(-1)!.props.gestureEnabled !== false;
  expect(canSwipe()).toBe(true);
  const field = screen.UNSAFE_getByType('TextInput' as never);
  fireEvent.changeText(field, 'CODE');
  expect(canSwipe()).toBe(false);
  fireEvent.changeText(field, '');
  expect(canSwipe()).toBe(true);
});

test('a new root asks for consent once', async () => {
  const first = render(<Root />);
  await settle();
  expect(stack()).toEqual(['/Home', '/PrivacyPolicyView']);
  await renderAgain(first);
  await act(async () => new Promise((resolve) => setTimeout(resolve)));
  expect(stack()).toEqual(['/Home', '/PrivacyPolicyView']);
});
