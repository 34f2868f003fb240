import { t } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { loadListed } from '@/trade/actions/gone';
import { getReplaceProducts, type ProductQuery, type ReplaceProductRecord } from '@/trade/furnace/products/api';
import { ProductState } from '@/trade/furnace/products/records';
import { productRows } from './selection';

/**
 * Opens the form to edit prices: type 2 in pre-sale, type 3 on sale. The form sends the prices of all products, so the
 * current ones are loaded first, with the list's `query`: another phone may have changed some. Products that have been
 * sold are left out.
 */
export async function openPrices(
  page: OpenPage,
  products: readonly ReplaceProductRecord[],
  query: ProductQuery,
  type: 2 | 3,
) {
  const { idOf } = productRows;
  const now = await ToastUtil.showLoading(
    loadListed(products.map(idOf), idOf, async (PageIndex, PageSize) => {
      const page = await callApi(getReplaceProducts, { ...query, PageIndex, PageSize });
      return page?.PageResult;
    }),
  );
  const data = now.filter(({ State }) => State === (type === 2 ? ProductState.preSale : ProductState.onSale));
  if (data.length < products.length) {
    ToastUtil.showText(t('some_gone', { count: products.length - data.length }));
    reload();
  }
  if (data.length) page.push('/ProductPreSaleView', { data, type });
}
