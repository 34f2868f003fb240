import { change, read, type Nothing, type Page } from '@/core/contract';
import type { SupplyRequest } from '@/trade/supply/openSupply';
import type { Numeric, ProductInfo, ProductState } from './records';

/** `YunPreMinPrice` is the lowest price for items that the platform keeps, as a percentage of their reference price. */
export const getYunReplaceConfig = read<Nothing, { YunPreMinPrice?: number | null }>('GET Config/GetYunReplaceConfig');

interface ProductPublishing {
  Results: readonly {
    ResultId: string;
    RefPrice?: Numeric | null;
    SellPrice: Numeric;
    Description: string;
  }[];
  /** 1 for new listings, 2 to edit prices. */
  PublishType: number;
}
export const publishPreProducts = change<ProductPublishing, boolean>('POST YunReplace/YTHPublishPreGoods', {
  failsIf: 'empty',
});
export const publishProducts = change<ProductPublishing, boolean>('POST YunReplace/YTHPublishGoods', {
  failsIf: 'empty',
});

/** A product of the user's cloud replaces. Money in yuan. */
export interface ReplaceProductRecord extends ProductInfo {
  State: ProductState;
  GoodsId: string;
  RefPrice: number;
  SellPrice: number | null;
  /** The owner's description. */
  Remark: string | null;
  /** False during the trade cool-down, in which the product can go on pre-sale. */
  Tradable: boolean;
  /** A purchase request that the product fits. */
  PurchaseModel: SupplyRequest | null;
}

export interface ProductQuery {
  /** 1 in stock, 2 on sale. */
  PageState: 1 | 2;
  /** -1 for any. */
  State: number;
  SPName: string;
  SortValue?: number;
  SortType?: number;
}
export const getReplaceProducts = read<
  ProductQuery & { PageIndex: number; PageSize: number },
  Page<ReplaceProductRecord>
>('GET YunReplace/YunReplaceProductList');
