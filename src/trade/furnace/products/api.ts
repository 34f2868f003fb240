import { change, read, type Nothing, type Page } from '@/core/contract';
import type { SupplyRequest } from '@/trade/supply/openSupply';
import type { Numeric, ProductInfo, ProductState } from './records';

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

/** What came out of the user's cloud replaces. Money in yuan. */
export interface ReplaceProductRecord extends ProductInfo {
  State: ProductState;
  GoodsId: string;
  RefPrice: number;
  SellPrice: number | null;
  /** What its owner says about it. */
  Remark: string | null;
  /** False during its trade cool-down: then it can go on pre-sale. */
  Tradable: boolean;
  /** A purchase request that it fits. */
  PurchaseModel: SupplyRequest | null;
}

export interface ProductQuery {
  /** 1 in stock, 2 being sold. */
  PageState: 1 | 2;
  /** -1: any. */
  State: number;
  SPName: string;
  SortValue?: number;
  SortType?: number;
}
export const getReplaceProducts = read<
  ProductQuery & { PageIndex: number; PageSize: number },
  Page<ReplaceProductRecord>
>('GET YunReplace/YunReplaceProductList');
