import type { Texts } from '@/core/texts';

export const webTexts = {} satisfies Texts;
