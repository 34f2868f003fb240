import type { PackageDetail, PackageDetailItem, PackageGoods, PackageItem } from '@/trade/packages/api';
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

function itemRecord(asset: Asset, visit: Visit): PackageItem {
  const facts = previewRecord(asset, visit);
  const { GoodsName: Name, Icon, Property, PaintWear, Stickers, Keychains, PaintLabel, PaintSeedLabel } = facts;
  const HasAlias = !!facts.FrauDwarnings;
  return { Name, Icon, Property, HasAlias, PaintWear, Stickers, Keychains, PaintLabel, PaintSeedLabel };
}

function itemDetail(asset: Asset, visit: Visit): PackageDetailItem {
  const { AssetId, HashName, GameId, Icon: GoodsImg, View } = previewRecord(asset, visit);
  return { ...itemRecord(asset, visit), AssetId, HashName, GameId, GoodsImg, View, RefPrice: yuan(asset.type.price) };
}

export function packageRecord(listing: Listing, visit: Visit): PackageGoods {
  const items = itemsOf(listing);
  return {
    GoodsNum: listing.num,
    Assets: items.map((asset) => itemRecord(asset, visit)),
    AvgPaintWear: averageWear(listing) ?? null,
    SellPrice: yuan(listing.price),
    Discount: String(discountOf(listing)),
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
    Assets: itemsOf(listing).map((asset) => itemDetail(asset, visit)),
    Status: statuses[listing.state] ?? 0,
    IsOurGoods: isOwn,
    IsOurGoodsSelf: isOwn,
    Icon: icon,
    GoodsImg: icon,
  };
}
