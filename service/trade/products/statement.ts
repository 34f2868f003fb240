import { ProductState } from '@/trade/furnace/products/records';
import type { World } from '@service/world';
import { productsOf } from './products';
import { feeOf } from '../orders/delivery';
import type { Statement } from '../statements';

/** What was supplied to a purchase request has an order. */
export const ofProducts = (world: World): Statement[] =>
  [...productsOf(world).values()].flatMap(({ id, state, price = 0, buyer, owner, order }) =>
    state === ProductState.sold && !order && buyer
      ? { thing: `product ${id}`, state, paid: [[buyer, price]], got: [[owner, price - feeOf(price)]] }
      : [],
  );
