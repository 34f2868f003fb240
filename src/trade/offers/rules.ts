import { CounterOfferState, type CounterOfferRecord } from '@/core/api/counterOffers';
import { OrderState, Role } from '@/core/api/orders';
import { isEmptyZero } from '@/core/helpers/checks';
import { toMoney } from '@/core/helpers/money';
import { type LookUp, t as defaultT, type TextKey } from '@/core/i18n/texts';
import { reasonLine, roundGap, secondsOf, type StateLine } from '@/trade/orders/stateLine';
import { stepOf } from './states';

const S = CounterOfferState;

/** The states in which nothing has to be done: the offer has ended, or isn't agreed yet. */
const atRest: readonly number[] = [S.unpaid, S.waiting, S.refused, S.cancelled, S.completed];
export const isUnderWay = ({ State }: Pick<CounterOfferRecord, 'State'>): boolean => !atRest.includes(State);

/** The seller hasn't decided yet. */
export const isUndecided = ({ State }: Pick<CounterOfferRecord, 'State'>): boolean =>
  State === S.unpaid || State === S.waiting;

/**
 * Whether the seller has agreed, so that there is an order. For a cancelled offer, only a pre-sale with a state of its
 * own shows that there was one.
 */
export const isOrder = ({ State, PreSaleInfo }: CounterOfferRecord): boolean =>
  State === S.cancelled ? !!PreSaleInfo?.State : !isUndecided({ State }) && State !== S.refused;

function buyersLine(offer: CounterOfferRecord, t: LookUp): StateLine | undefined {
  const { State } = offer;
  if (State === S.pending) return { stateText: t('os_order_pending') };
  if (State === S.settling) return { stateText: t('order_deliveryed_settling') };
  const { waits } = stepOf(State, Role.buyer) ?? {};
  const countdownSeconds = secondsOf(offer.ExceptionTime);
  return waits && countdownSeconds > 0 ? { stateText: t(waits), countdownSeconds } : undefined;
}

/** The state line of a pre-sale, whose order has its own state codes. */
function preSaleLine({ PreSaleInfo }: CounterOfferRecord, t: LookUp): StateLine | undefined {
  const { State, DetailsState, ExceptionTime, ToTalSec, IsPayeddeposit } = PreSaleInfo ?? {};
  if (State === OrderState.settling) return { stateText: t('order_settles_later') };
  const countdownSeconds = secondsOf(ExceptionTime);
  if (countdownSeconds <= 0) return undefined;
  const waits = (key: TextKey): StateLine => ({ stateText: t(key), countdownSeconds });
  if (State === OrderState.preSale && IsPayeddeposit) {
    const [stateText, stateTip] = roundGap(t('or_pay_all_for_saler_tip'));
    return { stateText, stateTip, countdownSeconds: secondsOf(ToTalSec) };
  }
  if (State === OrderState.preSale || (State === OrderState.toSend && !IsPayeddeposit))
    return waits('sale_other_distance_payment');
  if (State === OrderState.toSend) return waits('sale_wait_send_offer');
  if (State === OrderState.toAccept) return waits('sale_wait_other_receive_offer');
  if (State === OrderState.sendUnconfirmed && DetailsState === 8) return waits('sale_wait_make_sure_steam');
  return undefined;
}

function sellersLine(offer: CounterOfferRecord, t: LookUp): StateLine | undefined {
  const { State, IsPurchasePreSale } = offer;
  if (State === S.refused || State === S.completed) return undefined;
  if (IsPurchasePreSale) return preSaleLine(offer, t);
  if (State === S.settling) return { stateText: t('order_settles_later') };
  if (State === S.pending) return { stateText: t('os_order_pending') };
  return {
    stateText: t(stepOf(State, Role.seller)?.waits ?? 'sale_wait_send_offer'),
    countdownSeconds: secondsOf(offer.ExceptionTime),
  };
}

/**
 * The state line of a counter-offer in a list: what it waits for, or why it has ended. Offers that the seller hasn't
 * decided on have buttons instead.
 */
export function lineInList(offer: CounterOfferRecord, role: Role, t = defaultT): StateLine | undefined {
  if (isUndecided(offer)) return undefined;
  if (offer.State === S.cancelled) return offer.CurrentReasons ? reasonLine(offer, role) : undefined;
  return role === Role.buyer ? buyersLine(offer, t) : sellersLine(offer, t);
}

/** The seller's reserve price. If there is none, the field is empty or 0. */
export const reserveOf = ({ MinPrice }: CounterOfferRecord): string => (isEmptyZero(MinPrice) ? '' : toMoney(MinPrice));

/** Whether the buyer has started a conversation. Otherwise its number is empty or 0. */
export const hasTalk = ({ BargainingId }: CounterOfferRecord): boolean => !isEmptyZero(BargainingId);
