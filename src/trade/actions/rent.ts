import { getTransferListing } from '@/core/api/market';
import { callApi } from '@/core/net/callApi';
import { assetOf, isOwn, numberOf, type ListingRecord } from '@/trade/listings/listing';
import { unlessLeft, needLogin, needNotRenting, needRealName, needSteamAccount } from './checks';
import type { SourceLabel } from '@/trade/listings/goodsPager';
import { Router } from '@/core/navigation/router';

/** Rents somebody's item. In the deposit-free zone it costs no rent. */
export function rentListing(listing: ListingRecord, from: SourceLabel = ''): void {
  needLogin();
  needSteamAccount();
  const goodsInfo = from === '免租专区' ? { ...listing, RentMinDay: 8, RentPrice: 0, Price: 0 } : listing;
  Router.push('/ConfirmRentOrder', { goodsInfo, from });
}

/** Takes over a lease; its owner changes the price instead. */
export async function takeOverLease(listing: ListingRecord): Promise<void> {
  needLogin(true);
  needNotRenting(listing);
  needSteamAccount();
  if (isOwn(listing))
    return Router.push('/ShelfRentTransferGoodsView', {
      data: [{ AssetId: assetOf(listing), GoodsNum: numberOf(listing) }],
      isEdite: true,
    });
  await needRealName();
  // Lists know less of a lease than its own page.
  const goodsInfo =
    listing.Total === undefined
      ? { ...listing, ...(await unlessLeft(callApi(getTransferListing, { goodsNum: numberOf(listing) }))) }
      : listing;
  return Router.push('/ConfirmTransferOrder', { goodsInfo });
}
