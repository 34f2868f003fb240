import { useEffect, useRef, useState, type ReactNode } from 'react';
import { getOrderStates, OrderState } from '@/core/api/orders';
import { getTradePartner, type TradePartnerSteamProfile } from '@/core/api/tradeOffers';
import { pause } from '@/core/helpers/pause';
import { useTexts } from '@/core/i18n/texts';
import { callApi, Failure, isUnanswered } from '@/core/net/callApi';
import { showFailure } from '@/core/net/actions';
import { usePage } from '@/core/navigation/page';
import { session } from '@/core/login/session';
import { ToastUtil } from '@/core/ToastUtil';
import { MakeSureDialog } from './MakeSureDialog';
import { acceptOffer, checkSteamLogin, sendOffer, type OfferEnd, type OfferKind } from './offer';
import { SendPriceDialog } from './SendPriceDialog';

/** An order whose Steam offer is sent or accepted. */
export interface Deal {
  orderId: string;
  /**
   * The order whose partner is shown before a confirmation, if the offer belongs to another order, such as a sublet.
   */
  pageOrderId?: string;
  kind?: OfferKind;
  /** The viewer's Steam account in this trade. */
  steamId?: string;
  /** A parameter of the request for the partner's profile. Some pages leave it out. */
  isSeller?: boolean;
}

interface OfferOptions {
  /** Reloads the order: after an offer was sent (`end`), and whenever the order may have changed. */
  reload: (deal: Deal, end?: OfferEnd) => unknown;
  /**
   * Whether the offer still waits for the user's confirmation on Steam. Once it doesn't, the partner's profile closes.
   */
  isToConfirm: (deal: Deal) => boolean;
  /**
   * Whether the order still waits for its offer; `undefined` if the server doesn't say. By default, it loads the state
   * of a purchase.
   */
  isWaiting?: (deal: Deal) => Promise<boolean | undefined>;
  /** Also shows the partner's profile if a sent offer has to be confirmed on Steam. */
  checksSent?: boolean;
  /** Called when the user has seen the partner's profile. */
  onChecked?: (deal: Deal) => void;
}

/** The code for a missing response: the request may have arrived. */
const NO_RESPONSE = -1;
/** The code for an order that has changed its state. */
const MOVED_ON = 1100101;
/** The code for accounts that can't send Steam offers at the moment. */
const REFUSED_BY_STEAM = 1300101;

const isStillToSend = async ({ orderId }: Deal) => {
  const [news] = (await callApi(getOrderStates, { orderIds: [orderId] }, { quiet: true })) ?? [];
  return news && news.OrderState === OrderState.toSend;
};

/**
 * Sends and accepts the Steam offers of orders, with all dialogs. Render `dialogs` next to the page. Call its functions
 * in a `useAction`: they throw errors that haven't been shown yet.
 */
