import { useGame } from '@/core/account/selectedGame';
import { CounterOfferState, getCounterOffer } from '@/core/api/counterOffers';
import { getOrderStates } from '@/core/api/orders';
import { callApi } from '@/core/net/callApi';
import { useOrderPage } from '@/trade/orders/useOrderPage';

/** A counter-offer on its page. */
export function useCounterOffer(orderId: string) {
  const GameId = useGame();
  const page = useOrderPage({
    orderId,
    call: getCounterOffer,
    sent: { orderId, GameId },
    check: () => callApi(getOrderStates, { orderIds: [orderId], queryType: 1 }, { quiet: true }),
    stateOf: ({ State }) => State,
    hasOffer: ({ State }) => State === CounterOfferState.toSend,
    hasPrompt: ({ IsGenerateOrder }) => !!IsGenerateOrder,
  });
  const offer = page.order && {
    ...page.order,
    ...(page.isAccepted && { State: CounterOfferState.acceptUnconfirmed }),
  };
  return { ...page, offer, game: offer?.GameId || GameId };
}

export type LoadedOffer = ReturnType<typeof useCounterOffer>;
