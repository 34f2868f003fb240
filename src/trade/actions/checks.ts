import { callApi, shownFailure } from '@/core/net/callApi';
import { checkStock } from '@/core/api/market';
import { checkPreSellLimit } from '@/core/api/verification';
import { emit } from '@/core/events';
import { checkSteamInfoAndNavigateToTipBindSteam } from '@/core/account/steam';
import { stored } from '@/core/store';
import { t, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { checkRealName } from '@/core/account/verification';
import { Router } from '@/core/navigation/router';
import { numberOf, type ListingRecord } from '@/trade/listings/listing';

/*
 * The steps before something is done with a listing. The first that isn't passed opens or says what mends it, and ends the action.
 * An action calls them in its own order, inside a `useAction`.
 */

function stop(reason?: TextKey): never {
  if (reason) ToastUtil.showText(t(reason));
  throw shownFailure();
}

/** Waits for an answer that decides what opens next. Who has gone elsewhere meanwhile wants nothing opened any more: the action ends. */
export async function unlessLeft<Read>(question: Promise<Read>): Promise<Read> {
  const screen = Router.getCurrentKey();
  const answer = await question;
  if (Router.getCurrentKey() !== screen) stop();
  return answer;
}

/** `isAutonomously`: afterwards the user is where he was, and nothing else that waited for a login goes on. */
export function needLogin(isAutonomously = false): void {
  if (stored.get('ISLOGIN')) return;
  Router.login(isAutonomously);
  stop();
}

export function needSteamAccount(): void {
  if (checkSteamInfoAndNavigateToTipBindSteam()) stop();
}

/** Who rents an item can't take over its lease. */
export function needNotRenting({ IsBuyer }: ListingRecord): void {
  if (IsBuyer) stop('already_renting');
}

export async function needRealName(): Promise<void> {
  if (!(await unlessLeft(checkRealName()))) stop('spb_auth_name_please');
}

/** Whether the user may still trade items in their cool-down. The server says more than yes or no by refusing. */
export async function needPreSaleLimit(): Promise<void> {
  if ((await unlessLeft(callApi(checkPreSellLimit))) !== true) stop();
}

/** Whether the listing can still be bought. If not, every open list lets it go. */
export async function needStock(listing: ListingRecord): Promise<void> {
  const num = numberOf(listing);
  const [found] = (await unlessLeft(callApi(checkStock, { GoodsNums: [num], SellType: 1 }))) ?? [];
  if (found?.CheckResult === true) return;
  emit('RemoveSellGoods', [num]);
  emit('UpdateCount');
  stop('sy_cannotbuy');
}
