import type { Texts } from '@/core/texts';

export const securityTexts = {} satisfies Texts;
