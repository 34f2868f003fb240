import type { Texts } from '@/core/i18n/texts';

export const galleryTexts = {
  title_gallery: ['组件', 'Components'],
  gallery_dark: ['深色', 'Dark'],
} satisfies Texts;
