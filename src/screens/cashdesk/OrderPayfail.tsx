import { useEffect } from 'react';
import { emit, type EventName } from '@/core/events';
import { ToastUtil } from '@/core/ToastUtil';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';

export interface OrderPayfailParams {
  /** The event on which the order's screen reloads. */
  from?: EventName;
  errorMsg?: string;
}

const STAYS = 500;

/** Renders nothing: tells the order's screen that its payment has failed, and closes. */
export default function OrderPayfail() {
  const { from, errorMsg } = useParams('/OrderPayfail');
  const key = useScreenKey();
  useEffect(() => {
    if (from) (emit as (name: EventName) => void)(from);
    if (errorMsg) {
      ToastUtil.hideAllTips();
      ToastUtil.showText(errorMsg);
    }
    const timer = setTimeout(() => Router.close(key), STAYS);
    return () => clearTimeout(timer);
  }, [from, errorMsg, key]);
  return null;
}
