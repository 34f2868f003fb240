import { useState } from 'react';
import { View } from 'react-native';
import { TickRow } from '@/components/forms/TickRow';
import {
  agreeCounterOffer,
  cancelCounterOffer,
  refuseCounterOffer,
  type CounterOfferRecord,
} from '@/core/api/counterOffers';
import { getCheckSteamCookie } from '@/core/account/steamAccounts';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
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

function LastRefusal({ onChange }: { onChange: (isLast: boolean) => void }) {
  const t = useTexts();
  const [isOn, setOn] = useState(false);
  const change = (next: boolean) => {
    setOn(next);
    onChange(next);
  };
  return (
    <View style={{ marginTop: space.m, alignItems: 'center', paddingHorizontal: space.l }}>
      <TickRow label={t('co_reject_alert_tip')} isOn={isOn} onChange={change} />
    </View>
  );
}

/**
 * The actions of a counter-offer, each with a question first: the seller agrees or refuses, the buyer withdraws. Show
 * which one is running, since they don't lock each other.
 */
export function useCounterOfferActions(): {
  ask: (action: ActionName, offer: Offer) => void;
  running: (id: string) => ActionName | undefined;
} {
  const page = usePage();
  const t = useTexts();
  const agree = async ({ ID: id, OriginalPrice, Price }: Offer) => {
    const prices = { salePrice: toMoney(OriginalPrice), currentPrice: toMoney(Price) };
    const message = t('co_agree_alert_tip', prices);
    if (!(await page.ask({ title: t('co_agree_alert_title'), message, textAlign: 'left' }))) return;
    await callApi(agreeCounterOffer, { id });
    ToastUtil.showText(t('ob_agree_counter_offer_success'));
  };
  const refuse = async ({ ID: id }: Offer) => {
    let isRefuse = false;
    const custom = <LastRefusal onChange={(isLast) => (isRefuse = isLast)} />;
    if (!(await page.ask({ title: t('co_reject_alert_title'), custom }))) return;
    await callApi(refuseCounterOffer, { id, isRefuse });
    ToastUtil.showText(t('ob_refuse_counter_offer_success'));
  };
  const cancel = async (offer: Offer) => {
    if (!(await page.ask({ message: t('ob_cancel_counter_offer_tip') }))) return;
    await withdrawOffer(offer);
    ToastUtil.showText(t('ob_cancel_counter_offer_success'));
  };
  const actions = { agree, refuse, cancel };
  const { run, running } = useRowAction((_id, action: ActionName, offer: Offer) => actions[action](offer));
  return {
    ask: (action, offer) => void run(offer.ID, action, offer),
    running: (id) => running(id)?.[1],
  };
}
