import type { Texts } from '@/core/texts';

export const cashdeskTexts = {
  sy_batchbuy: ['批量购买', 'Buy several'],
  title_gift_object_management: ['赠送对象管理', 'Recipients of gifts'],
} satisfies Texts;
