import { useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { activateSpb, checkSubsidy } from '@/core/api/sharing';
import { showFailure, useAction } from '@/core/net/queries';
import { callApi, emptyResponse, Failure } from '@/core/net/callApi';
import { parseNumber, toMoney, type Amount } from '@/core/helpers/money';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { unlessLeft } from '@/trade/actions/checks';

/** What the buyer gets back for the share code that led to a listing, in yuan; 0 without a code. */
async function subsidyOf(goodsNum: string, price: Amount): Promise<number> {
  const PnCode = stored.get('ShareOpenRecords')?.find((record) => String(record.GoodsNum) === goodsNum)?.PnCode;
  if (!PnCode) return 0;
  const subsidies = await callApi(checkSubsidy, {
    Items: [{ GoodsNum: goodsNum, PnCode, GoodsPrice: parseNumber(price) }],
  });
  if (!subsidies) throw emptyResponse();
  return Number(subsidies.Items?.[0]?.Amount ?? 0);
}

interface Offer<Thing> {
  thing: Thing;
  /** Empty when the subsidy couldn't be loaded. */
  amount: string;
}

/**
 * A purchase with the subsidy of a share code. Members of the programme get it; others can join first.
 * `pay` opens the cash desk; render `dialog` next to the button.
 */
export function useSubsidy<Thing>(pay: (thing: Thing, subsidy: string) => Promise<unknown>): {
  payWithSubsidy: (thing: Thing, goodsNum: string, price: Amount) => Promise<unknown>;
  dialog: ReactNode;
} {
  const t = useTexts();
  const [offer, setOffer] = useState<Offer<Thing>>();
  const close = () => setOffer(undefined);

  const payWithSubsidy = async (thing: Thing, goodsNum: string, price: Amount) => {
    const amount = await unlessLeft(
      subsidyOf(goodsNum, price).catch((error: unknown) => {
        if (error instanceof Failure && error.cancelled) throw error;
        showFailure(error);
      }),
    );
    if (amount === undefined) return setOffer({ thing, amount: '' });
    const { Status, Remark } = session.user?.SpbInfo ?? {};
    if (amount > 0 && String(Status) === '0') return setOffer({ thing, amount: toMoney(amount) });
    if (amount > 0 && String(Status) === '2' && Remark) ToastUtil.showText(Remark);
    return pay(thing, amount > 0 && String(Status) === '1' ? toMoney(amount) : '');
  };

  const answer = useAction(async ({ thing, amount }: Offer<Thing>, joins: boolean) => {
    if (joins) await unlessLeft(callApi(activateSpb));
    close();
    await pay(thing, joins ? amount : '');
  });

  const dialog = offer && (
    <CommonAlert
      visible
      title={offer.amount ? t('spb_user_only') : undefined}
      message={offer.amount ? t('spb_takes_off', { amount: offer.amount }) : t('subsidy_unknown')}
      cancel={offer.amount ? t('spb_abandon_subsiby') : t('cancel')}
      sure={offer.amount ? t('spb_open_pay') : t('buy_without_subsidy')}
      sureDisabled={answer.isBusy}
      cancelClick={() => (offer.amount ? void answer.run(offer, false) : close())}
      sureClick={() => void answer.run(offer, !!offer.amount)}
      closeClick={close}
    />
  );
  return { payWithSubsidy, dialog };
}
