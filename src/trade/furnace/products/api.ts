import { confirmed, get, post, type Nothing } from '@/core/contract';
import type { Numeric } from './records';

/** `YunPreMinPrice`: the least price of items that the platform keeps, in per cent of their reference price. */
export const getYunReplaceConfig = get<Nothing, { YunPreMinPrice?: Numeric | null }>('Config/GetYunReplaceConfig');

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
export const publishPreProducts = confirmed(post<ProductPublishing, boolean>('YunReplace/YTHPublishPreGoods'));
export const publishProducts = confirmed(post<ProductPublishing, boolean>('YunReplace/YTHPublishGoods'));
