import { ProductState } from '@/trade/furnace/products/records';
import { productsOf } from '@service/trade/products/products';
import { testRoutes } from '@/testing/testRoutes';

testRoutes('replace', {
  '/ReplaceProductContainer': {},
  '/ProductTradeDetails': {
    params: ({ world }) => ({
      resultId: [...productsOf(world).values()].find(({ state }) => state === ProductState.sold)!.id,
    }),
  },
});
