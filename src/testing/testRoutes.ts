import { createElement } from 'react';
import { Platform } from 'react-native';
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { reply, testService } from '@service/testService';
import type { SignedVisit } from '@service/core/dispatch';
import { demoPhone, type Listing, type Trade } from '@service/world';
import { CommonAlert, type CommonAlertProps } from '@/components/overlays/CommonAlert';
import { loginByPhone } from '@/core/api/login';
import { t } from '@/core/i18n/texts';
import { completeLogin } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import type { Route } from '@/core/navigation/routes';
import { navigationRef, type ParamsOf, type RouteName, Router } from '@/core/navigation/router';
import { callApi, Failure } from '@/core/net/callApi';
import type { Pages } from '@/core/net/pagedQuery';
import { queryClient } from '@/core/net/queryClient';
import { reload } from '@/core/net/reload';
import { AppVersion } from '@/core/settings';
import { stored } from '@/core/store';
import * as crash from '@/platform/crash';
import { areas, containers } from '@/shell/navigation/registry';
import { findPhoneFaults } from './phoneFaults';

jest.mock('@/shell/push/keepConnected', () => ({ keepConnected: () => () => undefined }));

/** What a row takes its parameters from: the service's world, and who is signed in. Its functions for records want the whole visit. */
export interface Start extends SignedVisit {
  /** Something that somebody else offers. */
  listing: (trade?: Trade) => Listing;
}

interface RowOptions {
  /** Opened by somebody who isn't signed in. */
  isGuest?: boolean;
  /**
   * What the button says that closes the screen, where it isn't "back", "close" or "cancel". "nothing": it may not be closed,
   * "itself": it closes without being asked.
   */
  closedBy?: 'nothing' | 'itself' | (string & {});
  /** Shows a spinner that isn't waiting for a response. */
  isWaiting?: boolean;
  /** One of its lists has no rows here. They stay untested. */
  isEmpty?: true;
  /** Goes on from the open screen: `press` presses a button by its name, and waits for what comes of it. */
  walk?: (press: (name: string) => Promise<void>) => Promise<void>;
}

type MakeParams<Params> = (start: Start) => Params | Promise<Params>;

type Row<Params> = RowOptions &
  (undefined extends Params ? { params?: MakeParams<Params> } : { params: MakeParams<Params> });

type Rows<Routes> = { [Name in keyof Routes]?: Row<Name extends RouteName ? ParamsOf<Name> : never> };

const refused = reply(null, 7, '服务器繁忙');
const gone = reply(null, 3002, '不存在');

const mainTabs: readonly string[] = containers['/Home'];

/** The keys of the screens in front: the one on top of the stack, and what is open inside it. */
function keysInFront(): string[] {
  const keys: string[] = [];
  for (let state = navigationRef.getRootState(); state;) {
    const route = state.routes[state.index]!;
    keys.push(route.key);
    state = route.state as typeof state;
  }
  return keys;
}

/** Whether an element can't be seen: it belongs to a screen below the one in front, or to a header that isn't shown. */
function isCovered(element: ReactTestInstance): boolean {
  const keys = keysInFront();
  for (let each: ReactTestInstance | null = element; each; each = each.parent) {
    const { screenId, hidden } = each.props as { screenId?: string; hidden?: boolean };
    if (each.type === ('RNSScreen' as never) && screenId && !keys.includes(screenId)) return true;
    if (each.type === ('RNSScreenStackHeaderConfig' as never) && hidden) return true;
  }
  return false;
}

/** The native elements that can be seen and pass a test. */
const findVisible = (matches: (props: Record<string, unknown>, type: string) => boolean): ReactTestInstance[] =>
  screen.root
    .findAll(({ type, props }) => typeof type === 'string' && matches(props, type))
    .filter((element) => !isCovered(element));

/** What the page's dialogs would ask, also while they are closed. */
const findQuestions = (): string[] =>
  screen.root
    .findAll(({ type }) => type === CommonAlert)
    .filter((element) => !isCovered(element))
    .map(({ props }) => props as CommonAlertProps)
    .flatMap(({ title, message }) => [title, message].filter((each) => typeof each === 'string'));

const findSpinners = () =>
  findVisible((props, type) => type === 'ActivityIndicator' || props.accessibilityRole === 'progressbar');

const findButton = (name: string) =>
  screen.queryAllByRole('button', { name }).findLast((element) => !isCovered(element));

