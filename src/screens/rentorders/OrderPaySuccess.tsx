import { useEffect, useEffectEvent } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { BoughtOutSheet } from './dialogs';

/** What "/OrderPaySuccess" is opened with. */
export interface OrderPaySuccessParams {
  /** After a buy-out, which a sheet confirms. A renewal is told by a toast. */
  showDialog?: boolean;
  [field: string]: unknown;
}

/** Tells how the payment of a renewal or a buy-out has ended. */
export default function OrderPaySuccess() {
  const { showDialog = false } = useParams('/OrderPaySuccess') ?? {};
  const page = usePage();
  const t = useTexts();

  const opened = useEffectEvent(() => {
    // The sheet closes by itself.
    if (showDialog) return undefined;
    ToastUtil.showText(t('ob_renewal_of_lease_success'));
    return setTimeout(page.close);
  });
  useEffect(() => {
    const timer = opened();
    return () => clearTimeout(timer);
  }, []);
  return showDialog ? <BoughtOutSheet onClose={page.close} /> : null;
}
