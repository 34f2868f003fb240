import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { TickRow } from '@/components/forms/TickRow';
import {
  agreeCounterOffer,
  cancelCounterOffer,
  refuseCounterOffer,
  type CounterOfferRecord,
} from '@/core/api/counterOffers';
import { getCheckSteamCookie } from '@/core/account/steamAccounts';
import { toMoney } from '@/core/helpers/money';
import { sameId } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';

export type ActionName = 'agree' | 'refuse' | 'cancel';
type Offer = Pick<CounterOfferRecord, 'ID' | 'OriginalPrice' | 'Price' | 'BuyerSteamID'>;

const CANCEL = '203';

/** Withdraws a counter-offer. The buyer gets their money back. */
export async function withdrawOffer({ ID: id, BuyerSteamID }: Offer): Promise<void> {
  await getCheckSteamCookie(CANCEL, BuyerSteamID);
  await callApi(cancelCounterOffer, { id });
}

/**
 * The actions of a counter-offer, each with a question first: the seller agrees or refuses, the buyer withdraws. Show
 * which one is running, since they don't lock each other.
 */
export function useCounterOfferActions(onDone?: (action: ActionName, offer: Offer) => void): {
  ask: (action: ActionName, offer: Offer) => void;
  running: (id: string) => ActionName | undefined;
  questionFor: (offer: Offer) => ReactNode;
} {
  const t = useTexts();
  const [asked, setAsked] = useState<{ action: ActionName; id: string }>();
  const [isLast, setLast] = useState(false);
  const close = () => setAsked(undefined);

  const { run, running } = useRowAction(async (id, action: ActionName, offer: Offer, isRefuse: boolean) => {
    if (action === 'agree') {
      await callApi(agreeCounterOffer, { id });
      ToastUtil.showText(t('ob_agree_counter_offer_success'));
    } else if (action === 'refuse') {
      await callApi(refuseCounterOffer, { id, isRefuse });
      ToastUtil.showText(t('ob_refuse_counter_offer_success'));
    } else {
      await withdrawOffer(offer);
      ToastUtil.showText(t('ob_cancel_counter_offer_success'));
    }
    onDone?.(action, offer);
  });

  const questionFor = (offer: Offer) => {
    if (!asked || !sameId(asked.id, offer.ID)) return undefined;
    const { action } = asked;
    const buttons = {
      visible: true,
      cancel: t('cancel'),
      sure: t('sure'),
      closeClick: close,
      sureClick: () => {
        close();
        void run(offer.ID, action, offer, isLast);
      },
    };
    if (action === 'cancel') return <CommonAlert {...buttons} message={t('ob_cancel_counter_offer_tip')} />;
    if (action === 'agree')
      return (
        <CommonAlert
          {...buttons}
          title={t('co_agree_alert_title')}
          message={t('co_agree_alert_tip', {
            salePrice: toMoney(offer.OriginalPrice),
            currentPrice: toMoney(offer.Price),
          })}
          textAlign="left"
        />
      );
    return (
      <CommonAlert
        {...buttons}
        title={t('co_reject_alert_title')}
        custom={
          <View style={{ marginTop: space.m, alignItems: 'center', paddingHorizontal: space.l }}>
            <TickRow label={t('co_reject_alert_tip')} isOn={isLast} onChange={setLast} />
          </View>
        }
      />
    );
  };
  return {
    ask: (action, offer) => {
      setLast(false);
      setAsked({ action, id: offer.ID });
    },
    running: (id) => running(id)?.[1],
    questionFor,
  };
}
