import { useEffect, useRef, useState } from 'react';
import { TradeType } from '@/core/api/orders';
import { emit, useEvent, type NeedSendOfferNotice } from '@/core/events';
import { useOwner } from '@/core/login/session';
import { whenInFront } from '@/core/navigation/appReturn';
import { openOrder, pageOfOrder } from '@/trade/orders/openOrder';

/** How long the "being sent" state is shown in milliseconds: the minimum, and the maximum if there is no result. */
const SENDING = 3000;
const LONGEST = 60_000;
const SENT = 5000;
/** How long the "not sent" state is shown, in milliseconds. The dialog after a payment may still cover it at first. */
const UNSENT = 20_000;
const FLIGHT = 1000;
/** The delay before an order opens, in milliseconds, so that the cash desk closes first. */
const CLOSING = 600;

interface OfferCard {
  notice: NeedSendOfferNotice;
  state: 'sending' | 'sent' | 'failed';
  /** The ids of the orders whose offers weren't sent. They can be sent from the order's page. */
  unsent: readonly string[];
}

/**
 * The order that a tap on the card opens. If some offers weren't sent, it is the first of these. Materials for a
 * trade-up count as normal purchases.
 */
const orderOf = ({ notice, unsent }: OfferCard) =>
  unsent.length
    ? { ...notice, orderIds: unsent, tradeKind: pageOfOrder(notice) ? notice.tradeKind : TradeType.purchase }
    : notice;

/**
 * The state of the latest payment's offers, or of earlier ones that weren't sent. `flying` is the picture of an item
 * that was bought while the card was visible.
 */
export function useOfferCard(): { card: OfferCard | undefined; flying: string | undefined; open: () => void } {
  const user = useOwner();
  const [card, setCard] = useState<OfferCard>();
  /** Failures are shown one after the other, before the card of a later purchase. */
  const [failures, setFailures] = useState<readonly OfferCard[]>([]);
  const [flying, setFlying] = useState<string>();
  const timers = useRef<Partial<Record<'end' | 'least' | 'flight', ReturnType<typeof setTimeout>>>>({});
  /** Set during the "being sent" state: whether the minimum time is over and, once known, which offers weren't sent. */
  const sending = useRef<{ notice: NeedSendOfferNotice; isOver: boolean; unsent?: readonly string[] }>(undefined);

  const after = (name: 'end' | 'least' | 'flight', delay: number, action: () => void) => {
    clearTimeout(timers.current[name]);
    timers.current[name] = setTimeout(action, delay);
  };
  useEffect(() => {
    const all = timers.current;
    return () => Object.values(all).forEach(clearTimeout);
  }, []);

  const hide = () => {
    Object.values(timers.current).forEach(clearTimeout);
    sending.current = undefined;
    setCard(undefined);
    setFlying(undefined);
  };
  const showFailure = (notice: NeedSendOfferNotice, unsent: readonly string[]) =>
    whenInFront(() => setFailures((now) => [...now, { notice, state: 'failed', unsent }]));
  const drop = (failure: OfferCard) => setFailures((now) => now.filter((each) => each !== failure));
  /** Shows the result once it is known and "being sent" was shown long enough. */
  const goOn = () => {
    const { notice, isOver, unsent } = sending.current ?? {};
    if (!notice || !isOver) return;
    if (unsent?.length) {
      hide();
      showFailure(notice, unsent);
    } else if (unsent) {
      whenInFront(() => {
        hide();
        setCard({ notice, state: 'sent', unsent });
        after('end', SENT, hide);
      });
    } else if (notice.kind === 'needSellerSend') hide();
  };

  useEvent('needSendOfferNoti', (notice) => {
    if (sending.current && notice.goodsImg) {
      setFlying(notice.goodsImg);
      after('flight', FLIGHT, () => setFlying(undefined));
    }
    const now = { notice, isOver: false };
    sending.current = now;
    setCard({ notice, state: 'sending', unsent: [] });
    after('end', LONGEST, hide);
    after('least', SENDING, () => {
      now.isOver = true;
      goOn();
    });
  });

  useEvent('offerResult', ({ notice, unsent }) => {
    if (sending.current?.notice === notice) {
      sending.current.unsent = unsent;
      goOn();
    } else if (unsent.length && notice.payer === user) {
      // The card is gone, or is about a later payment, so the failure is shown separately.
      showFailure(notice, unsent);
    }
  });

  const failure = failures.find(({ notice }) => notice.payer === user);
  useEffect(() => {
    if (!failure) return undefined;
    const timer = setTimeout(() => drop(failure), UNSENT);
    return () => clearTimeout(timer);
  }, [failure]);

  const shown = failure ?? (card?.notice.payer === user ? card : undefined);
  const open = () => {
    if (!shown) return;
    if (failure) drop(failure);
    else hide();
    emit('dismissCashDesk');
    setTimeout(() => openOrder(orderOf(shown)), CLOSING);
  };
  return { card: shown, flying: shown && flying, open };
}
