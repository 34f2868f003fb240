import type { Texts } from '@/core/i18n/texts';

/** Texts for the items that the platform keeps after a trade-up. */
export const productTexts = {
  product_number: ['编号:{{number}}', '#{{number}}'],
  product_of_furnace: ['合炉', 'Furnace'],
  product_totals: ['件数: {{count}} 价值: {{value}}', 'Items: {{count}}, worth {{value}}'],
  product_withdrawing: ['收回中', 'Withdrawing'],
  product_withdrawn: ['已收回', 'Withdrawn'],
  recover_replace_producting: ['收回中', 'Being withdrawn'],
  already_recover_replace_product: ['已收回', 'Withdrawn'],
  sys_tip: ['温馨提示', 'Please note'],
} satisfies Texts;
