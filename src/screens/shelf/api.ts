import { get, post, type Nothing } from '@/core/contract';

/** Sells items together, at one price in yuan. */
export const publicPackageGoods = post<
  { SellPrice: string; SellDescription: ''; Assets: readonly { StockId: string }[] },
  unknown
>('GoodsV2/PublicPackageGoods');

export const setPackageGoodsPrice = post<{ SellPrice: string; SellDescription: ''; GoodsNum: string }, unknown>(
  'GoodsV2/SetPackageGoodsPrice',
);

/** `YunPreMinPrice`: the least price of items that the platform keeps, in per cent of their reference price. */
export const getYunReplaceConfig = get<Nothing, { YunPreMinPrice?: number | string | null }>(
  'Config/GetYunReplaceConfig',
);

interface ProductPublishing {
  Results: readonly {
    ResultId: string;
    RefPrice?: number | string | null;
    SellPrice: string;
    Description: string;
  }[];
  /** 1 new, 2 other prices. */
  PublishType: number;
}
export const publishPreProducts = post<ProductPublishing, boolean>('YunReplace/YTHPublishPreGoods');
export const publishProducts = post<ProductPublishing, boolean>('YunReplace/YTHPublishGoods');
