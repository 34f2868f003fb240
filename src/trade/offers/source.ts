import {
  CounterOfferState,
  getCounterOfferStates,
  getMyCounterOffers,
  type CounterOfferQuery,
  type CounterOfferRecord,
} from '@/core/api/counterOffers';
import { sameId } from '@/core/helpers/sameId';
import { getOfferStatus, getOrderStates, getOrderTimes, Role } from '@/core/api/orders';
import { withTimeout } from '@/core/helpers/withTimeout';
import { callApi, pauseRequests } from '@/core/net/callApi';
import { factsOfAssets } from '@/trade/orders/list/purchases';
import type { OrderSource } from '@/trade/orders/list/useOrderList';
import { isUndecided } from './rules';
import type { Conditions } from '@/core/net/pagedQuery';

/** The tabs, by their number on the server. */
export const OfferTab = { waiting: '2', agreed: '3', refused: '4' } as const;

/** The buyer's and the seller's request have different names for the tab. */
export const offersQuery = (role: Role, GameId: string, tab: string): Conditions<CounterOfferQuery> =>
  role === Role.buyer ? { GameId, UserType: '0', state: tab } : { GameId, UserType: 1, State: Number(tab) };

/** An agreed offer may still have the state "waiting for the seller". It then waits for the seller's Steam offer. */
const onceAgreed = (state: number): number => (state === CounterOfferState.waiting ? CounterOfferState.toSend : state);

async function latestOf(offer: CounterOfferRecord): Promise<Partial<CounterOfferRecord> | undefined> {
  // The platform ends an offer shortly after its countdown, and there is no second request.
  await pauseRequests(2000);
  // An agreed pre-sale has other state codes, which only the list contains, so the list reloads.
  if (offer.IsPurchasePreSale && !isUndecided(offer)) return undefined;
  const sent = { orderIds: [offer.OrderNo], queryType: 1 as const };
  const [states, times] = await Promise.all([
    isUndecided(offer)
      ? callApi(getCounterOfferStates, sent, { quiet: true })
      : callApi(getOrderStates, sent, { quiet: true }).then((all) =>
          all?.map(({ OrderState, ...others }) => ({ ...others, State: onceAgreed(OrderState) })),
        ),
    // Offers that still wait for the seller aren't orders, so they have no times here.
    withTimeout(callApi(getOrderTimes, [offer.OrderNo], { quiet: true })),
  ]);
  const now = states?.find(({ OrderNum }) => sameId(OrderNum, offer.OrderNo));
  if (!now) return undefined;
  return {
    State: now.State,
    CurrentReasons: now.CurrentReasons,
    ...(times?.[0] && { ExceptionTime: times[0].ExceptionTime }),
  };
}

/** The list of counter-offers, for both sides. */
const counterOffers: OrderSource<CounterOfferQuery, CounterOfferRecord> = {
  call: getMyCounterOffers,
  idOf: ({ OrderNo }) => OrderNo,
  enrich: async (rows, signal, game) => {
    const ids = rows.map(({ AssetId }) => AssetId);
    const facts = await factsOfAssets(ids, game, signal);
    return rows.map((row) => ({ ...row, Asset: facts.get(String(row.AssetId)) }));
  },
  latest: latestOf,
};

/**
 * The list of agreed sales. Requesting their Steam offers makes the platform check on Steam which ones have been
 * accepted.
 */
const agreedSales: typeof counterOffers = {
  ...counterOffers,
  enrich: async (rows, signal, game) => {
    const numbers = rows.map(({ OrderNo }) => OrderNo);
    void withTimeout(callApi(getOfferStatus, numbers, { signal, quiet: true }));
    const agreed = rows.map((row) => ({ ...row, State: onceAgreed(row.State) }));
    return counterOffers.enrich!(agreed, signal, game);
  },
};

export const sourceOf = (role: Role, tab: string): typeof counterOffers =>
  role === Role.seller && tab === OfferTab.agreed ? agreedSales : counterOffers;
