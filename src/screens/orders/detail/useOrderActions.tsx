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
  /** What the buttons ask first. */
  const questions: Partial<Record<OrderButton, Question>> = {
    cancelOrder: cancelQuestion(order, Number(params.roleType), view.sellerCancel),
    reminder: 'remind',
    acceptPrice: 'gift',
    showCancelResell: 'endResale',
  };
  const [kind, ask] = useState<Question>();
  // Once the order has moved on, the question goes with its button. Another one in its place would get the answer that was meant for this.
  if (kind && !view.buttons.some((button) => questions[button] === kind)) ask(undefined);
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
    return reload();
  };

  const cancel = async (cancelType?: string) => {
    await callApi(cancelOrder, { OrderId, gameId: loaded.game, ...(cancelType && { cancelType }) });
    close();
    if (cancelType) ToastUtil.showText(t('order_cancle_success'));
    await reload();
  };
  const actions = {
    cancel: () => cancel(),
    remind: async () => {
      await callApi(remindPartner, { OrderId, NotifyType: 1 });
      ToastUtil.showText(t('ob_reminder_order_success_for_buyer'));
    },
    endResale: async () => {
      await callApi(endResale, { GoodNum: order.ReSellGoodsNum ?? '' });
      await reload();
    },
    copyOffer: async () => copyAndTell(TradeOfferUrl, t('v3d_copy_pay_link_success')),
  };
  const action = useAction((name: keyof typeof actions) => actions[name]());
  const cancelling = useAction(cancel);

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
    if (flag) await reload();
    else ToastUtil.showText(t('no_reversal_found'));
  };

  const question = kind && kind !== 'reason' && orderAlerts[kind];
  const answer = (name: keyof typeof actions | undefined) => () => {
    close();
    if (name) void action.run(name);
  };
  return {
    isSending: offer.isSending,
    isBusy: action.isBusy || cancelling.isBusy,
    actions: {
      pay: () => payOrder(page, order),
      showFinalAmount: () => payRest(page, order),
      cancelOrder: () => ask(questions.cancelOrder),
      reminder: () => ask(questions.reminder),
      sendPrice: send,
      reSendPrice: send,
      acceptPrice:
        TradeOfferUrl && !isSeller && order.TradeType === TradeType.gift ? () => ask(questions.acceptPrice) : accept,
      makeSure: () => offer.showPartner(deal),
      showResell: resell,
      showCancelResell: () => ask(questions.showCancelResell),
      report,
    },
    dialogs: (
      <>
        {question && (
          <CommonAlert
            visible
            title={'title' in question ? t(question.title) : undefined}
            message={
              'message' in question
                ? t(question.message, { url: TradeOfferUrl, count: toMoney(order.FinalAmount) })
                : undefined
            }
            sunMessage={'note' in question ? t(question.note) : undefined}
            cancel={'cancel' in question ? t(question.cancel) : undefined}
            cancelClick={answer('otherwise' in question ? question.otherwise : undefined)}
            sure={t(question.sure)}
            sureClick={answer(question.does)}
            closeClick={close}
            showClose={'otherwise' in question}
          />
        )}
        {kind === 'reason' && (
          <SallerCancelDialog
            isBusy={cancelling.isBusy}
            cancelClick={close}
            sureClick={(reason) => void cancelling.run(reason)}
          />
        )}
        {offer.dialogs}
      </>
    ),
  };
}
