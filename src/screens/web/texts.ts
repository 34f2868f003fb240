import type { Texts } from '@/core/i18n/texts';

export const webTexts = {
  open_in_browser: ['在新窗口打开', 'Open in a new window'],
} satisfies Texts;
