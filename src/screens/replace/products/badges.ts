import type { TextKey } from '@/core/i18n/texts';
import { ProductState } from '@/trade/furnace/products/records';

export const badges: Partial<Record<ProductState, { text: TextKey; colour: string }>> = {
  [ProductState.preSale]: { text: 'product_in_pre_sale', colour: '#7A4FD0' },
  [ProductState.onSale]: { text: 'product_on_sale', colour: '#3959DC' },
  [ProductState.withdrawing]: { text: 'product_withdrawing', colour: '#C77A1E' },
  [ProductState.sold]: { text: 'product_sold', colour: '#686D80' },
  [ProductState.withdrawn]: { text: 'product_withdrawn', colour: '#686D80' },
  [ProductState.inTrade]: { text: 'product_in_trade', colour: '#3959DC' },
};
