import { BargainStatus, type BargainingInfo, type BargainSide } from '@/core/api/bargaining';
import type { CounterOfferRecord } from '@/core/api/counterOffers';
import { isEmptyZero } from '@/core/helpers/checks';
import { accSub, compareMoney, money, toMoney, type Amount } from '@/core/helpers/money';
import type { Id } from '@/core/helpers/sameId';
import { t as defaultT, type TextKey } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import type { BargainRole } from './params';

export const sideNumber = (role: BargainRole): BargainSide => (role === 'buyer' ? 1 : 2);

/** The id of the conversation; empty without one. Counter-offers have it in `BargainingId`. */
export const bargainIdOf = (bargain: BargainingInfo | undefined): Id =>
  [bargain?.Id, bargain?.BargainingId].find((id) => !isEmptyZero(id)) ?? '';

/** A counter-offer that the buyer has paid for, while the seller decides. */
type Paid = Pick<CounterOfferRecord, 'Price' | 'IsCanMarkUp'>;

/**
 * What the buyer's "pay" button does: 'look' opens the paid counter-offer, 'rest' pays the difference, 'item' buys the item, and 'offer' makes a
 * new counter-offer, which replaces a paid one. 'none': nothing is left to pay.
 */
export function nextPayment({ Status, BuyerPrice }: BargainingInfo, paid?: Paid, sellingPrice?: Amount) {
  // Without an agreement, the named price can't be paid.
  if (Status !== BargainStatus.agreed) return paid ? 'look' : 'offer';
  const missing = compareMoney(BuyerPrice, paid?.Price);
  if (paid && !missing) return 'none';
  if (paid?.IsCanMarkUp && missing > 0) return 'rest';
  // Counter-offers must be below the price of the listing. Otherwise the buyer just buys the item.
  return sellingPrice !== undefined && compareMoney(BuyerPrice, sellingPrice) >= 0 ? 'item' : 'offer';
}

/** The texts by status. After an agreement with a paid counter-offer, by the result of `nextPayment`. */
const lines: Record<string, readonly [buyer: TextKey, seller: TextKey]> = {
  [BargainStatus.nothingNamed]: ['bargain_input_offer', 'bargain_input_ask'],
  [BargainStatus.buyerNamed]: ['bargain_wait_ask', 'bargain_input_ask'],
  [BargainStatus.sellerNamed]: ['bargain_input_offer', 'bargain_wait_offer'],
  [BargainStatus.apart]: ['bargain_apart_buyer', 'bargain_apart_seller'],
  [BargainStatus.agreed]: ['bargain_wait_pay', 'bargain_wait_pay'],
  none: ['bargain_paid', 'bargain_paid'],
  rest: ['bargain_pay_rest', 'bargain_wait_pay'],
  offer: ['bargain_pay_less', 'bargain_wait_pay'],
  [BargainStatus.sold]: ['bargain_sold', 'bargain_sold'],
  [BargainStatus.offSale]: ['bargain_off_sale', 'bargain_off_sale'],
};

/** The text and the possible actions for one of the two users. */
export function viewBargain(bargain: BargainingInfo, role: BargainRole, paid?: Paid, t = defaultT) {
  const { Status, BuyerPrice } = bargain;
  const isBuyer = role === 'buyer';
  const isAgreed = Status === BargainStatus.agreed;
  const isOver = Status === BargainStatus.sold || Status === BargainStatus.offSale;
  const payment = nextPayment(bargain, paid);
  // Servers may omit a 0.
  const line = lines[isAgreed && paid ? payment : Status || BargainStatus.nothingNamed]?.[isBuyer ? 0 : 1];
  const rest = accSub(BuyerPrice, paid?.Price);
  return {
    line: line ? t(line, { price: money(BuyerPrice), paid: money(paid?.Price), rest: money(rest) }) : '',
    isOver,
    /** Whether the user can name a price. That is possible even after the end, and the server decides. */
    canName: isBuyer || !isAgreed,
    canPay: isBuyer && isAgreed && payment !== 'none',
  };
}

const HIDDEN = -1;

/** Formats a named price. The server hides prices until both users have named one. */
export function priceText(price: Amount): string {
  const amount = Number(price ?? 0);
  if (amount === HIDDEN) return '*****';
  return amount ? `${RMB}${toMoney(price)}` : '--';
}
