import type { ComponentType } from 'react';
import { chartSections } from './charts';
import { controlSections } from './controls';
import { filterSections } from './filters';
import { formSections } from './forms';
import { goodsSections } from './goods';
import { listSections } from './lists';
import { listingSections } from './listings';
import { openedSections } from './opened';
import { settingSections } from './settings';

/** A section of the gallery. Whoever builds a shared component adds it to a list below, or brings one of his own. */
export interface Section {
  title: string;
  draw: ComponentType;
}

export const sections: readonly Section[] = [
  ...goodsSections,
  ...controlSections,
  ...formSections,
  ...settingSections,
  ...openedSections,
  ...filterSections,
  ...listSections,
  ...listingSections,
  ...chartSections,
];
