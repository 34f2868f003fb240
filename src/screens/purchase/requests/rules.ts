import { isFundShort } from '@/core/account/fund';
import type { Amount } from '@/core/helpers/money';
import { checkDecimalInput } from '@/core/helpers/typing';
import type { TextKey } from '@/core/i18n/texts';
import { RequestState, type OwnRequest } from '../api';

/** What a paused request needs to resume. */
export type NextStep = 'recharge' | 'count' | 'open';

export function nextStepOf(
  { UnitPrice, CurCount }: Pick<OwnRequest, 'UnitPrice' | 'CurCount'>,
  balance: Amount,
): NextStep {
  if (isFundShort(balance, UnitPrice)) return 'recharge';
  return CurCount > 0 ? 'open' : 'count';
}

/**
 * Whether a request can be selected. Paused requests must need the same step as the first selected one, since the bar
 * has one button for all. Requests that are paid after use can't be selected.
 */
export const canSelect = (
  request: OwnRequest,
  first: OwnRequest | undefined,
  { isPaused, balance }: { isPaused: boolean; balance: Amount },
): boolean =>
  !request.IsFreePurchase && (!isPaused || !first || nextStepOf(request, balance) === nextStepOf(first, balance));

type InState = Partial<Pick<OwnRequest, 'State'>>;
// Some servers send the state as text, or leave out its 0.
export const isPaused = ({ State }: InState): boolean => String(State || 0) === String(RequestState.paused);
export const isBuying = ({ State }: InState): boolean => String(State) === String(RequestState.buying);

/** Whether a request can be edited. One that is paused and paid after use can only be resumed or stopped. */
export const canEdit = (request: Pick<OwnRequest, 'State' | 'IsFreePurchase'>): boolean =>
  !isPaused(request) || !request.IsFreePurchase;

/**
 * Whether the row has a button to resume the request. Once all items are supplied it can't resume, since its count
 * can't be changed.
 */
export const canReopen = (request: Pick<OwnRequest, 'State' | 'IsFreePurchase' | 'CurCount'>): boolean =>
  !canEdit(request) && request.CurCount > 0;

/** Whether the purchase fund pays for the request but doesn't cover one item. */
export const needsRecharge = (
  { IsFreePurchase, UnitPrice }: Pick<OwnRequest, 'IsFreePurchase' | 'UnitPrice'>,
  balance: Amount,
): boolean => !IsFreePurchase && isFundShort(balance, UnitPrice);

const states: Partial<Record<number, TextKey>> = {
  [RequestState.paused]: 'ask_zantingzhong',
  [RequestState.buying]: 'ask_qiugouzhong',
  [RequestState.offline]: 'ask_offline_state',
};
export const stateKeyOf = (state: number | undefined): TextKey | undefined => states[state || 0];

/** Cleans up a typed count: a whole number from 1 to 999, or empty. */
export function typedCount(typed: string): string {
  if (!typed.trim()) return '';
  const digits = checkDecimalInput(typed, 0);
  return digits && String(Math.min(999, Math.max(1, Number(digits))));
}
