import { createContext, use, type ReactNode } from 'react';
import { InteractionManager } from 'react-native';
import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  type NavigationState,
} from '@react-navigation/native';
import { emit } from '@/core/events';
import { stored } from '@/core/store';
import type { Register } from '@/core/register';
import type { Route } from './routes';

type Registry = Register extends { routes: infer Routes } ? Routes : never;
type Containers = Register extends { containers: infer Containers } ? Containers : never;

type GameContainer = Exclude<keyof Containers, '/Home'>;

/** What a route is opened with. */
export type ParamsOf<Name extends RouteName> = Name extends keyof Registry
  ? Registry[Name] extends Route<infer Params>
    ? Params
    : never
  : Name extends GameContainer
    ? { selectedTab?: Containers[Name][number]; [field: string]: unknown } | undefined
    : Record<string, unknown> | undefined;

export type RouteName = keyof Registry | keyof Containers | '/HomeContainer';

type Opening<Name extends RouteName> =
  undefined extends ParamsOf<Name> ? [name: Name, params?: ParamsOf<Name>] : [name: Name, params: ParamsOf<Name>];

export const navigationRef = createNavigationContainerRef<ReactNavigation.RootParamList>();

/** The screens of a login: they leave the stack together when it ends. */
const loginScreens = ['/PhoneCodeLogin', '/ThirdLoginBindPhone', '/BindSteamViewDetail'];

let registry: Partial<Record<string, Route>> = {};
let containers: Partial<Record<string, readonly string[]>> = {};
let openLogin: (isAutonomously: boolean) => void = () => undefined;
let drawPage: (name: keyof Registry, params?: unknown) => ReactNode = () => null;

/** The navigation that waits for a login: how long the stack was when it began, and what opens afterwards. */
let waiting: { startLen: number; action: () => void; loginShown: boolean } | null = null;

const rootRoutes = () => (navigationRef.isReady() ? navigationRef.getRootState()?.routes : undefined) ?? [];

/** Takes screens off the root stack; the last that stays is in front. The first always stays. */
function keep(isKept: (route: { key: string; name: string }, index: number) => boolean): void {
  const state = navigationRef.getRootState();
  if (!state) return;
  const routes = state.routes.filter((route, index) => index === 0 || isKept(route, index));
  if (routes.length === state.routes.length) return;
  navigationRef.dispatch({
    ...CommonActions.reset({ ...state, routes, index: routes.length - 1 } as NavigationState),
    target: state.key,
  });
}

/** The container whose tab this is, if it is one. A name that is also a page of its own counts as the page. */
const containerOf = (name: string): string | undefined =>
  name === '/SteamAccountManager'
    ? undefined
    : Object.keys(containers).find((container) => containers[container]!.includes(name));

/** The parameters that lead through a container to its tab. */
function nested(name: string, params: unknown): [string, object | undefined] {
  const container = containerOf(name);
  if (name === '/HomeContainer') return ['/Home', { screen: '/HomeTab', params: { screen: name, params } }];
  if (container) return [container, { screen: name, params }];
  const selected = (params as { selectedTab?: string } | undefined)?.selectedTab;
  if (selected && containers[name]?.includes(selected)) return [name, { ...(params as object), screen: selected }];
  return [name, params as object | undefined];
}

/** Who wants to know when a screen is gone, by its key. */
const closing = new Map<string, () => void>();

/**
 * Dialogs, payments, logins and what needs a login are opened by the router alone. The browser's forward button would bring them
 * back as they were, a cash desk whose order is paid among them: so their keys are remembered, and whether they have ended.
 */
const once = new Map<string, { hasEnded: boolean }>();
const opensOnce = (name: string): boolean =>
  loginScreens.includes(name) || !!registry[name]?.isOverlay || !!registry[name]?.login;

function keepEndedClosed(): void {
  const routes = rootRoutes();
  for (const [key, screen] of once) screen.hasEnded ||= !routes.some((route) => route.key === key);
  for (const { key, name } of routes) if (opensOnce(name) && !once.has(key)) once.set(key, { hasEnded: false });
  const first = routes.findIndex(({ key }) => Router.hasEnded(key));
  if (first > 0) keep((_route, index) => index < first);
}

const actions = {
  navigate: (route: string, params?: object) => CommonActions.navigate(route, params, { pop: true }),
  push: StackActions.push,
  replace: StackActions.replace,
};

