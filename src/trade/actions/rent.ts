import { getRentListing, getTransferListing } from '@/core/api/market';
import { filled } from '@/core/helpers/checks';
import { callApi, Failure } from '@/core/net/callApi';
import type { OpenPage } from '@/core/navigation/page';
import { assetOf, isOwn, numberOf, type ListingRecord } from '@/trade/listings/listing';
import { needLogin, needNotRenting, needRealName, needSteamAccount } from './checks';
import type { SourceLabel } from '@/trade/listings/goodsPager';
import { removeGone } from '@/trade/listings/removeListings';

/** Loads the full record of a listing. If it is gone, all lists remove it, even if the user has left. */
function wholeOf(listing: ListingRecord, kind: 'rent' | 'transfer') {
  const goodsNum = numberOf(listing, kind === 'rent' ? 'rent' : 'buy');
  return callApi(kind === 'rent' ? getRentListing : getTransferListing, { goodsNum }).catch((error: unknown) => {
    if (error instanceof Failure && error.isGone) removeGone(kind, [goodsNum]);
    throw error;
  });
}

/** Rents an item. In the rent-free zone it costs no rent. */
export async function rentListing(page: OpenPage, listing: ListingRecord, from: SourceLabel = ''): Promise<void> {
  needLogin();
  await needSteamAccount(page);
  if (from === '免租专区') {
    const goodsInfo = { ...listing, RentMinDay: 8, RentPrice: 0, Price: 0, LongRentPrice: 0 };
    return page.push('/ConfirmRentOrder', { goodsInfo, from });
  }
  // Listings from shops lack the longest lease, so their full record is loaded.
  const isWhole = Number(listing.RentMaxDay) > 0;
  const detail = !isWhole && (await wholeOf(listing, 'rent'));
  return page.push('/ConfirmRentOrder', { goodsInfo: { ...listing, ...filled(detail) }, from });
}

/**
 * The action of a rent transfer's button: its owner edits the price, others buy the lease. `isWhole`: the record is
 * complete. In lists, fields are missing or empty, including some that the price depends on.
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
  await needRealName();
  const detail = !isWhole && (await wholeOf(listing, 'transfer'));
  return page.push('/ConfirmTransferOrder', { goodsInfo: { ...listing, ...filled(detail) } });
}
