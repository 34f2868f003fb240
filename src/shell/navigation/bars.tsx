import type { ComponentType } from 'react';
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { makeShared, useShared } from '@/core/shared';
import type { containers } from './registry';

type Tab = (typeof containers)[keyof typeof containers][number];

interface BarProps {
  /** Whether the tab with the bar's list is in front. */
  isFocused: boolean;
}
type LoadBar = () => Promise<{ default: ComponentType<BarProps> }>;

/**
 * The bars for selected rows. They lie over the tab bar and listen to the events of their list. Each entry has the tab
 * of the list, and the bar, which loads together with that tab. Bars in the same container are stacked in this order.
 */
const bars: readonly [tab: Tab, load: LoadBar][] = [
  ['/StockContainer', () => import('@/screens/stock/StockBottomSelectView')],
  ['/Sell', () => import('@/screens/sell/SellBottomSelectView')],
  ['/Buy', () => import('@/screens/purchase/requests/PurchaseBottomSelectView')],
  ['/Buy', () => import('@/screens/purchase/requests/SuspendingBottomSelectView')],
  ['/SteamListing', () => import('@/screens/steam/guard/TokenBottomSelectView')],
  ['/SteamPriceDeal', () => import('@/screens/steam/guard/TokenBottomPriceSelectView')],
  ['/ReplaceProductContainer', () => import('@/screens/replace/products/ProductBottomView')],
  ['/BoxCabinet', () => import('@/screens/box/cabinet/BoxCabinetBottomView')],
];

const loaded = makeShared<ReadonlyMap<LoadBar, ComponentType<BarProps>>>(new Map());

/**
 * Loads the bars of a tab. The tab's screen waits for them, since a bar that loads later would miss the event of a
 * selection.
 */
export async function loadBars(tab: string): Promise<void> {
  const own = bars.filter(([itsTab]) => itsTab === tab);
  if (!own.length) return;
  const files = await Promise.all(own.map(async ([, load]) => [load, (await load()).default] as const));
  loaded.set(new Map([...loaded.get(), ...files]));
}

/** The bars of a container, for the tabs that have been opened. */
export function Bars({ state }: Pick<BottomTabBarProps, 'state'>) {
  const components = useShared(loaded);
  return bars.map(([tab, load], index) => {
    const Bar = components.get(load);
    return Bar && state.routeNames.includes(tab) ? (
      <Bar key={index} isFocused={state.routeNames[state.index] === tab} />
    ) : null;
  });
}
