import type { GameInfo } from '@/core/api/games';
import type { SellerInfo } from '@/core/api/sellers';
import type { StoreTab } from './list/settings';

/** Parameters of "/SellerStoreContainer". */
export interface StoreParams {
  /** What the opener knows of the seller. The shop loads the rest. */
  userInfo: Pick<SellerInfo, 'UserID'> & Partial<SellerInfo>;
  /** The tab to open. */
  from?: StoreTab;
}

/** Parameters of "/HomeSearchGoods". */
export interface StoreSearchParams {
  /** The seller's id. */
  userId: string;
  /** The kind of listings to search: sales, rents or leases for sale. */
  type: StoreTab;
  /** The shop's game; the selected one when left out. */
  game?: GameInfo;
}
