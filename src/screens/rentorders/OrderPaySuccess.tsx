import { useEffect, useEffectEvent } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { BoughtOutSheet } from './dialogs';

/** Parameters of "/OrderPaySuccess". */
export interface OrderPaySuccessParams {
  /** Set after a buy-out, which a sheet confirms. A renewal shows a toast. */
  showDialog?: boolean;
  [field: string]: unknown;
}

/** Shows the result of paying a renewal or a buy-out. */
export default function OrderPaySuccess() {
  const { showDialog = false } = useParams('/OrderPaySuccess') ?? {};
  const page = usePage();
  const t = useTexts();

  const opened = useEffectEvent(() => {
    // The sheet closes this page by itself.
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
