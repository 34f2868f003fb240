import { change, changeOnce } from '@/core/contract';

/** Sells items together, at one price in yuan. */
export const publicPackageGoods = changeOnce<
  { SellPrice: string; SellDescription: ''; Assets: readonly { StockId: string }[] },
  unknown
>('POST GoodsV2/PublicPackageGoods');

export const setPackageGoodsPrice = change<{ SellPrice: string; SellDescription: ''; GoodsNum: string }, unknown>(
  'POST GoodsV2/SetPackageGoodsPrice',
);
