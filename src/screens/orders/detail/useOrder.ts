import { useState } from 'react';
import { getAssetPreviews } from '@/core/api/market';
import { getOfferStatus, getOrderStates, getTransactionPrompt, OrderState, type OrderRecord } from '@/core/api/orders';
import { emit } from '@/core/events';
import { useApiQuery } from '@/core/net/queries';
import { useStored } from '@/core/store';
import { getOrder } from '../api';

/** An order with all that its page shows. The order shows as soon as it is there; the rest joins it. */
export function useOrder(orderId: string) {
  const selectedGame = useStored('SELECTGAME')?.SteamGameID;
  // Asking for the state makes the platform look at Steam. Nothing here depends on the answer.
  const state = useApiQuery(getOrderStates, { orderIds: [orderId] }, { quiet: true, fresh: true });
  const query = useApiQuery(getOrder, { OrderId: orderId }, { fresh: true });
  const { data, answeredAt } = query;
  const game = data?.GameId || selectedGame || '730';
  const asset = data?.AssetId ?? '';
  const facts = useApiQuery(getAssetPreviews, { SteamGameId: game, AssetIds: [asset] }, { when: !!asset, quiet: true });
  const offer = useApiQuery(getOfferStatus, [orderId], { quiet: true, fresh: true, empty: [] });
  const prompt = useApiQuery(getTransactionPrompt, { OrderId: orderId }, { quiet: true, fresh: true });

  /** The seller has accepted the offer and still has to confirm it: the platform learns that later. */
  const [accepted, setAccepted] = useState<{ answeredAt: number; left: number; since: number }>();
  const isAccepted = accepted?.answeredAt === answeredAt;
  const order: OrderRecord | undefined = data && {
    ...data,
    ...(isAccepted && { State: OrderState.acceptUnconfirmed, ExceptionTime: accepted.left }),
    Asset: facts.data?.[0],
    SendPriceState: offer.data?.[0],
  };
  const refresh = async () => {
    void state.refresh();
    void offer.refresh();
    void prompt.refresh();
    await query.refresh();
  };
  return {
    order,
    game,
    answeredAt,
    /** When its countdown began, on the phone's clock. */
    since: isAccepted ? accepted.since : answeredAt,
    isAccepted,
    failure: query.failure,
    latestFailure: query.latestFailure,
    prompt: prompt.data?.Content ?? '',
    waitForSteam: (left: number) => setAccepted({ answeredAt, left, since: Date.now() }),
    refresh,
    /** Reloads the lists that the order is in, too. */
    refreshAll: async () => {
      emit('AskBuyListNoti');
      emit('OrderBuyListControllerNoti');
      await refresh();
    },
  };
}

export type LoadedOrder = ReturnType<typeof useOrder>;
