import { change, read, type Page } from '@/core/contract';
import type { AssetPreview, GoodsTypeCondition } from '@/core/api/market';

/** An item of a package. */
export interface PackageItem extends Pick<
  AssetPreview,
  'Icon' | 'Property' | 'PaintWear' | 'Stickers' | 'Keychains' | 'PaintLabel' | 'PaintSeedLabel'
> {
  Name: string;
  /** It carries a name tag. */
  HasAlias: boolean;
}

/** Several items of one seller that are sold together. Prices in yuan. */
export interface PackageGoods<Item = PackageItem> {
  GoodsNum: string;
  Assets: Item[];
  /** Empty where no item has a wear. */
  AvgPaintWear: number | null;
  SellPrice: number;
  /** How far the price lies above the items' reference price, as a fraction; negative below it. */
  Discount: string;
  /** For each item. */
  AvgPrice: number;
  /** Of all items together. */
  RefPrice: number;
}

interface PackageConditions {
  GameId: string;
  // 0: no bound
  MinAssetCount: number | string;
  MaxAssetCount: number | string;
  MinAvgPaintWear: number | string;
  MaxAvgPaintWear: number | string;
  MinPrice: number | string;
  MaxPrice: number | string;
  PageIndex: number;
  PageSize: number;
}

/** By what is in them: part of any item's name, and types. */
interface PackageContents {
  GoodsName: string;
  GoodsType: GoodsTypeCondition[];
}

/** Packages of any items, or those with one item type. */
export type PackageQuery = PackageConditions & {
  /** "1": all items are of one type. */
  AssetGroupCount: '0' | '1';
  /** 0 default, 1 newest, 15 discount. */
  Sort: number;
  /** 1 ascending, 2 descending. */
  SortType: number;
} & (PackageContents | { HashName: string });

export const findPackages = read<PackageQuery, Page<PackageGoods>>('POST GoodsV2/QueryPackageGoods');

export interface OwnPackagesQuery extends PackageConditions, Partial<PackageContents> {
  /** The same numbers, as texts. */
  Sort: string;
  SortType: string;
}
/** The packages that the user sells. */
export const getSelfPackages = read<OwnPackagesQuery, Page<PackageGoods>>('POST GoodsV2/QuerySelfPackageGoods');

/** An item as the package's own page shows it. */
export interface PackageDetailItem extends PackageItem, Pick<AssetPreview, 'AssetId' | 'HashName' | 'GameId' | 'View'> {
  GoodsImg: string;
  /** Yuan; missing where the platform knows none. */
  RefPrice?: number;
}

export interface PackageDetail extends PackageGoods<PackageDetailItem> {
  /** 1 on sale, 2 ordered and not paid yet; otherwise it is gone. */
  Status: number;
  /** The viewer sells it. */
  IsOurGoods: boolean;
  /** Its items are shown as the viewer's own. */
  IsOurGoodsSelf?: boolean;
  Icon: string;
  GoodsImg: string;
}

export const getPackage = read<{ goodsNum: string }, PackageDetail>('GET GoodsV2/QueryPackageGoodsDetail');

/** Takes own packages off sale; returns whether it was done. */
export const takePackagesOff = change<{ GoodsNums: string[] }, boolean>('POST GoodsV2/DelistingGoodsV2', {
  failsIf: 'empty',
});
