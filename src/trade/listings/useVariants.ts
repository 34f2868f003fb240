import { useState } from 'react';
import { getSameTypePrices, type SameTypePrice } from '@/core/api/itemTypes';
import type { ItemTypeKey } from '@/core/api/market';
import { useApiQuery } from '@/core/net/queries';

/**
 * Props for `SKUDetailHeader`: the item's other exteriors and qualities, with their prices. The previous ones stay
 * while another variant loads or if it fails, so that the user can go back.
 */
export function useVariants(key: ItemTypeKey, priceType: 1 | 2 | 3) {
  const { data, failure } = useApiQuery(getSameTypePrices, { ...key, priceType }, { quiet: true, empty: [] });
  const [known, setKnown] = useState<{ prices: SameTypePrice[]; priceType: number }>();
  if (data && (known?.prices !== data || known.priceType !== priceType)) setKnown({ prices: data, priceType });
  return {
    prices: known?.prices ?? (failure ? [] : undefined),
    // All variants share these prices, so they only change with the type of prices.
    isChanging: !!known && known.priceType !== priceType,
  };
}
