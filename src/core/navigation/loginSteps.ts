import { getGame, openIn } from '@/core/account/selectedGame';
import { pauseLeft } from '@/core/helpers/time';
import { session } from '@/core/login/session';
import { isOverlay, keep, pop, rootRoutes, whenGone, type RootRoute } from './stack';

/** The screens of a login. They close together when it ends. */
export const loginScreens = [
  '/PhoneCodeLogin',
  '/PrivacyPolicyLoginView',
  '/ThirdLoginBindPhone',
  '/BindSteamViewDetail',
];
/** In the browser, the carrier's login is a page of this name. */
const carrierPage = '/OutsidePage';

let openLogin: (isAutonomously: boolean) => void = () => undefined;
/** Called by the shell. */
export const setLogin = (open: typeof openLogin): void => void (openLogin = open);

/** The navigation that waits for a login: the stack's length when it began, and the action that follows. */
let waiting: { startLen: number; action: () => void; loginShown: boolean } | null = null;

/** Steam's page also binds accounts and shows what customer service has linked: those are no login. */
const isOfLogin = ({ name, params }: RootRoute): boolean =>
  loginScreens.includes(name) &&
  (name !== '/BindSteamViewDetail' || !!(params as { isSteamLogin?: boolean } | undefined)?.isSteamLogin);

/** For so long after the user has left the login, screens that load because they are in front again don't open it. */
const LEAVING = 5000;
let wasLoginOpen = false;
let loginClosedAt = -LEAVING;

/** Runs at each change of the navigation: closing the last screen of a login leaves it. */
export function followLogin(): void {
  const isOpen = loginSteps.isLoginOpen();
  if (wasLoginOpen && !isOpen) loginClosedAt = Date.now();
  wasLoginOpen = isOpen;
  if (!waiting) return;
  const isShown = rootRoutes().some((route, index) => index >= waiting!.startLen && isOfLogin(route));
  if (waiting.loginShown && !isShown) waiting = null;
  else waiting.loginShown ||= isShown;
}

/** How a login opens, ends, and leads on to what it was for. Part of `Router`. */
export const loginSteps = {
  /** Closes the login's screens. Pages above them, which a link may have opened, stay. */
  clearStackLogin: (): void => keep((route) => !isOfLogin(route)),

  /** Opens the login. `isAutonomously`: the user asked for it; otherwise the screen that did continues afterwards. */
  login(isAutonomously = true): void {
    // Drops what an earlier login was for.
    waiting = null;
    openLogin(isAutonomously);
  },

  /** Ends a login that the user asked for, and shows the screen it began on. */
  interceptLoginNext(): void {
    waiting = null;
    loginSteps.clearStackLogin();
  },

  /** Ends a login that a screen asked for, and runs the interrupted navigation once. */
  interceptNext(): void {
    const interrupted = waiting;
    waiting = null;
    loginSteps.clearStackLogin();
    interrupted?.action();
  },

  /** The login continues in the carrier's page: closes its own screen, and keeps the navigation that waits for it. */
  loginMovesOn(): void {
    if (waiting) waiting.loginShown = false;
    pop();
  },

  /** Whether a login is in front. A page above it, which a link may have opened, can need one of its own. */
  isLoginOpen(): boolean {
    const routes = rootRoutes();
    const page = routes.findLastIndex((route) => !isOverlay(route.name) && !isOfLogin(route));
    return routes.slice(page + 1).some((route) => isOfLogin(route) || route.name === carrierPage);
  },

  hasJustLeftLogin: (): boolean => pauseLeft(LEAVING, loginClosedAt) > 0,

  /** Calls back when the login's screen has closed. The carrier's page closes before the login begins: then nothing calls back. */
  whenLoginCloses(onClosed: () => void): void {
    const route = rootRoutes().findLast(isOfLogin);
    if (route) whenGone(route, onClosed);
  },

  /** The login was left without success: drops the navigation that waited for it. */
  loginLeft(): void {
    waiting = null;
  },

  /** Runs an action that needs a signed-in user: at once, or after the login, and about the same game. */
  whenSignedIn(open: () => void): void {
    if (session.isSignedIn) return open();
    const game = getGame();
    const action = () => openIn(game, open);
    // If a login is in front already, this replaces the action that waits for it.
    const routes = rootRoutes();
    const startLen = routes.findLastIndex((route) => !isOfLogin(route)) + 1;
    waiting = { startLen, action, loginShown: startLen < routes.length };
    openLogin(false);
  },
};
