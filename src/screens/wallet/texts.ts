import type { Texts } from '@/core/texts';

export const walletTexts = {} satisfies Texts;
