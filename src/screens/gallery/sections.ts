import type { ComponentType } from 'react';
import { chartSections } from './charts';
import { controlSections } from './controls';
import { filterSections } from './filters';
import { formSections } from './forms';
import { formulaSections } from './formulas';
import { goodsSections } from './goods';
import { listSections } from './lists';
import { listingSections } from './listings';
import { moneySections } from './money';
import { openedSections } from './opened';
import { orderSections } from './orders';
import { settingSections } from './settings';
import { shelfSections } from './shelf';
import { stockSections } from './stock';

/** A section of the gallery. To show a new shared component, add it to one of the sections below, or add a section. */
export interface Section {
  title: string;
  draw: ComponentType;
}

export const sections: readonly Section[] = [
  ...goodsSections,
  ...controlSections,
  ...formSections,
  ...settingSections,
  ...moneySections,
  ...openedSections,
  ...filterSections,
  ...listSections,
  ...listingSections,
  ...orderSections,
  ...stockSections,
  ...shelfSections,
  ...formulaSections,
  ...chartSections,
];
