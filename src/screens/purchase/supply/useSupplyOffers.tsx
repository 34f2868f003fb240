import { useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { getOrderStates, OrderState, Role, TradeType } from '@/core/api/orders';
import { sameId } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { callApi, Failure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { sendOffer } from '@/trade/orders/offer';
import { SendPriceDialog } from '@/trade/orders/SendPriceDialog';

/** Opens the order of a supply, for its seller. */
export const openSupplied = (orderId: string): void =>
  Router.push('/OrderBuyDetail', { orderId, roleType: Role.seller, orderType: TradeType.supply });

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
  /** Checks the Steam login, and sends the offers. */
  send: (orderIds: string[]) => Promise<boolean>;
  dialogs: ReactNode;
}

/** The Steam offers after a supply. `onSent` runs when all of them are out; until then the user can send the others again. */
export function useSupplyOffers(check: () => Promise<unknown>, onSent: () => void): SupplyOffers {
  const t = useTexts();
  const [isSending, setSending] = useState(false);
  const [unsent, setUnsent] = useState<Unsent>();
  const close = () => setUnsent(undefined);
  const sending = useAction(async (orderIds: string[]) => {
    // The dialog that has asked for it stays until then: the user may have to log in first. Its button doesn’t turn.
    await ToastUtil.showLoading(check());
    close();
    setSending(true);
    const left = await sendOffers(orderIds).finally(() => setSending(false));
    if (left.orderIds.length) return setUnsent(left);
    ToastUtil.showText(t('co_send_offer_success'));
    return onSent();
  });
  return {
    send: sending.run,
    dialogs: (
      <>
        <SendPriceDialog visible={isSending} onClose={() => setSending(false)} />
        {unsent && (
          <CommonAlert
            visible
            title={t('supply_offers_left', { count: unsent.orderIds.length })}
            message={unsent.message}
            cancel={t('see_order')}
            sure={t('send_again')}
            closeClick={close}
            cancelClick={() => {
              close();
              openSupplied(unsent.orderIds[0]!);
            }}
            sureClick={() => void sending.run(unsent.orderIds)}
          />
        )}
      </>
    ),
  };
}
