import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';

export const shelfRoutes = {
  '/RentAndSaleListView': page<AnyParams>(comingSoon, { title: 'title_shelve' }),
  '/PreSaleShelvesView': page<AnyParams>(comingSoon, { title: 'title_shelve' }),
  '/ProductPreSaleView': page<AnyParams>(comingSoon, { title: 'title_shelve' }),
  '/PackSaleShelvesView': page<AnyParams>(comingSoon),
  '/CommonPackageFillter': overlay<AnyParams>(comingSoon),
  '/MergeGoodsDetailView': page<AnyParams>(comingSoon),
  '/ShelfChangePriceFailView': page<AnyParams>(comingSoon, { login: true }),
};
