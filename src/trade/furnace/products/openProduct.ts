import { CS2 } from '@/core/account/selectedGame';
import { Router } from '@/core/navigation/router';
import type { ProductInfo } from './records';

/** Opens the page of a product without a listing. */
export const openProduct = (product: ProductInfo): void =>
  Router.push('/GoodsDetail', {
    goodsInfo: { ...product, Property: product.Property ?? [], SteamGameId: CS2 },
    type: 'buy',
    from: '产物',
  });
