import { useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { cancelOrder, OrderState, remindPartner, Role, TradeType, type OrderRecord } from '@/core/api/orders';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { sum, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { needPreSaleLimit } from '@/trade/actions/checks';
import type { OrderButton } from '@/trade/orders/buttons';
import type { OrderView } from '@/trade/orders/viewOrder';
import { SallerCancelDialog } from '@/trade/orders/SallerCancelDialog';
import { useOffer, type Deal } from '@/trade/orders/useOffer';
import { endResale, reportReversal } from '../api';
import type { OrderDetailParams } from '../params';
import { cancelQuestion, orderAlerts, type Question } from './alerts';
import { payOrder, payRest } from './payments';
import type { LoadedOrder } from './useOrder';

interface Shown {
  loaded: LoadedOrder;
  order: OrderRecord;
  params: OrderDetailParams;
  view: Pick<OrderView, 'buttons' | 'sellerCancel'>;
  /** The seconds that are left of the countdown. */
  left: number;
}

/** All actions of an order's page, with the questions that come before them. */
export function useOrderActions({ loaded, order, params, view, left }: Shown): {
  actions: Partial<Record<OrderButton, () => unknown>>;
  /** An action that was started in a dialog is running. */
  isBusy: boolean;
  /** The offer is being sent from this page. */
  isSending: boolean;
  dialogs: ReactNode;
} {
  const page = usePage();
  const t = useTexts();
  const [kind, ask] = useState<Question>();
  const cancelling = cancelQuestion(order, Number(params.roleType), view.sellerCancel);
  // Closes the question once the order has moved on, since cancelling may cost something else by then.
  if (kind && !(kind === cancelling && view.buttons.includes('cancelOrder'))) ask(undefined);
  const close = () => ask(undefined);
  const { OrderNo: OrderId, TradeOfferUrl = '' } = order;
  const isSeller = Number(params.roleType) === Role.seller;
  const isTransfer = order.TradeType === TradeType.rentTransfer;

  const reload = loaded.refresh;

  const offer = useOffer({
    reload,
    isToConfirm: () => view.buttons.includes('makeSure'),
    onChecked: () => void (loaded.isAccepted || reload()),
  });
  const deal: Deal = {
    orderId: OrderId,
    steamId: isSeller ? order.SellerSteamID : order.BuyerSteamID,
    isSeller,
  };
  const send = () => offer.send(deal);
  const accept = async () => {
    const { needsConfirmation } = await offer.accept(deal);
    if (needsConfirmation) return loaded.waitForSteam(left);
    // The seller of a purchase needs no message: they see at once that the item is gone.
    if (!(isSeller && order.TradeType === TradeType.purchase && order.State === OrderState.toAccept))
      ToastUtil.showText(t('ob_order_deal_success_wait_updata'));
    return undefined;
  };

  const cancel = async (cancelType?: string) => {
    await callApi(cancelOrder, { OrderId, gameId: loaded.game, ...(cancelType && { cancelType }) });
    close();
    if (cancelType) ToastUtil.showText(t('order_cancle_success'));
  };
  const remind = async () => {
    await callApi(remindPartner, { OrderId, NotifyType: 1 });
    ToastUtil.showText(t('ob_reminder_order_success_for_buyer'));
  };
  const action = useAction((name: 'cancel' | 'remind', reason?: string) =>
    name === 'cancel' ? cancel(reason) : remind(),
  );

  const askToRemind = async () => {
    const question = {
      title: t('co_reminder_order'),
      message: t('co_reminder_order_tip'),
      sunMessage: t('co_reminder_order_acction'),
      sure: t('co_reminder_order'),
    };
    if (await page.ask(question)) await remind();
  };
  const stopResale = async () => {
    const GoodNum = order.ReSellGoodsNum ?? '';
    if (!(await page.ask({ title: t('sale_off_shelf_resale_tip'), sure: t('os_off_shelf') }))) return;
    await callApi(endResale, { GoodNum });
  };
  /** The recipient of a gift accepts it on Steam. */
  const copyOffer = async () => {
    const copies = await page.ask({
      message: t('co_give_tip', { url: TradeOfferUrl }),
      sure: t('co_copy_link'),
      cancel: '',
    });
    if (copies) await copyAndTell(TradeOfferUrl, t('v3d_copy_pay_link_success'));
  };

  const resell = async () => {
    await needPreSaleLimit();
    page.push('/OrderResellChangePrice', {
      orderDetail: order,
      price: isTransfer ? sum(order.TotalMoney, order.BuyerFee) : order.TotalMoney,
      basePrice: String(order.Asset?.BasePrice || '0.00'),
      resellPrice: '',
      remark: '',
      isEdit: false,
    });
  };
  const report = async () => {
    const { flag } = await callApi(reportReversal, { OrderNum: OrderId });
    if (!flag) ToastUtil.showText(t('no_reversal_found'));
  };

  const question = kind && kind !== 'reason' && orderAlerts[kind];
  const answer = (name: 'cancel' | 'remind' | undefined) => () => {
    close();
    if (name) void action.run(name);
  };
  return {
    isSending: offer.isSending,
    isBusy: action.isBusy,
    actions: {
      pay: () => payOrder(page, order),
      showFinalAmount: () => payRest(page, order),
      cancelOrder: () => ask(cancelling),
      reminder: askToRemind,
      sendPrice: send,
      reSendPrice: send,
      acceptPrice: TradeOfferUrl && !isSeller && order.TradeType === TradeType.gift ? copyOffer : accept,
      makeSure: () => offer.showPartner(deal),
      showResell: resell,
      showCancelResell: stopResale,
      report,
    },
    dialogs: (
      <>
        {question && (
          <CommonAlert
            visible
            title={t(question.title)}
            message={t(question.message, { count: toMoney(order.FinalAmount) })}
            cancel={t(question.cancel)}
            cancelClick={answer('otherwise' in question ? question.otherwise : undefined)}
            sure={t(question.sure)}
            sureClick={answer(question.does)}
            closeClick={close}
            showClose={'otherwise' in question}
          />
        )}
        {kind === 'reason' && (
          <SallerCancelDialog
            isBusy={action.isBusy}
            cancelClick={close}
            sureClick={(reason) => void action.run('cancel', reason)}
          />
        )}
        {offer.dialogs}
      </>
    ),
  };
}
