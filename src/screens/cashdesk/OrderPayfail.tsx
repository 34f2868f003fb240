import { useEffect } from 'react';
import { reload } from '@/core/net/reload';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';

export interface OrderPayfailParams {
  errorMsg?: string;
}

const STAYS = 500;

/** Renders nothing: shows why a payment has failed, reloads the order's screen, and closes. */
export default function OrderPayfail() {
  const { errorMsg } = useParams('/OrderPayfail') ?? {};
  const page = usePage();
  useEffect(() => {
    reload();
    if (errorMsg) {
      ToastUtil.hideAllTips();
      ToastUtil.showText(errorMsg);
    }
    const timer = setTimeout(page.close, STAYS);
    return () => clearTimeout(timer);
  }, [errorMsg, page]);
  return null;
}
