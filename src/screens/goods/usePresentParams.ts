import { useState } from 'react';
import { useEvent } from '@/core/events';
import { changesOf } from '@/trade/listings/listing';
import { withNewPrices, withoutListing, type GoodsPage } from './pages';
import type { GoodsDetailParams } from './params';

/** Keeps the parameters of a listing's page up to date in screens that it opens, since a price change gives the listing a new number. */
export function usePresentParams(opened: GoodsDetailParams): GoodsDetailParams {
  const [pages, setPages] = useState<readonly GoodsPage[]>([{ key: 'alone', params: opened }]);
  useEvent('AlterGoodsPricesNoti', (notice) => setPages((now) => withNewPrices(now, changesOf(notice))));
  useEvent('SoldOutSuccessNoti', (num) => void (num && setPages((now) => withoutListing(now, num))));
  return pages[0]!.params;
}
