import { getGame } from '@/core/account/selectedGame';
import { getCheckMoreSteamInfo } from '@/core/account/steamAccounts';
import { getFundLimits, getPurchaseFund } from '@/core/api/payments';
import type { SteamAccount } from '@/core/api/steam';
import { briefly } from '@/core/helpers/briefly';
import { filled } from '@/core/helpers/checks';
import { compareMoney, toMoney } from '@/core/helpers/money';
import { sameId } from '@/core/helpers/sameId';
import { t } from '@/core/i18n/texts';
import { reload } from '@/core/net/reload';
import { callApi, Failure, pauseRequests } from '@/core/net/callApi';
import { editResponse } from '@/core/net/queries';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { CashDeskType } from '@/trade/payment/payable';
import { aliPay } from '@/trade/payment/paymentApp';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import {
  checkPublishing,
  editRequest,
  getOwnRequests,
  getPurchaseInfo,
  getSignStates,
  publishRequest,
  RequestState,
  type PurchaseTerms,
  type RequestDetail,
} from '../api';
import { openRecharge } from '../openRecharge';

/* What all screens do that publish or change purchase requests. Run it in a `useAction`. */

const PURPOSE = 102;

/** The account has to be able to trade; without one, that is the user's usual one. Otherwise this opens what helps, and throws. */
export const checkReceiver = (account: SteamAccount | undefined): Promise<unknown> =>
  getCheckMoreSteamInfo(PURPOSE, [1, 2, 3, 4], [account?.SteamId || null]);

/** What is in the fund now; the screens that show it follow. */
export async function askFund(): Promise<number> {
  const fund = await callApi(getPurchaseFund);
  editResponse(getPurchaseFund, undefined, () => fund);
  return fund.Remaining ?? 0;
}

/** Opens the cash desk for what the fund lacks. Where that is outside of the limits, a toast leads to the page that fits it in. */
export async function rechargeFund(
  page: OpenPage,
  amount: string,
  type: typeof CashDeskType.fund | typeof CashDeskType.fundForCases,
): Promise<void> {
  const limits = await callApi(getFundLimits);
  if (compareMoney(amount, limits.MinMoney) < 0 || compareMoney(amount, limits.MaxMoney) > 0)
    return ToastUtil.showLink(t('ask_rechage_tip'), () => openRecharge(amount));
  return getGotoCashDesk(page, { type, money: toMoney(amount) });
}

const SIGNED = 2;
const CHECKS = 4;

/** Whether the agreement of a request is signed: 0 no, 1 under way, 2 yes. */
export const askSignature = async (id: string, quiet = false): Promise<number> =>
  (await callApi(getSignStates, { PurchaseIds: [id] }, { quiet }))?.[0]?.SignState ?? 0;

/** The user is back from the payment app, whose news may take a moment. */
export function awaitSignature(id: string): Promise<boolean> {
  const check = async () => {
    for (let checks = 0; checks < CHECKS; checks++) {
      await pauseRequests(1000);
      if ((await askSignature(id, true).catch(() => 0)) === SIGNED) return true;
    }
    return false;
  };
  return ToastUtil.showLoading(check).finally(reload);
}

/** Remembers the account for the next request. */
export function keepReceiver(account: SteamAccount | undefined): void {
  if (account?.SteamId) stored.set('ASKBUYSTEAMINFO', account);
}

interface PublishEnd {
  id: string;
  /** An agreement waits for its signature: nothing is published yet. */
  isUnsigned: boolean;
}

const unset = {
  ...{ AutoReceive: 0, WearMin: 0, WearMax: 0, Style: 0, FadeMin: 0, FadeMax: 0 },
  ...{ IsFreePay: false, IsSupportPreSale: false },
};

const isAsSent = (now: RequestDetail, { Count, ...sent }: PurchaseTerms): boolean =>
  compareMoney(now.CurCount, Count) === 0 &&
  (['UnitPrice', 'WearMin', 'WearMax', 'Style', 'FadeMin', 'FadeMax'] as const).every(
    (name) => compareMoney(now[name], sent[name]) === 0,
  ) &&
  !!now.IsSupportPreSale === sent.IsSupportPreSale &&
  !!now.IsFreePurchase === sent.IsFreePay &&
  (!sent.SteamID || sameId(now.SteamID, sent.SteamID));

/** Whether the user has a request on these terms, or the one that was changed is on them. */
async function isPublished(sent: PurchaseTerms): Promise<boolean> {
  const { PresettingGoodsId, Id: changed } = sent;
  const requests = changed
    ? [{ Id: changed }]
    : (await callApi(checkPublishing, { PresettingGoodsId }, { quiet: true })).PurchaseList;
  const details = (requests ?? []).map(({ Id }) => callApi(getPurchaseInfo, { Id }, { quiet: true }));
  return (await Promise.all(details)).some((now) => isAsSent(now, sent));
}

/**
 * Publishes or changes a request. What is paid after use is signed on the way. Terms that come from a request's details lack what servers
 * leave out there: 0 and `false`. `leave` closes the form, once only the response got lost.
 */
export async function publishOrEdit(body: PurchaseTerms, leave = (): unknown => undefined): Promise<PublishEnd> {
  const terms = { ...body, ...filled(body, { ...unset }) };
  const wayOut = { ifUnanswered: leave, hasArrived: () => isPublished(terms) };
  const answer = await callApi(body.Id ? editRequest : publishRequest, terms, wayOut);
  const id = answer.ID || body.Id || '';
  if (!answer.IsFreePay || !answer.ActionParam) return { id, isUnsigned: false };
  const { memo } = await aliPay(answer.ActionParam);
  if (memo) ToastUtil.showText(memo);
  return { id, isUnsigned: !(await awaitSignature(id)) };
}

/**
 * Whether a request is paused after it was changed, which doesn't open it. One that waits for money goes on by itself. Its details don't say
 * so: only the list does.
 */
export async function staysPaused(id: string, GoodName: string | undefined): Promise<boolean> {
  const query = { State: RequestState.paused, GoodName: GoodName ?? '', GameId: getGame(), PageIndex: 1, PageSize: 20 };
  const paused = await briefly(callApi(getOwnRequests, query, { quiet: true }));
  return !!paused?.PageResult?.some((row) => String(row.Id) === String(id) && !row.IsRemainingAmountPause);
}

/** The id of the request that stands in the way of a new one for the same item. */
export const existingRequest = (error: unknown): string | undefined =>
  error instanceof Failure && error.is(1)
    ? (error.envelope.StatusData.ResultData as { ID?: string } | null)?.ID
    : undefined;
