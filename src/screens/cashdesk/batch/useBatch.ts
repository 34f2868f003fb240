import { useState } from 'react';
import { findSaleListings, type GoodsListing } from '@/core/api/market';
import { useAction, useApiQuery } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import type { Page } from '@/core/contract';
import { useEvent } from '@/core/events';
import { sum } from '@/core/helpers/money';
import { stored, useStored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { checkDecimalInput } from '@/core/helpers/typing';
import { unlessLeft } from '@/trade/actions/checks';
import { withFacts } from '@/trade/listings/facts';
import { numberOf, priceOf } from '@/trade/listings/listing';
import type { PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { batchQuery, takenOver } from './conditions';
import { fitCount, isTooLow, leaveTopPrice, typeCount } from './typed';

/** Each listing once. */
const listingsOf = (page: Page<GoodsListing> | undefined): GoodsListing[] => [
  ...new Map((page?.PageResult ?? []).map((listing) => [numberOf(listing), listing])).values(),
];

interface Wanted {
  GoodsId: string;
  /** Steam's number. */
  game: string;
  /** What the list was filtered by from which the user comes. */
  from?: PropertyFilterConditions;
}

/** Several copies of one item: the conditions, how many fit them, how many are wanted, and what those come to. */
export function useBatch({ GoodsId, game, from }: Wanted) {
  const [conditions, setConditions] = useState(() => takenOver(from));
  const [typedPrice, setTypedPrice] = useState(from?.endPrice ?? '');
  const [endPrice, setEndPrice] = useState(typedPrice);
  const [count, setCount] = useState('');
  const remembered = useStored('includesPreSell') ?? true;
  const includesPreSell = game === '730' && remembered;

  // The question follows from what stands on the screen, so that an answer never belongs to another one.
  const query = batchQuery({ GoodsId, conditions, endPrice, includesPreSell });
  const hasNone = isTooLow(endPrice);
  const found = useApiQuery(findSaleListings, query, { when: !!GoodsId && !hasNone });
  const isAsking = !hasNone && (found.isLoading || found.isRefreshing);
  const listings = hasNone ? [] : listingsOf(found.data);
  const available = hasNone || (found.data && !isAsking) ? listings.length : undefined;

  // Each answer fits the number of copies, once: afterwards the field is the user's again.
  const [fitted, setFitted] = useState(0);
  if (found.data && !isAsking && !hasNone && found.answeredAt !== fitted) {
    setFitted(found.answeredAt);
    setCount(fitCount(count, listings.length));
  }

  useEvent('RemoveSellGoods', () => void found.refresh());
  useEvent('OrderPayCanceled', () => void found.refresh());
  useEvent('OrderPayFailed', () => void found.refresh());

  /** The typed price counts from now on. Answers whether that changes anything. */
  const leavePrice = (): boolean => {
    const { price, says } = leaveTopPrice(typedPrice);
    if (says) ToastUtil.showText(t(says));
    setTypedPrice(price);
    setEndPrice(price);
    return price !== endPrice;
  };

  /** Asks once more what there is, and hands the cheapest on. */
  const take = useAction(async (go: (goodsList: GoodsListing[]) => void) => {
    // A tap that ends the typing of a price sends nothing: it was made before the new sum stood there.
    if (leavePrice() || isAsking) return;
    if (found.failure && !hasNone) return found.refresh();
    if (!listings.length) return ToastUtil.showText(t('sy_nomoreanygoods'));
    if (!Number(count)) return ToastUtil.showText(t('sy_pleaseinputbuycount'));
    const fresh = listingsOf(await unlessLeft(callApi(findSaleListings, query)));
    if (fresh.length !== available) void found.refresh();
    if (!fresh.length) return ToastUtil.showText(t('sy_nomoreanygoods'));
    go(await unlessLeft(withFacts(fresh.slice(0, Number(count)), game)));
  });

  return {
    conditions,
    setConditions,
    typedPrice,
    typePrice: (typed: string) => setTypedPrice(checkDecimalInput(typed, 2)),
    leavePrice,
    count,
    typeCount: (typed: string) => setCount(typeCount(typed, count, available)),
    /** How many can be had; unknown while it is asked for, and when nobody answers. */
    available,
    isAsking,
    failure: hasNone ? undefined : found.failure,
    refresh: found.refresh,
    /** Yuan; nothing while there is nothing to add up. */
    total:
      available && Number(count)
        ? sum(...listings.slice(0, Number(count)).map((listing) => priceOf(listing)))
        : undefined,
    includesPreSell,
    setIncludesPreSell: (isOn: boolean) => {
      if (!isAsking) stored.set('includesPreSell', isOn);
    },
    take: (go: (goodsList: GoodsListing[]) => void) => void take.run(go),
    isTaking: take.isBusy,
  };
}
