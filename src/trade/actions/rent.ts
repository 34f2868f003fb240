import { getTransferListing } from '@/core/api/market';
import { filled } from '@/core/helpers/checks';
import { unlessLeft } from '@/core/navigation/place';
import { callApi } from '@/core/net/callApi';
import { assetOf, isOwn, numberOf, type ListingRecord } from '@/trade/listings/listing';
import { needLogin, needNotRenting, needRealName, needSteamAccount } from './checks';
import type { SourceLabel } from '@/trade/listings/goodsPager';
import { Router } from '@/core/navigation/router';

/** Rents somebody's item. In the deposit-free zone it costs no rent. */
export async function rentListing(listing: ListingRecord, from: SourceLabel = ''): Promise<void> {
  needLogin();
  await needSteamAccount();
  const goodsInfo =
    from === '免租专区' ? { ...listing, RentMinDay: 8, RentPrice: 0, Price: 0, LongRentPrice: 0 } : listing;
  Router.push('/ConfirmRentOrder', { goodsInfo, from });
}

/**
 * The button of a rent transfer: its owner changes the price, others take over the lease. `isWhole`: it is the listing's detail. Lists have
 * fewer fields, or have them empty, also those that count for the price.
 */
export async function takeOverLease(listing: ListingRecord, isWhole = false): Promise<void> {
  needLogin(true);
  needNotRenting(listing);
  await needSteamAccount();
  if (isOwn(listing))
    return Router.push('/ShelfRentTransferGoodsView', {
      data: [{ AssetId: assetOf(listing), GoodsNum: numberOf(listing) }],
      isEdite: true,
    });
  await needRealName();
  const detail = !isWhole && (await unlessLeft(callApi(getTransferListing, { goodsNum: numberOf(listing) })));
  return Router.push('/ConfirmTransferOrder', { goodsInfo: { ...listing, ...filled(detail) } });
}
