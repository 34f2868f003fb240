import { getRentListing, getTransferListing } from '@/core/api/market';
import { filled } from '@/core/helpers/checks';
import { callApi, Failure } from '@/core/net/callApi';
import type { OpenPage } from '@/core/navigation/page';
import { assetOf, isOwn, numberOf, type ListingRecord } from '@/trade/listings/listing';
import { needLogin, needNotRenting, needRealName, needSteamAccount } from './checks';
import type { SourceLabel } from '@/trade/listings/goodsPager';
import { removeGone } from '@/trade/listings/removeListings';

/** A listing as its own page gets it. One that is gone leaves the lists, also when the user has gone elsewhere. */
function wholeOf(listing: ListingRecord, kind: 'rent' | 'transfer') {
  const goodsNum = numberOf(listing, kind === 'rent' ? 'rent' : 'buy');
  return callApi(kind === 'rent' ? getRentListing : getTransferListing, { goodsNum }).catch((error: unknown) => {
    if (error instanceof Failure && error.isGone) removeGone(kind, [goodsNum]);
    throw error;
  });
}

/** Rents somebody's item. In the deposit-free zone it costs no rent. */
export async function rentListing(page: OpenPage, listing: ListingRecord, from: SourceLabel = ''): Promise<void> {
  needLogin();
  await needSteamAccount(page);
  if (from === '免租专区') {
    const goodsInfo = { ...listing, RentMinDay: 8, RentPrice: 0, Price: 0, LongRentPrice: 0 };
    return page.push('/ConfirmRentOrder', { goodsInfo, from });
  }
  // Shops don't say for how many days their items can be rented.
  const isWhole = Number(listing.RentMaxDay) > 0;
  const detail = !isWhole && (await wholeOf(listing, 'rent'));
  return page.push('/ConfirmRentOrder', { goodsInfo: { ...listing, ...filled(detail) }, from });
}

/**
 * The button of a rent transfer: its owner changes the price, others take over the lease. `isWhole`: it is the listing's detail. Lists have
 * fewer fields, or have them empty, also those that count for the price.
 */
export async function takeOverLease(page: OpenPage, listing: ListingRecord, isWhole = false): Promise<void> {
  needLogin(true);
  needNotRenting(listing);
  await needSteamAccount(page);
  if (isOwn(listing))
    return page.push('/ShelfRentTransferGoodsView', {
      data: [{ AssetId: assetOf(listing), GoodsNum: numberOf(listing) }],
      isEdite: true,
    });
  await needRealName(page);
  const detail = !isWhole && (await wholeOf(listing, 'transfer'));
  return page.push('/ConfirmTransferOrder', { goodsInfo: { ...listing, ...filled(detail) } });
}
