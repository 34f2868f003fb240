import { CS2 } from '@/core/account/selectedGame';
import { frontPage } from '@/core/navigation/page';
import type { ProductInfo } from './records';

/** Opens the page of a product without a listing. */
export const openProduct = (product: ProductInfo): void =>
  frontPage().push('/GoodsDetail', {
    goodsInfo: { ...product, Property: product.Property ?? [], SteamGameId: CS2 },
    type: 'buy',
    from: '产物',
  });
