import { useState } from 'react';
import { TextInput } from 'react-native';
import { AppText } from '@/components/text/AppText';
import type { ReactTestInstance } from 'react-test-renderer';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { NavigationContainer } from '@react-navigation/native';
import { Dialog } from '@/components/overlays/Dialog';
import { LayerHost } from '@/components/overlays/Layer';
import { t } from '@/core/i18n/texts';
import { connection } from '@/core/net/connection';
import { navigationRef, type RouteName, Router } from '@/core/navigation/router';
import type { Route } from '@/core/navigation/routes';
import * as tap from '@/core/helpers/tap';
import * as crash from '@/platform/crash';
import * as updates from '@/platform/updates';
import { signIn } from '@/testing/signIn';
import { containers, registry } from './registry';
import { XNavigator } from './RootStack';

jest.mock('./tabs', () => {
  const Empty = () => null;
  return { TabNavigator: Empty, TabPlayReplaceNavigator: Empty, BoxNavigator: Empty, TokenNavigator: Empty };
});

const stack = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
const push = (name: RouteName) => act(async () => Router.push(name as '/Setting'));
/** Replaces a screen's code. */
const give = (name: keyof typeof registry, load: () => Promise<unknown>) =>
  jest.spyOn(registry[name] as Route, 'load').mockImplementation(load);

beforeEach(async () => {
  jest.spyOn(tap, 'HandleSingleTap').mockImplementation((action) => action());
  Router.setUp({ registry, containers, openLogin: () => undefined });
  render(
    <>
      <NavigationContainer ref={navigationRef} onStateChange={Router.onStateChange}>
        <XNavigator />
      </NavigationContainer>
      <LayerHost />
    </>,
  );
  await act(async () => undefined);
});

/** React Navigation renders the buttons of a header that isn't shown, too. */
const isInHiddenHeader = (element: ReactTestInstance | null): boolean =>
  !!element?.parent && (element.props.hidden === true || isInHiddenHeader(element.parent));

const lost = () => Promise.reject(new TypeError('lost'));
const broken = async () => ({
  default: () => {
    throw new TypeError('no such field');
  },
});

test.each([
  ['a page with a header', '/Setting', lost],
  ['a page that is a tab elsewhere', '/SteamAccountManager', lost],
  ['a page that renders its own header', '/PhoneCodeLogin', lost],
  ['a page that renders its own header', '/SKUNew', broken],
  ['an overlay', '/CommonGoodsGoodsFillter', lost],
  ['an overlay', '/PropertyFilterModal', broken],
] as const)('%s that can’t be shown has a way out: %s', async (_kind, name, load) => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(crash, 'sendReport').mockImplementation(() => undefined);
  signIn('1');
  give(name, load);
  await push(name);
  screen.getByText(t('try_again'));
  const buttons = screen.queryAllByLabelText(new RegExp(`^(${t('close')}|${t('back')})$`));
  const shown = buttons.filter((button) => !isInHiddenHeader(button));
  expect(shown).toHaveLength(1);
  await act(async () => fireEvent.press(shown[0]!));
  expect(stack()).toEqual(['/Home']);
});

test('a page whose code got lost with the connection opens once that is back', async () => {
  jest.spyOn(crash, 'sendReport').mockImplementation(() => undefined);
  connection.found(true);
  give('/AboutMe', lost);
  await push('/AboutMe');
  screen.getByText(t('try_again'));
  give('/AboutMe', async () => ({ default: () => <AppText>about</AppText> }));
  await act(async () => connection.found(false));
  screen.getByText('about');
});

test('a browser tab whose version has gone from the server loads the next one', async () => {
  jest.spyOn(crash, 'sendReport').mockImplementation(() => undefined);
  jest.spyOn(updates, 'isReplaced').mockResolvedValue(true);
  const restart = jest.spyOn(updates, 'restartApp').mockResolvedValue();
  give('/CommonProblem', lost);
  await push('/CommonProblem');
  await act(async () => fireEvent.press(screen.getByText(t('try_again'))));
  expect(restart).toHaveBeenCalledTimes(1);
});

test('a page opens again without waiting for the server to say which version it has', async () => {
  jest.spyOn(crash, 'sendReport').mockImplementation(() => undefined);
  jest.spyOn(updates, 'isReplaced').mockReturnValue(new Promise(() => undefined));
  give('/ThemeManager', lost);
  await push('/ThemeManager');
  give('/ThemeManager', async () => ({ default: () => <AppText>themes</AppText> }));
  await act(async () => fireEvent.press(screen.getByText(t('try_again'))));
  screen.getByText('themes');
});

test('a dialog is hidden while another screen covers its own, and keeps its state', async () => {
  const Counter = () => {
    const [count, setCount] = useState(0);
    return <AppText onPress={() => setCount(count + 1)}>{`count ${count}`}</AppText>;
  };
  give('/NoticeDetail', async () => ({
    default: () => (
      <Dialog onClose={undefined}>
        <Counter />
      </Dialog>
    ),
  }));
  give('/PhoneCodeLogin', async () => ({ default: () => <AppText>login</AppText> }));
  await push('/NoticeDetail');
  fireEvent.press(screen.getByText('count 0'));
  await push('/PhoneCodeLogin');
  screen.getByText('login');
  expect(screen.queryByText('count 1')).toBeNull();
  await act(async () => Router.pop());
  screen.getByText('count 1');
});

test('iOS keeps a page over an overlay inside the app, below its dialogs', async () => {
  give('/PrivacyPolicyLoginView', async () => ({ default: () => null }));
  give('/HelpByTypeDetails', async () => ({ default: () => <AppText>agreement</AppText> }));
  await push('/PrivacyPolicyLoginView');
  await push('/HelpByTypeDetails');
  const presentations = screen.root
    .findAll(({ type }) => type === ('RNSScreen' as never))
    .map(({ props }) => props.stackPresentation);
  expect(presentations).toEqual(['push', 'containedTransparentModal', 'containedTransparentModal']);
});

test('iOS: a page keeps what was typed there when the overlay below it closes, which leaves the stack with it', async () => {
  const Form = () => {
    const [typed, setTyped] = useState('');
    return <TextInput placeholder="text" value={typed} onChangeText={setTyped} />;
  };
  give('/OrderPayfail', async () => ({ default: () => null }));
  give('/HelpCenter', async () => ({ default: Form }));
  await push('/OrderPayfail');
  await push('/HelpCenter');
  fireEvent.changeText(screen.getByPlaceholderText('text'), 'typed');
  await act(async () => Router.clearPage('/OrderPayfail'));
  screen.getByDisplayValue('typed');
  await act(async () => Router.goBack());
  expect(stack()).toEqual(['/Home']);
});
