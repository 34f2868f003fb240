import { useState } from 'react';
import { getOfferStatus, getTransactionPrompt } from '@/core/api/orders';
import { checkRentOrders, getRentOrder, LeaseRole, LeaseState, type RentOrderRecord } from '@/core/api/rentOrders';
import { useApiQuery } from '@/core/net/queries';
import { useStored } from '@/core/store';
import { getBreachPenalty } from './api';
import { ACCEPTED, withReset } from './state';

/** A lease with all that its page shows. The order shows as soon as it is there; the rest joins it. */
export function useLease(orderId: string, role: number) {
  const selectedGame = useStored('SELECTGAME')?.SteamGameID;
  // Asking for the state makes the platform look at Steam. Nothing here depends on the answer.
  const state = useApiQuery(checkRentOrders, [orderId], { quiet: true, fresh: true });
  const query = useApiQuery(getRentOrder, { orderId }, { fresh: true });
  const { data, answeredAt } = query;
  const offer = useApiQuery(getOfferStatus, [orderId], { quiet: true, fresh: true, empty: [] });
  const prompt = useApiQuery(getTransactionPrompt, { OrderId: orderId }, { quiet: true, fresh: true });
  const hasDefaulted = !!data && withReset(data).Status === LeaseState.defaulted && role === LeaseRole.renter;
  const penalty = useApiQuery(getBreachPenalty, [orderId], { fresh: true, when: hasDefaulted, empty: [] });

  /** The offer was accepted, and Steam waits for the confirmation: the platform learns that later. */
  const [accepted, setAccepted] = useState<{ answeredAt: number; left: number; since: number }>();
  const isAccepted = accepted?.answeredAt === answeredAt;
  const order: RentOrderRecord | undefined = data && {
    ...withReset(data),
    ...(isAccepted && { Status: ACCEPTED, ExceptionTime: accepted.left }),
    SendPriceState: offer.data?.[0],
  };
  return {
    order,
    game: String(data?.GameId || selectedGame || '730'),
    answeredAt,
    /** When its countdown began, on the phone's clock. */
    since: isAccepted ? accepted.since : answeredAt,
    isAccepted,
    failure: query.failure,
    latestFailure: query.latestFailure,
    prompt: prompt.data?.Content ?? '',
    penalty: hasDefaulted ? penalty.data?.[0] : undefined,
    waitForSteam: (left: number) => setAccepted({ answeredAt, left, since: Date.now() }),
    refresh: async () => {
      void state.refresh();
      void offer.refresh();
      void prompt.refresh();
      if (hasDefaulted) void penalty.refresh();
      await query.refresh();
    },
  };
}

export type LoadedLease = ReturnType<typeof useLease>;
