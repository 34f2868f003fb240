import type { GoodsProperty } from '@/core/api/market';
import type { TextKey } from '@/core/i18n/texts';
import { tagOf } from '@/trade/formulas/records';

export interface Grade {
  name: TextKey;
  /** The game's colour for the grade, for icons and letters. */
  colour: string;
  /** The gradient behind a picture: `light` in the middle, `dark` at the edge. */
  light: string;
  dark: string;
  /** The background of a card in each theme. */
  tint: { light: string; dark: string };
}

/** The grades of items, by the number that the trade-up games send. */
export const grades: Record<number, Grade> = {
  1: {
    name: 'grade_1',
    colour: '#8B9BB0',
    light: '#B7C4D6',
    dark: '#2A3240',
    tint: { light: 'rgba(120, 140, 170, 0.08)', dark: 'rgba(120, 140, 170, 0.1)' },
  },
  2: {
    name: 'grade_2',
    colour: '#3F9BE0',
    light: '#7FB2E8',
    dark: '#16324F',
    tint: { light: 'rgba(0, 165, 255, 0.06)', dark: 'rgba(0, 165, 255, 0.1)' },
  },
  3: {
    name: 'grade_3',
    colour: '#4B69FF',
    light: '#6F8BFF',
    dark: '#152664',
    tint: { light: 'rgba(0, 76, 255, 0.099)', dark: 'rgba(0, 76, 255, 0.1)' },
  },
  4: {
    name: 'grade_4',
    colour: '#8847FF',
    light: '#A678FF',
    dark: '#2F1466',
    tint: { light: 'rgba(119, 0, 255, 0.06)', dark: 'rgba(119, 0, 255, 0.1)' },
  },
  5: {
    name: 'grade_5',
    colour: '#D32CE6',
    light: '#E565F2',
    dark: '#54105C',
    tint: { light: 'rgba(251, 0, 255, 0.06)', dark: 'rgba(251, 0, 255, 0.1)' },
  },
  6: {
    name: 'grade_6',
    colour: '#EB4B4B',
    light: '#F0685F',
    dark: '#5E1418',
    tint: { light: 'rgba(255, 0, 0, 0.09)', dark: 'rgba(255, 0, 0, 0.1)' },
  },
};

/** The grade of an outcome, which is at least industrial. All other numbers count as that. */
export const gradeOfOutcome = (rarity: number | string | null | undefined): Grade =>
  (Number(rarity) > 1 && grades[Number(rarity)]) || grades[2]!;

/**
 * Finds the number of an item's grade by the colour of its rarity, for records without the number. The colour is the
 * same in all languages.
 */
export function gradeNumberOf(item: { Property?: readonly GoodsProperty[] | null }): number | undefined {
  const colour = tagOf(item, 'Rarity')?.Color?.toUpperCase();
  return Object.keys(grades)
    .map(Number)
    .find((number) => grades[number]!.colour === colour);
}
