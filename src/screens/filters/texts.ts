import type { Texts } from '@/core/texts';

export const filtersTexts = {} satisfies Texts;
