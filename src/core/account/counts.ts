import { getOrderCounts, type PushOrderCounts } from '@/core/api/orders';
import { getGame, useGame } from '@/core/account/selectedGame';
import { listen, type AppEvents, type MessageKind } from '@/core/events';
import { connection } from '@/core/net/connection';
import { editResponse, refetch, useApiQuery } from '@/core/net/queries';
import { session, useIsSignedIn } from '@/core/login/session';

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

type Push = Record<string, unknown>;
type News = { [Group in keyof PushOrderCounts]?: Partial<PushOrderCounts[Group]> };

const pick = <Field extends string>(push: Push, ...fields: Field[]) =>
  Object.fromEntries(
    fields.filter((field) => push[field] !== undefined).map((field) => [field, Number(push[field])]),
  ) as Partial<Record<Field, number>>;

/** Which counts the numbers of an event replace. */
const news: { [Name in keyof AppEvents]?: (push: Push) => News } = {
  BuyOfferChangeNoti: (push) => ({ BuyOrderMessage: pick(push, 'NotPayOrderNumber', 'ShouHuoOrderNumber') }),
  LeaseOfferChangeNoti: (push) => ({ LeaseOrderMessage: pick(push, 'NotPayOrderNumber', 'ShouHuoOrderNumber') }),
  // About the counter-offers that the user has made, or about those that he has got.
  CounterOfferChangeNoti: (push) => ({
    CounterOfferOrderMessage:
      Number(push.UserType) === 0
        ? pick(push, 'ShouHuoOrderNumber')
        : pick(push, 'FaHuoOrderNumber', 'ConfirmOrderNumber'),
  }),
  PurchaseOfferChangeNoti: (push) => ({ PurchaseOrderMessage: pick(push, 'ShouHuoOrderNumber') }),
  SellOfferChangeNoti: (push) => ({ SellOrderMessage: pick(push, 'FaHuoOrderNumber') }),
  RentOfferChangeNoti: (push) => ({ RentOrderMessage: pick(push, 'FaHuoOrderNumber') }),
  PushMessageNoti: (push) => ({ PushMessage: pick(push, 'SystemNumber', 'TradeNumber') }),
  GroupMessageNoti: (push) => ({ PushTeamMessageModel: pick(push, 'SPBNumber') }),
  RefreshCustomServiceBadge: ({ total: Total }) => ({ ConsultUnreadMsgInfo: pick({ Total }, 'Total') }),
  BargainMessageNoti: (push) => ({ PushBargainingMessageModel: pick(push, 'NoReadCount') }),
};

// A guest's request would open the login.
const load = () => void (session.isSignedIn && refetch(getOrderCounts));

const withNews = (counts: PushOrderCounts, changes: News): PushOrderCounts => ({
  ...counts,
  ...Object.fromEntries(
    Object.entries(changes).map(([group, numbers]) => [
      group,
      { ...counts[group as keyof PushOrderCounts], ...numbers },
    ]),
  ),
});

/** Puts the numbers of an event into the counts. When it has none, the counts are loaded again. */
function follow(changes: News): void {
  const hasNumbers = Object.values(changes).some((numbers) => Object.keys(numbers).length > 0);
  const game = getGame();
  const isDone = hasNumbers && editResponse(getOrderCounts, { gameId: game }, (counts) => withNews(counts, changes));
  if (!isDone) load();
}

const nothingUnread: Record<MessageKind, News> = {
  1: { PushMessage: { TradeNumber: 0 } },
  2: { PushMessage: { SystemNumber: 0 } },
  3: { PushTeamMessageModel: { SPBNumber: 0 } },
};

/** After the team's news were read, the server takes a moment to count again. */
const AFTER_READING = 800;

/** Keeps the counts current by push messages, and catches up on those that were missed. Returns how to stop it. */
export function followCounts(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const ends = [
    ...Object.entries(news).map(([name, changesOf]) =>
      listen(name as keyof AppEvents, (payload) => follow(changesOf((payload ?? {}) as Push))),
    ),
    listen('readList', (kind) => follow(nothingUnread[kind])),
    listen('GroupMessageReadNoti', () => {
      clearTimeout(timer);
      timer = setTimeout(load, AFTER_READING);
    }),
    connection.onReturn(load),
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
  const isIn = useIsSignedIn();
  const game = useGame();
  const { data, isChanging } = useApiQuery(getOrderCounts, { gameId: game }, { when: isIn, quiet: true, keep: true });
  return { counts: isIn ? data : undefined, isChanging };
}
