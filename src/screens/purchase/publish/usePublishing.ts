import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { hashKey } from '@tanstack/react-query';
import { isFundShort, usePurchaseFund } from '@/core/account/fund';
import { emit } from '@/core/events';
import { withTimeout } from '@/core/helpers/withTimeout';
import { accMul, compareMoney, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useAppReturn } from '@/core/navigation/appReturn';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { refetch, useApiQuery, usePoll } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { CashDeskType } from '@/trade/payment/payable';
import {
  getPurchaseInfo,
  getPurchasePriceInfo,
  type RequestDetail,
  type PurchasePriceInfo,
  type PurchaseTerms,
} from '../api';
import { requirementsOf, bodyOf, checkBounds, refusalOf, type Form, type Refusal } from './form';
import {
  askFund,
  askSignature,
  awaitSignature,
  checkReceiver,
  existingRequest,
  keepReceiver,
  publishOrEdit,
  staysPaused,
} from './publishing';
import { useRecharge } from './useRecharge';

/**
 * The questions before the request is published. They use the current form, since somebody may supply the request in
 * the meantime.
 */
export type Question =
  | { kind: 'sure'; paysLater: boolean; balance: number; bounds?: PurchasePriceInfo }
  | { kind: 'price'; paysLater: boolean; bounds?: PurchasePriceInfo; missing: string };

interface Unsigned {
  id: string;
  body: PurchaseTerms;
}

interface PublishingOptions {
  form: Form;
  /** The form without the fields that follow the request, which change by themselves. */
  entered: Partial<Form>;
  /** The request that is edited; `undefined` for a new one. */
  request: RequestDetail | undefined;
  /** The item type's id. */
  type: string;
}

/**
 * Publishes or edits a purchase request: checks, questions, the recharge of the fund, and the agreement to pay after
 * use.
 */
