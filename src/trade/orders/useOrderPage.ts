import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { getOfferStatus, getTransactionPrompt, type OfferStatus } from '@/core/api/orders';
import type { Call } from '@/core/contract';
import { useApiQuery } from '@/core/net/queries';
import { reload } from '@/core/net/reload';

interface Source<Sent, Order> {
  orderId: string;
  call: Call<Sent, Order>;
  sent: Sent;
  /**
   * Makes the platform check the payment and the Steam offer before the order is loaded. Otherwise the order would show
   * its old state.
   */
  check: (known: Order | undefined) => Promise<unknown>;
  stateOf: (order: Order) => number;
  /** Whether the order has a Steam offer, and a notice about its state. By default it has both. */
  hasOffer?: (order: Order) => boolean;
  hasPrompt?: (order: Order) => boolean;
}

const always = () => true;

/**
 * Loads a purchase, a lease or a counter-offer for its page. The order is shown as soon as it has loaded; offer and
 * notice follow.
 */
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
  // The first response after accepting may still have the old state. The second one decides.
  if (waiting && !waiting.until && answeredAt > waiting.since) setWaiting({ ...waiting, until: answeredAt });
  const isAccepted = !!waiting && state === waiting.state && answeredAt <= (waiting.until ?? waiting.since);
  return {
    order: data && { ...data, ...(isAccepted && { ExceptionTime: waiting.left }), SendPriceState: offer.data?.[0] },
    /** When the countdown started, by the phone's clock. */
    since: isAccepted ? waiting.since : answeredAt,
    /** The offer was accepted and waits for the user's confirmation on Steam, which the platform doesn't know yet. */
    isAccepted,
    failure: query.failure,
    latestFailure: query.latestFailure,
    prompt: prompt.data?.Content ?? '',
    waitForSteam: (left: number) => setWaiting({ state, left, since: Date.now() }),
    /** Reloads the order and the lists below. */
    refresh: () => {
      reload();
      return query.refresh();
    },
  };
}

/** An action that an order's page starts once by itself: sending or accepting the Steam offer. */
export type FirstAction = 'send' | 'accept';

/**
 * Runs the `initial` action of an order's page once the order `isDue`. If the user can pay the order here, the buyer's
 * Steam offer is sent after the payment, even if the money arrives late.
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
