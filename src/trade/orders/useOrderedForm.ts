import { sameId } from '@/core/helpers/sameId';
import { useEffect } from 'react';
import { Router, type RouteName } from '@/core/navigation/router';
import { assetOf, type ListingRecord } from '@/trade/listings/listing';

/**
 * Closes the form that has led to an order: the item mustn't be ordered again from there. Another item's form stays, with all that was
 * entered: the order may have been opened above it, from a notice.
 */
export function useOrderedForm(assetId: string | undefined, ...forms: RouteName[]): void {
  const names = forms.join(' ');
  useEffect(() => {
    if (!assetId) return;
    Router.closeAbout(({ name, params }) => {
      const { goodsInfo } = (params ?? {}) as { goodsInfo?: ListingRecord };
      return names.split(' ').includes(name) && !!goodsInfo && sameId(assetOf(goodsInfo), assetId);
    });
  }, [assetId, names]);
}
