import { getRentListing, getTransferListing } from '@/core/api/market';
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
  if (from === '免租专区') {
    const goodsInfo = { ...listing, RentMinDay: 8, RentPrice: 0, Price: 0, LongRentPrice: 0 };
    return Router.push('/ConfirmRentOrder', { goodsInfo, from });
  }
  // Shops don't say for how many days their items can be rented.
  const isWhole = Number(listing.RentMaxDay) > 0;
  const detail = !isWhole && (await unlessLeft(callApi(getRentListing, { goodsNum: numberOf(listing, 'rent') })));
  return Router.push('/ConfirmRentOrder', { goodsInfo: { ...listing, ...filled(detail) }, from });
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
