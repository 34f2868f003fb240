import { createContext, use, type ReactNode } from 'react';
import { InteractionManager } from 'react-native';
import { CommonActions, StackActions, type NavigationState } from '@react-navigation/native';
import { emit } from '@/core/events';
import { hasConsent } from '@/core/login/session';
import type { Register } from '@/core/register';
import { closeAsking, hasEntered } from './entered';
import { followLogin, loginScreens, loginSteps, setLogin } from './loginSteps';
import type { Route } from './routes';
import {
  followStack,
  holds,
  isOverlay,
  keep,
  navigationRef,
  pop,
  rootRoutes,
  table,
  whenGone,
  type RootRoute,
} from './stack';

// The stack itself is for this folder alone.
export { holds, navigationRef, useAppNavigation } from './stack';

type Registry = Register extends { routes: infer Routes } ? Routes : never;
type Containers = Register extends { containers: infer Containers } ? Containers : never;

type GameContainer = Exclude<keyof Containers, '/Home'>;

/** The parameters of a route. */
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

/** Any screen with its parameters. */
export type AnyPage = { [Name in RouteName]: Readonly<Opening<Name>> }[RouteName];

let drawPage: (name: keyof Registry, params?: unknown) => ReactNode = () => null;

let hasOpenedScreen = false;
/** They open by themselves at the first start. */
const uninvited = ['/PrivacyPolicyView', '/NotionPermisonView'];

/** The container of a tab. A name that is both a tab and a page counts as the page. */
const containerOf = (name: string): string | undefined =>
  name === '/SteamAccountManager'
    ? undefined
    : Object.keys(table.containers).find((container) => table.containers[container]!.includes(name));

/** The parameters that lead through a container to its tab. */
function nested(name: string, params: unknown): [string, object | undefined] {
  const container = containerOf(name);
  if (name === '/HomeContainer') return ['/Home', { screen: '/HomeTab', params: { screen: name, params } }];
  if (container) return [container, { screen: name, params }];
  const selected = (params as { selectedTab?: string } | undefined)?.selectedTab;
  if (selected && table.containers[name]?.includes(selected))
    return [name, { ...(params as object), screen: selected }];
  return [name, params as object | undefined];
}

/**
 * Whether nothing above this page would be missed, since going back closes it all. Somebody would miss what they have entered, except on the page
 * in front, which leads back. Above a login they would miss any page: a link has opened it.
 */
function canGoBackTo(page: string): boolean {
  const routes = rootRoutes();
  const place = routes.findLastIndex(({ name }) => name === page);
  // One that has closed may still lie on the stack.
  if (place < 0) return false;
  const above = routes.slice(place + 1);
  if (loginScreens.includes(page)) return !above.some(({ name }) => Router.isPage(name));
  const front = above.findLastIndex(({ name }) => !isOverlay(name));
  return !above.slice(0, Math.max(front, 0)).some(hasEntered);
}

const actions = {
  // An overlay stays with its page.
  navigate: (route: string, params?: object) =>
    CommonActions.navigate(route, params, { pop: route === '/Home' || (!isOverlay(route) && canGoBackTo(route)) }),
  push: StackActions.push,
  replace: StackActions.replace,
};

function open(way: keyof typeof actions, name: string, params: unknown): void {
  const [route, itsParams] = nested(name, params);
  // The main tabs exist once, at the bottom of the stack.
  const how = route === '/Home' ? 'navigate' : way;
  Router.execute(name, () => {
    navigationRef.dispatch(actions[how](route, itsParams));
    if (how !== 'navigate' || !table.containers['/Home']?.includes(name)) return;
    // Clears the rows that were selected in another tab.
    if (name !== '/StockContainer') emit('StockSelectBottomChangeNoti', {});
    if (name !== '/Sell') emit('SellSelectBottomChangeNoti', {});
  });
}

/**
 * All navigation goes through here. Routes that need a login open it first, and follow once it has succeeded.
 */
