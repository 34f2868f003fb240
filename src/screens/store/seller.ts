import { getSeller, type SellerInfo } from '@/core/api/sellers';
import { useApiQuery } from '@/core/net/queries';
import type { StoreParams } from './params';

/**
 * The seller of the shop: the opener's record until their own has loaded. It reloads after a login, since it says
 * whether the user is in the team.
 */
export function useSeller(opener: StoreParams['userInfo']) {
  const { data, isLoading, failure } = useApiQuery(getSeller, { UserID: opener.UserID }, { keep: true, quiet: true });
  const seller: StoreParams['userInfo'] = data ?? opener;
  const hasFigures = seller.AvgFahuoRate !== undefined;
  return { seller, isLoading: isLoading && !hasFigures, hasFailed: !!failure && !hasFigures };
}

/** The name of a shop; by default the seller's name. */
export const shopNameOf = ({ ShopName, UserName }: Partial<SellerInfo>): string => ShopName || UserName || '';
