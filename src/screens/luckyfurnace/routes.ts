import { later, page, type AnyParams } from '@/shell/routes';

export const luckyfurnaceRoutes = {
  '/ReplaceProductContainer': page<AnyParams>(later, { headerShown: false }),
  '/AddGoodsContaier': page<AnyParams>(later, { title: 'lucky_replace_title' }),
  '/ProductTradeDetails': page<AnyParams>(later, { title: 'os_order_success' }),
  '/LuckyReplaceContaier': page<AnyParams>(later),
};
