import { isFundShort } from '@/core/account/fund';
import type { Amount } from '@/core/helpers/money';
import { checkDecimalInput } from '@/core/helpers/typing';
import type { TextKey } from '@/core/i18n/texts';
import { RequestState, type OwnRequest } from '../api';

/** What a paused request needs to go on. */
export type NextStep = 'recharge' | 'count' | 'open';

export function nextStepOf(
  { UnitPrice, CurCount }: Pick<OwnRequest, 'UnitPrice' | 'CurCount'>,
  balance: Amount,
): NextStep {
  if (isFundShort(balance, UnitPrice)) return 'recharge';
  return CurCount > 0 ? 'open' : 'count';
}

/** Paused requests are selected by what they need: the bar has one button for all of them. Those paid after use can't be selected. */
export const canSelect = (
  request: OwnRequest,
  first: OwnRequest | undefined,
  { isPaused, balance }: { isPaused: boolean; balance: Amount },
): boolean =>
  !request.IsFreePurchase && (!isPaused || !first || nextStepOf(request, balance) === nextStepOf(first, balance));

type InState = Partial<Pick<OwnRequest, 'State'>>;
// Servers also send codes as texts, or leave out a 0.
export const isPaused = ({ State }: InState): boolean => String(State || 0) === String(RequestState.paused);
export const isBuying = ({ State }: InState): boolean => String(State) === String(RequestState.buying);

/** A paused request that is paid after use can only be opened again or stopped. */
export const canEdit = (request: Pick<OwnRequest, 'State' | 'IsFreePurchase'>): boolean =>
  !isPaused(request) || !request.IsFreePurchase;

/** Its row has a button for that. Supplied whole it can't go on: nobody can change its count. */
export const canReopen = (request: Pick<OwnRequest, 'State' | 'IsFreePurchase' | 'CurCount'>): boolean =>
  !canEdit(request) && request.CurCount > 0;

/** The fund pays for it, and doesn't cover one item. */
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

/** A count as it is typed: whole, from 1 to 999, or empty. */
export function typedCount(typed: string): string {
  if (!typed.trim()) return '';
  const digits = checkDecimalInput(typed, 0);
  return digits && String(Math.min(999, Math.max(1, Number(digits))));
}
