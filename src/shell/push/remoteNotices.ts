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

/** What push notices about trades and accounts contain besides their type. */
interface NoticeDetails {
  UserId?: Id;
  /** "730" or "570". */
  GameId?: Id;
  /** 1 to 3 purchases, 4 counter-offers, 5 rentals. */
  TradeType?: number;
  /** 1 sells, or lets; 2 buys, or rents. */
  UserType?: number;
  OrderId?: string;
  SellGoodsID?: string;
}

/** What a tapped push notice opens. */
export interface NoticeGoal {
  /** The game of the trade. */
  game?: string;
  /** A tab. */
  tab?: '/HomeContainer' | '/StockContainer' | '/Sell';
  /** A page that is pushed on top. */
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
    // Numbers may be texts here, too.
    return details && typeof details === 'object' ? readFields(details) : undefined;
  } catch {
    return undefined;
  }
}

/** An order, or the list that contains it. */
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

/** What a tapped push notice opens for the signed-in user. */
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
      // It doesn't change the game.
      if (business === 4) return details ? (details.UserType === 2 ? counterOffers : offersToSeller) : home;
      if (business !== 2 && business !== 5) return undefined;
      // Orders open only for their own user.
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
 * One order takes the place of another, so that many tapped notices don't pile up, unless a price was typed there. A list stays below an order,
 * as it was filtered and scrolled.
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

/** Opens what a tapped push notice is about. */
function handleRemoteNoti(notice: RemoteNoticePayload): void {
  const goal = goalOf(notice, session.owner);
  if (!goal) return;
  const open = () => void openGoal(goal);
  if (goal.tab) leaveFor(goal.tab, open, goal.game);
  else open();
}

/** Handles push notices that are tapped while the app runs, and the one that has started it. */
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
      // There is nothing to open without a readable notice.
    }
  }, [started]);
}
