import { comingSoon, page, type AnyParams } from '@/core/navigation/routes';

export const luckyfurnaceRoutes = {
  '/ReplaceProductContainer': page<AnyParams>(comingSoon, { headerShown: false }),
  '/AddGoodsContaier': page<AnyParams>(comingSoon, { title: 'lucky_replace_title' }),
  '/ProductTradeDetails': page<AnyParams>(comingSoon, { title: 'os_order_success' }),
  '/LuckyReplaceContaier': page<AnyParams>(comingSoon),
};
