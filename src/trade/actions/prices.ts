import { getSaleListing } from '@/core/api/market';
import { callApi } from '@/core/net/callApi';
import type { OpenPage } from '@/core/navigation/page';
import { assetOf, depositOf, noteOf, numberOf, priceOf, type ListingRecord, type Side } from '@/trade/listings/listing';
import { needLogin, needPreSaleLimit, needSteamAccount } from './checks';

/** Opens the price editor for listings, or for merged rows of the user's own lists. */
export const editPrices = (page: OpenPage, editData: readonly object[], from?: string): void =>
  page.push('/RentAndSaleListView', { editData, editPrice: true, from });

/** Changes the price of an own listing on sale or for rent. */
export async function changePrice(
  page: OpenPage,
  listing: ListingRecord,
  side: Side = 'buy',
  from?: string,
): Promise<void> {
  needLogin();
  await needSteamAccount(page);
  const price = priceOf(listing, side);
  if (side === 'rent' && listing.Source === 2)
    return page.push('/PreSaleShelvesView', { editData: [listing], editPrice: true, from });
  const Description = noteOf(listing, side);
  const deposit = side === 'rent' && { Deposits: depositOf(listing) };
  return editPrices(page, [{ ...listing, MarkPrice: price, Price: price, Description, ...deposit }], from);
}

export async function changePrivatePrice(page: OpenPage, listing: ListingRecord): Promise<void> {
  needLogin();
  await needSteamAccount(page);
  page.push('/PrivateShelfView', { data: [listing], editPrice: true });
}

/** Edits the price of an own pre-sale listing. Resales have an editor of their own. */
export async function changePreSalePrice(page: OpenPage, listing: ListingRecord, from?: string): Promise<void> {
  needLogin(true);
  await needSteamAccount(page);
  await needPreSaleLimit();
  // The editors read the item's details from `Asset`, as in an order.
  const order = { ...listing, Asset: { ...listing, AssetId: assetOf(listing) } };
  if (listing.TradeType !== 7) return page.push('/PreSaleShelvesView', { editData: [order], editPrice: true, from });
  // Price and description are saved together, so the current ones are loaded first: another phone may have changed one
  // of them.
  const now = await callApi(getSaleListing, { goodsNum: numberOf(listing) });
  return page.push('/OrderResellChangePrice', {
    orderDetail: { ...order, GoodsNum: now.GoodsNum, SellGoodsNum: now.SellGoodsNum },
    price: listing.BuyAmount,
    resellPrice: priceOf(now),
    remark: noteOf(now),
    isEdit: true,
  });
}