export function useOffer({
  reload,
  isToConfirm,
  isWaiting = isStillToSend,
  checksSent = false,
  onChecked,
}: OfferOptions): {
  /**
   * Checks the Steam login, then sends the offer. Resolves when the offer is sent, or when the user has been told why
   * it isn't.
   */
  send: (deal: Deal) => Promise<void>;
  accept: (deal: Deal) => Promise<OfferEnd>;
  /** Shows the partner's profile, before the user confirms the offer on Steam. */
  showPartner: (deal: Deal) => Promise<void>;
  /** Shows the partner's profile without a tap, right after an offer was sent or accepted. Ignores failures. */
  checkPartner: (deal: Deal) => void;
  /** The dialog for sending an offer is open, and covers the page. */
  isSending: boolean;
  dialogs: ReactNode;
} {
  const page = usePage();
  const t = useTexts();
  const [sending, setSending] = useState<'first' | 'again'>();
  const [partner, setPartner] = useState<{ deal: Deal; profile: TradePartnerSteamProfile }>();
  const isConfirmable = !!partner && isToConfirm(partner.deal);
  const [wasConfirmable, setConfirmable] = useState(false);
  if (isConfirmable !== wasConfirmable) {
    setConfirmable(isConfirmable);
    if (!isConfirmable) setPartner(undefined);
  }
  /** The deal of the last action. A partner's profile that loads late is only shown if it belongs to this deal. */
  const latest = useRef<Deal>(undefined);
  const isLeft = useRef(false);
  useEffect(() => {
    isLeft.current = false;
    return () => void (isLeft.current = true);
  }, []);

  /** Shows why an offer wasn't sent. Resolves to whether the user wants to send it again. */
  const reportFailure = async (deal: Deal, error: unknown, isRetry: boolean): Promise<boolean> => {
    const isLost = error instanceof Failure && error.is(NO_RESPONSE);
    // The prompt that explains the failure is already open, or another user has logged in.
    if (!(error instanceof Failure) || error.cancelled || (error.shown && !isLost)) {
      showFailure(error);
      return false;
    }
    await pause(3000);
    setSending(undefined);
    if (error.is(REFUSED_BY_STEAM)) {
      showFailure(error);
      return false;
    }
    if (error.is(MOVED_ON) || isRetry || isLeft.current) {
      showFailure(error);
      if (error.is(MOVED_ON)) await pause(1000);
      reload(deal);
      return false;
    }
    // Only the response may have been lost. In that case, no second offer must be sent.
    const isOpen = await isWaiting(deal).catch(() => undefined);
    if (isOpen) return page.ask({ message: t('co_resend_offer_fail_tip'), sure: t('co_resend_offer') });
    // If the offer has been sent, the reloaded order shows that.
    if (isOpen === undefined || !isUnanswered(error)) showFailure(error);
    reload(deal);
    return false;
  };

  const showPartner = async (deal: Deal) => {
    latest.current = deal;
    const { orderId, pageOrderId = orderId, isSeller } = deal;
    const profile = await callApi(getTradePartner, { orderId: pageOrderId, isSeller });
    if (latest.current === deal) setPartner({ deal, profile });
  };

  // An error message would look as if the offer had failed. The order's button also opens the profile.
  const checkPartner = (deal: Deal) => void showPartner(deal).catch(() => undefined);

  const deliver = async (deal: Deal) => {
    const end = await sendOffer(deal.orderId, deal.kind);
    setSending(undefined);
    reload(deal, end);
    if (isLeft.current) ToastUtil.showText(t('co_send_offer_success'));
    else if (!end.needsConfirmation)
      void page.tell({ title: t('co_send_offer_success'), message: t('co_wait_respond_tip') });
    else if (checksSent && session.user?.IsTokenConfirmShow) checkPartner(deal);
  };
  const attempt = async (deal: Deal, isRetry = false): Promise<void> => {
    setSending(isRetry ? 'again' : 'first');
    const wantsAgain = await deliver(deal).then(
      () => false,
      (error: unknown) => reportFailure(deal, error, isRetry),
    );
    setSending(wantsAgain ? 'again' : undefined);
    if (!wantsAgain) return;
    // Checks again: while the question was open, the first offer may have been sent after all, or another phone has
    // sent one.
    if ((await isWaiting(deal).catch(() => undefined)) !== false) return attempt(deal, true);
    setSending(undefined);
    reload(deal);
  };

  return {
    send: async (deal) => {
      latest.current = deal;
      await checkSteamLogin(deal.steamId);
      await attempt(deal);
    },
    accept: async (deal) => {
      latest.current = deal;
      await checkSteamLogin(deal.steamId);
      const end = await acceptOffer(deal.orderId, deal.kind);
      if (end.needsConfirmation && session.user?.IsTokenConfirmShow) checkPartner(deal);
      return end;
    },
    showPartner,
    checkPartner,
    isSending: !!sending,
    dialogs: (
      <>
        <SendPriceDialog
          visible={!!sending}
          text1={sending === 'again' ? t('co_send_offer_fail_tip') : undefined}
          onClose={() => setSending(undefined)}
        />
        {partner && (
          <MakeSureDialog
            key={partner.deal.orderId}
            profile={partner.profile}
            of={{ orderId: partner.deal.pageOrderId ?? partner.deal.orderId, isSeller: partner.deal.isSeller ?? true }}
            sureClick={() => {
              setPartner(undefined);
              onChecked?.(partner.deal);
            }}
          />
        )}
      </>
    ),
  };
}
