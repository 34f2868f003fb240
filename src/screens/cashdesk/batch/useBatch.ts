import { useState } from 'react';
import { CS2 } from '@/core/account/selectedGame';
import { findSaleListings, type GoodsListing } from '@/core/api/market';
import { useAction } from '@/core/net/actions';
import { retryFailedQueries, useApiQuery } from '@/core/net/queries';
import { callApi, type Failure } from '@/core/net/callApi';
import { noRows } from '@/core/net/record';
import type { Page } from '@/core/contract';
import { useEvent } from '@/core/events';
import { sum } from '@/core/helpers/money';
import { stored, useStored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { checkDecimalInput } from '@/core/helpers/typing';
import { unlessLeft } from '@/core/navigation/place';
import { isKnownToSteam, withFacts } from '@/trade/listings/facts';
import { numberOf, priceOf } from '@/trade/listings/listing';
import type { PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { batchQuery, takenOver } from './conditions';
import { fitCount, isTooLow, leaveTopPrice, typeCount } from './typed';

/** Unlike the market's lists, it follows the user's changes: an order that was given up sets its listings free. */
const findCheapest = { ...findSaleListings, reload: undefined };

/** Without duplicates, and without what the user can't buy, since their buyer sells it on: all would be refused for it. */
const listingsOf = (page: Page<GoodsListing> | null | undefined): GoodsListing[] => [
  ...new Map(
    (page?.PageResult ?? []).filter(({ IsBelong }) => !IsBelong).map((listing) => [numberOf(listing), listing]),
  ).values(),
];

interface Wanted {
  /** Empty while the item is known by its name only. */
  GoodsId: string;
  /** Why it stays so. */
  missing: Failure | undefined;
  /** Steam's id of the game. */
  game: string;
  /** The filter of the list below. */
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

  // The query depends on the visible conditions alone, so a response never belongs to others.
  const query = batchQuery({ GoodsId, conditions, endPrice, includesPreSell });
  const hasNone = isTooLow(endPrice);
  const found = useApiQuery(findCheapest, query, { when: !!GoodsId && !hasNone, empty: noRows });
  const failure = hasNone ? undefined : (found.failure ?? missing);
  const isAsking = !hasNone && (found.isRefreshing || (!found.data && !failure));
  const listings = hasNone ? [] : listingsOf(found.data);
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

  /** Queries once more, and passes on the cheapest listings. */
  const take = useAction(async (go: (goodsList: GoodsListing[]) => void) => {
    // A tap that blurs the price field sends nothing: the new total wasn't visible yet.
    if (leavePrice()) return;
    if (failure) return retryFailedQueries();
    if (!listings.length) return ToastUtil.showText(t('sy_nomoreanygoods'));
    if (!Number(count)) return ToastUtil.showText(t('sy_pleaseinputbuycount'));
    const fresh = listingsOf(await unlessLeft(callApi(findCheapest, query)));
    if (fresh.length !== available) void found.refresh();
    if (!fresh.length) return ToastUtil.showText(t('sy_nomoreanygoods'));
    const whole = await unlessLeft(withFacts(fresh, game));
    // What Steam doesn't know can't be delivered, unless it knows nothing at all just now.
    const known = whole.filter(isKnownToSteam);
    go((known.length ? known : whole).slice(0, Number(count)));
  });

  return {
    conditions,
    setConditions,
    typedPrice,
    typePrice: (typed: string) => setTypedPrice(checkDecimalInput(typed, 2)),
    leavePrice,
    count,
    typeCount: (typed: string) => setTypedCount(typeCount(typed, count, available)),
    /** How many are available; undefined while loading and after a failure. */
    available,
    isAsking,
    failure,
    /** Yuan; undefined without any listing. */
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
