import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const offersRoutes = {
  '/SetBasePrice': page<AnyParams>(later, { title: 'bp_set_base_price' }),
  '/OrderCounterOfferListController': page<AnyParams>(later, { title: 'mine_huanjia' }),
  '/GoodsBargaining': page<AnyParams>(later, { login: true, title: 'title_counter_offer' }),
  '/NegotiatingPrice': page<AnyParams>(later, { login: true }),
  '/NegotiatingPriceInput': overlay<AnyParams>(later),
  '/NegotiatingPriceContainer': page<AnyParams>(later, { login: true, title: '还价留言' }),
  '/NegotiatingPriceSKUContainer': overlay<AnyParams>(later),
};
