import { useEffect, useEffectEvent } from 'react';
import { useApiQuery } from '@/core/net/queries';
import { connection } from '@/core/net/connection';
import { useEvent } from '@/core/events';
import { useStored } from '@/core/store';
import { getOrderCounts, getOrdersToDeliver, type PushOrderCounts } from '@/core/api/orders';

export type Badge = number | '99+' | undefined;

export const toBadge = (count: number): Badge => (count > 99 ? '99+' : count > 0 ? count : undefined);

/** Everything that waits for the user to pay, receive, confirm or deliver. */
export const waitingOrders = (counts: PushOrderCounts): number =>
  counts.BuyOrderMessage.NotPayOrderNumber +
  counts.BuyOrderMessage.ShouHuoOrderNumber +
  counts.CounterOfferOrderMessage.ConfirmOrderNumber +
  counts.CounterOfferOrderMessage.ShouHuoOrderNumber +
  counts.CounterOfferOrderMessage.FaHuoOrderNumber +
  counts.LeaseOrderMessage.NotPayOrderNumber +
  counts.LeaseOrderMessage.ShouHuoOrderNumber +
  counts.PurchaseOrderMessage.ShouHuoOrderNumber +
  counts.RentOrderMessage.FaHuoOrderNumber +
  counts.SellOrderMessage.FaHuoOrderNumber;

/** The numbers on the main tabs. They belong to the user: without one there are none. */
export function useBadges(): Partial<Record<string, Badge>> {
  const isIn = useStored('ISLOGIN') === true;
  const game = useStored('SELECTGAME')?.SteamGameID ?? '';
  const when = isIn && !!game;
  const { data: counts, refresh: countAgain } = useApiQuery(
    getOrderCounts,
    { gameId: game },
    { when, quiet: true, keep: true },
  );
  const { data: toDeliver, refresh: findAgain } = useApiQuery(
    getOrdersToDeliver,
    { SteamGameId: game, PageIndex: 1, PageSize: 20 },
    { when, quiet: true, keep: true },
  );
  const refresh = () => {
    if (!when) return;
    void countAgain();
    void findAgain();
  };
  useEvent('BuyOfferChangeNoti', refresh);
  useEvent('LeaseOfferChangeNoti', refresh);
  useEvent('CounterOfferChangeNoti', refresh);
  useEvent('PurchaseOfferChangeNoti', refresh);
  useEvent('SellOfferChangeNoti', refresh);
  useEvent('RentOfferChangeNoti', refresh);
  // No push says what happened while the network was lost, and a badge has no "try again".
  const catchUp = useEffectEvent(refresh);
  useEffect(() => connection.onReturn(() => catchUp()), []);
  if (!when) return {};
  return {
    '/Sell': toBadge(toDeliver?.TotalRecord ?? 0),
    '/Buy': counts && toBadge(counts.PurchaseOrderMessage.ShouHuoOrderNumber),
    '/Mine': counts && toBadge(waitingOrders(counts)),
  };
}
