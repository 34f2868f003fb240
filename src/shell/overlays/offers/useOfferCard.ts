import { useEffect, useRef, useState } from 'react';
import { emit, useEvent, type NeedSendOfferNotice } from '@/core/events';
import { hasId } from '@/core/helpers/sameId';
import { useOwner } from '@/core/login/session';
import { openOrder } from '@/trade/orders/openOrder';

/** How long "being sent" shows: at least, and at most if no result comes. */
const SENDING = 3000;
const LONGEST = 60_000;
const SENT = 5000;
const FLIGHT = 1000;
/** The cash desk closes before the order opens. */
const CLOSING = 600;

interface OfferCard {
  notice: NeedSendOfferNotice;
  state: 'sending' | 'sent' | 'failed';
  /** How many offers weren't sent. They can be sent again from their orders. */
  failed?: number;
}

/** The state of the latest payment's offers. `flying`: the picture of an item that was bought while the card was showing. */
export function useOfferCard(): { card: OfferCard | undefined; flying: string | undefined; open: () => void } {
  const user = useOwner();
  const [payer, setPayer] = useState<string>();
  const [card, setCard] = useState<OfferCard>();
  const [flying, setFlying] = useState<string>();
  const timers = useRef<Partial<Record<'end' | 'least' | 'flight', ReturnType<typeof setTimeout>>>>({});
  /** For the latest payment: how many offers weren't sent, once known, and whether the first card has shown long enough. */
  const course = useRef({ isOver: false, failed: undefined as number | undefined });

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
    setCard(undefined);
    setFlying(undefined);
  };
  /** Shows the second card once the offers are done and the first card has been seen. */
  const goOn = (notice: NeedSendOfferNotice) => {
    const { isOver, failed } = course.current;
    if (!isOver || (failed === undefined && notice.kind === 'needBuyerSend')) return;
    if (failed === undefined) return hide();
    setCard({ notice, state: failed ? 'failed' : 'sent', failed });
    after('end', SENT, hide);
  };

  useEvent('needSendOfferNoti', (notice) => {
    if (card?.state === 'sending' && notice.goodsImg) {
      setFlying(notice.goodsImg);
      after('flight', FLIGHT, () => setFlying(undefined));
    }
    course.current = { isOver: false, failed: undefined };
    setPayer(user);
    setCard({ notice, state: 'sending' });
    after('end', LONGEST, hide);
    after('least', SENDING, () => {
      course.current.isOver = true;
      goOn(notice);
    });
  });

  useEvent('offerResult', ({ orderIds, sent }) => {
    if (card?.state !== 'sending' || !orderIds.some((id) => hasId(card.notice.orderIds, id))) return;
    course.current.failed = orderIds.filter((id) => !sent.includes(id)).length;
    goOn(card.notice);
  });

  const open = () => {
    if (!card) return;
    hide();
    emit('dismissCashDesk');
    setTimeout(() => openOrder(card.notice), CLOSING);
  };
  // Another user doesn't see it.
  return payer === user ? { card, flying, open } : { card: undefined, flying: undefined, open };
}
