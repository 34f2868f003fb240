import { callApi } from '@/core/net/callApi';
import { queryConfirmations, type ConfirmationList, type ConfirmationRow, type SteamAnswer } from '../api';
import { readAnswer, SteamCode, steamFailure } from '../relay/askSteam';

type Answer = SteamAnswer<{ Confirmation: ConfirmationList | null }>;

const TRADE_OFFER = 2;
export const MARKET_LISTING = 3;
const REPEATS = 3;

export const needsLogin = (answer: Answer | undefined): boolean =>
  answer?.ErrorCode === SteamCode.signedOut ||
  (!answer?.Body?.Confirmation?.success && !!answer?.Body?.Confirmation?.needauth);

/** The confirmations without the trade offers, which have a tab of their own. */
export const confirmationRows = (answer: Answer | undefined): ConfirmationRow[] =>
  (answer?.Body?.Confirmation?.conf ?? []).filter(({ type }) => type !== TRADE_OFFER);

/** Repeats the request if there is no list, since Steam's first response often lacks it. */
export async function settleConfirmations(
  answer: Answer,
  sent: { SteamId: string; Content: { DeviceId: string } },
  signal: AbortSignal,
): Promise<Answer> {
  let latest = answer;
  for (let repeat = 0; ; repeat++) {
    if (needsLogin(latest)) return latest;
    if (readAnswer(latest, { other: 'steam_error_tip' }).Confirmation?.success) return latest;
    if (repeat === REPEATS) throw steamFailure('steam_error_tip');
    const next = await callApi(queryConfirmations, sent, { signal, isQuery: true });
    if (!next) throw steamFailure('steam_error_tip');
    latest = next;
  }
}

/** Splits a headline into the texts before and after the price. Without a price, all of it is the first part. */
export function splitHeadline(headline: string): [before: string, price: string, after: string] {
  const [price = ''] = /(?:[¥￥$€£]\s*)?\d+(?:[.,]\d+)*(?:\s*[¥￥$€£])?/.exec(headline) ?? [];
  const start = headline.indexOf(price);
  return price ? [headline.slice(0, start), price, headline.slice(start + price.length)] : [headline, '', ''];
}
