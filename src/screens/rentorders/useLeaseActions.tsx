import { useEffect, useRef, useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { remindPartner } from '@/core/api/orders';
import { checkRentOrders, LeaseRole, LeaseState, LeaseStep, type RentOrderRecord } from '@/core/api/rentOrders';
import { getOrdersToSend } from '@/core/api/tradeOffers';
import { useEvent } from '@/core/events';
import { compareMoney } from '@/core/helpers/money';
import { getTotalTime } from '@/core/helpers/time';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { callApi, emptyResponse, ifUnanswered } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { unlessLeft } from '@/trade/actions/checks';
import { payOnCredit } from '@/trade/leases/credit';
import { buyOutSums, renewalOf, type BuyOutSums } from '@/trade/leases/lease';
import type { OrderButton } from '@/trade/orders/buttons';
import { useOffer, type Deal } from '@/trade/orders/useOffer';
import { alertOf, type LeaseAlertKind, type LeaseDeed } from './alerts';
import { buyOutForFree, cancelRentOrder, getBuyOutAmount, getIsTradable, returnItem, withdrawReturn } from './api';
import { BoughtOutSheet, BuyOutDialog, GoBackDialog, GoBackSureDialog, OrderBreachDialog } from './dialogs';
import { payBuyOut, payPenalty, payRenewal, payRent } from './payments';
import type { LeaseView } from './state';
import type { LoadedLease } from './useLease';

interface Shown {
  loaded: LoadedLease;
  order: RentOrderRecord;
  role: number;
  view: Pick<LeaseView, 'offerOrderId' | 'isReturning'>;
  /** What is left of the countdown. */
  left: number;
  /** The server's time in epoch seconds. */
  now: number;
}

type Open = 'bought' | 'goBack' | 'goBackSure' | 'breach';

const waitingSteps: readonly (number | undefined)[] = [LeaseStep.toSend, LeaseStep.plain];
const isStillToSend = async ({ orderId }: Deal) => {
  const [news] = (await callApi(checkRentOrders, [orderId], { quiet: true })) ?? [];
  return !!news && news.Status !== LeaseState.running && waitingSteps.includes(news.ProgressStatus);
};

const untilEnd = ({ RentExpire }: RentOrderRecord) =>
  Math.floor(getTotalTime(RentExpire) / 1000) - getCurrentSecond(Date.now());

/** How long the sheet stays that tells of a buy-out. */
const TOLD = 2000;

/** Everything that can be done with a lease on its page, with the questions before it. */
export function useLeaseActions({ loaded, order, role, view, left, now }: Shown): {
  actions: Partial<Record<OrderButton, () => unknown>>;
  /** Sends the offer that is due, after the checks of the button. */
  send: () => Promise<void>;
  /** Something that a dialog has begun is at work. */
  isBusy: boolean;
  isSending: boolean;
  dialogs: ReactNode;
} {
  const t = useTexts();
  const [alert, setAlert] = useState<LeaseAlertKind>();
  const [open, setOpen] = useState<Open>();
  const [offered, setOffered] = useState<{ sums: BuyOutSums; isShown: boolean }>();
  const toldTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(toldTimer.current), []);
  /** The renewal dialog answers by an event, which other open leases hear, too. */
  const isRenewing = useRef(false);
  const { OrderId } = order;
  const isOwner = role === LeaseRole.owner;

  const reload = loaded.refresh;
  const offer = useOffer({
    reload,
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
    // An owner sees at once that the item has gone.
    if (!(isOwner && order.Status === LeaseState.handOver)) ToastUtil.showText(t('ob_order_deal_success_wait_updata'));
    return reload();
  };

  /** The return is off, also when the user has left meanwhile; but then nothing opens. */
  const withdraw = (Purpose: 1 | 2) =>
    unlessLeft(callApi(withdrawReturn, { OrderId, Purpose }).then(() => void reload()));
  const renew = () => {
    isRenewing.current = true;
    Router.push('/RentMoreDialogView', {
      ...renewalOf(order),
      selectDays: 0,
      price: order.Price,
      endDay: order.RentExpire ?? '',
    });
  };
  const askPrice = async () => {
    const due = await unlessLeft(callApi(getBuyOutAmount, { orderId: OrderId }));
    if (!due) throw emptyResponse();
    if (compareMoney(order.CouponMoney, 0) > 0 && due.EarlyDay > 0)
      return ToastUtil.showText(t('os_rent_use_couponMoney_tip'));
    return setOffered({ sums: buyOutSums(order, due), isShown: true });
  };
  const giveBack = async () => {
    await callApi(returnItem, { OrderId }).catch(ifUnanswered(() => setOpen(undefined)));
    setOpen(undefined);
    ToastUtil.showText(t('ob_commit_back_success'));
    await reload();
  };
  const closeBought = () => {
    clearTimeout(toldTimer.current);
    setOpen(undefined);
    void reload();
  };

  const deeds: Record<LeaseDeed | 'checkTradable' | 'giveBack', () => unknown> = {
    cancel: async () => {
      await callApi(cancelRentOrder, { OrderId });
      ToastUtil.showText(t('ob_cancel_order_success'));
      await reload();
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
    buyOut: () => setOffered((known) => known && { ...known, isShown: true }),
    buyForFree: async () => {
      await callApi(buyOutForFree, { OrderIds: [OrderId] });
      setOpen('bought');
      toldTimer.current = setTimeout(closeBought, TOLD);
    },
    checkTradable: async () => {
      const answer = await callApi(getIsTradable, { gameId: loaded.game, asserId: order.Asset?.AssetId ?? '' });
      if (!answer) throw emptyResponse();
      if (answer.Tradable) setOpen('goBackSure');
      else setAlert('notTradable');
    },
    giveBack,
  };
  const deed = useAction((name: keyof typeof deeds) => Promise.resolve(deeds[name]()));

  const price = useAction(askPrice);
  const renewed = (go: () => unknown) => {
    if (isRenewing.current) go();
    isRenewing.current = false;
  };
  useEvent('RentMorePayNoti', (chosen) => renewed(() => void payRenewal(OrderId, chosen.price, chosen.day)));
  useEvent('RentMoreBuyOutNoti', () => renewed(() => void price.run()));

  /** The payment app confirms the renter's credit. Then the contract is signed, or the Steam offer goes out. */
  const payByCredit = async () => {
    const { isPaid, signWithin } = await unlessLeft(payOnCredit(OrderId, '301'));
    if (isPaid && signWithin)
      return void Router.navigate('/SignatureConfirmView', { orderInfo: order, expireTime: signWithin });
    const waiting = isPaid ? await callApi(getOrdersToSend, undefined, { quiet: true }).catch(() => []) : [];
    if (waiting?.some((each) => String(each.OrderId) === OrderId)) return send();
    return reload();
  };

  const question = alert && alertOf(alert);
  const answer = (name: LeaseDeed | undefined) => () => {
    setAlert(undefined);
    if (name) void deed.run(name);
  };
  const isProtected = order.Status === LeaseState.running && order.ProgressStatus === LeaseStep.protected;
  const { penalty } = loaded;
  return {
    send,
    isSending: offer.isSending,
    isBusy: deed.isBusy || price.isBusy,
    actions: {
      pay: () => payRent(order, role, true),
      studentPay: () => payRent(order, role, false),
      depositsPay: payByCredit,
      breachPay: () => setOpen('breach'),
      cancelOrder: () => setAlert(Number(order.DeliveryTime ?? 0) > now ? 'cancelCoolingDown' : 'cancel'),
      reminder: () => setAlert('remind'),
      rent: () => (view.isReturning ? setAlert('renewReturning') : renew()),
      buyout: () => {
        if (isProtected) return setAlert('buyProtected');
        return view.isReturning ? setAlert('buyReturning') : askPrice();
      },
      giveBack: () => {
        if (untilEnd(order) <= 0) return giveBack();
        return order.IsRentFree && !order.SubletOrder ? setAlert('rentFree') : setOpen('goBack');
      },
      giveBackEarly: () => setAlert('returnProtected'),
      sendPrice: send,
      reSendPrice: send,
      acceptPrice: accept,
      makeSure: () => offer.showPartner(deal),
      showBuyerContracts: () => {
        if (left > 0) Router.navigate('/SignatureConfirmView', { orderInfo: order, expireTime: left });
      },
    },
    dialogs: (
      <>
        {question && (
          <CommonAlert
            visible
            title={question.title && t(question.title)}
            message={question.message && t(question.message)}
            sunMessage={question.note && t(question.note)}
            cancel={question.cancel && t(question.cancel)}
            cancelClick={answer(question.otherwise)}
            sure={t(question.sure)}
            sureClick={answer(question.does)}
            closeClick={() => setAlert(undefined)}
            showClose={question.showsClose}
          />
        )}
        {offered?.isShown && (
          <BuyOutDialog
            sums={offered.sums}
            kept={order.Deposits}
            onClose={() => setOffered(undefined)}
            onBuy={() => {
              setOffered({ ...offered, isShown: false });
              if (compareMoney(offered.sums.total, 0) > 0) void payBuyOut(OrderId, offered.sums.total);
              else setAlert(String(order.DepositsType) === '301' ? 'buyForFreeOnCredit' : 'buyForFree');
            }}
          />
        )}
        {open === 'bought' && <BoughtOutSheet onClose={closeBought} />}
        {open === 'goBack' && (
          <GoBackDialog
            lastTime={order.RentExpire ?? ''}
            sureClick={() => {
              setOpen(undefined);
              void deed.run('checkTradable');
            }}
            closeClick={() => setOpen(undefined)}
          />
        )}
        {open === 'goBackSure' && (
          <GoBackSureDialog
            lastTime={untilEnd(order)}
            isBusy={deed.isBusy}
            sureClick={() => void deed.run('giveBack')}
            cancelClick={() => setOpen(undefined)}
          />
        )}
        {open === 'breach' && penalty && (
          <OrderBreachDialog
            breachInfo={penalty}
            sureClick={() => {
              setOpen(undefined);
              void payPenalty(order, role, penalty);
            }}
            cancelClick={() => setOpen(undefined)}
          />
        )}
        {offer.dialogs}
      </>
    ),
  };
}
