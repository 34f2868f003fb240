import { sameId, type Id } from '@/core/helpers/sameId';
import { callApi, emptyResponse, shownFailure } from '@/core/net/callApi';
import { checkStock, getSaleListing } from '@/core/api/market';
import { TradeType } from '@/core/api/orders';
import { checkPreSellLimit, getBusinessCertificate } from '@/core/api/verification';
import { checkSteamInfoAndNavigateToTipBindSteam, loadMissingSteamAccounts } from '@/core/account/steam';
import { session } from '@/core/login/session';
import { t, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { checkRealName } from '@/core/account/verification';
import { frontPage, type OpenPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { numberOf, type ListingRecord, type Side } from '@/trade/listings/listing';
import { findOwnOrders, pageOfOwn } from '@/trade/orders/ownOrder';
import { removeGone } from '@/trade/listings/removeListings';

/*
 * Checks before an action on a listing. If one fails, it shows the reason or opens the page that helps, and throws.
 * Actions call them in their own order, inside a `useAction`.
 */

/** Ends an action by throwing, after a toast with the reason. */
export function stop(reason?: TextKey): never {
  if (reason) ToastUtil.showText(t(reason));
  throw shownFailure();
}

/**
 * Opens the login for guests. `isAutonomously`: the login returns to this screen, and drops any other navigation that
 * waited for a login.
 */
export function needLogin(isAutonomously = false): void {
  if (session.isSignedIn) return;
  Router.login(isAutonomously);
  stop();
}

export async function needSteamAccount(page: OpenPage): Promise<void> {
  await loadMissingSteamAccounts();
  if (checkSteamInfoAndNavigateToTipBindSteam(page)) stop();
}

/** Stops the renter of an item, who can't take over its lease. */
export function needNotRenting({ IsBuyer }: ListingRecord): void {
  if (IsBuyer) stop('already_renting');
}

/** Needs a verified name. The toast links to the verification. */
export async function needRealName(reason: TextKey = 'spb_auth_name_please'): Promise<void> {
  if (await checkRealName()) return;
  ToastUtil.showLink(t(reason), () => frontPage().push('/RealNameAuth'));
  stop();
}

/** Needs a certificate for moving money: 0 in, 1 out. Opens the certification for other users. */
export async function needCertificate(page: OpenPage, Business: 0 | 1): Promise<void> {
  const isCovered = await callApi(getBusinessCertificate, { Business });
  if (isCovered === true) return;
  if (isCovered !== false) throw emptyResponse();
  page.push('/RealNameAuth');
  stop();
}

/** Checks the user's limit for trading items in their cool-down. */
export async function needPreSaleLimit(): Promise<void> {
  if ((await callApi(checkPreSellLimit)) !== true) stop('pre_sale_limit');
}

/** Returns the listings that are gone. The results don't name them, so if some are gone, each half is checked again. */
async function goneAmong(GoodsNums: Id[], SellType: 1 | 2): Promise<Id[]> {
  const results = await callApi(checkStock, { GoodsNums, SellType });
  if (!results?.[0]) throw emptyResponse();
  const isThere = ({ CheckResult }: { CheckResult: boolean }) => CheckResult === true;
  if (GoodsNums.length === 1) return isThere(results[0]) ? [] : GoodsNums;
  // With fewer results than listings, it is unclear which are gone. The payment request will tell.
  if (results.length !== GoodsNums.length || results.every(isThere)) return [];
  const middle = Math.ceil(GoodsNums.length / 2);
  const halves = [GoodsNums.slice(0, middle), GoodsNums.slice(middle)];
  return (await Promise.all(halves.map((half) => goneAmong(half, SellType)))).flat();
}

/**
 * Returns the listings that can't be bought or rented any more. All open lists remove them, even if the user has left.
 */
async function findGone(listings: readonly ListingRecord[], side: Side = 'buy'): Promise<Id[]> {
  const gone = await goneAmong(
    listings.map((listing) => numberOf(listing, side)),
    side === 'rent' ? 2 : 1,
  );
  if (gone.length) removeGone(side === 'rent' ? 'rent' : 'sale', gone);
  return gone;
}

/**
 * If the user has ordered the missing listings themselves, opens that order, so that they don't think that somebody
 * else has bought them.
 */
async function needNoOrder(page: OpenPage, gone: readonly Id[]): Promise<void> {
  const order = pageOfOwn(await findOwnOrders(gone));
  if (!order) return;
  page.push(...(order as [never, never]));
  stop('listing_ordered');
}

/**
 * Whether a private listing only has a new price. Its old number still finds it, so its page can load the new listing.
 */
async function isRepriced({ IsSecret, ...listing }: ListingRecord): Promise<boolean> {
  if (!IsSecret) return false;
  const num = numberOf(listing);
  const found = await callApi(getSaleListing, { goodsNum: num }, { quiet: true }).catch(() => listing);
  return !sameId(numberOf(found), num);
}

/** Checks that the listing can still be bought or rented. */
export async function needStock(page: OpenPage, listing: ListingRecord, side?: Side): Promise<void> {
  const gone = await findGone([listing], side);
  if (!gone.length) return;
  if (side === 'rent') stop('sy_cannotrent');
  await needNoOrder(page, gone);
  stop((await isRepriced(listing)) ? 'listing_repriced' : 'sy_cannotbuy');
}

/**
 * Checks that all listings can still be bought, since they are only sold together. `remove` removes the missing ones,
 * so that the user sees the new total.
 */
export async function needAllInStock(
  page: OpenPage,
  listings: readonly ListingRecord[],
  remove: (gone: readonly Id[]) => void,
): Promise<void> {
  // The server can't check resales of items that haven't been delivered yet.
  const checked = listings.filter(({ TradeType: type }) => type !== TradeType.resale);
  const gone = checked.length ? await findGone(checked) : [];
  if (!gone.length) return;
  if (gone.length === checked.length) await needNoOrder(page, gone);
  remove(gone);
  ToastUtil.showText(t('some_gone', { count: gone.length }));
  throw shownFailure();
}
