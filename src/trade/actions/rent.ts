import { getTransferListing } from '@/core/api/market';
import { ask } from '@/core/ask';
import { assetOf, isOwn, numberOf, type ListingRecord } from '@/trade/listing';
import { askHere, needLogin, needNotRenting, needRealName, needSteamAccount } from '@/trade/checks';
import type { SourceLabel } from '@/trade/goodsPager';
import { Router } from '@/shell/router';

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
  if (isOwn(listing)) return Router.push('/ShelfRentTransferGoodsView', { data: [{ AssetId: assetOf(listing), GoodsNum: numberOf(listing) }], isEdite: true });
  await needRealName();
  // Lists know less of a lease than its own page.
  const goodsInfo = listing.Total === undefined ? { ...listing, ...(await askHere(ask(getTransferListing, { goodsNum: numberOf(listing) }))) } : listing;
  return Router.push('/ConfirmTransferOrder', { goodsInfo });
}
