import { sameId } from '@/core/helpers/sameId';
import { useState, type ReactNode } from 'react';
import { remindPartner } from '@/core/api/orders';
import { checkRentOrders, LeaseRole, LeaseState, LeaseStep, type RentOrderRecord } from '@/core/api/rentOrders';
import { getOrdersToSend } from '@/core/api/tradeOffers';
import { compareMoney } from '@/core/helpers/money';
import { getTotalTime } from '@/core/helpers/time';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { payOnCredit } from '@/trade/leases/credit';
import { renewalOf, statusOf } from '@/trade/leases/lease';
import type { OrderButton } from '@/trade/orders/buttons';
import { useOffer, type Deal } from '@/trade/orders/useOffer';
import { isOutdated, type LeaseActionName, type LeaseQuestion } from './alerts';
import { buyOutForFree, cancelRentOrder, getIsTradable, returnItem, withdrawReturn } from './api';
import { LeaseDialog } from './LeaseDialog';
import { askBuyOut, isSentBack, leaseNow, payRenewal, payRent, type BuyOut } from './payments';
import { isReturning, readLease, type LeaseView } from './viewLease';
import type { LoadedLease } from './useLease';

interface Shown {
  loaded: LoadedLease;
  order: RentOrderRecord;
  role: number;
  view: Pick<LeaseView, 'offerOrderId'>;
  buttons: readonly OrderButton[];
  /** The seconds that are left of the countdown. */
  left: number;
  /** The server's time in epoch seconds. */
  now: number;
}

const waitingSteps: readonly (number | undefined)[] = [LeaseStep.toSend, LeaseStep.plain];
const isStillToSend = async ({ orderId }: Deal) => {
  const [news] = (await callApi(checkRentOrders, [orderId], { quiet: true })) ?? [];
  return news && statusOf(news) !== LeaseState.running && waitingSteps.includes(news.ProgressStatus);
};

