import { getGame } from '@/core/account/selectedGame';
import { getCheckMoreSteamInfo } from '@/core/account/steamAccounts';
import { getFundLimits, getPurchaseFund } from '@/core/api/payments';
import type { SteamAccount } from '@/core/api/steam';
import { withTimeout } from '@/core/helpers/withTimeout';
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

/* Shared by all screens that publish or edit purchase requests. Call these functions in a `useAction`. */

const PURPOSE = 102;

/**
 * Checks that the account can trade; without one, the user's default account. Otherwise opens the page that solves the
 * problem, and throws.
 */
export const checkReceiver = (account: SteamAccount | undefined): Promise<unknown> =>
  getCheckMoreSteamInfo(PURPOSE, [1, 2, 3, 4], [account?.SteamId || null]);

/** Loads the fund's balance, and updates the screens that show it. */
export async function askFund(): Promise<number> {
  const fund = await callApi(getPurchaseFund);
  editResponse(getPurchaseFund, undefined, () => fund);
  return fund.Remaining;
}

/**
 * Opens the cash desk for the amount that the fund lacks. If that is outside the limits, a toast links to the recharge
 * page instead.
 */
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

/** Whether a request's agreement is signed: 0 no, 1 in progress, 2 yes. */
export const askSignature = async (id: string, quiet = false): Promise<number> =>
  (await callApi(getSignStates, { PurchaseIds: [id] }, { quiet }))?.[0]?.SignState ?? 0;

/** Polls for the signature after the payment app, since the server may learn of it a little later. */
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

/** Stores the account as the default for the next request. */
export function keepReceiver(account: SteamAccount | undefined): void {
  if (account?.SteamId) stored.set('ASKBUYSTEAMINFO', account);
}

interface PublishEnd {
  id: string;
  /** The agreement isn't signed yet, so nothing is published. */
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

/** Whether a request with these terms exists, or the edited request has them. */
async function isPublished(sent: PurchaseTerms): Promise<boolean> {
  const { PresettingGoodsId, Id: changed } = sent;
  const requests = changed
    ? [{ Id: changed }]
    : (await callApi(checkPublishing, { PresettingGoodsId }, { quiet: true })).PurchaseList;
  const details = (requests ?? []).map(({ Id }) => callApi(getPurchaseInfo, { Id }, { quiet: true }));
  return (await Promise.all(details)).some((now) => isAsSent(now, sent));
}

/**
 * Publishes or edits a request, and has the user sign the agreement if it is paid after use. Terms from a request's
 * details lack the 0 and `false` that servers leave out. `leave` closes the form if the response was lost.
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
 * Whether a request is still paused after it was edited, since editing doesn't resume it. Requests that wait for money
 * resume by themselves. Only the list has the state, the details don't.
 */
export async function staysPaused(id: string, GoodName: string | undefined): Promise<boolean> {
  const query = { State: RequestState.paused, GoodName: GoodName ?? '', GameId: getGame(), PageIndex: 1, PageSize: 20 };
  const paused = await withTimeout(callApi(getOwnRequests, query, { quiet: true }));
  return !!paused?.PageResult?.some((row) => String(row.Id) === String(id) && !row.IsRemainingAmountPause);
}

/** The id of the existing request that prevents a new one for the same item. */
export const existingRequest = (error: unknown): string | undefined =>
  error instanceof Failure && error.is(1)
    ? (error.envelope.StatusData.ResultData as { ID?: string } | null)?.ID
    : undefined;
