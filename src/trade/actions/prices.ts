import { assetOf, noteOf, priceOf, type ListingRecord, type Side } from '@/trade/listings/listing';
import { needLogin, needPreSaleLimit, needSteamAccount } from './checks';
import { Router } from '@/core/navigation/router';

/** Opens the price editor for records as it takes them: listings, or groups of items of one's own lists. */
export const editPrices = (editData: readonly object[], from?: string): void =>
  Router.push('/RentAndSaleListView', { editData, editPrice: true, from });

/** Changes the price of an own listing on sale or for rent. */
export function changePrice(listing: ListingRecord, side: Side = 'buy', from?: string): void {
  needLogin();
  needSteamAccount();
  const price = priceOf(listing, side);
  if (side === 'rent' && listing.Source === 2)
    return Router.push('/PreSaleShelvesView', { editData: [listing], editPrice: true, from });
  return editPrices([{ ...listing, MarkPrice: price, Price: price, Description: noteOf(listing) }], from);
}

/** Changes the price of an own listing that only its link leads to. */
export function changePrivatePrice(listing: ListingRecord): void {
  needLogin();
  needSteamAccount();
  Router.push('/PrivateShelfView', { data: [listing], editPrice: true });
}

/** Changes the price of an own pre-sale listing; a bought one that is offered again has an editor of its own. */
export async function changePreSalePrice(listing: ListingRecord, from?: string): Promise<void> {
  needLogin(true);
  needSteamAccount();
  await needPreSaleLimit();
  // As an order carries its item: the listing holds the facts about it.
  const order = { ...listing, Asset: { ...listing, AssetId: assetOf(listing) } };
  if (listing.TradeType !== 7) return Router.push('/PreSaleShelvesView', { editData: [order], editPrice: true, from });
  return Router.push('/OrderResellChangePrice', {
    orderDetail: order,
    price: listing.BuyAmount,
    resellPrice: priceOf(listing),
    remark: noteOf(listing),
    isEdit: true,
  });
}
