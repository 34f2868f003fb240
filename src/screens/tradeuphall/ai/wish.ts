import type { TextKey } from '@/core/i18n/texts';
import type { Choice } from '../api';

/** The user's description of the wanted item. */
interface Draft {
  quality?: Choice;
  exterior?: Choice;
  /** The item's name: in the user's language to show it, and in English for the request. */
  name?: { shown: string; sent: string };
  /** Empty for any wear. */
  wear: string;
}

export const noDraft: Draft = { wear: '' };

/** The message for the first field that is missing. */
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

/** The range of wear of an exterior, whose name can be in either language. */
export const wearRange = (exterior = ''): Range => ranges.find(([names]) => names.includes(exterior))?.[1] ?? [0, 1];

/** Why a typed wear isn't valid. An empty text is valid, and stands for any wear. */
export function wearRefusal(text: string, [from, to]: Range): TextKey | undefined {
  if (!text) return undefined;
  const wear = Number(text);
  if (wear === 0) return 'trade_up_wear_interval_not_zero';
  if (wear === 1) return 'trade_up_wear_interval_not_one';
  return wear > from && wear < to ? undefined : 'trade_up_wear_interval_new';
}
