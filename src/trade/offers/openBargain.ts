import type { CounterOfferDetail } from '@/core/api/counterOffers';
import { Role } from '@/core/api/orders';
import { filled } from '@/core/helpers/checks';
import { frontPage } from '@/core/navigation/page';

/** Opens the conversation about the listing of a counter-offer. */
export function openBargain(offer: CounterOfferDetail, role: Role): void {
  const known = { ...(offer.Asset ?? offer.AssetPreviewModel), ...filled(offer) };
  if (role === Role.buyer)
    frontPage().push('/NegotiatingPrice', { goodsInfo: { ...known, GoodsNum: offer.GoodsNo }, showPay: false });
  else
    frontPage().push('/NegotiatingPrice', {
      bargainInfo: { ...known, Id: offer.BargainingId ?? undefined },
      role: 'seller',
      showPay: false,
    });
}
