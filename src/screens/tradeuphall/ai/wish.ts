import type { TextKey } from '@/core/i18n/texts';
import type { Choice } from '../api';

/** What the user wants a trade-up to lead to. */
interface Draft {
  quality?: Choice;
  exterior?: Choice;
  /** Shown, and sent. */
  name?: { shown: string; sent: string };
  /** Empty for any. */
  wear: string;
}

export const noDraft: Draft = { wear: '' };

/** The first thing that is missing. */
export function missingOf({ quality, exterior, name }: Draft): TextKey | undefined {
  if (!quality) return 'trade_up_select_category_please';
  if (!name) return 'trade_up_input_category';
  return exterior ? undefined : 'trade_up_select_appearance';
}

export type Range = readonly [from: number, to: number];

const ranges: readonly [names: readonly string[], range: Range][] = [
  [
    ['崭新', 'FN'],
    [0, 0.07],
  ],
  [
    ['略磨', 'MW'],
    [0.07, 0.15],
  ],
  [
    ['久经', 'FT'],
    [0.15, 0.38],
  ],
  [
    ['破损', 'WW'],
    [0.38, 0.45],
  ],
  [
    ['战痕', 'BS'],
    [0.45, 1],
  ],
];

/** The wear of an exterior, by its name in either language. */
export const wearRange = (exterior = ''): Range => ranges.find(([names]) => names.includes(exterior))?.[1] ?? [0, 1];

/** Why a typed wear isn't accepted. An empty one is: it stands for any. */
export function wearRefusal(text: string, [from, to]: Range): TextKey | undefined {
  if (!text) return undefined;
  const wear = Number(text);
  if (wear === 0) return 'trade_up_wear_interval_not_zero';
  if (wear === 1) return 'trade_up_wear_interval_not_one';
  return wear > from && wear < to ? undefined : 'trade_up_wear_interval_new';
}
