import { useState } from 'react';
import { getSameTypePrices, type SameTypePrice } from '@/core/api/itemTypes';
import type { ItemTypeKey } from '@/core/api/market';
import { useApiQuery } from '@/core/net/queries';

/**
 * For `SKUDetailHeader`: the item's other exteriors and qualities, with their prices. They stay while another one loads, and also if that fails:
 * they lead back.
 */
export function useVariants(key: ItemTypeKey, priceType: 1 | 2 | 3) {
  const { data, failure } = useApiQuery(getSameTypePrices, { ...key, priceType }, { quiet: true, empty: [] });
  const [known, setKnown] = useState<{ prices: SameTypePrice[]; priceType: number }>();
  if (data && (known?.prices !== data || known.priceType !== priceType)) setKnown({ prices: data, priceType });
  return {
    prices: known?.prices ?? (failure ? [] : undefined),
    // Another variant has the same prices; another kind of price doesn't.
    isChanging: !!known && known.priceType !== priceType,
  };
}
