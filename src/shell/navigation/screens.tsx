import { createElement, use, type ComponentType, type ReactElement, type ReactNode } from 'react';
import { loadWhileIdle } from '@/platform/page';
import HomeContainer from '@/screens/home/HomeContainer';
import { Questions } from '@/components/overlays/Questions';
import { Boundary } from '@/components/states/Boundary';
import { Router, ThisRoute, type RouteName } from '@/core/navigation/router';
import { FormScope } from '@/core/navigation/sending';
import { ScreenColours } from '@/core/theme/colours';
import { loadBars } from './bars';
import { Covered } from './Covered';
import { lazyScreen, type LazyScreen } from './lazyScreen';
import PrivacyPolicyView from '@/screens/login/PrivacyPolicyView';
import { Overlay } from './Overlay';
import { registry } from './registry';
import { ScreenFallback } from './ScreenFallback';
import type { Route } from '@/core/navigation/routes';

/** The screens whose code is loaded at the start, since everyone sees them first. */
const made = new Map<string, ComponentType>([
  ['/HomeContainer', HomeContainer],
  ['/PrivacyPolicyView', PrivacyPolicyView],
]);

/** The component of a route, created once. */
export function componentOf(name: string): ComponentType {
  const known = made.get(name);
  if (known) return known;
  const { load } = (registry as Record<string, Route>)[name]!;
  const screen = lazyScreen(async () => {
    const [file] = await Promise.all([load(), loadBars(name), import('@/shell/screenTexts')]);
    return file;
  });
  made.set(name, screen);
  return screen;
}

/**
 * Screens to load in advance: the main tabs, the pages that are most often opened from home, and those that usually
 * follow.
 */
const nearby = [
  '/GoodsDetailContainer',
  '/SKUNew',
  '/HomeMarket',
  '/StockContainer',
  '/Mine',
  '/Sell',
  '/Buy',
  '/HomeSearch',
  '/TransInformationNew',
  '/MyWallet',
  '/OrderBuyListController',
  '/OrderBuyDetail',
  '/OrderCounterOfferDetail',
  '/GoodsDetail',
  '/Setting',
] satisfies RouteName[];

/** Loads the next screens before they are opened. */
export const loadNearby = (): void =>
  void loadWhileIdle(nearby.map((name) => () => (componentOf(name) as LazyScreen).load()));

export interface Layout {
  route: { key: string; name: string; params?: unknown };
  children: ReactNode;
}

/** The layout around every screen of every navigator. */
export const screenLayout = ({ route, children }: Layout): ReactElement => {
  const screen = <Boundary Fallback={ScreenFallback}>{children}</Boundary>;
  return (
    <ThisRoute value={route}>
      <ScreenColours value={(registry as Record<string, Route | undefined>)[route.name]?.options.colours}>
        <FormScope>
          <Covered>
            {Router.isOverlay(route.name) ? <Overlay>{screen}</Overlay> : screen}
            <Questions />
          </Covered>
        </FormScope>
      </ScreenColours>
    </ThisRoute>
  );
};

/** Renders the page of another area inside a page, by its route name. */
export const drawPage = (name: keyof typeof registry, params?: unknown): ReactNode => (
  <Inside name={name} params={params} />
);

function Inside({ name, params }: { name: keyof typeof registry; params: unknown }) {
  const { key } = use(ThisRoute);
  return (
    <ThisRoute value={{ key, name, params }}>
      <FormScope>
        <Boundary Fallback={ScreenFallback}>{createElement(componentOf(name))}</Boundary>
      </FormScope>
    </ThisRoute>
  );
}
