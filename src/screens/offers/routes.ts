import { overlay, page } from '@/core/navigation/routes';
import type {
  GoodsBargainingParams,
  NegotiatingPriceContainerParams,
  NegotiatingPriceInputParams,
  NegotiatingPriceParams,
  OfferListParams,
  SetBasePriceParams,
} from './params';

export const offersRoutes = {
  '/SetBasePrice': page<SetBasePriceParams>(() => import('./SetBasePrice'), {
    title: 'bp_set_base_price',
    login: true,
  }),
  '/OrderCounterOfferListController': page<OfferListParams | undefined>(
    () => import('./OrderCounterOfferListController'),
    { title: 'mine_huanjia', login: true, restorable: true },
  ),
  '/GoodsBargaining': page<GoodsBargainingParams>(() => import('./GoodsBargaining'), {
    login: true,
    title: 'title_counter_offer',
  }),
  '/NegotiatingPrice': page<NegotiatingPriceParams>(() => import('./NegotiatingPrice'), {
    login: true,
    title: 'bargain_title',
  }),
  '/NegotiatingPriceInput': overlay<NegotiatingPriceInputParams>(() => import('./NegotiatingPriceInput')),
  '/NegotiatingPriceContainer': page<NegotiatingPriceContainerParams | undefined>(
    () => import('./NegotiatingPriceContainer'),
    { login: true, title: '还价留言', restorable: true },
  ),
};