/** All actions of a lease's page, with the questions that come before them. */
export function useLeaseActions({ loaded, order, role, view, buttons, left, now }: Shown): {
  actions: Partial<Record<OrderButton, () => unknown>>;
  /** Sends the Steam offer that is due, with the same checks as the button. */
  send: () => Promise<void>;
  /** An action that was started in a dialog is running. */
  isBusy: boolean;
  isSending: boolean;
  dialogs: ReactNode;
} {
  const page = usePage();
  const t = useTexts();
  const [question, ask] = useState<LeaseQuestion>();
  if (question && isOutdated(question, buttons)) ask(undefined);
  const [buyOut, setBuyOut] = useState<BuyOut>();
  const { OrderId } = order;
  const isOwner = role === LeaseRole.owner;

  const reload = loaded.refresh;
  const offer = useOffer({
    reload,
    isToConfirm: () => buttons.includes('makeSure'),
    isWaiting: isStillToSend,
    onChecked: () => void (loaded.isAccepted || reload()),
  });
  const deal: Deal = {
    orderId: view.offerOrderId,
    pageOrderId: OrderId,
    kind: 'rent',
    steamId: isOwner ? order.SellerSteamID : order.BuyerSteamID,
    isSeller: isOwner,
  };
  const send = () => offer.send(deal);
  const accept = async () => {
    const { needsConfirmation } = await offer.accept(deal);
    if (needsConfirmation) return loaded.waitForSteam(left);
    // An owner who hands an item over needs no message: they see at once that it is gone.
    if (!(isOwner && order.Status === LeaseState.handOver)) ToastUtil.showText(t('ob_order_deal_success_wait_updata'));
    return undefined;
  };

  /** Withdraws the return of the item, even if the user leaves the page. The next dialog only opens if they stay. */
  const withdraw = (Purpose: 1 | 2) => callApi(withdrawReturn, { OrderId, Purpose });
  const renew = () =>
    page.push('/RentMoreDialogView', {
      ...renewalOf(order),
      orderId: OrderId,
      selectDays: 0,
      price: order.Price,
      endDay: order.RentExpire ?? '',
      onRenew: (...renewal) => void payRenewal(page, OrderId, ...renewal),
      onBuyOut: () => void price.run(),
    });
  const explain = (title: TextKey, message: TextKey) => page.tell({ title: t(title), message: t(message) });
  const isProtected = order.Status === LeaseState.running && order.ProgressStatus === LeaseStep.protected;
  const askPrice = async () => {
    if (isProtected) return explain('os_buyout', 'order_protect_buy_out');
    const due = await askBuyOut(OrderId);
    if (compareMoney(order.CouponMoney, 0) > 0 && due.daysLeft > 0)
      return ToastUtil.showText(t('os_rent_use_couponMoney_tip'));
    setBuyOut(due);
    return ask('buyOut');
  };
  /** Whether the item was sent back from another phone since. Its owner would get both the item and the money. */
  const isGoingBack = async () => {
    if (isReturning(order)) return true;
    if (!isReturning(readLease(await leaseNow(OrderId)))) return false;
    void reload();
    return true;
  };
  const buy = async () => ((await isGoingBack()) ? ask('buyReturning') : askPrice());
  const giveBack = async () => {
    await callApi(returnItem, { OrderId }, { ifUnanswered: () => ask(undefined) });
    ask(undefined);
    ToastUtil.showText(t('ob_commit_back_success'));
  };

  const actions: Record<LeaseActionName, () => unknown> = {
    cancel: async () => {
      await callApi(cancelRentOrder, { OrderId });
      ToastUtil.showText(t('ob_cancel_order_success'));
    },
    remind: async () => {
      await callApi(remindPartner, { OrderId, NotifyType: 1 });
      ToastUtil.showText(t('ob_reminder_order_success_for_buyer'));
    },
    renewAfterAll: async () => {
      await withdraw(2);
      renew();
    },
    buyAfterAll: async () => {
      await withdraw(1);
      await askPrice();
    },
    buyOut: () => ask('buyOut'),
    buyForFree: async () => {
      // The lease may have ended while the question was open. The item then has a price.
      const due = await askBuyOut(OrderId);
      if (compareMoney(due.total, 0) > 0 || isSentBack(buyOut, due)) return buy();
      await callApi(buyOutForFree, { OrderIds: [OrderId] });
      return ask('bought');
    },
    checkTradable: async () => {
      const answer = await callApi(getIsTradable, {
        gameId: loaded.game,
        asserId: order.Asset?.AssetId ?? order.AssetId ?? '',
      });
      return answer.Tradable ? ask('goBackSure') : explain('ob_early_return', 'ob_early_return_fail_tip');
    },
    giveBack,
  };
  const action = useAction((name: LeaseActionName) => Promise.resolve(actions[name]()));

  const price = useAction(buy);

  /** The payment app confirms the renter's credit. Afterwards the contract is signed, or the Steam offer is sent. */
  const payByCredit = async () => {
    const { isPaid, signWithin } = await payOnCredit(OrderId, order.DepositsType);
    if (signWithin !== undefined)
      return void page.push('/SignatureConfirmView', { orderInfo: order, expireTime: signWithin });
    const waiting = isPaid ? await callApi(getOrdersToSend, undefined, { quiet: true }).catch(() => []) : [];
    if (waiting?.some((each) => sameId(each.OrderId, OrderId))) return send();
    return reload();
  };

  return {
    send,
    isSending: offer.isSending,
    isBusy: action.isBusy || price.isBusy,
    actions: {
      pay: () => payRent(page, order, true),
      studentPay: () => payRent(page, order, false),
      depositsPay: payByCredit,
      breachPay: () => ask('breach'),
      cancelOrder: () => ask((order.DeliveryTime ?? 0) > now ? 'cancelCoolingDown' : 'cancel'),
      reminder: () => ask('remind'),
      rent: async () => ((await isGoingBack()) ? ask('renewReturning') : renew()),
      buyout: buy,
      giveBack: () => {
        if (getTotalTime(order.RentExpire) <= now * 1000) return giveBack();
        if (order.IsRentFree && !order.SubletOrder) return explain('ob_early_return', 'order_free_not_for_back_early');
        return ask('goBack');
      },
      giveBackEarly: () => explain('ob_early_return', 'order_protect_back_early'),
      sendPrice: send,
      reSendPrice: send,
      acceptPrice: accept,
      makeSure: () => offer.showPartner(deal),
      showBuyerContracts: () => {
        if (left > 0) page.push('/SignatureConfirmView', { orderInfo: order, expireTime: left });
      },
    },
    dialogs: (
      <>
        {question && (
          <LeaseDialog
            question={question}
            ask={ask}
            run={(name) => void action.run(name)}
            isBusy={action.isBusy}
            order={order}
            buyOut={buyOut}
            penalty={loaded.penalty}
          />
        )}
        {offer.dialogs}
      </>
    ),
  };
}
