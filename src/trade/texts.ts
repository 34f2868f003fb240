import type { Texts } from '@/core/texts';

export const tradeTexts = {} satisfies Texts;
