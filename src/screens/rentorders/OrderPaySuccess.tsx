import { useEffect, useEffectEvent } from 'react';
import { emit } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { BoughtOutSheet } from './dialogs';

/** What "/OrderPaySuccess" is opened with. */
export interface OrderPaySuccessParams {
  /** After a buy-out, which a sheet confirms. A renewal is told by a toast. */
  showDialog?: boolean;
  /** The payment began in a list, or in its search. */
  fromList?: boolean;
  fromSearch?: boolean;
  [field: string]: unknown;
}

/** Tells how the payment of a renewal or a buy-out has ended, and has the screen below load again. */
export default function OrderPaySuccess() {
  const { showDialog = false, fromList, fromSearch } = useParams('/OrderPaySuccess') ?? {};
  const screen = useScreenKey();
  const t = useTexts();
  const close = () => Router.close(screen);

  const opened = useEffectEvent(() => {
    // The sheet closes by itself.
    if (showDialog) return undefined;
    ToastUtil.showText(t('ob_renewal_of_lease_success'));
    return setTimeout(close);
  });
  const left = useEffectEvent(() => {
    if (!fromList) emit('OrderRentDetailNoti');
    else emit(fromSearch ? 'OrderRentListSearchNoti' : 'OrderRentListControllerNoti');
  });
  useEffect(() => {
    const timer = opened();
    return () => {
      clearTimeout(timer);
      left();
    };
  }, []);
  return showDialog ? <BoughtOutSheet onClose={close} /> : null;
}