function open(way: keyof typeof actions, name: string, params: unknown): void {
  const [route, itsParams] = nested(name, params);
  // The main tabs stand once, below everything.
  const how = route === '/Home' ? 'navigate' : way;
  Router.execute(name, () => navigationRef.dispatch(actions[how](route, itsParams)));
  if (how !== 'navigate' || !containers['/Home']?.includes(name)) return;
  // Rows that were selected in another tab are selected no longer.
  if (name !== '/StockContainer') emit('StockSelectBottomChangeNoti', {});
  if (name !== '/Sell') emit('SellSelectBottomChangeNoti', {});
}

/**
 * The one way from screen to screen. Routes that need a login open it first, and follow by themselves when it has succeeded.
 */
export const Router = {
  /** Hands over what stands above: the table of all screens, how one is drawn inside another, and the login. */
  setUp(all: {
    registry: Registry;
    containers: Containers;
    openLogin: typeof openLogin;
    drawPage?: typeof drawPage;
  }): void {
    registry = all.registry as Partial<Record<string, Route>>;
    containers = all.containers;
    openLogin = all.openLogin;
    drawPage = all.drawPage ?? drawPage;
  },

  /** Opens a screen, or goes back to it where it stands on the stack. Tabs are reached this way. */
  navigate: <Name extends RouteName>(...[name, params]: Opening<Name>): void => open('navigate', name, params),

  /** The home tab as it was left, with the market open inside it or not. */
  showHome(): void {
    navigationRef.dispatch(CommonActions.navigate('/Home', { screen: '/HomeTab' }, { pop: true }));
  },

  push: <Name extends RouteName>(...[name, params]: Opening<Name>): void => open('push', name, params),

  /** Opens a screen in place of the one on top. */
  replace: <Name extends RouteName>(...[name, params]: Opening<Name>): void => open('replace', name, params),

  /** Pushes a screen unless one of that name, or of a name that contains it, is open already. */
  pushPage<Name extends RouteName>(...[name, params]: Opening<Name>): void {
    if (rootRoutes().some((route) => route.name.includes(name))) return;
    InteractionManager.runAfterInteractions(() => open('push', name, params));
  },

  /** Goes to the screen of a result: back to it with new parameters where it is open, else in place of the screen on top. */
  getStackRefreshGoTo<Name extends RouteName>(...[name, params]: Opening<Name>): void {
    if (name === '/StockContainer' || name === '/Sell') open('navigate', name, params);
    else if (Router.isContainRouterName(name)) navigationRef.dispatch(StackActions.popTo(name, params as object));
    else open('replace', name, params);
  },

  /** Back to the topmost screen whose name contains this one; a main tab is always below. */
  backToPage(name: string): void {
    const routes = rootRoutes();
    const found = routes.findLastIndex((route) => route.name.includes(name));
    const above =
      found >= 0 ? routes.length - 1 - found : name === '/HomeContainer' || name === '/Mine' ? routes.length - 1 : 0;
    if (above > 0) Router.pop(above);
  },

  reset(name: RouteName): void {
    const [route, params] = nested(name, undefined);
    navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name: route, params }] }));
  },

  pop(count = 1): void {
    if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.dispatch(StackActions.pop(count));
  },

  popToTop(): void {
    if (rootRoutes().length > 1) navigationRef.dispatch(StackActions.popToTop());
  },

  goBack(): void {
    if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
  },

  /** Takes every screen of this name from the stack. */
  clearPage(name: RouteName): void {
    if (Router.isContainRouterName(name)) keep((route) => route.name !== name);
  },

  /** Closes one screen, wherever it stands by now. */
  close(key: string): void {
    if (rootRoutes().some((route) => route.key === key)) keep((route) => route.key !== key);
  },

  /** Cuts the login's screens, and what was opened from them, off the stack. */
  clearStackLogin(from = 1): void {
    const first = rootRoutes().findIndex((route, index) => index >= from && loginScreens.includes(route.name));
    if (first > 0) keep((_route, index) => index < first);
  },

  /** Opens the login. `isAutonomously`: the user asked for it himself; else the screen that asks goes on by itself. */
  login(isAutonomously = true): void {
    // What an earlier login was for has nothing to do with this one.
    waiting = null;
    openLogin(isAutonomously);
  },

  /** The end of a login that the user asked for: he is where he was. */
  interceptLoginNext(): void {
    waiting = null;
    Router.clearStackLogin();
  },

  /** The end of a login that a screen asked for: what was interrupted goes on, once. */
  interceptNext(): void {
    const interrupted = waiting;
    waiting = null;
    Router.clearStackLogin(interrupted?.startLen);
    interrupted?.action();
  },

  /** The login goes on in the carrier's page: its own screen goes, and what waits for it goes on waiting. */
  loginMovesOn(): void {
    if (waiting) waiting.loginShown = false;
    Router.pop();
  },

  /** The login was left without success, so what waited for it is given up. */
  loginLeft(): void {
    waiting = null;
  },

  /** Runs at each change of the navigation: closing the last screen of a login leaves it. */
  onStateChange(): void {
    keepEndedClosed();
    const open = rootRoutes().map(({ key }) => key);
    for (const [key, onClosed] of [...closing]) {
      if (open.includes(key)) continue;
      closing.delete(key);
      onClosed();
    }
    if (!waiting) return;
    const isShown = rootRoutes().some(
      (route, index) => index >= waiting!.startLen && loginScreens.includes(route.name),
    );
    if (waiting.loginShown && !isShown) waiting = null;
    else waiting.loginShown ||= isShown;
  },

  /**
   * Runs when the screen of this name that was opened last is gone, however it was left. An opener that waits for an answer
   * learns so that none will come, even if the screen's code was never there.
   */
  whenClosed(name: string, onClosed: () => void): void {
    const route = rootRoutes().findLast((each) => each.name === name);
    if (route) closing.set(route.key, onClosed);
    else onClosed();
  },

  /** Whether this is the key of a screen that was closed for good. */
  hasEnded: (key: string): boolean => once.get(key)?.hasEnded ?? false,

  /** The name of the screen in front, followed down into tabs. */
  getCurrentRouteName: (): RouteName | undefined =>
    navigationRef.isReady()
      ? ((navigationRef.getCurrentRoute() as { name: string } | undefined)?.name as RouteName | undefined)
      : undefined,

  /** The key of the screen in front: another one once the user has gone elsewhere. */
  getCurrentKey: (): string | undefined =>
    navigationRef.isReady() ? (navigationRef.getCurrentRoute() as { key: string } | undefined)?.key : undefined,

  getLastRouteName: (): RouteName | undefined =>
    (rootRoutes().at(-2)?.name as RouteName | undefined) ?? Router.getCurrentRouteName(),

  isContainRouterName: (name: string): boolean => rootRoutes().some((route) => route.name === name),

  /** Runs at once, or as soon as screens can be opened: what the first drawing wants to open comes too early. */
  whenReady(action: () => void): void {
    if (navigationRef.isReady()) return action();
    const end = navigationRef.addListener('ready', () => {
      end();
      action();
    });
  },

  /** Opens a route, after its login where it needs one. */
  execute(name: string, action: () => void): void {
    if (!navigationRef.isReady()) return;
    const route = registry[name];
    if (!route && !containers[name] && !containerOf(name)) return;
    if (route?.login) Router.whenSignedIn(action);
    else action();
  },

  /** Does what needs a signed-in user: at once, or after the login. */
  whenSignedIn(action: () => void): void {
    if (stored.get('RefreshTokenKey')) return action();
    // A login may be open already: this takes the place of what waits for it.
    const routes = rootRoutes();
    const itsLogin = routes.findIndex((route, index) => index > 0 && loginScreens.includes(route.name));
    waiting = { startLen: itsLogin > 0 ? itsLogin : routes.length, action, loginShown: itsLogin > 0 };
    openLogin(false);
  },

  /** The screen of a route, for a page that shows another area's page inside its own. */
  screenOf: (name: keyof Registry): Route | undefined => registry[name],

  /** Another area's page, to be drawn inside this one. */
  pageOf: (name: keyof Registry, params?: unknown): ReactNode => drawPage(name, params),

  /** Whether a route is laid over the screen below, which then stays visible. */
  isOverlay: (name: string): boolean => registry[name]?.isOverlay ?? false,
};

/** The route that a screen was opened as. The shell sets it round every screen. */
export const ThisRoute = createContext<{ key: string; name: string; params?: unknown }>({ key: '', name: '' });

/** The parameters that this screen was opened with. */
export function useParams<Name extends RouteName>(_name: Name): ParamsOf<Name> {
  return use(ThisRoute).params as ParamsOf<Name>;
}

/** The key of this screen on the stack: `Router.close(key)` closes it, and no other. */
export const useScreenKey = (): string => use(ThisRoute).key;
