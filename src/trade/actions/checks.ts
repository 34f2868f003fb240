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
import type { OpenPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { numberOf, type ListingRecord, type Side } from '@/trade/listings/listing';
import { findOwnOrders, pageOfOwn } from '@/trade/orders/ownOrder';
import { removeGone } from '@/trade/listings/removeListings';

/*
 * Checks before something is done with a listing. The first that fails opens or says what helps, and ends the action by throwing.
 * An action calls them in its own order, inside a `useAction`.
 */

/** Ends an action, and says why. */
export function stop(reason?: TextKey): never {
  if (reason) ToastUtil.showText(t(reason));
  throw shownFailure();
}

/** `isAutonomously`: the login returns to this screen, and nothing else that waited for a login goes on. */
export function needLogin(isAutonomously = false): void {
  if (session.isSignedIn) return;
  Router.login(isAutonomously);
  stop();
}

export async function needSteamAccount(page: OpenPage): Promise<void> {
  await loadMissingSteamAccounts();
  if (checkSteamInfoAndNavigateToTipBindSteam(page)) stop();
}

/** The renter of an item can't take over its lease. */
export function needNotRenting({ IsBuyer }: ListingRecord): void {
  if (IsBuyer) stop('already_renting');
}

/** The toast leads to the certification. */
export async function needRealName(page: OpenPage, reason: TextKey = 'spb_auth_name_please'): Promise<void> {
  if (await checkRealName()) return;
  ToastUtil.showLink(t(reason), () => Router.push('/RealNameAuth'));
  stop();
}

/** Money moves only for certified users: 0 in, 1 out. The others get to the certification. */
export async function needCertificate(page: OpenPage, Business: 0 | 1): Promise<void> {
  const isCovered = await callApi(getBusinessCertificate, { Business });
  if (isCovered === true) return;
  if (isCovered !== false) throw emptyResponse();
  page.push('/RealNameAuth');
  stop();
}

/** Whether the user may still trade items in their cool-down. */
export async function needPreSaleLimit(): Promise<void> {
  if ((await callApi(checkPreSellLimit)) !== true) stop('pre_sale_limit');
}

/** Which of them are gone. The results don't say whose they are: where some are gone, it asks again for each half. */
async function goneAmong(GoodsNums: Id[], SellType: 1 | 2): Promise<Id[]> {
  const results = await callApi(checkStock, { GoodsNums, SellType });
  if (!results?.[0]) throw emptyResponse();
  const isThere = ({ CheckResult }: { CheckResult: boolean }) => CheckResult === true;
  if (GoodsNums.length === 1) return isThere(results[0]) ? [] : GoodsNums;
  // Fewer results leave open what became of the others. The payment finds out.
  if (results.length !== GoodsNums.length || results.every(isThere)) return [];
  const middle = Math.ceil(GoodsNums.length / 2);
  const halves = [GoodsNums.slice(0, middle), GoodsNums.slice(middle)];
  return (await Promise.all(halves.map((half) => goneAmong(half, SellType)))).flat();
}

/** Which listings can't be bought or rented any more. Every open list removes them, also when the user has gone elsewhere. */
async function findGone(listings: readonly ListingRecord[], side: Side = 'buy'): Promise<Id[]> {
  const gone = await goneAmong(
    listings.map((listing) => numberOf(listing, side)),
    side === 'rent' ? 2 : 1,
  );
  if (gone.length) removeGone(side === 'rent' ? 'rent' : 'sale', gone);
  return gone;
}

/** Whoever has ordered what is gone now mustn't take it for sold to somebody else: this leads to their order. */
async function needNoOrder(page: OpenPage, gone: readonly Id[]): Promise<void> {
  const order = pageOfOwn(await findOwnOrders(gone));
  if (!order) return;
  page.push(...(order as [never, never]));
  stop('listing_ordered');
}

/** A private sale with a new price is still found by its old number. Its page, which has lost that listing, loads the new one. */
async function isRepriced({ IsSecret, ...listing }: ListingRecord): Promise<boolean> {
  if (!IsSecret) return false;
  const num = numberOf(listing);
  const found = await callApi(getSaleListing, { goodsNum: num }, { quiet: true }).catch(() => listing);
  return !sameId(numberOf(found), num);
}

/** Whether the listing can still be bought or rented. */
export async function needStock(page: OpenPage, listing: ListingRecord, side?: Side): Promise<void> {
  const gone = await findGone([listing], side);
  if (!gone.length) return;
  if (side === 'rent') stop('sy_cannotrent');
  await needNoOrder(page, gone);
  stop((await isRepriced(listing)) ? 'listing_repriced' : 'sy_cannotbuy');
}

/** Whether all of them can still be bought: they are sold together or not at all. `remove` takes out the others, and the user sees the new total. */
export async function needAllInStock(
  page: OpenPage,
  listings: readonly ListingRecord[],
  remove: (gone: readonly Id[]) => void,
): Promise<void> {
  // The server doesn't check what its buyer sells on before the delivery.
  const checked = listings.filter(({ TradeType: type }) => type !== TradeType.resale);
  const gone = checked.length ? await findGone(checked) : [];
  if (!gone.length) return;
  if (gone.length === checked.length) await needNoOrder(page, gone);
  remove(gone);
  ToastUtil.showText(t('some_gone', { count: gone.length }));
  throw shownFailure();
}
