import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';

export const offersRoutes = {
  '/SetBasePrice': page<AnyParams>(comingSoon, { title: 'bp_set_base_price' }),
  '/OrderCounterOfferListController': page<AnyParams>(comingSoon, { title: 'mine_huanjia' }),
  '/GoodsBargaining': page<AnyParams>(comingSoon, { login: true, title: 'title_counter_offer' }),
  '/NegotiatingPrice': page<AnyParams>(comingSoon, { login: true }),
  '/NegotiatingPriceInput': overlay<AnyParams>(comingSoon),
  '/NegotiatingPriceContainer': page<AnyParams>(comingSoon, { login: true, title: '还价留言' }),
  '/NegotiatingPriceSKUContainer': overlay<AnyParams>(comingSoon),
};
