import { post } from '@/core/contract';

/** Sells items together, at one price in yuan. */
export const publicPackageGoods = post<
  { SellPrice: string; SellDescription: ''; Assets: readonly { StockId: string }[] },
  unknown
>('GoodsV2/PublicPackageGoods');

export const setPackageGoodsPrice = post<{ SellPrice: string; SellDescription: ''; GoodsNum: string }, unknown>(
  'GoodsV2/SetPackageGoodsPrice',
);
