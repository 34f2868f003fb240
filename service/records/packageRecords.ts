import type { PackageDetail, PackageDetailItem, PackageGoods } from '@/trade/packages/api';
import type { Visit } from '../core/dispatch';
import { itemsOf, type Asset, type Listing } from '../world';
import { previewRecord } from './listingRecords';
import { iconOf, yuan } from './records';

/** The average wear of a package's items; `undefined` where none has any. */
export function averageWear(listing: Listing): number | undefined {
  const wears = itemsOf(listing).flatMap(({ wear }) => wear ?? []);
  return wears.length ? Number((wears.reduce((sum, wear) => sum + wear, 0) / wears.length).toFixed(6)) : undefined;
}

/** What the items of a package are worth together, in fen. */
const worthOfItems = (listing: Listing): number => itemsOf(listing).reduce((sum, { type }) => sum + type.price, 0);

/** How far the price lies above what the items are worth. */
export const discountOf = (listing: Listing): number => Number((listing.price / worthOfItems(listing) - 1).toFixed(4));

function itemRecord(asset: Asset, visit: Visit): PackageDetailItem {
  const { GoodsName, FrauDwarnings, ...facts } = previewRecord(asset, visit);
  return {
    ...facts,
    Name: GoodsName,
    HasAlias: !!FrauDwarnings,
    GoodsImg: facts.Icon,
    RefPrice: yuan(asset.type.price),
  };
}

export function packageRecord(listing: Listing, visit: Visit): PackageGoods<PackageDetailItem> {
  const items = itemsOf(listing);
  return {
    GoodsNum: listing.num,
    Assets: items.map((asset) => itemRecord(asset, visit)),
    AvgPaintWear: averageWear(listing) ?? '',
    SellPrice: yuan(listing.price),
    Discount: discountOf(listing),
    AvgPrice: yuan(listing.price / items.length),
    RefPrice: yuan(worthOfItems(listing)),
  };
}

const statuses: Partial<Record<Listing['state'], number>> = { live: 1, ordered: 2 };

export function packageDetail(listing: Listing, visit: Visit): PackageDetail {
  const isOwn = listing.seller === visit.user;
  const icon = iconOf(listing.asset.type);
  return {
    ...packageRecord(listing, visit),
    Status: statuses[listing.state] ?? 0,
    IsOurGoods: isOwn,
    IsOurGoodsSelf: isOwn,
    Icon: icon,
    GoodsImg: icon,
  };
}