export function usePublishing({ form, entered, request, type }: PublishingOptions) {
  const params = useParams('/PublishAskBuyDetails');
  const page = usePage();
  const t = useTexts();
  const { price, count, conditions, account } = form;
  const { Style, FadeMin, FadeMax } = requirementsOf(conditions);
  const priced = { PresettingGoodsId: type, Style, FadeMin, FadeMax };
  const prices = useApiQuery(getPurchasePriceInfo, priced, { keep: true });
  const info = prices.isChanging ? undefined : prices.data;
  const fund = usePurchaseFund();
  const [question, setQuestion] = useState<Question>();
  const close = () => setQuestion(undefined);
  /** The request that waits for the signature of its agreement, as it was sent. */
  const unsigned = useRef<Unsigned>(undefined);

  /** A request whose agreement was signed after the form had changed. Submitting the form then edits that request. */
  const [published, setPublished] = useState<PurchaseTerms>();
  const takeAsPublished = ({ id, body }: Unsigned) => {
    unsigned.current = undefined;
    setPublished({ ...body, Id: id });
  };

  const say = ({ says, values }: Refusal) => ToastUtil.showText(t(says, values));
  const { Id, AutoReceive, SteamID } = request ?? published ?? {};
  const target = { Id, PresettingGoodsId: type, AutoReceive, SteamID };

  /** Whether the form still matches what was sent. The sent request may be another one than the form edits. */
  const isStillMeant = (body: PurchaseTerms) => hashKey([bodyOf(form, body, body.IsFreePay)]) === hashKey([body]);

  /** Replaces the form with the list of the user's requests. */
  const openOwnRequests = () => page.replace('/Buy', { selectPos: 0 });

  const finish = async (body: PurchaseTerms) => {
    keepReceiver(account);
    unsigned.current = undefined;
    if (body.Id && (await staysPaused(body.Id, request?.GoodsName || params.skuInfo.GoodsName)))
      ToastUtil.showLongText(t('changed_still_paused'));
    else ToastUtil.showText(t(body.Id ? 'changed_request' : 'published'));
    if (request && params.needBackToSKU) {
      const { SteamID: _, UnitPrice, Count, ...terms } = body;
      page.close();
      emit('EditAskBuy', { ...terms, Id: request.Id, UnitPrice: Number(UnitPrice), CurCount: Number(Count) });
    } else {
      openOwnRequests();
    }
  };

  const send = async (body: PurchaseTerms): Promise<void> => {
    try {
      const { id, isUnsigned } = await publishOrEdit(body, openOwnRequests);
      if (!isUnsigned) return finish(body);
      unsigned.current = { id, body };
      return ToastUtil.showLongText(t('ask_not_signed'));
    } catch (error) {
      const id = !body.Id && existingRequest(error);
      if (!id) throw error;
      const existing = await callApi(getPurchaseInfo, { Id: id });
      const asked = { price: toMoney(existing.UnitPrice), count: existing.CurCount };
      if (await page.ask({ message: t('asked_already', asked), sure: t('xiugai') }))
        await send(bodyOf(form, existing, body.IsFreePay));
    }
  };

  const askSure = async (paysLater: boolean) => {
    // The prices may have failed to load, or still load for new conditions. Without them, the server checks the bounds.
    const latest = info ?? withTimeout(callApi(getPurchasePriceInfo, priced, { quiet: true }));
    // Some items of the request may have been supplied after the form was opened. If it has ended, nothing is to be recharged for it.
    const reloaded = request && refetch(getPurchaseInfo, { throwOnError: true });
    const [balance, bounds] = await Promise.all([askFund(), latest, reloaded]);
    return setQuestion({ kind: 'sure', paysLater, balance, bounds });
  };

  // Set once the cash desk has closed. Only the fund's balance shows whether the money has arrived.
  const [awaitsMoney, setAwaitsMoney] = useState(false);
  const resume = useAction(async (body: PurchaseTerms) => {
    const balance = await askFund();
    if (compareMoney(balance, body.UnitPrice) < 0) {
      setAwaitsMoney(true);
      return ToastUtil.showLongText(t('fund_still_short'));
    }
    const now = request && (await callApi(getPurchaseInfo, { Id: request.Id }));
    return isStillMeant(body) && now?.CurCount === request?.CurCount ? send(body) : askSure(body.IsFreePay);
  });
  usePoll(() => fund.refresh(), 3000, awaitsMoney && isFundShort(fund.data?.Remaining, price));
  const { recharge, forget } = useRecharge(
    CashDeskType.fund,
    { ...entered, account: account?.SteamId },
    (body: PurchaseTerms) => void resume.run(body),
  );

  /** `missing` is the amount that the fund lacks. */
  const publishing = useAction((missing: string, body: PurchaseTerms) =>
    compareMoney(missing, 0) > 0 ? recharge(missing, body) : send(body),
  );

  const start = useAction(async (paysLater: boolean) => {
    Keyboard.dismiss();
    forget();
    if (unsigned.current) {
      const { id, body } = unsigned.current;
      const state = await askSignature(id);
      if (state === 2 && isStillMeant(body)) return finish(body);
      if (state === 2) takeAsPublished(unsigned.current);
      else if (state !== 0) return ToastUtil.showLongText(t('ask_not_signed'));
      unsigned.current = undefined;
    }
    const refusal = refusalOf(form, info);
    if (refusal) return say(refusal);
    if (paysLater && request?.IsFreePurchase && compareMoney(accMul(price, count), request.RemainingAmount) > 0)
      return ToastUtil.showText(t('free_pay_over_limit'));
    await checkReceiver(account);
    return askSure(paysLater);
  });

  // Checks again whether the agreement was signed in the payment app.
  const recheck = useAction(async () => {
    const sent = unsigned.current;
    if (!sent || !(await awaitSignature(sent.id)) || unsigned.current !== sent) return;
    if (isStillMeant(sent.body)) return finish(sent.body);
    takeAsPublished(sent);
    ToastUtil.showLongText(t('published_as_signed'));
  });
  useAppReturn(() => {
    const isBusy = start.isBusy || publishing.isBusy || recheck.isBusy;
    if (unsigned.current && !isBusy && page.isInFront()) void recheck.run();
  });

  /** `isPriceMeant`: the user has confirmed an unusual price. */
  const confirm = (
    missing: string,
    paysLater: boolean,
    bounds: PurchasePriceInfo | undefined,
    isPriceMeant = false,
  ) => {
    close();
    // Checks again: items of the request may have been supplied while a question was open.
    const refusal = refusalOf(form) ?? checkBounds(price, bounds, request?.UnitPrice);
    if (refusal === 'ask' && !isPriceMeant) setQuestion({ kind: 'price', paysLater, bounds, missing });
    else if (refusal && refusal !== 'ask') say(refusal);
    else void publishing.run(missing, bodyOf(form, target, paysLater || !!request?.IsFreePurchase));
  };

  return {
    /** The price bounds; `undefined` until they have loaded. */
    info,
    question,
    close,
    start: (paysLater: boolean) => void start.run(paysLater),
    confirm,
    isBusy: start.isBusy || publishing.isBusy || resume.isBusy || recheck.isBusy,
  };
}
