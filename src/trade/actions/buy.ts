import type { ListingRecord } from '@/trade/listings/listing';
import { isOwn, numberOf, priceOf } from '@/trade/listings/listing';
import { needLogin, needPreSaleLimit, needRealName, needSteamAccount, needStock } from './checks';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { shownFailure } from '@/core/net/callApi';
import { toMoney } from '@/core/helpers/money';
import { t } from '@/core/i18n/texts';
import { timeRemain } from '@/core/helpers/timeTexts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { changePreSalePrice } from './prices';

/*
 * What people do with listings: on their pages, in lists and shops. Run these in a `useAction`: whatever isn't fulfilled ends them,
 * after the user has been told.
 */

/** The cash desk for one listing, with what a share code takes off. */
export const payFor = (listing: ListingRecord, subsibyMoney = ''): Promise<void> =>
  getGotoCashDesk({
    type: 1,
    money: toMoney(priceOf(listing)),
    goodsNums: [numberOf(listing)],
    goodsImg: listing.Icon || listing.GoodsImg,
    subsibyMoney,
  });

/** Buys a listing of a list: if it is still there, the cash desk opens. The listing's own page also knows share codes: `useSubsidy`. */
export async function buyListing(listing: ListingRecord): Promise<void> {
  needLogin(true);
  needSteamAccount();
  await needStock(listing);
  await payFor(listing);
}

/** A listing in its cool-down: its owner changes the price, others go on to the order. */
export async function buyPreSale(listing: ListingRecord, from?: string): Promise<void> {
  needLogin(true);
  needSteamAccount();
  if (isOwn(listing)) return changePreSalePrice(listing, from);
  if (listing.IsBelong) {
    ToastUtil.showText(t('sy_presell_cannot_buy'));
    throw shownFailure();
  }
  await needRealName();
  await needPreSaleLimit();
  return Router.push('/ConfirmPreSellOrder', { goodsInfo: { ...listing, CDTime: timeRemain(listing.CDTime) } });
}

/** Buys a listing for a friend, who is chosen next. */
export function giveListing(listing: ListingRecord): void {
  needLogin();
  needSteamAccount();
  Router.push('/ConfirmBuyOrder', { goodsInfo: listing, orderBusiness: 'gift' });
}

/** Offers another price, paid up front, or talks about it with the seller. */
export function bargain(listing: ListingRecord, how: '/GoodsBargaining' | '/NegotiatingPrice'): void {
  needLogin();
  needSteamAccount();
  Router.navigate(how, { goodsInfo: listing });
}
