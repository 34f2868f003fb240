import { useEffect, useRef, useState } from 'react';
import { TradeType } from '@/core/api/orders';
import { emit, useEvent, type NeedSendOfferNotice } from '@/core/events';
import { useOwner } from '@/core/login/session';
import { whenInFront } from '@/core/navigation/appReturn';
import { openOrder, pageOfOrder } from '@/trade/orders/openOrder';

/** How long "being sent" shows: at least, and at most if no result comes. */
const SENDING = 3000;
const LONGEST = 60_000;
const SENT = 5000;
/** The dialog after a payment may still be open then, and says that the offers are being sent. */
const UNSENT = 20_000;
const FLIGHT = 1000;
/** The cash desk closes before the order opens. */
const CLOSING = 600;

interface OfferCard {
  notice: NeedSendOfferNotice;
  state: 'sending' | 'sent' | 'failed';
  /** The orders whose offers weren't sent. They can be sent again from there. */
  unsent: readonly string[];
}

/** What a tap on the card opens: if offers weren't sent, the first of their orders. Materials for a trade-up are ordered like other items. */
const orderOf = ({ notice, unsent }: OfferCard) =>
  unsent.length
    ? { ...notice, orderIds: unsent, tradeKind: pageOfOrder(notice) ? notice.tradeKind : TradeType.purchase }
    : notice;

/**
 * The state of the latest payment's offers, or those of an earlier one that weren't sent. `flying`: the picture of an item that was bought
 * while the card was showing.
 */
export function useOfferCard(): { card: OfferCard | undefined; flying: string | undefined; open: () => void } {
  const user = useOwner();
  const [card, setCard] = useState<OfferCard>();
  /** They show one after the other, in front of the card: a later purchase must not cover them. */
  const [failures, setFailures] = useState<readonly OfferCard[]>([]);
  const [flying, setFlying] = useState<string>();
  const timers = useRef<Partial<Record<'end' | 'least' | 'flight', ReturnType<typeof setTimeout>>>>({});
  /** While "being sent" shows: whether it has shown long enough, and which offers weren't sent, once known. */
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
  /** Shows the second card once the offers are done and the first card has been seen. */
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
      // Its card has gone by now, or tells of a later payment. Nothing else would say it.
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
