import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { getOfferStatus, getTransactionPrompt, type OfferStatus } from '@/core/api/orders';
import type { Call } from '@/core/contract';
import { useApiQuery } from '@/core/net/queries';
import { reload } from '@/core/net/reload';

interface Source<Sent, Order> {
  orderId: string;
  call: Call<Sent, Order>;
  sent: Sent;
  /** Has the platform look at the payment and at Steam. Loaded before that, the order would show its old state. */
  check: (known: Order | undefined) => Promise<unknown>;
  stateOf: (order: Order) => number;
  /** Whether it has a Steam offer, and a text about its state. By default it has both. */
  hasOffer?: (order: Order) => boolean;
  hasPrompt?: (order: Order) => boolean;
}

const always = () => true;

/** A purchase, a lease or a counter-offer on its own page. It shows as soon as it is there; the rest joins it. */
export function useOrderPage<
  Sent,
  Order extends { SendPriceState?: OfferStatus; ExceptionTime?: number | string | null },
>({ orderId, call, sent, check, stateOf, hasOffer = always, hasPrompt = always }: Source<Sent, Order>) {
  const query = useApiQuery(call, sent, { fresh: true, after: check });
  const { data, answeredAt } = query;
  const state = data && stateOf(data);
  const more = { quiet: true, fresh: true };
  const offer = useApiQuery(getOfferStatus, [orderId], { ...more, when: !!data && hasOffer(data), empty: [] });
  const prompt = useApiQuery(getTransactionPrompt, { OrderId: orderId }, { ...more, when: !!data && hasPrompt(data) });

  const [waiting, setWaiting] = useState<{ state: number | undefined; left: number; since: number; until?: number }>();
  // The first response after the acceptance may still come without it. The next one tells what has become of it.
  if (waiting && !waiting.until && answeredAt > waiting.since) setWaiting({ ...waiting, until: answeredAt });
  const isAccepted = !!waiting && state === waiting.state && answeredAt <= (waiting.until ?? waiting.since);
  return {
    order: data && { ...data, ...(isAccepted && { ExceptionTime: waiting.left }), SendPriceState: offer.data?.[0] },
    /** When its countdown began, on the phone's clock. */
    since: isAccepted ? waiting.since : answeredAt,
    /** The offer was accepted, and Steam waits for the user's confirmation: the platform learns of it later. */
    isAccepted,
    failure: query.failure,
    latestFailure: query.latestFailure,
    prompt: prompt.data?.Content ?? '',
    waitForSteam: (left: number) => setWaiting({ state, left, since: Date.now() }),
    /** Loads the order again, and the lists below. */
    refresh: () => {
      reload();
      return query.refresh();
    },
  };
}

/** What an order's page does by itself, once: it sends the Steam offer, or accepts it. */
export type FirstAction = 'send' | 'accept';

/**
 * Runs the `initial` action of an order's page once the order `isDue`. An order that the user can pay here gets one: the buyer's Steam offer
 * follows the payment, also one that arrives late.
 */
export function useFirstAction(
  { initial, isPayable, isDue }: { initial: FirstAction | undefined; isPayable: boolean; isDue: boolean },
  run: (action: FirstAction) => void,
): void {
  const next = useRef(initial);
  const update = useEffectEvent(() => {
    const action = next.current;
    next.current = isPayable ? 'send' : isDue ? undefined : action;
    if (action && isDue) run(action);
  });
  useEffect(() => update(), [isPayable, isDue]);
}
