import { getSeller, type SellerInfo } from '@/core/api/sellers';
import { useApiQuery } from '@/core/net/queries';
import type { StoreParams } from './params';

/** The seller of the shop: what the opener knew until the record has loaded. A login reloads it, since it says whether the user is in the team. */
export function useSeller(opener: StoreParams['userInfo']) {
  const { data, isLoading, failure } = useApiQuery(getSeller, { UserID: opener.UserID }, { keep: true, quiet: true });
  const seller: StoreParams['userInfo'] = data ?? opener;
  const hasFigures = seller.AvgFahuoRate !== undefined;
  return { seller, isLoading: isLoading && !hasFigures, hasFailed: !!failure && !hasFigures };
}

/** The name that a shop goes by. */
export const shopNameOf = ({ ShopName, UserName }: Partial<SellerInfo>): string => ShopName || UserName || '';
