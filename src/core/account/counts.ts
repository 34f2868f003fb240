import { getOrderCounts, type PushOrderCounts } from '@/core/api/orders';
import { useGame } from '@/core/account/selectedGame';
import { listen } from '@/core/events';
import { useApiQuery } from '@/core/net/queries';
import { reload } from '@/core/net/reload';
import { useIsSignedIn } from '@/core/login/session';

/** Adds up fields of a group. A server may leave out the group, or send it as `null`. */
const total = <Group extends object>(group: Group | null | undefined, ...fields: (keyof Group)[]): number =>
  fields.reduce((sum, field) => sum + Number(group?.[field] ?? 0), 0);

/** What waits for the user: one number for each place of the app that shows it. */
export const waiting = {
  bought: (counts) => total(counts.BuyOrderMessage, 'NotPayOrderNumber', 'ShouHuoOrderNumber'),
  rented: (counts) => total(counts.LeaseOrderMessage, 'NotPayOrderNumber', 'ShouHuoOrderNumber'),
  offersMade: (counts) => total(counts.CounterOfferOrderMessage, 'ShouHuoOrderNumber'),
  requested: (counts) => total(counts.PurchaseOrderMessage, 'ShouHuoOrderNumber'),
  sold: (counts) => total(counts.SellOrderMessage, 'FaHuoOrderNumber'),
  rentedOut: (counts) => total(counts.RentOrderMessage, 'FaHuoOrderNumber'),
  offersGot: (counts) => total(counts.CounterOfferOrderMessage, 'FaHuoOrderNumber', 'ConfirmOrderNumber'),
  customerService: (counts) => total(counts.ConsultUnreadMsgInfo, 'Total'),
  bargaining: (counts) => total(counts.PushBargainingMessageModel, 'NoReadCount'),
} satisfies Record<string, (counts: PushOrderCounts) => number>;

export type Waiting = keyof typeof waiting;

/** The badge of the Mine tab. Messages of the message centre have a badge of their own. */
export const waitingInAll = (counts: PushOrderCounts): number =>
  Object.values(waiting).reduce((sum, countOf) => sum + countOf(counts), 0);

/** The unread messages of the message centre. */
export const unread = {
  trade: (counts) => total(counts.PushMessage, 'TradeNumber'),
  system: (counts) => total(counts.PushMessage, 'SystemNumber'),
  team: (counts) => total(counts.PushTeamMessageModel, 'SPBNumber'),
} satisfies Record<string, (counts: PushOrderCounts) => number>;

export const unreadInAll = (counts: PushOrderCounts): number =>
  unread.trade(counts) + unread.system(counts) + unread.team(counts);

/** After messages were read, the server takes a moment to count again. */
const AFTER_READING = 800;

const load = () => reload([getOrderCounts]);

/**
 * Keeps the counts current where nothing else changes with them: messages of the team and of customer service, and what was read. All
 * other pushes load what is on the screen again, these counts with it. Returns how to stop it.
 */
export function followCounts(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const loadSoon = () => {
    clearTimeout(timer);
    timer = setTimeout(load, AFTER_READING);
  };
  const ends = [
    listen('GroupMessageNoti', load),
    listen('RefreshCustomServiceBadge', load),
    listen('GroupMessageReadNoti', loadSoon),
    listen('readList', loadSoon),
  ];
  return () => {
    clearTimeout(timer);
    ends.forEach((end) => end());
  };
}

/**
 * What waits for the user in the selected game, the same for all who show it. Guests have none. `isChanging`: the numbers are those of
 * the game before.
 */
export function useCounts(): { counts: PushOrderCounts | undefined; isChanging: boolean } {
  const isSignedIn = useIsSignedIn();
  const game = useGame();
  const { data, isChanging } = useApiQuery(
    getOrderCounts,
    { gameId: game },
    { when: isSignedIn, quiet: true, keep: true },
  );
  return { counts: isSignedIn ? data : undefined, isChanging };
}
