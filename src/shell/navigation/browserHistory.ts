import type { NavigationState, PartialState } from '@react-navigation/native';
import { followNavigation } from '@/platform/backKey';
import { keepPlace, placeBefore } from '@/platform/page';
import { getGame, openIn } from '@/core/account/selectedGame';
import { navigationRef, type RouteName, Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { hasConsent, session } from '@/core/login/session';

type State = NavigationState | PartialState<NavigationState>;

/**
 * The number of times that the user can go back: screens in stacks, and tabs from which "back" returns to the first
 * one.
 */
function depthOf(state: State | undefined): number {
  if (!state) return 0;
  const { routes, index = routes.length - 1, history } = state;
  const passed =
    state.type === 'tab' && history
      ? routes.filter(({ key }) => history.some((entry) => (entry as { key?: string }).key === key))
      : routes.slice(0, index + 1);
  return passed.reduce((depth, route) => depth + depthOf(route.state), passed.length - 1);
}

const getFront = () => navigationRef.getCurrentRoute() as { name: RouteName; params?: object } | undefined;

/** Does the same as the back button of the screen in front. */
function goBack(): (() => void) | undefined {
  const front = getFront();
  // The consent at the first start can't be skipped.
  if (!front || front.name === '/PrivacyPolicyView') return undefined;
  // Hides the spinner of the screen that is left, which would block the next one.
  ToastUtil.hideLoading();
  const game = getGame();
  Router.goBack();
  return Router.canReopen(front.name)
    ? () => openIn(game, () => Router.push(front.name, front.params as never))
    : undefined;
}

interface Place {
  owner?: string;
  game: string;
  name: RouteName;
  params?: object;
}

interface Shown {
  name: string;
  params?: object;
  state?: State;
}

/**
 * Parameters that only apply when a page is first opened: the actions that an order's page starts by itself, and that
 * an account's page is one of several tabs.
 */
const once = { firstAction: undefined, addPriceShow: undefined, isFromBind: undefined };

/** The topmost page that can be opened again after a reload, as text. */
function getPlace(): string {
  for (const root of navigationRef.getRootState()!.routes.toReversed()) {
    let { name, params, state } = root as Shown;
    while (state) ({ name, params, state } = state.routes[state.index ?? 0]! as Shown);
    if (name === '/HomeContainer') break;
    if (!Router.canRestore(name, !!params)) continue;
    return JSON.stringify({ owner: session.owner, game: getGame(), name, params: params && { ...params, ...once } });
  }
  return '';
}

/** Connects the browser's history with the navigation, and restores the page after a reload. Phones do neither. */
export function followInBrowser(): void {
  const place = placeBefore ? (JSON.parse(placeBefore) as Place) : undefined;
  // Restores a page for its own user, who may have to log in again, and a guest's page for everybody.
  const isTheirs = !session.owner || !place?.owner || place.owner === session.owner;
  if (place && isTheirs && hasConsent()) openIn(place.game, () => Router.navigate(place.name, place.params as never));
  const onChange = followNavigation({
    getDepth: () => depthOf(navigationRef.getRootState()),
    getAddress: () => {
      const name = getFront()?.name;
      return !name || name === '/HomeContainer' ? '/' : name;
    },
    goBack,
    closeOverlay: () => void (Router.isOverlay(getFront()?.name ?? '') && goBack()),
  });
  keepPlace(getPlace);
  navigationRef.addListener('state', onChange);
}
