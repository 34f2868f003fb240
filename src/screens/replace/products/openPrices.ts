import { sameId } from '@/core/helpers/sameId';
import { lookUp } from '@/core/navigation/place';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { loadListed } from '@/trade/actions/gone';
import { getReplaceProducts, type ProductQuery, type ReplaceProductRecord } from '@/trade/furnace/products/api';
import { productRows } from './selection';

/**
 * Opens the form for other prices, 2 in pre-sale and 3 on sale. It sends those of all products, so it begins with what they cost now: another
 * phone may have changed some since their list, which `query` is for, has loaded.
 */
export async function openPrices(products: readonly ReplaceProductRecord[], query: ProductQuery, type: 2 | 3) {
  const { idOf } = productRows;
  const now = await lookUp(
    loadListed(products.map(idOf), idOf, async (PageIndex, PageSize) => {
      const page = await callApi(getReplaceProducts, { ...query, PageIndex, PageSize });
      return page?.PageResult;
    }),
  );
  const data = products.map((product) => now.find(({ Id }) => sameId(Id, product.Id)) ?? product);
  Router.push('/ProductPreSaleView', { data, type });
}
