import { change, read, type Page } from '@/core/contract';
import type { AssetPreview, GoodsTypeCondition } from '@/core/api/market';

export interface PackageItem extends Pick<
  AssetPreview,
  'Icon' | 'Property' | 'PaintWear' | 'Stickers' | 'Keychains' | 'PaintLabel' | 'PaintSeedLabel'
> {
  Name: string;
  /** The item has a name tag. */
  HasAlias: boolean;
}

/** Several items that a seller sells together. Prices in yuan. */
export interface PackageGoods<Item = PackageItem> {
  GoodsNum: string;
  Assets: Item[];
  /** `null` if no item has a wear. */
  AvgPaintWear: number | null;
  SellPrice: number;
  /** The difference to the items' reference price as a fraction; negative if the package is cheaper. */
  Discount: string;
  /** The price per item. */
  AvgPrice: number;
  /** The sum of the reference prices. */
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

/** Conditions for the items: a part of a name, and types. */
interface PackageContents {
  GoodsName: string;
  GoodsType: GoodsTypeCondition[];
}

/** The query for packages, of any items or with a certain item type. */
export type PackageQuery = PackageConditions & {
  /** "1" only finds packages whose items are all of one type. */
  AssetGroupCount: '0' | '1';
  /** 0 default, 1 newest, 15 discount. */
  Sort: number;
  /** 1 ascending, 2 descending. */
  SortType: number;
} & (PackageContents | { HashName: string });

export const findPackages = read<PackageQuery, Page<PackageGoods>>('POST GoodsV2/QueryPackageGoods');

export interface OwnPackagesQuery extends PackageConditions, Partial<PackageContents> {
  /** The same values as in `PackageQuery`, but as texts. */
  Sort: string;
  SortType: string;
}
/** The packages that the user sells. */
export const getSelfPackages = read<OwnPackagesQuery, Page<PackageGoods>>('POST GoodsV2/QuerySelfPackageGoods');

/** An item on the page of its package. */
export interface PackageDetailItem extends PackageItem, Pick<AssetPreview, 'AssetId' | 'HashName' | 'GameId' | 'View'> {
  GoodsImg: string;
  /** In yuan; missing if the platform has no reference price. */
  RefPrice?: number;
}

export interface PackageDetail extends PackageGoods<PackageDetailItem> {
  /** 1 on sale, 2 ordered but not paid. In any other state it is gone. */
  Status: number;
  /** The viewer is the seller. */
  IsOurGoods: boolean;
  /** The items are shown as the viewer's own. */
  IsOurGoodsSelf?: boolean;
  Icon: string;
  GoodsImg: string;
}

export const getPackage = read<{ goodsNum: string }, PackageDetail>('GET GoodsV2/QueryPackageGoodsDetail');

/** Takes own packages off sale. Returns whether it has worked. */
export const takePackagesOff = change<{ GoodsNums: string[] }, boolean>('POST GoodsV2/DelistingGoodsV2', {
  failsIf: 'empty',
});
