import { change, post, single } from '@/core/contract';

/** Sells items together, at one price in yuan. */
export const publicPackageGoods = single(
  change(
    post<{ SellPrice: string; SellDescription: ''; Assets: readonly { StockId: string }[] }, unknown>(
      'GoodsV2/PublicPackageGoods',
    ),
  ),
);

export const setPackageGoodsPrice = change(
  post<{ SellPrice: string; SellDescription: ''; GoodsNum: string }, unknown>('GoodsV2/SetPackageGoodsPrice'),
);
