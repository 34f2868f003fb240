import { useState } from 'react';
import { CS2 } from '@/core/account/selectedGame';
import { findSaleListings, type GoodsListing, type SKUListQuery } from '@/core/api/market';
import { useAction } from '@/core/net/actions';
import { tryAgain, useApiQuery } from '@/core/net/queries';
import { callApi, type CallOptions, type Failure } from '@/core/net/callApi';
import type { Page } from '@/core/contract';
import { useEvent } from '@/core/events';
import { sum } from '@/core/helpers/money';
import { stored, useStored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { checkDecimalInput } from '@/core/helpers/typing';
import { isKnownToSteam, withFacts } from '@/trade/listings/facts';
import { numberOf, priceOf } from '@/trade/listings/listing';
import type { PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { batchQuery, takenOver } from './conditions';
import { fitCount, isTooLow, leaveTopPrice, typeCount } from './typed';

/** Other than on the market's lists, listings reload after each change: a cancelled order makes its listings available again. */
const findCheapest = { ...findSaleListings, reload: undefined };

/**
 * Loads the cheapest listings with their details from Steam, without duplicates. Leaves out listings that their buyer is reselling, since the
 * server would refuse the whole order, and items that Steam doesn't know, unless Steam knows none of them at the moment.
 */
async function loadCheapest(query: SKUListQuery, game: string, options?: CallOptions): Promise<Page<GoodsListing>> {
  const page: Page<GoodsListing> | null = await callApi(findCheapest, query, options);
  const buyable = (page?.PageResult ?? []).filter(({ IsBelong }) => !IsBelong);
  const listings = [...new Map(buyable.map((listing) => [numberOf(listing), listing])).values()];
  const whole = await withFacts(listings, game, options?.signal);
  const known = whole.filter(isKnownToSteam);
  const PageResult = known.length ? known : whole;
  return { PageResult, TotalRecord: PageResult.length };
}

interface Wanted {
  /** Empty until the item's id is known. */
  GoodsId: string;
  /** Why the item's id couldn't be loaded. */
  missing: Failure | undefined;
  /** Steam's id of the game. */
  game: string;
  /** The filter of the list that opened the page. */
  from?: PropertyFilterConditions;
}

/** The state of a batch buy: conditions, number available, number wanted, and total. */
export function useBatch({ GoodsId, missing, game, from }: Wanted) {
  const [conditions, setConditions] = useState(() => takenOver(from));
  const [typedPrice, setTypedPrice] = useState(from?.endPrice ?? '');
  const [endPrice, setEndPrice] = useState(typedPrice);
  const [typedCount, setTypedCount] = useState('');
  const remembered = useStored('includesPreSell') ?? true;
  const includesPreSell = game === CS2 && remembered;

  // The query contains only conditions that the page shows, so a response always matches them.
  const query = batchQuery({ GoodsId, conditions, endPrice, includesPreSell });
  const hasNone = isTooLow(endPrice);
  const found = useApiQuery(findCheapest, query, {
    when: !!GoodsId && !hasNone,
    load: (options) => loadCheapest(query, game, { ...options, isQuery: true }),
  });
  const failure = hasNone ? undefined : (found.failure ?? missing);
  const isAsking = !hasNone && (found.isRefreshing || (!found.data && !failure));
  const listings = hasNone ? [] : (found.data?.PageResult ?? []);
  const available = hasNone || (found.data && !isAsking) ? listings.length : undefined;

  const count = found.data && !hasNone ? fitCount(typedCount, listings.length) : typedCount;

  useEvent('RemoveSellGoods', () => void found.refresh());

  /** Applies the typed price. Returns whether it has changed. */
  const leavePrice = (): boolean => {
    const { price, says } = leaveTopPrice(typedPrice);
    if (says) ToastUtil.showText(t(says));
    setTypedPrice(price);
    setEndPrice(price);
    return price !== endPrice;
  };

  /** Loads the listings again, and calls `go` with the cheapest ones. */
  const take = useAction(async (go: (goodsList: GoodsListing[]) => void) => {
    // When the tap has only now applied a new price, nothing is sent: the user hasn't seen the new total yet.
    if (leavePrice()) return;
    if (failure) return tryAgain();
    if (!listings.length) return ToastUtil.showText(t('sy_nomoreanygoods'));
    if (!Number(count)) return ToastUtil.showText(t('sy_pleaseinputbuycount'));
    const { PageResult: fresh } = await loadCheapest(query, game);
    if (fresh.length !== available) void found.refresh();
    if (!fresh.length) return ToastUtil.showText(t('sy_nomoreanygoods'));
    go(fresh.slice(0, Number(count)));
  });

  return {
    conditions,
    setConditions,
    typedPrice,
    typePrice: (typed: string) => setTypedPrice(checkDecimalInput(typed, 2)),
    leavePrice,
    count,
    typeCount: (typed: string) => setTypedCount(typeCount(typed, count, available)),
    /** The number of listings; undefined while loading and after a failure. */
    available,
    isAsking,
    failure,
    /** The total in yuan; undefined without any listing. */
    total:
      available && Number(count)
        ? sum(...listings.slice(0, Number(count)).map((listing) => priceOf(listing)))
        : undefined,
    includesPreSell,
    setIncludesPreSell: (isOn: boolean) => stored.set('includesPreSell', isOn),
    take: (go: (goodsList: GoodsListing[]) => void) => void take.run(go),
    isTaking: take.isBusy,
  };
}
