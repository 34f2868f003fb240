import { useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { getOrderStates, OrderState, Role, TradeType } from '@/core/api/orders';
import { sameId } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { usePage, type OpenPage } from '@/core/navigation/page';
import { callApi, Failure } from '@/core/net/callApi';
import { showFailure } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { sendOffer } from '@/trade/orders/offer';
import { SendPriceDialog } from '@/trade/orders/SendPriceDialog';

/** Opens an order of the supply, as its seller. */
export const openSupplied = (page: OpenPage, orderId: string): void =>
  page.push('/OrderBuyDetail', { orderId, roleType: Role.seller, orderType: TradeType.supply });

/** The orders that still wait for their offer. Others may have ended, or their offer was sent from another phone. */
async function stillWaiting(orderIds: string[]): Promise<string[]> {
  if (!orderIds.length) return [];
  const states = await callApi(getOrderStates, { orderIds }, { quiet: true }).catch(() => null);
  const isDone = (id: string) =>
    states?.some(({ OrderNum, OrderState: state }) => sameId(OrderNum, id) && state !== OrderState.toSend);
  return orderIds.filter((id) => !isDone(id));
}

interface Unsent {
  orderIds: string[];
  message: string;
}

/** Sends the Steam offers of a supply. Resolves once every offer has a response. */
async function sendOffers(orderIds: string[]): Promise<Unsent> {
  let message = '';
  const failed: string[] = [];
  const send = (id: string) =>
    sendOffer(id, 'order', true).catch((error: unknown) => {
      failed.push(id);
      if (error instanceof Failure && error.message) message = error.message;
    });
  const [first, ...others] = orderIds;
  if (first) await send(first);
  await Promise.all((await stillWaiting(others)).map(send));
  return { orderIds: await stillWaiting(failed), message };
}

interface SupplyOffers {
  /**
   * Asks the user, checks the Steam account, and sends the offers. If the user has to log in to Steam first, it asks
   * again afterwards. Resolves to whether all are sent; until then the user can retry the failed ones.
   */
  send: (orderIds: string[], ask: () => Promise<boolean>, check: () => Promise<unknown>) => Promise<boolean>;
  dialog: ReactNode;
}

/** Sends the Steam offers after a supply. */
export function useSupplyOffers(): SupplyOffers {
  const page = usePage();
  const t = useTexts();
  const [isSending, setSending] = useState(false);
  const askAgain = ({ orderIds, message }: Unsent) =>
    page.ask((answer) => (
      <CommonAlert
        visible
        title={t('supply_offers_left', { count: orderIds.length })}
        message={message}
        cancel={t('see_order')}
        sure={t('send_again')}
        closeClick={() => answer(false)}
        cancelClick={() => {
          answer(false);
          openSupplied(page, orderIds[0]!);
        }}
        sureClick={() => answer(true)}
      />
    ));
  const send: SupplyOffers['send'] = async (orderIds, ask, check) => {
    if (!(await ask())) return false;
    try {
      await ToastUtil.showLoading(check());
    } catch (error) {
      showFailure(error);
      return send(orderIds, ask, check);
    }
    setSending(true);
    const unsent = await sendOffers(orderIds);
    setSending(false);
    if (unsent.orderIds.length) return send(unsent.orderIds, () => askAgain(unsent), check);
    ToastUtil.showText(t('co_send_offer_success'));
    return true;
  };
  return { send, dialog: <SendPriceDialog visible={isSending} onClose={() => setSending(false)} /> };
}
