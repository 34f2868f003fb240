import { change, read, type Nothing } from '@/core/contract';
import type { Numeric } from './records';

/** `YunPreMinPrice`: the least price of items that the platform keeps, in per cent of their reference price. */
export const getYunReplaceConfig = read<Nothing, { YunPreMinPrice?: number | null }>('GET Config/GetYunReplaceConfig');

interface ProductPublishing {
  Results: readonly {
    ResultId: string;
    RefPrice?: Numeric | null;
    SellPrice: Numeric;
    Description: string;
  }[];
  /** 1 new, 2 other prices. */
  PublishType: number;
}
export const publishPreProducts = change<ProductPublishing, boolean>('POST YunReplace/YTHPublishPreGoods', {
  failsIf: 'empty',
});
export const publishProducts = change<ProductPublishing, boolean>('POST YunReplace/YTHPublishGoods', {
  failsIf: 'empty',
});
