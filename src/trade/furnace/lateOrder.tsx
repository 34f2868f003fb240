import type { ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { CS2 } from '@/core/account/selectedGame';
import { cancelOrder, remindPartner } from '@/core/api/orders';
import { t } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import type { OpenPage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { withLoading } from '@/trade/links/withLoading';

const remind = async (OrderId: string) => {
  await callApi(remindPartner, { OrderId, NotifyType: 1 });
  ToastUtil.showText(t('seller_reminded'));
};

/**
 * The dialog for a bought material whose seller doesn't deliver: the buyer can remind them, or cancel the order.
 * `material` shows which one it is about, if there are several.
 */
export function askAboutLateOrder(page: OpenPage, OrderId: string | undefined, material?: ReactNode): void {
  if (!OrderId) return;
  void page.ask((close) => (
    <CommonAlert
      visible
      title={t('co_cancel_order')}
      message={t('co_cancel_order_tip1')}
      textAlign="left"
      custom={material}
      cancel={t('co_cancel_order')}
      cancelClick={() => {
        close(true);
        void withLoading(() => callApi(cancelOrder, { OrderId, gameId: CS2 }));
      }}
      sure={t('co_reminder_order')}
      sureClick={() => {
        close(true);
        void withLoading(() => remind(OrderId));
      }}
      closeClick={() => close(false)}
      showClose
    />
  ));
}
