import { useState, type ReactNode } from 'react';
import { useGame } from '@/core/account/selectedGame';
import type { CounterOfferDetail } from '@/core/api/counterOffers';
import { Role } from '@/core/api/orders';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { session } from '@/core/login/session';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { AddPriceDialog } from '@/trade/offers/AddPriceDialog';
import { openBargain } from '@/trade/offers/openBargain';
import { raiseOffer } from '@/trade/offers/raiseOffer';
import { useCounterOfferActions } from '@/trade/offers/useCounterOfferActions';
import type { OrderButton } from '@/trade/orders/buttons';
import { useOffer, type Deal } from '@/trade/orders/useOffer';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { useOnceOrdered } from '@/trade/payment/usePaymentEnd';
import { reportReversal } from '../api';
import type { CounterOfferParams } from '../params';
import type { LoadedOffer } from './useCounterOffer';

interface Options {
  offer: CounterOfferDetail;
  params: CounterOfferParams;
  role: Role;
  loaded: LoadedOffer;
  /** The buttons that the offer's state allows. */
  buttons: readonly OrderButton[];
  /** The seconds that are left of the current step. */
  left: number;
}

/** What the buttons of a counter-offer's page do. */
export function useOfferActions({ offer, params, role, loaded, buttons, left }: Options): {
  actions: Partial<Record<OrderButton, () => unknown>>;
  isBusy: boolean;
  dialogs: ReactNode;
} {
  const page = usePage();
  const t = useTexts();
  const game = useGame();
  const { OrderNo: orderId, Price } = offer;
  const isSeller = role === Role.seller;
  // For counter-offers, the server wants `isSeller: true` from both sides when it is asked for the partner's profile.
  const deal: Deal = { orderId, steamId: isSeller ? offer.SellerSteamID : offer.BuyerSteamID, isSeller: true };
  const steam = useOffer({ reload: loaded.refresh, isToConfirm: () => buttons.includes('makeSure') });
  const answer = useCounterOfferActions();
  // The list's "raise" button opens this page with its dialog open.
  const [raise, setRaise] = useState(params.addPriceShow ? '' : undefined);
  useOnceOrdered(() => setRaise(undefined));

  const send = () => steam.send(deal);
  const accept = async () => {
    const { needsConfirmation } = await steam.accept(deal);
    if (needsConfirmation) {
      // With this setting on, `accept` has already shown the partner's profile.
      if (!session.user?.IsTokenConfirmShow) steam.checkPartner(deal);
      return loaded.waitForSteam(left);
    }
    ToastUtil.showText(t('ob_order_deal_success_wait_updata'));
    return undefined;
  };
  const pay = () =>
    getGotoCashDesk(page, {
      type: CashDeskType.counterOffer,
      money: toMoney(Price),
      orderIds: [orderId],
      isFromOrder: true,
      goodsNums: [offer.GoodsNo],
    });
  const report = async () => {
    const { flag } = await callApi(reportReversal, { OrderNum: orderId });
    if (!flag) ToastUtil.showText(t('no_reversal_found'));
  };

  return {
    isBusy: !!answer.running(offer.ID) || steam.isSending,
    actions: {
      pay,
      yijia: () => openBargain(offer, role),
      cancelPrice: () => answer.ask('cancel', offer),
      addPrice: () => setRaise(''),
      agree: () => answer.ask('agree', offer),
      refuse: () => answer.ask('refuse', offer),
      sendPrice: send,
      reSendPrice: send,
      acceptPrice: accept,
      makeSure: () => steam.showPartner(deal),
      report,
    },
    dialogs: (
      <>
        {raise !== undefined && !isSeller && offer.State === 2 && offer.IsCanMarkUp && (
          <AddPriceDialog
            title={t('co_raise_title')}
            defPrice={offer.OriginalPrice}
            newPrice={Price}
            typed={raise}
            onType={setRaise}
            cancel={t('cancel')}
            sure={t('co_raise_pay')}
            cancelClick={() => setRaise(undefined)}
            sureClick={(amount) => raiseOffer(page, offer, amount, game)}
          />
        )}
        {steam.dialogs}
      </>
    ),
  };
}
