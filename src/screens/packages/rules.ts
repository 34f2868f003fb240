import type { TextKey } from '@/core/i18n/texts';
import type { PackageDetail, PackageDetailItem } from '@/trade/packages/api';

/** Items of one type, with the ids of all of them. */
export interface MergedItem extends PackageDetailItem {
  items: string[];
}

/** One row for each item type, in the order of their first items. */
export function mergeAssetsByHashName(assets: readonly PackageDetailItem[]): MergedItem[] {
  const rows = new Map<string, MergedItem>();
  for (const asset of assets) {
    const row = rows.get(asset.HashName);
    if (row) row.items.push(asset.AssetId);
    else rows.set(asset.HashName, { ...asset, items: [asset.AssetId] });
  }
  return [...rows.values()];
}

const worth = ({ RefPrice }: PackageDetailItem) => RefPrice || 0;

/** Sorts the items by value, the most valuable ones first. */
export const sortedArrayRefPrice = <Item extends PackageDetailItem>(items: readonly Item[]): Item[] =>
  [...items].sort((one, other) => worth(other) - worth(one));

/** The most valuable item, which names the package when it is shared; the last one if several cost the same. */
export const getMostPrice = (assets: readonly PackageDetailItem[]): PackageDetailItem | undefined =>
  assets.reduce<PackageDetailItem | undefined>(
    (most, asset) => (most && worth(most) > worth(asset) ? most : asset),
    undefined,
  );

/** Why the package can't be bought, repriced or taken off sale. */
export const refusalOf = ({ Status }: Pick<PackageDetail, 'Status'>): TextKey | undefined =>
  Status === 2 ? 'package_in_trade' : Status === 1 ? undefined : 'package_gone';
