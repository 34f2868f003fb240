import type { ComponentType } from 'react';
import type { containers } from './registry';

/**
 * The bars for selected rows that lie over the tab bars. They belong to the lists' areas, and are driven by events alone.
 * Whoever builds one adds it to its container here.
 */
const bars: Record<keyof typeof containers, ComponentType[]> = {
  '/Home': [],
  '/PlayReplace': [],
  '/TokenContainner': [],
  '/BoxContainer': [],
};

const made = new Map<string, ComponentType>();

/** All bars of a container, in their order. */
export function barsOf(container: keyof typeof containers): ComponentType {
  const known = made.get(container);
  if (known) return known;
  const Bars = () => bars[container].map((Bar, index) => <Bar key={index} />);
  made.set(container, Bars);
  return Bars;
}
