import type { ListingRecord } from '@/trade/listings/listing';
import { isOwn, numberOf, priceOf } from '@/trade/listings/listing';
import { needLogin, needPreSaleLimit, needRealName, needSteamAccount, needStock } from './checks';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { shownFailure } from '@/core/net/callApi';
import { toMoney } from '@/core/helpers/money';
import { t } from '@/core/i18n/texts';
import { timeRemain } from '@/core/helpers/timeTexts';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { changePreSalePrice } from './prices';

/*
 * Actions on listings, for their pages, lists and shops. Run them in a `useAction`: if a check fails, it tells the user
 * and throws.
 */

/** Opens the cash desk for one listing. */
export const payFor = (page: OpenPage, listing: ListingRecord): Promise<void> =>
  getGotoCashDesk(page, {
    type: CashDeskType.buy,
    money: toMoney(priceOf(listing)),
    goodsNums: [numberOf(listing)],
    goodsImg: listing.Icon || listing.GoodsImg,
  });

let tappedLast: ListingRecord | undefined;

/** Buys a listing from a list. The listing's own page also offers the subsidy of a share code: `settleSubsidy`. */
export async function buyListing(page: OpenPage, listing: ListingRecord): Promise<void> {
  tappedLast = listing;
  needLogin(true);
  await needSteamAccount(page);
  await needStock(page, listing);
  // The cash desk doesn't name the listing. If it opened late, the user would take it for the one tapped since.
  if (tappedLast === listing) await payFor(page, listing);
}

/** The action of a pre-sale listing's button: its owner edits the price, others continue to the order. */
export async function buyPreSale(page: OpenPage, listing: ListingRecord, from?: string): Promise<void> {
  needLogin(true);
  await needSteamAccount(page);
  if (isOwn(listing)) return changePreSalePrice(page, listing, from);
  if (listing.IsBelong) {
    ToastUtil.showText(t('sy_presell_cannot_buy'));
    throw shownFailure();
  }
  await needRealName();
  await needPreSaleLimit();
  return page.push('/ConfirmPreSellOrder', { goodsInfo: { ...listing, CDTime: timeRemain(listing.CDTime) } });
}

/** Buys a listing as a gift. The friend is chosen on the next screen. */
export async function giveListing(page: OpenPage, listing: ListingRecord): Promise<void> {
  needLogin();
  await needSteamAccount(page);
  page.push('/ConfirmBuyOrder', { goodsInfo: listing, orderBusiness: 'gift' });
}

/** Makes a counter-offer that is paid up front, or opens the conversation with the seller. */
export async function bargain(
  page: OpenPage,
  listing: ListingRecord,
  how: '/GoodsBargaining' | '/NegotiatingPrice',
): Promise<void> {
  needLogin();
  await needSteamAccount(page);
  page.push(how, { goodsInfo: listing });
}
