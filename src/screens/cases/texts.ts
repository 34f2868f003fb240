import type { Texts } from '@/core/i18n/texts';

export const casesTexts = {
  sy_belongsgamebox: ['所属武器箱/收藏品', 'From'],
  sy_boxcontainsoneofthings: ['可能开出以下物品之一', 'Contains one of the following'],
  sy_boxcontainsthings: ['包含以下物品', 'Contains the following'],
  special_items: ['特殊物品', 'Special items'],
  online_time: ['{{time}} 上线 {{name}}', 'Out since {{time}}. {{name}}'],
  sy_priceinsell: ['在售价格', 'From'],
  no_price: ['暂无价格', 'No price yet'],
  sy_no_online_sale: ['该物品暂未上架', 'This can’t be bought here'],
  sy_allofcollections: ['全部收藏品', 'Cases and collections'],
} satisfies Texts;
