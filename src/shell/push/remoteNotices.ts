import { sameId, type Id } from '@/core/helpers/sameId';
import { useEffect } from 'react';
import { openIn, selectGame } from '@/core/account/selectedGame';
import { getSaleListing } from '@/core/api/market';
import { callApi } from '@/core/net/callApi';
import { useEvent, type RemoteNoticePayload } from '@/core/events';
import { readFields } from '@/core/numberFields';
import { AppScheme } from '@/core/settings';
import { session } from '@/core/login/session';
import { stored, useStored } from '@/core/store';
import { hasEntered, leaveFor } from '@/core/navigation/leaving';
import { Router, type RouteName } from '@/core/navigation/router';
import { fromAnywhere, openURL } from '@/trade/links/links';
import { withLoading } from '@/trade/links/withLoading';

/** The fields of a notification about trades and accounts, besides its type. */
interface NoticeDetails {
  UserId?: Id;
  /** The game's Steam id: "730" or "570". */
  GameId?: Id;
  /** 1 to 3 for purchases, 4 for counter-offers, 5 for rents. */
  TradeType?: number;
  /** 1 for the seller or owner, 2 for the buyer or renter. */
  UserType?: number;
  OrderId?: string;
  SellGoodsID?: string;
}

/** The target of a tapped notification. */
export interface NoticeGoal {
  /** The game of the trade. */
  game?: string;
  /** A tab to select. */
  tab?: '/HomeContainer' | '/StockContainer' | '/Sell';
  /** A page to open above the tab. */
  page?: RouteName;
  params?: Record<string, unknown>;
  /** The number of a listing on sale. */
  listing?: string;
  link?: string;
}

const home: NoticeGoal = { tab: '/HomeContainer' };
const counterOffers: NoticeGoal = { page: '/OrderCounterOfferListController', params: { roleType: 0, orderType: [4] } };
const offersToSeller: NoticeGoal = { tab: '/Sell', params: { selectPos: 'offers' } };

function readDetails(text: string | undefined): NoticeDetails | undefined {
  try {
    const details: unknown = JSON.parse(text ?? '');
    // Numbers may also be texts here.
    return details && typeof details === 'object' ? readFields(details) : undefined;
  } catch {
    return undefined;
  }
}

/** The page of an order, or the list that contains it. */
function orderGoal({ TradeType, UserType, OrderId }: NoticeDetails, isList: boolean): NoticeGoal {
  const isSeller = UserType === 1;
  const kind = TradeType ?? 0;
  const order = { orderId: OrderId, orderType: kind };
  const [seller, renter] = [isSeller ? 1 : 0, isSeller ? 2 : 1];
  if (kind >= 1 && kind <= 3)
    return isList
      ? { page: '/OrderBuyListController', params: { roleType: seller, index: 0 } }
      : { page: '/OrderBuyDetail', params: { ...order, roleType: seller } };
  if (kind === 5)
    return isList
      ? { page: '/OrderRentListController', params: { roleType: renter } }
      : { page: '/OrderRentDetail', params: { ...order, roleType: renter } };
  if (kind !== 4) return {};
  if (!isList) return { page: '/OrderCounterOfferDetail', params: { ...order, roleType: seller } };
  return UserType === 2 ? counterOffers : offersToSeller;
}

/** The target of a tapped notification for the signed-in user. */
export function goalOf(
  { sysType, businessId, ExtendInfo }: RemoteNoticePayload,
  userId: string | undefined,
): NoticeGoal | undefined {
  const business = Number(businessId);
  switch (String(sysType)) {
    case '1': {
      const details = readDetails(ExtendInfo);
      if (business === 1) return home;
      if (business === 3) return { tab: '/StockContainer' };
      // Counter-offers don't select their game.
      if (business === 4) return details ? (details.UserType === 2 ? counterOffers : offersToSeller) : home;
      if (business !== 2 && business !== 5) return undefined;
      // An order only opens for its own user.
      if (!details || !userId || !sameId(details.UserId, userId)) return home;
      return { game: String(details.GameId), ...orderGoal(details, business === 5) };
    }
    case '2': {
      const listing = readDetails(ExtendInfo)?.SellGoodsID;
      if (business === 3) return listing ? { listing } : undefined;
      return (
        { 1: { page: '/MoreSteamAccountManager' }, 2: home, 5: { page: '/StudentAuth' } } as Record<number, NoticeGoal>
      )[business];
    }
    case '100':
      return ExtendInfo?.startsWith(AppScheme) && ExtendInfo.includes('customPage') ? { link: ExtendInfo } : undefined;
    case '9999999':
      return home;
    default:
      return undefined;
  }
}

/**
 * Whether the page replaces the current one. Orders replace each other, so that many notifications don't pile up,
 * unless the user has typed a price there. A list stays below an order, with its filter and scroll position.
 */
function isReplaced(page: RouteName): boolean {
  const front = Router.getCurrentRouteName() ?? '';
  const isOfOrders =
    [front, page].every((name) => name.startsWith('/Order')) && (front.endsWith('Detail') || front === page);
  return isOfOrders && !hasEntered({ key: Router.getCurrentKey()! });
}

const openListing = (goodsNum: string) =>
  withLoading(async () => {
    const goodsInfo = await callApi(getSaleListing, { goodsNum });
    Router.push('/GoodsDetail', { goodsInfo, type: 'buy', from: '首页' });
  });

async function openGoal({ game, tab, page, params, link, listing }: NoticeGoal): Promise<void> {
  if (tab) {
    if (game) selectGame(game);
    Router.navigate(tab, params as never);
  }
  if (page) openIn(game, () => (isReplaced(page) ? Router.replace : Router.push)(page, params as never));
  if (link) await openURL(link, fromAnywhere);
  if (listing) await openListing(listing);
}

/** Opens the target of a tapped notification. */
function handleRemoteNoti(notice: RemoteNoticePayload): void {
  const goal = goalOf(notice, session.owner);
  if (!goal) return;
  const open = () => void openGoal(goal);
  if (goal.tab) leaveFor(goal.tab, open, goal.game);
  else open();
}

/** Handles notifications that are tapped while the app is running, and the one that has started it. */
export function useRemoteNotices(): void {
  useEvent('SendRemoteNoti', handleRemoteNoti);
  const started = useStored('UmengPush');
  useEffect(() => {
    if (!started) return;
    stored.set('UmengPush', '');
    try {
      const { extra } = JSON.parse(started) as { extra?: RemoteNoticePayload };
      if (extra) Router.whenReady(() => handleRemoteNoti(extra));
    } catch {
      // An unreadable notification has no target.
    }
  }, [started]);
}
