import { getGame } from '@/core/account/selectedGame';
import { getMyOrders, OrderState, Role, type OrderRecord } from '@/core/api/orders';
import { briefly } from '@/core/helpers/briefly';
import { callApi } from '@/core/net/callApi';
import { orderQuery } from './list/purchases';

/**
 * The user's own latest orders of listings that are gone. The response to a purchase may have been lost, and browsers repeat requests by
 * themselves: the second one is refused as sold.
 */
export async function findOwnOrders(goodsNums: readonly string[]): Promise<OrderRecord[]> {
  const query = { ...orderQuery(Role.buyer, getGame()), PageIndex: 1, PageSize: 20, DetailsState: '-1' };
  const latest = await briefly(callApi(getMyOrders, query, { quiet: true }));
  return (latest?.PageResult ?? []).filter(
    ({ GoodsNo = '', State }) => goodsNums.includes(GoodsNo) && State !== OrderState.cancelled,
  );
}
