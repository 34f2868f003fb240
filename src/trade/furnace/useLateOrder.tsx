import { useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { CS2 } from '@/core/account/selectedGame';
import { cancelOrder, remindPartner } from '@/core/api/orders';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import { withLoading } from '@/trade/links/withLoading';

/** A material was bought, and its seller doesn't deliver: the buyer reminds them, or cancels the order. */
export function useLateOrder() {
  const t = useTexts();
  const [asked, setAsked] = useState<{ OrderId?: string; material?: ReactNode }>({});
  const { OrderId, material } = asked;
  const close = () => setAsked({});
  const answer = (act: (order: string) => Promise<unknown>) => () => {
    close();
    if (OrderId) void withLoading(() => act(OrderId));
  };
  return {
    /** `shown`: the material, where it isn't clear which one was tapped. */
    ask: (order?: string, shown?: ReactNode) => setAsked({ OrderId: order, material: shown }),
    alert: (
      <CommonAlert
        visible={!!OrderId}
        title={t('co_cancel_order')}
        message={t('co_cancel_order_tip1')}
        textAlign="left"
        custom={material}
        cancel={t('co_cancel_order')}
        cancelClick={answer((order) => callApi(cancelOrder, { OrderId: order, gameId: CS2 }))}
        sure={t('co_reminder_order')}
        sureClick={answer(async (order) => {
          await callApi(remindPartner, { OrderId: order, NotifyType: 1 });
          ToastUtil.showText(t('seller_reminded'));
        })}
        closeClick={close}
      />
    ),
  };
}
