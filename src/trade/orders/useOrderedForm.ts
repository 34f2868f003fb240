import { sameId } from '@/core/helpers/sameId';
import { useEffect } from 'react';
import { Router, type RouteName } from '@/core/navigation/router';
import { assetOf, type ListingRecord } from '@/trade/listings/listing';

/**
 * Closes the form with which an item was ordered, since the item can't be ordered again there. Forms for other items
 * stay open with their input: a notification may have opened the order above them.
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