export const Router = {
  ...loginSteps,

  /** Called by the shell: all routes, how to render one screen inside another, and the login. */
  setUp(all: {
    registry: Registry;
    containers: Containers;
    openLogin: (isAutonomously: boolean) => void;
    drawPage?: typeof drawPage;
  }): void {
    table.routes = all.registry as typeof table.routes;
    table.containers = all.containers;
    setLogin(all.openLogin);
    drawPage = all.drawPage ?? drawPage;
  },

  /**
   * Opens a screen, or goes back to it if it is on the stack, with all that was entered there. Switches tabs, too. A page about one thing is
   * pushed: the open one may be about another. An overlay opens above the page in front, and so does a page where going back would close
   * something entered between the two. A main tab closes all pages: the user is asked first.
   */
  navigate<Name extends RouteName>(...[name, params]: Opening<Name>): void {
    const closed = Router.closedBy(name);
    const front = closed.findLastIndex((route) => !isOverlay(route.name));
    closeAsking(closed.slice(0, Math.max(0, front)), () => open('navigate', name, params));
  },

  /**
   * Opens the page that shows what was just made or paid. If that is open already, it starts anew: its search or filter could hide it. The
   * main tabs stay as they are, and don't open where that would close something entered.
   */
  openAnew<Name extends RouteName>(...opening: Opening<Name>): void {
    const [name, params] = opening;
    if (Router.closedBy(name).some(hasEntered)) return;
    const before = rootRoutes().map(({ key }) => key);
    Router.navigate(...(opening as [never, never]));
    const inFront = rootRoutes().at(-1);
    if (inFront?.name === name && before.includes(inFront.key)) open('replace', name, params);
  },

  /** Shows the home tab as it was left, with or without the market open inside it. */
  showHome(): void {
    navigationRef.dispatch(CommonActions.navigate('/Home', { screen: '/HomeTab' }, { pop: true }));
  },

  push: <Name extends RouteName>(...[name, params]: Opening<Name>): void => open('push', name, params),

  /** Replaces the screen on top. */
  replace: <Name extends RouteName>(...[name, params]: Opening<Name>): void => open('replace', name, params),

  /** Pushes a screen unless one of that name, or of a name that contains it, is open already. */
  pushPage<Name extends RouteName>(...[name, params]: Opening<Name>): void {
    if (rootRoutes().some((route) => route.name.includes(name))) return;
    InteractionManager.runAfterInteractions(() => open('push', name, params));
  },

  /** Shows a result: goes back to its screen with new parameters if that is open, or else replaces the screen on top. */
  getStackRefreshGoTo<Name extends RouteName>(...[name, params]: Opening<Name>): void {
    if (name === '/StockContainer' || name === '/Sell') open('navigate', name, params);
    else if (Router.isContainRouterName(name)) navigationRef.dispatch(StackActions.popTo(name, params as object));
    else open('replace', name, params);
  },

  /** Goes back to the topmost screen whose name contains this one. The main tabs are always below. */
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

  /**
   * For another user: closes every screen, remounts the main tabs, and drops what waited for a login. Only the account switcher stays,
   * with the screens below it.
   */
  startOver(): void {
    loginSteps.loginLeft();
    const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
    const [home, ...others] = state?.routes ?? [];
    if (!state || !home) return;
    const tab = home.state?.routes[home.state.index ?? 0]?.name;
    const kept = others.slice(0, others.findIndex(({ name }) => name === '/SwitchAccount') + 1);
    // Without its key the first route gets a new one, which remounts it.
    const routes = [{ name: home.name, params: tab ? { screen: tab } : undefined }, ...kept];
    navigationRef.dispatch({
      ...CommonActions.reset({ ...state, routes, index: routes.length - 1 } as NavigationState),
      target: state.key,
    });
  },

  pop,

  popToTop(): void {
    if (rootRoutes().length > 1) navigationRef.dispatch(StackActions.popToTop());
  },

  goBack(): void {
    if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
  },

  /** Closes every screen of this name. */
  clearPage(name: RouteName): void {
    if (Router.isContainRouterName(name)) keep((route) => route.name !== name);
  },

  /** Closes the screens about something that is gone or done, wherever the user is. */
  closeAbout(isGone: (route: RootRoute) => boolean): void {
    if (rootRoutes().some(isGone)) keep((route) => !isGone(route));
  },

  /** Closes screens by their keys, even if others have opened above them. A tab closes with the others beside it, unless it is a main tab. */
  close(...keys: string[]): void {
    Router.closeAbout((route) => keys.some((key) => holds(route, key)));
  },

  /** The pages that close when this opens: a main tab closes all above it. */
  closedBy: (name: string) => (table.containers['/Home']?.includes(name) ? rootRoutes().slice(1) : []),

  /** Runs at each change of the navigation, and when it is ready. */
  onStateChange(): void {
    Router.hasOpenedScreen();
    followStack();
    followLogin();
  },

  /**
   * Calls back when the topmost screen of this name has closed, for whatever reason. Whoever waits for its result then knows that
   * none will come, even if the screen's code never loaded.
   */
  whenClosed(name: string, onClosed: () => void): void {
    const route = rootRoutes().findLast((each) => each.name === name);
    if (route) whenGone(route, onClosed);
    else onClosed();
  },

  /**
   * Whether the browser's forward button may open a screen of this name again. Overlays, logins and what needs a login are opened
   * by the app alone: a cash desk whose order is paid is among them.
   */
  canReopen: (name: string): boolean => Router.isPage(name) && !table.routes[name]?.login,

  /** Whether a browser that reloads may open a screen of this name again, with or without parameters. */
  canRestore: (name: string, hasParams: boolean): boolean =>
    Router.isPage(name) && (!hasParams || !!table.routes[name]?.restorable),

  /** Whether this is neither an overlay nor part of a login. */
  isPage: (name: string): boolean => !loginScreens.includes(name) && !table.routes[name]?.isOverlay,

  /** Whether a screen can't come into sight, since two that aren't overlays lie over it. One could be swiped aside. */
  isBuried(key: string): boolean {
    const routes = rootRoutes();
    const place = routes.findIndex((route) => holds(route, key));
    return place >= 0 && routes.slice(place + 1).filter(({ name }) => !Router.isOverlay(name)).length > 1;
  },

  /** The name of the screen in front, inside tabs too. */
  getCurrentRouteName: (): RouteName | undefined =>
    navigationRef.isReady()
      ? ((navigationRef.getCurrentRoute() as { name: string } | undefined)?.name as RouteName | undefined)
      : undefined,

  /** Whether this page, or the tabs that hold it, are in front. An order's page has to show the same order. */
  isInFront(name: string, params?: { orderId?: string }): boolean {
    const front = rootRoutes().at(-1);
    const shown = front?.params as typeof params;
    return front?.name === nested(name, undefined)[0] && shown?.orderId === params?.orderId;
  },

  /** The key of the screen in front. It changes when the user goes elsewhere. */
  getCurrentKey: (): string | undefined =>
    navigationRef.isReady() ? (navigationRef.getCurrentRoute() as { key: string } | undefined)?.key : undefined,

  /** The screen that asks the server now. A login closes by itself, so what is asked for meanwhile belongs to none. */
  getAsker: (): string | undefined => (Router.isLoginOpen() ? undefined : Router.getCurrentKey()),

  /** Whether a screen is in front, or holds the tab that is. */
  isShown(key: string): boolean {
    const front = Router.getCurrentKey();
    return key === front || rootRoutes().some((route) => route.key === key && holds(route, front ?? ''));
  },

  /** The name of the screen below the one in front; none on a main tab. */
  getRouteNameBelow: (): RouteName | undefined => rootRoutes().at(-2)?.name as RouteName | undefined,

  getLastRouteName: (): RouteName | undefined => Router.getRouteNameBelow() ?? Router.getCurrentRouteName(),

  /** Whether the user has opened a screen since the start, even if it has closed again. The consent, and what it leads to, don't count. */
  hasOpenedScreen: (): boolean =>
    (hasOpenedScreen ||=
      hasConsent() && rootRoutes().some(({ name }, index) => index > 0 && !uninvited.includes(name))),

  isContainRouterName: (name: string): boolean => rootRoutes().some((route) => route.name === name),

  /** Runs at once, or as soon as the navigation is ready: effects of the first render are too early. */
  whenReady(action: () => void): void {
    if (navigationRef.isReady()) return action();
    const end = navigationRef.addListener('ready', () => {
      end();
      action();
    });
  },

  /** Opens a route, after a login if it needs one. */
  execute(name: string, action: () => void): void {
    if (!navigationRef.isReady()) return;
    const route = table.routes[name];
    if (!route && !table.containers[name] && !containerOf(name)) return;
    if (route?.login) Router.whenSignedIn(action);
    else action();
  },

  /** The definition of a route. */
  screenOf: (name: keyof Registry): Route | undefined => table.routes[name],

  /** Renders the page of another area inside this one. */
  pageOf: (name: keyof Registry, params?: unknown): ReactNode => drawPage(name, params),

  isOverlay,
};

/** The route of the surrounding screen. */
export const ThisRoute = createContext<{ key: string; name: string; params?: unknown }>({ key: '', name: '' });

/** The parameters of this screen. */
export function useParams<Name extends RouteName>(_name: Name): ParamsOf<Name> {
  return use(ThisRoute).params as ParamsOf<Name>;
}