/** Lets time pass until every request has been answered for a second, or for as long as somebody would wait. */
async function settle(service: ReturnType<typeof testService>): Promise<void> {
  const [STEP, QUIET, PATIENCE] = [100, 1000, 20_000];
  let seen = service.seen.length;
  for (let time = 0, quiet = 0; time < PATIENCE && quiet < QUIET; time += STEP) {
    await act(() => jest.advanceTimersByTimeAsync(STEP));
    quiet = service.waiting || service.seen.length > seen ? 0 : quiet + STEP;
    seen = service.seen.length;
  }
}

/**
 * Opens every screen of an area in the whole app, against the service's handlers: as it should be, with its requests refused, and with
 * empty responses. What is typed has to stay when a reload is refused, or finds nothing any more. A screen without a row fails the test.
 *
 *   testRoutes('goods', {
 *     '/ViewCsPlay': {},
 *     '/GoodsDetail': { params: (start) => ({ goodsInfo: listingRecord(start.listing(), start), type: 'buy' }) },
 *   });
 */
export function testRoutes<Area extends keyof typeof areas>(area: Area, rows: Rows<(typeof areas)[Area]>): void {
  const routes = areas[area] as Record<string, Route>;
  const given = rows as Record<string, RowOptions & { params?: MakeParams<unknown> }>;
  const service = testService();
  const { world } = service;
  const user = world.userByPhone(demoPhone);
  const start: Start = {
    world,
    user,
    language: '2',
    origin: '',
    headers: {},
    listing: (trade = 'sale') =>
      [...world.listings.values()].find(
        (each) => each.trade === trade && each.state === 'live' && !each.secret && each.seller !== user,
      )!,
  };
  const reports: string[] = [];

  beforeAll(() => {
    configure({ defaultIncludeHiddenElements: true });
    require('@/shell/start/start');
  });

  beforeEach(() => {
    jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
    reports.length = 0;
    jest
      .spyOn(crash, 'sendReport')
      .mockImplementation((report) => void reports.push(JSON.stringify(report).slice(0, 1000)));
    for (const level of ['error', 'warn'] as const)
      jest.spyOn(console, level).mockImplementation((...said) => {
        const text = said.map(String).join(' ');
        if (!/not wrapped in act|Expo Go|Non-serializable/.test(text)) reports.push(text.slice(0, 1000));
      });
  });
  afterEach(() => {
    service.before('*', undefined);
    service.leavesOut = undefined;
    service.countsNothing = false;
    jest.useRealTimers();
  });

  /** Starts the app for the row's user, and opens the screen over home, which has got its responses. */
  async function open(name: string, response?: object): Promise<void> {
    const { params, isGuest } = given[name]!;
    stored.change({ AGREEMENTPOLICYEDITINGTIME: 'true', App_desc_key: AppVersion, LanguageAutoKey: false });
    if (!isGuest) {
      const login = { PhoneNo: demoPhone, VerfyCode: '888888', ...(await getLoginOrigin()) };
      await completeLogin(await callApi(loginByPhone, login), true);
    }
    const { Root } = require('@/shell/Root') as typeof import('@/shell/Root');
    render(createElement(Root));
    await settle(service);
    const itsParams = await params?.(start);
    if (response) service.before('*', () => response);
    act(() => Router.push(name as never, itsParams as never));
    await settle(service);
  }

  /** Presses a button that can be seen, and waits for what comes of it. */
  async function press(name: string): Promise<void> {
    const button = findButton(name);
    if (!button) throw new Error(`There is no button "${name}"`);
    fireEvent.press(button);
    await settle(service);
  }

  /** Closes the screen as its user would: by a button, or by a tap beside a dialog. */
  async function leave(name: string): Promise<void> {
    const { closedBy } = given[name]!;
    if (closedBy === 'nothing' || closedBy === 'itself' || mainTabs.includes(name)) return;
    const key = Router.getCurrentKey();
    const way = closedBy ?? [t('back'), t('close'), t('cancel')].find(findButton);
    if (way) await press(way);
    else {
      for (const backdrop of findVisible((props) => !!props['aria-hidden'] && !!props.onClick))
        fireEvent.press(backdrop);
      await settle(service);
    }
    if (Router.getCurrentKey() === key) throw new Error(`${name} has no way back`);
  }

  const findFields = () => findVisible((_, type) => type === 'TextInput');
  /** In no order: the rows of a list may have moved, and new ones have come. */
  const readTyped = () =>
    findFields()
      .flatMap(({ props }) => (props.value as string) || [])
      .sort();

  /** What is typed stays when all that the screen shows loads again, in another language, and is refused or gone. */
  async function checkTexts(): Promise<void> {
    if (!findFields().length) return;
    for (const field of findFields()) fireEvent.changeText(field, '12');
    await settle(service);
    const typed = readTyped();
    for (const response of [refused, gone]) {
      service.before('*', () => response);
      act(() => stored.set('LanguageAutoKey', true));
      reload();
      await settle(service);
      expect(readTyped()).toEqual(typed);
    }
  }

  /** Some servers leave out what is 0, `false` or empty, others name each field: the screen says the same. */
  async function checkOtherServer(): Promise<void> {
    const readTexts = () => [
      ...findVisible((_, type) => type === 'Text').map(({ children }) =>
        children.filter((each) => typeof each === 'string').join(''),
      ),
      ...findQuestions(),
    ];
    const askOther = async () => {
      service.isLean = !service.isLean;
      reload();
      await settle(service);
      return readTexts();
    };
    const texts = readTexts();
    const [meanwhile, after] = [await askOther(), await askOther()];
    const count = (all: readonly string[], text: string) => all.filter((each) => each === text).length;
    // Time changes some texts, too, but doesn't bring them back.
    const missing = texts.filter(
      (each) => count(meanwhile, each) < count(texts, each) && count(after, each) === count(texts, each),
    );
    expect(missing).toEqual([]);
  }

  /** The same for a 0 that nothing in the service's world has. */
  async function checkNoCounts(): Promise<void> {
    service.before('*', undefined);
    service.countsNothing = true;
    reload();
    await settle(service);
    await checkOtherServer();
  }

  /** Where there is nothing to list, some servers send no list: neither of rows, nor in a row. What is typed is there again with the lists. */
  async function checkMissingLists(): Promise<void> {
    const typed = readTyped();
    for (const missing of ['lists in rows', 'lists', undefined] as const) {
      service.leavesOut = missing;
      reload();
      await settle(service);
      expect(reports).toEqual([]);
    }
    expect(readTyped()).toEqual(typed);
  }

  test(`every screen of "${area}" has a row`, () => {
    expect(Object.keys(given)).toEqual(expect.arrayContaining(Object.keys(routes)));
  });

  const names = Object.keys(given);
  if (!names.length) return;

  test.each(names)('%s opens', async (name) => {
    const { closedBy, isEmpty, walk } = given[name]!;
    await open(name);
    if (closedBy !== 'itself') expect(Router.getCurrentRouteName()).toBe(name);
    expect([...reports, ...findPhoneFaults()]).toEqual([]);
    if (findButton(t('try_again'))) throw new Error(`${name} has got no responses for these parameters`);
    for (const { queryKey, state } of queryClient.getQueryCache().findAll({ type: 'active' })) {
      // Nobody is offered to try that again.
      if (state.error instanceof Failure && state.error.isGone)
        throw new Error(`${name} asks for something that doesn’t exist: ${JSON.stringify(queryKey)}`);
      const { pages } = (state.data ?? {}) as Partial<Pages<unknown, unknown>>;
      if (!isEmpty && pages?.every(({ rows }) => !rows.length))
        throw new Error(`${name} tests no row of a list: the service’s world has none for ${JSON.stringify(queryKey)}`);
    }
    await walk?.(press);
    if (Platform.OS === 'ios') await checkOtherServer();
    await checkTexts();
    if (Platform.OS !== 'android') return;
    await checkNoCounts();
    await checkMissingLists();
  });

  if (Platform.OS === 'android') return;

  const responses = { refused, empty: reply(null) };
  test.each(names.flatMap((name) => [[name, 'refused'] as const, [name, 'empty'] as const]))(
    '%s can be left when its responses are %s',
    async (name, kind) => {
      await open(name, responses[kind]);
      expect(reports).toEqual([]);
      if (!given[name]!.isWaiting && findSpinners().length) throw new Error(`${name} goes on waiting`);
      if (!findVisible((_, type) => /^(Text|TextInput|WebView|Pdf)$/.test(type)).length)
        throw new Error(`${name} is blank`);
      await leave(name);
    },
  );
}
