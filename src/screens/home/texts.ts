import type { Texts } from '@/core/texts';

export const homeTexts = {
  sy_sellmarket: ['饰品市场', 'Market'],
  title_notice_detail: ['公告详情', 'Notice'],
} satisfies Texts;
