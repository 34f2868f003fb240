import type { GameInfo } from '@/core/api/games';
import type { SellerInfo } from '@/core/api/sellers';
import type { StoreTab } from './list/settings';

/** Parameters of "/SellerStoreContainer". */
export interface StoreParams {
  /** The seller, as far as the opener knows them. The shop loads the rest. */
  userInfo: Pick<SellerInfo, 'UserID'> & Partial<SellerInfo>;
  /** The tab to open. */
  from?: StoreTab;
}

/** Parameters of "/HomeSearchGoods". */
export interface StoreSearchParams {
  /** The seller. */
  userId: string;
  /** What is searched: sales, rents or leases to take over. */
  type: StoreTab;
  /** The shop's game; the selected one when left out. */
  game?: GameInfo;
}
