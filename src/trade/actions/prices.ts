import { getSaleListing } from '@/core/api/market';
import { unlessLeft } from '@/core/navigation/place';
import { callApi } from '@/core/net/callApi';
import { assetOf, depositOf, noteOf, numberOf, priceOf, type ListingRecord, type Side } from '@/trade/listings/listing';
import { needLogin, needPreSaleLimit, needSteamAccount } from './checks';
import { Router } from '@/core/navigation/router';

/** Opens the price editor for listings, or for groups of items from one's own lists. */
export const editPrices = (editData: readonly object[], from?: string): void =>
  Router.push('/RentAndSaleListView', { editData, editPrice: true, from });

/** Changes the price of an own listing on sale or for rent. */
export async function changePrice(listing: ListingRecord, side: Side = 'buy', from?: string): Promise<void> {
  needLogin();
  await needSteamAccount();
  const price = priceOf(listing, side);
  if (side === 'rent' && listing.Source === 2)
    return Router.push('/PreSaleShelvesView', { editData: [listing], editPrice: true, from });
  const Description = noteOf(listing, side);
  const deposit = side === 'rent' && { Deposits: depositOf(listing) };
  return editPrices([{ ...listing, MarkPrice: price, Price: price, Description, ...deposit }], from);
}

/** Changes the price of an own private listing. */
export async function changePrivatePrice(listing: ListingRecord): Promise<void> {
  needLogin();
  await needSteamAccount();
  Router.push('/PrivateShelfView', { data: [listing], editPrice: true });
}

/** Changes the price of an own pre-sale listing. The resale of a bought one has its own editor. */
export async function changePreSalePrice(listing: ListingRecord, from?: string): Promise<void> {
  needLogin(true);
  await needSteamAccount();
  await needPreSaleLimit();
  // The editors read the item's facts from `Asset`, as in an order.
  const order = { ...listing, Asset: { ...listing, AssetId: assetOf(listing) } };
  if (listing.TradeType !== 7) return Router.push('/PreSaleShelvesView', { editData: [order], editPrice: true, from });
  // Price and description are sent together, and another phone may have changed one of them.
  const now = await unlessLeft(callApi(getSaleListing, { goodsNum: numberOf(listing) }));
  return Router.push('/OrderResellChangePrice', {
    orderDetail: { ...order, GoodsNum: now.GoodsNum, SellGoodsNum: now.SellGoodsNum },
    price: listing.BuyAmount,
    resellPrice: priceOf(now),
    remark: noteOf(now),
    isEdit: true,
  });
}
