import { useEffect, useEffectEvent, useRef } from 'react';
import { useEvent } from '@/core/events';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { getShop } from './api';

/** The user's shop. All pages of the Sell tab share one response, and pushes keep it up to date. */
export function useShop() {
  const isIn = useIsSignedIn();
  const shop = useApiQuery(getShop, undefined, { when: isIn, quiet: true });
  useEvent('SellShopOnlineStateChangeNoti', (ShopIsOnLine) => {
    if (!editResponse(getShop, undefined, (now) => ({ ...now, ShopIsOnLine }))) void shop.refresh();
  });
  return shop;
}

/** Calls back after the shop has opened or closed, which shows or hides all listings. */
export function useShopChange(onChange: () => void): void {
  const isOnline = useShop().data?.ShopIsOnLine;
  const known = useRef(isOnline);
  const compare = useEffectEvent(() => {
    if (isOnline === undefined) return;
    const before = known.current;
    known.current = isOnline;
    if (before !== undefined && before !== isOnline) onChange();
  });
  useEffect(() => compare(), [isOnline]);
}
