import { useGameOf } from '@/core/account/selectedGame';
import { getAssetPreviews } from '@/core/api/market';
import { getOrder, getOrderStates, OrderState, type OrderRecord } from '@/core/api/orders';
import { callApi } from '@/core/net/callApi';
import { useApiQuery } from '@/core/net/queries';
import { gameOf } from '@/trade/listings/item';
import { useOrderPage } from '@/trade/orders/useOrderPage';

/** A purchase on its page. */
export function useOrder(orderId: string) {
  const page = useOrderPage({
    orderId,
    call: getOrder,
    sent: { OrderId: orderId },
    check: () => callApi(getOrderStates, { orderIds: [orderId] }, { quiet: true }),
    stateOf: ({ State }) => State,
  });
  const game = useGameOf(gameOf(page.order));
  const asset = page.order?.AssetId ?? '';
  const facts = useApiQuery(getAssetPreviews, { SteamGameId: game, AssetIds: [asset] }, { when: !!asset, quiet: true });
  const order: OrderRecord | undefined = page.order && {
    ...page.order,
    ...(page.isAccepted && { State: OrderState.acceptUnconfirmed }),
    Asset: facts.data?.[0],
  };
  return { ...page, order, game };
}

export type LoadedOrder = ReturnType<typeof useOrder>;
