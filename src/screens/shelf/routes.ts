import type { ShelfFailParams } from '@/trade/shelf/publish';
import type { MergeGoodsDetailParams } from '@/trade/stock/shelving';
import type { PackSaleParams } from './PackSaleShelvesView';
import type { ProductPreSaleParams } from './ProductPreSaleView';
import type { ShelvingParams } from '@/trade/shelf/useShelfSource';
import { page } from '@/core/navigation/routes';

/** A swipe back would lose the typed prices. */
const typed = { gestureEnabled: false } as const;

export const shelfRoutes = {
  '/RentAndSaleListView': page<ShelvingParams>(() => import('./RentAndSaleListView'), {
    ...typed,
    title: 'title_shelve',
  }),
  '/PreSaleShelvesView': page<ShelvingParams>(() => import('./PreSaleShelvesView'), {
    ...typed,
    title: 'title_shelve',
  }),
  '/ProductPreSaleView': page<ProductPreSaleParams>(() => import('./ProductPreSaleView'), {
    ...typed,
    title: 'title_shelve',
  }),
  '/PackSaleShelvesView': page<PackSaleParams>(() => import('./PackSaleShelvesView'), typed),
  '/MergeGoodsDetailView': page<MergeGoodsDetailParams>(() => import('./MergeGoodsDetailView')),
  '/ShelfChangePriceFailView': page<ShelfFailParams | undefined>(() => import('./ShelfChangePriceFailView'), {
    login: true,
  }),
};
