import { useState } from 'react';
import { useGame, useGameOf } from '@/core/account/selectedGame';
import { CounterOfferState, getCounterOffer, getCounterOfferStates } from '@/core/api/counterOffers';
import { getOrderStates } from '@/core/api/orders';
import { callApi } from '@/core/net/callApi';
import { gameOf } from '@/trade/listings/item';
import { useOrderPage } from '@/trade/orders/useOrderPage';

/** A counter-offer on its page. */
export function useCounterOffer(orderId: string) {
  // The page selects the offer's game once it is known. That mustn't load the offer again.
  const [GameId] = useState(useGame());
  const page = useOrderPage({
    orderId,
    call: getCounterOffer,
    sent: { orderId, GameId },
    check: (known) => {
      const sent = { orderIds: [orderId], queryType: 1 as const };
      // A counter-offer that waits for its seller has no order yet.
      return known?.State === CounterOfferState.waiting
        ? callApi(getCounterOfferStates, sent, { quiet: true })
        : callApi(getOrderStates, sent, { quiet: true });
    },
    stateOf: ({ State }) => State,
    hasOffer: ({ State }) => State === CounterOfferState.toSend,
    hasPrompt: ({ IsGenerateOrder }) => !!IsGenerateOrder,
  });
  const offer = page.order && {
    ...page.order,
    ...(page.isAccepted && { State: CounterOfferState.acceptUnconfirmed }),
  };
  return { ...page, offer, game: useGameOf(gameOf(offer)) };
}

export type LoadedOffer = ReturnType<typeof useCounterOffer>;
