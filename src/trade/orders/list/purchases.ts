import { CS2 } from '@/core/account/selectedGame';
import { getAssetPreviews, type AssetPreview } from '@/core/api/market';
import {
  getMyOrders,
  getOfferStatus,
  getOrderStates,
  getOrderTimes,
  Role,
  type OrderListQuery,
  type OrderRecord,
} from '@/core/api/orders';
import type { Id } from '@/core/helpers/sameId';
import { callApi } from '@/core/net/callApi';
import { withTimeout } from '@/core/helpers/withTimeout';
import { isWaiting, newsOf } from './current';
import type { OrderSource } from './useOrderList';

/** The item details for the rows of a list, by asset id. Empty if they fail to load or take too long. */
export async function factsOfAssets(
  ids: readonly (string | undefined)[],
  game: Id,
  signal?: AbortSignal,
): Promise<ReadonlyMap<string, AssetPreview>> {
  const AssetIds = ids.filter((id) => !!id) as string[];
  const facts = AssetIds.length
    ? await withTimeout(callApi(getAssetPreviews, { SteamGameId: String(game), AssetIds }, { signal, quiet: true }))
    : [];
  return new Map((facts ?? []).map((fact) => [String(fact.AssetId), fact]));
}

const askLatest = (orderIds: string[], signal?: AbortSignal) =>
  Promise.all([
    withTimeout(callApi(getOrderStates, { orderIds }, { signal, quiet: true })),
    withTimeout(callApi(getOrderTimes, orderIds, { signal, quiet: true })),
  ]);

/** The list of purchases and sales. */
export const purchases: OrderSource<OrderListQuery, OrderRecord> = {
  call: getMyOrders,
  idOf: ({ OrderNo }) => OrderNo,
  enrich: async (rows, signal, game) => {
    const waiting = rows.filter(isWaiting).map(({ OrderNo }) => OrderNo);
    const [facts, offers, [states, times]] = await Promise.all([
      factsOfAssets(
        rows.map(({ AssetId }) => AssetId),
        rows[0]?.GameId || game,
        signal,
      ),
      withTimeout(
        callApi(
          getOfferStatus,
          rows.map(({ OrderNo }) => OrderNo),
          { signal, quiet: true },
        ),
      ),
      waiting.length ? askLatest(waiting, signal) : [],
    ]);
    return rows.map((row, at) => ({
      ...row,
      ...newsOf(row.OrderNo, states, times),
      Asset: facts.get(String(row.AssetId)),
      SendPriceState: offers?.[at],
    }));
  },
  latest: async ({ OrderNo }) => newsOf(OrderNo, ...(await askLatest([OrderNo]))),
};

/** The trade types in the lists of purchases and sales. */
export const listedTypes: readonly number[] = [1, 2, 3, 4, 6, 7, 9, 10, 12];

/** The query fields that lists and searches of orders share. */
export const orderQuery = (roleType: number, game: string | undefined) => ({
  UserType: roleType === Role.buyer ? Role.buyer : Role.seller,
  QueryContent: '',
  GameId: game ?? CS2,
  GoodsTypeID: '' as const,
  SubTypeId: '' as const,
  StartTime: '',
  EndTime: '',
  TradeType: listedTypes,
});
