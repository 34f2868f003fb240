import { CounterOfferState, type CounterOfferDetail } from '@/core/api/counterOffers';
import { Role, type OrderClaim } from '@/core/api/orders';
import { accSub, compareMoney, money, type Amount } from '@/core/helpers/money';
import { t as defaultT, type TextKey } from '@/core/i18n/texts';
import type { OrderButton } from '@/trade/orders/buttons';
import type { OrderDetailRow } from '@/trade/orders/OrderDetailView';
import { reasonLine, secondsOf, viewClaim, type StateLine } from '@/trade/orders/stateLine';
import { hasTalk } from '@/trade/offers/rules';
import { stepOf } from '@/trade/offers/states';

const S = CounterOfferState;

/** What a counter-offer's page shows for its state and viewer. */
interface CounterOfferView {
  title: string;
  line: StateLine;
  buttons: readonly OrderButton[];
  /** The seller's reserve price. */
  reserve?: Amount;
  /** When the other party joined Steam. */
  joined?: string;
  /** The platform is checking the order. */
  pendingTip?: true;
  /** The seller has taken the item back, and the buyer is compensated. */
  claim?: OrderClaim;
}

/** The states in which both sides see their partner's Steam profile. */
const tradedNow: readonly number[] = [S.toSend, S.toAccept, S.sendUnconfirmed];

const day = (time: string | undefined) => (time ?? '').slice(0, 10);
const joinedOf = (offer: CounterOfferDetail, isBuyer: boolean) =>
  day(isBuyer ? offer.SellerSteamDate : offer.BuyerSteamDate);

export function viewCounterOffer(offer: CounterOfferDetail, role: Role, t = defaultT): CounterOfferView {
  const { State, MinPrice } = offer;
  const isBuyer = role === Role.buyer;
  const countdownSeconds = Math.max(0, secondsOf(offer.ExceptionTime));
  const step = stepOf(State, role);
  const view = (stateText: string, buttons: OrderButton[] = [], line: Partial<StateLine> = {}): CounterOfferView => ({
    title: step ? t(step.title) : '',
    line: { stateText, ...line },
    buttons,
    ...(buttons.length && tradedNow.includes(State) && { joined: joinedOf(offer, isBuyer) }),
  });
  const wait = (...buttons: OrderButton[]) => view(step?.waits ? t(step.waits) : '', buttons, { countdownSeconds });

  switch (State) {
    case S.unpaid:
      return isBuyer
        ? view(t('os_please_in'), ['pay'], { countdownSeconds, stateTip: t('os_complete_payment') })
        : view('');
    case S.waiting:
      if (isBuyer) return wait('yijia', 'cancelPrice', ...(offer.IsCanMarkUp ? ['addPrice' as const] : []));
      return {
        ...view(t('ob_wait_deal'), [...(hasTalk(offer) ? ['yijia' as const] : []), 'refuse', 'agree']),
        ...(compareMoney(MinPrice, 0) > 0 && { reserve: MinPrice }),
      };
    case S.refused:
      return view(t(isBuyer ? 'ob_refuse_your_counter_offer' : 'ob_refuse_other_counter_offer'));
    case S.cancelled: {
      const claim = isBuyer && viewClaim(offer.AnXinFuOfferRollBackInfo, t);
      if (claim) return { ...view(''), ...claim };
      return offer.CurrentReasons ? { ...view(''), line: reasonLine(offer, role) } : view(t('os_order_cancel'));
    }
    case S.toSend:
      return isBuyer ? wait() : wait(isSentBefore(offer) ? 'reSendPrice' : 'sendPrice');
    case S.toAccept:
      return isBuyer ? wait('acceptPrice') : wait();
    case S.completed:
      return view(t(isBuyer ? 'os_counter_offer_buy_success' : 'os_counter_offer_sale_success'));
    case S.sendUnconfirmed:
      return isBuyer ? wait() : wait('makeSure');
    case S.pending:
      return { ...view(t('os_order_pending')), pendingTip: true };
    case S.acceptUnconfirmed:
      if (!countdownSeconds) return view('');
      return isBuyer ? wait() : wait('makeSure');
    case S.settling:
      return isBuyer ? view(t('order_deliveryed_settling'), ['report']) : view(t('order_settles_later'));
    default:
      return view('');
  }
}

/** Servers call the field `State` or `Status`. */
const isSentBefore = ({ SendPriceState }: CounterOfferDetail): boolean =>
  (SendPriceState?.State || SendPriceState?.Status) === 1;

/** The facts of a counter-offer, card by card, as its buyer or its seller sees them. */
export function offerFacts(offer: CounterOfferDetail, role: Role, t = defaultT): OrderDetailRow[][] {
  const { ReceiptSteam, PayWay, Price, State } = offer;
  const isBuyer = role === Role.buyer;
  const row = (name: TextKey, value: string | undefined, more: Partial<OrderDetailRow> = {}): OrderDetailRow => ({
    name: `${t(name)}${t('colon')}`,
    value: value ?? '',
    ...more,
  });
  const steam = isBuyer
    ? { name: offer.SellerSteamName, head: offer.SellerSteamHead }
    : { name: offer.BuyerSteamName, head: offer.BuyerSteamHead };
  const account =
    isBuyer && ReceiptSteam?.SteamName
      ? [row('ask_receive_account', ReceiptSteam.SteamName, { header: ReceiptSteam.Head })]
      : !isBuyer && offer.SellerIsMany
        ? [row('delivery_account', offer.SellerSteamName, { header: offer.SellerSteamHead })]
        : [];
  return [
    [row('order_trade_type', t(isBuyer ? 'counter_offer_and_buy' : 'counter_offer_and_sale')), ...account],
    [
      row('order_num', offer.OrderNo),
      row('place_order_time', offer.CreateTime),
      ...(PayWay ? [row('pay_type', PayWay)] : []),
    ],
    [
      row('product_price', money(offer.OriginalPrice)),
      isBuyer
        ? row(State === S.unpaid ? 'payable_amount' : 'actual_payment', money(Price))
        : row('real_income', money(accSub(Price, offer.SellerFee))),
    ],
    [
      isBuyer ? row('seller', offer.SellerNickname, { id: offer.SellerID }) : row('buyer', offer.BuyerNickname),
      ...(tradedNow.includes(offer.State)
        ? [row('steam_nick', steam.name, { header: steam.head }), row('joined_Steam_on', joinedOf(offer, isBuyer))]
        : []),
    ],
  ];
}
