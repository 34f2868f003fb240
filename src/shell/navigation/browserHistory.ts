import type { NavigationState, PartialState } from '@react-navigation/native';
import { followNavigation } from '@/platform/backKey';
import { navigationRef, Router, type RouteName } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';

type State = NavigationState | PartialState<NavigationState>;

/** How many times the user can go back: screens of stacks, and tabs that lead back to the first one. */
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

/** Does what the arrow of the screen in front does. */
function goBack(): (() => void) | undefined {
  const front = getFront();
  // The first start's consent has to be answered.
  if (!front || front.name === '/PrivacyPolicyView') return undefined;
  // Nobody waits for a screen that they have left: its spinner would block the next one.
  ToastUtil.hideLoading();
  Router.goBack();
  return Router.canReopen(front.name) ? () => Router.push(front.name, front.params as never) : undefined;
}

/** Lets the browser's history follow the navigation. Phones have none. */
export function followInBrowser(): void {
  const onChange = followNavigation({
    getDepth: () => depthOf(navigationRef.getRootState()),
    getAddress: () => {
      const name = getFront()?.name;
      return !name || name === '/HomeContainer' ? '/' : name;
    },
    goBack,
    closeOverlay: () => void (Router.isOverlay(getFront()?.name ?? '') && goBack()),
  });
  navigationRef.addListener('state', onChange);
}
