import { useState } from 'react';
import { CounterOfferState, getCounterOffer, type CounterOfferDetail } from '@/core/api/counterOffers';
import { getOfferStatus, getOrderStates, getTransactionPrompt } from '@/core/api/orders';
import { emit } from '@/core/events';
import { useApiQuery } from '@/core/net/queries';
import { useStored } from '@/core/store';

/** A counter-offer with all that its page shows. It shows as soon as it is there; the rest joins it. */
export function useCounterOffer(orderId: string) {
  const GameId = useStored('SELECTGAME')?.SteamGameID ?? '730';
  // Asking for the state makes the platform look at Steam. Nothing here depends on the answer.
  const state = useApiQuery(getOrderStates, { orderIds: [orderId], queryType: 1 }, { quiet: true, fresh: true });
  const query = useApiQuery(getCounterOffer, { orderId, GameId }, { fresh: true });
  const { data, answeredAt } = query;
  const isToSend = data?.State === CounterOfferState.toSend;
  const sent = useApiQuery(getOfferStatus, [orderId], { when: isToSend, quiet: true, fresh: true, empty: [] });
  const prompt = useApiQuery(
    getTransactionPrompt,
    { OrderId: orderId },
    { when: !!data?.IsGenerateOrder, quiet: true, fresh: true },
  );

  /** The offer was accepted and still has to be confirmed on Steam: the platform learns that later. */
  const [accepted, setAccepted] = useState<{ answeredAt: number; left: number; since: number }>();
  const isAccepted = accepted?.answeredAt === answeredAt;
  const offer: CounterOfferDetail | undefined = data && {
    ...data,
    SendPriceState: sent.data?.[0],
    ...(isAccepted && { State: CounterOfferState.acceptUnconfirmed, ExceptionTime: accepted.left }),
  };
  const refresh = async () => {
    void state.refresh();
    if (isToSend) void sent.refresh();
    if (data?.IsGenerateOrder) void prompt.refresh();
    await query.refresh();
  };
  return {
    offer,
    game: data?.GameId || GameId,
    /** When its countdown began, on the phone's clock. */
    since: isAccepted ? accepted.since : answeredAt,
    failure: query.failure,
    latestFailure: query.latestFailure,
    prompt: prompt.data?.Content ?? '',
    waitForSteam: (left: number) => setAccepted({ answeredAt, left, since: Date.now() }),
    refresh,
    /** Reloads the lists that the counter-offer is in, too. */
    refreshAll: async () => {
      emit('OrderCounterOfferListControllerNoti');
      emit('OrderBuyListControllerNoti');
      emit('AskBuyListNoti');
      // The listing may be open below, and sold by now.
      if (data) emit('BackToGoodsDetail', data.GoodsNo);
      await refresh();
    },
  };
}

export type LoadedOffer = ReturnType<typeof useCounterOffer>;
