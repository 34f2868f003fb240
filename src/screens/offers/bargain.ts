import { BargainStatus, type BargainingInfo, type BargainSide } from '@/core/api/bargaining';
import type { CounterOfferRecord } from '@/core/api/counterOffers';
import { isEmptyZero } from '@/core/helpers/checks';
import { accSub, money, toMoney, type Amount } from '@/core/helpers/money';
import type { Id } from '@/core/helpers/sameId';
import { t as defaultT, type TextKey } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import type { BargainRole } from './params';

export const sideNumber = (role: BargainRole): BargainSide => (role === 'buyer' ? 1 : 2);

/** The id of the conversation; empty without one. Counter-offers have it in `BargainingId`. */
export const bargainIdOf = (bargain: BargainingInfo | undefined): Id =>
  [bargain?.Id, bargain?.BargainingId].find((id) => !isEmptyZero(id)) ?? '';

const lines: Record<number, readonly [buyer: TextKey, seller: TextKey]> = {
  [BargainStatus.nothingNamed]: ['bargain_input_offer', 'bargain_input_ask'],
  [BargainStatus.buyerNamed]: ['bargain_wait_ask', 'bargain_input_ask'],
  [BargainStatus.sellerNamed]: ['bargain_input_offer', 'bargain_wait_offer'],
  [BargainStatus.apart]: ['bargain_apart_buyer', 'bargain_apart_seller'],
  [BargainStatus.agreed]: ['bargain_wait_pay', 'bargain_wait_pay'],
  [BargainStatus.sold]: ['bargain_sold', 'bargain_sold'],
  [BargainStatus.offSale]: ['bargain_off_sale', 'bargain_off_sale'],
};

/** A counter-offer that the buyer has paid already. */
type Paid = Pick<CounterOfferRecord, 'Price' | 'IsCanMarkUp'>;

/** What a buyer still has to pay of the agreed price; less than nothing when their counter-offer is above it. */
export const missingOf = ({ BuyerPrice }: BargainingInfo, paid: Paid | undefined): string =>
  accSub(BuyerPrice, paid?.Price);

/** Whether the buyer adds to what they have paid. Otherwise they get that back, and pay the agreed price as a whole. */
export const isRaised = (bargain: BargainingInfo, paid: Paid): boolean =>
  !!paid.IsCanMarkUp && Number(missingOf(bargain, paid)) > 0;

/** `paid`: the counter-offer that the buyer has paid already, while the seller decides. */
export function handleStatusText(
  { Status, BuyerPrice }: BargainingInfo,
  role: BargainRole,
  t = defaultT,
  paid?: Paid,
): string {
  const price = money(BuyerPrice);
  if (Status === BargainStatus.agreed && paid) {
    const missing = missingOf({ BuyerPrice }, paid);
    if (!Number(missing)) return t('bargain_paid', { price });
    if (role === 'buyer')
      return isRaised({ BuyerPrice }, paid)
        ? t('bargain_pay_rest', { price, rest: money(missing) })
        : t('bargain_pay_less', { price, paid: money(paid.Price) });
  }
  // Servers may leave out a 0.
  const line = lines[Number(Status || BargainStatus.nothingNamed)];
  return line ? t(line[role === 'buyer' ? 0 : 1], { price }) : '';
}

const HIDDEN = -1;

/** Formats a named price. The server hides prices until both users have named one. */
export function priceText(price: Amount): string {
  const amount = Number(price ?? 0);
  if (amount === HIDDEN) return '*****';
  return amount ? `${RMB}${toMoney(price)}` : '--';
}

export const isOver = ({ Status }: BargainingInfo): boolean =>
  Status === BargainStatus.sold || Status === BargainStatus.offSale;
