import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const shelfRoutes = {
  '/RentAndSaleListView': page<AnyParams>(later, { title: 'title_shelve' }),
  '/PreSaleShelvesView': page<AnyParams>(later, { title: 'title_shelve' }),
  '/ProductPreSaleView': page<AnyParams>(later, { title: 'title_shelve' }),
  '/PackSaleShelvesView': page<AnyParams>(later),
  '/CommonPackageFillter': overlay<AnyParams>(later),
  '/MergeGoodsDetailView': page<AnyParams>(later),
  '/ShelfChangePriceFailView': page<AnyParams>(later, { login: true }),
};
