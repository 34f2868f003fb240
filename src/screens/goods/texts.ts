import type { Texts } from '@/core/texts';

export const goodsTexts = {} satisfies Texts;
