import { readdirSync } from 'node:fs';
import { createElement } from 'react';
import { act, configure, fireEvent, render } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { loginByPhone } from '@/core/api/login';
import * as tap from '@/core/helpers/tap';
import { completeLogin } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import * as net from '@/core/net/FetchManager';
import { AppVersion } from '@/core/settings';
import { stored } from '@/core/store';

/*
 * An answer that comes after the user has left a page must open and close nothing: they may be typing elsewhere. This fills in a screen,
 * presses each of its buttons, leaves while the answers are held back, and lets them come. The sample takes a minute or two;
 * `LATE=. npx jest shell/navigation/late` goes through all screens, `LATE=Wallet` through those with such a name.
 */
const sample =
  /^\/(ChangeNewPhone|SPBWelfareView|SendVerifyCodeView|OrderBuyDetail|SimulationResultsDetails|SteamAccountManager|PublishAskBuyDetails|WalletBalanceTransfer)$/;
const chosen = process.env.LATE ? new RegExp(process.env.LATE) : sample;

const mockRows: Record<string, { params?: (start: unknown) => unknown }> = {};
jest.mock('@/testing/testRoutes', () => ({
  testRoutes: (_area: string, rows: object) => void Object.assign(mockRows, rows),
}));
jest.mock('@/screens/home/HomeContainer', () => ({
  __esModule: true,
  default: function Home() {
    return null;
  },
}));
const { findVisible } = jest.requireActual<typeof import('@/testing/testRoutes')>('@/testing/testRoutes');
// Backwards: who is in a team by then can share orders.
for (const area of readdirSync('src/screens').reverse()) require(`@/screens/${area}/routes.test`);

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const listing = (trade = 'sale') =>
  [...world.listings.values()].find((each) => each.trade === trade && each.state === 'live' && each.seller !== user);
const start = { world, user, language: '2', origin: '', headers: {}, listing };

/** What is held back: changes, which then get no response or a good one, or everything, the checks before a change included. */
const ways = ['lost', 'all', 'done'] as const;
let way: (typeof ways)[number] | undefined;
const held: (() => void)[] = [];
const changes = new Set<string>();
service.before('*', async ({ path }) => {
  const how = way;
  if (!how || (how !== 'all' && !changes.has(path))) return undefined;
  await new Promise<void>((answer) => held.push(answer));
  if (how === 'lost') throw new TypeError('Network request failed');
  return how === 'done' ? reply(true) : undefined;
});

async function settle(): Promise<void> {
  for (let time = 0, quiet = 0, seen = 0; time < 60 && quiet < 7; time++) {
    await act(() => jest.advanceTimersByTimeAsync(100));
    quiet = service.waiting > held.length || service.seen.length > seen ? 0 : quiet + 1;
    seen = service.seen.length;
  }
}

const moves = [
  'push',
  'pop',
  'replace',
  'navigate',
  'goBack',
  'backToPage',
  'getStackRefreshGoTo',
  'clearPage',
] as const;
let late: string[] | undefined;
const textOf = (node: ReactTestInstance | string): string =>
  typeof node === 'string' ? node : ((node.props.accessibilityLabel as string) ?? node.children.map(textOf).join(''));
const roleOf = (props: Record<string, unknown>) => String(props.accessibilityRole ?? props.role);
const findButtons = () =>
  findVisible((props, type) => type === 'View' && /^(button|menuitem|switch)$/.test(roleOf(props)))
    .map((button) => ({ button, name: textOf(button) }))
    .filter(({ name }) => !/^(返回|关闭|取消|清空.*)$/.test(name));
const findDialogs = () => findVisible((props) => props.role === 'dialog');

const values = {
  手机: '13900139000',
  验证码: '888888',
  链接: 'https://steam.test/?partner=1&token=abcdefgh',
  数量: '1',
};
function fillIn(): void {
  for (const { props } of findVisible(
    ({ value, editable }, type) => type === 'TextInput' && !value && editable !== false,
  )) {
    const hint = `${props.placeholder}${props.accessibilityLabel}`;
    const [, value = '100'] = Object.entries(values).find(([word]) => hint.includes(word)) ?? [];
    (props.onChangeText as (text: string) => void)(value);
  }
  for (const box of findVisible((props) => roleOf(props) === 'checkbox' && props['aria-checked'] === false))
    fireEvent.press(box);
}

async function open(name: string): Promise<void> {
  way = undefined;
  act(() => Router.popToTop());
  const params = await mockRows[name]!.params?.(start);
  act(() => Router.push(name as never, params as never));
  await settle();
  act(fillIn);
  await settle();
}

/** Presses a button, and the last one of each question that follows, until something is held back. */
async function press(button: ReactTestInstance | undefined): Promise<void> {
  for (let next = button, questions = 0; next && questions < 4; questions++) {
    const known = findDialogs();
    fireEvent.press(next, { nativeEvent: { pageX: 0, pageY: 0 } });
    await settle();
    const asked = findDialogs().find((each) => !known.includes(each));
    if (held.length || !asked) return;
    act(fillIn);
    next = findButtons().findLast(({ button: each }) => asked.findAll((inner) => inner === each).length)?.button;
  }
}

beforeAll(() => {
  configure({ defaultIncludeHiddenElements: true });
  require('@/shell/start/start');
  const { send } = net;
  jest.spyOn(net, 'send').mockImplementation((request) => {
    if (request.isChange) changes.add(request.address.split('/Api/')[1]!);
    return send(request);
  });
  for (const move of moves) {
    const real = Router[move] as (...all: unknown[]) => void;
    jest.spyOn(Router, move).mockImplementation((...all: unknown[]) => {
      late?.push(`${move} ${String(all[0])}`);
      real(...all);
    });
  }
});

test.each(Object.keys(mockRows).filter((name) => chosen.test(name)))(
  '%s does nothing once it is left',
  async (name) => {
    jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
    jest.spyOn(console, 'warn').mockImplementation(() => undefined);
    jest.spyOn(tap, 'HandleSingleTap').mockImplementation((action) => action());
    stored.change({ AGREEMENTPOLICYEDITINGTIME: 'true', App_desc_key: AppVersion, LanguageAutoKey: false });
    const login = { PhoneNo: demoPhone, VerfyCode: '888888', ...(await getLoginOrigin()) };
    await completeLogin(await callApi(loginByPhone, login), true);
    const { Root } = require('@/shell/Root') as typeof import('@/shell/Root');
    render(createElement(Root));
    await settle();

    const found: string[] = [];
    await open(name);
    // The rows of a long list are alike.
    for (const label of [...new Set(findButtons().map((each) => each.name))].slice(0, 20))
      for (const how of ways) {
        await open(name);
        const before = service.seen.length;
        way = how;
        await press(findButtons().find((each) => each.name === label)?.button);
        if (service.seen.length === before) break;
        act(() => Router.popToTop());
        act(() => Router.push('/CDKExchange'));
        await settle();
        late = [];
        way = undefined;
        held.splice(0).forEach((answer) => answer());
        await settle();
        found.push(...late.map((move) => `${label}, ${how}: ${move}`));
        late = undefined;
      }
    jest.useRealTimers();
    expect(found).toEqual([]);
  },
  300_000,
);
