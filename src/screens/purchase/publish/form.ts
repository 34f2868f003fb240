import { isFundShort } from '@/core/account/fund';
import type { SteamAccount } from '@/core/api/steam';
import { isEmptyZero } from '@/core/helpers/checks';
import { accDiv, accMul, accSub, compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import { gems, setStreamStyleName } from '@/core/helpers/tags';
import { coreTexts } from '@/core/i18n/commonTexts';
import type { LookUp, TextKey, TextValues } from '@/core/i18n/texts';
import type { PurchasePriceInfo, PurchaseTerms, Requirements } from '../api';

type Bound = number | string | undefined;

/** The item's conditions, in the format of the form. */
export interface Conditions {
  /** 0 and 0 stand for any wear. */
  wear: readonly [from: number | string, to: number | string];
  /** The server's number of a phase or gem; 0 for any. */
  style: number;
  /** In per cent; `undefined` where a bound is open. */
  fade: readonly [from: Bound, to: Bound];
}
export const anyItem: Conditions = { wear: [0, 0], style: 0, fade: [undefined, undefined] };

/** The number of a style by its name: "Phase2", "P2", or a gem in either language. 0 for any other. */
export function styleOf(name: string | undefined): number {
  const phase = /^(?:Phase ?|P)([1-4])$/.exec(name ?? '');
  if (phase) return Number(phase[1]);
  const gem = gems.findIndex((key) => (coreTexts[key] as readonly string[]).includes(name ?? ''));
  return gem < 0 ? 0 : gem + 5;
}

/** The fade as a text, such as "90%-95%" or "≥90%". Empty for any fade, which is 80 to 100. */
export function fadeText([from, to]: Conditions['fade']): string {
  const isFrom = !isEmptyZero(from);
  const isTo = !isEmptyZero(to);
  if (isFrom && isTo) return Number(from) === 80 && Number(to) === 100 ? '' : `${from}%-${to}%`;
  return isFrom ? `≥${from}%` : isTo ? `≤${to}%` : '';
}

export const wearText = ([from, to]: Conditions['wear']): string =>
  isEmptyZero(from) && isEmptyZero(to) ? '' : `${from}-${to}`;

/** The conditions in one line of text. */
export const summaryOf = ({ wear, style, fade }: Conditions, t: LookUp): string =>
  [wearText(wear), style && setStreamStyleName(style, t), fadeText(fade)].filter(Boolean).join('、') || t('no_limit');

export const chosenConditions = (
  startWear: number | string,
  endWear: number | string,
  style: string | undefined,
  startFade: Bound,
  endFade: Bound,
): Conditions => ({
  wear: [startWear, endWear],
  style: styleOf(style),
  fade: [startFade, endFade],
});

const percent = (share: number | undefined): number | undefined => (Number(share) > 0 ? accMul(share, 100) : undefined);
/** Reads the conditions of a request, which may leave out the fields that it doesn't restrict. */
export const conditionsOf = ({ WearMin, WearMax, Style, FadeMin, FadeMax }: Partial<Requirements>): Conditions => ({
  wear: [WearMin || 0, WearMax || 0],
  style: Style || 0,
  fade: [percent(FadeMin), percent(FadeMax)],
});

const share = (bound: Bound): number => (isEmptyZero(bound) ? 0 : accDiv(bound, 100));
export const requirementsOf = ({ wear, style, fade }: Conditions): Requirements => ({
  WearMin: Number(wear[0]),
  WearMax: Number(wear[1]),
  Style: style,
  FadeMin: share(fade[0]),
  FadeMax: share(fade[1]),
});

export interface Form {
  price: string;
  count: string;
  conditions: Conditions;
  takesPreSale: boolean;
  account: SteamAccount | undefined;
}

/** Requests with a higher unit price can't be paid after use. */
const PAY_LATER_LIMIT = 20_000;
const isPaidLater = (price: Amount, wantsIt: boolean): boolean => wantsIt && compareMoney(price, PAY_LATER_LIMIT) <= 0;

interface Target {
  Id?: string;
  PresettingGoodsId: string;
  AutoReceive?: number;
  /** The account of an existing request, for when the form has none. */
  SteamID?: string;
}

/** The complete body of a new or changed request. After a recharge it is sent exactly as it was confirmed. */
export function bodyOf(
  { price, count, conditions, takesPreSale, account }: Form,
  target: Target,
  paysLater: boolean,
): PurchaseTerms {
  const SteamID = account?.SteamId || target.SteamID;
  return {
    ...(target.Id && { Id: target.Id }),
    PresettingGoodsId: target.PresettingGoodsId,
    UnitPrice: price,
    Count: count,
    // Servers may leave out the 0 of an existing request.
    AutoReceive: target.AutoReceive ?? (target.Id ? 0 : 1),
    ...requirementsOf(conditions),
    IsFreePay: isPaidLater(price, paysLater),
    IsSupportPreSale: takesPreSale,
    ...(SteamID && { SteamID }),
  };
}

export interface Refusal {
  says: TextKey;
  values?: TextValues;
}

const isNothing = (typed: string) => !(Number(typed) > 0);

/** The first thing that is missing in the form. */
export function refusalOf(
  { price, count }: Pick<Form, 'price' | 'count'>,
  info?: PurchasePriceInfo,
): Refusal | undefined {
  if (isNothing(price)) return { says: 'ask_input_one_price_please' };
  if (!count) return { says: 'ask_input_goods_num_please1' };
  if (isNothing(count)) return { says: 'ask_goods_num_greater_than0' };
  if (info && compareMoney(price, info.MinPrice) < 0)
    return { says: 'ask_one_price_not_low', values: { count: info.MinPrice } };
  return undefined;
}

/** Checks the price's step: higher prices have larger steps. */
export function checkUnitPrice(price: string): Refusal | undefined {
  const value = Number(price);
  const step = value <= 1 ? undefined : value <= 50 ? '0.1' : value <= 1000 ? '1' : '10';
  if (!step || Number.isInteger(accDiv(price, step))) return undefined;
  return { says: 'ask_publish_not_meet_rule_tip', values: { price: step } };
}

export const referenceOf = ({ CurrentPrice, CKPrice }: PurchasePriceInfo): number => CurrentPrice || CKPrice;

/**
 * Checks the confirmed price against its bounds and steps. Returns "ask" if the price is above the reference price, or
 * if no prices are known: the user has to confirm it then. `before` is the price of the request that is edited; an
 * unchanged price may break the steps.
 */
export function checkBounds(
  price: string,
  info: PurchasePriceInfo | undefined,
  before?: number,
): Refusal | 'ask' | undefined {
  const isAsBefore = before !== undefined && compareMoney(price, before) === 0;
  if (!info) return isAsBefore ? undefined : 'ask';
  const { MinPrice, MaxPrice } = info;
  if (!MinPrice && !MaxPrice) return undefined;
  const isOver = MaxPrice > 0 && compareMoney(price, MaxPrice) > 0;
  const reference = referenceOf(info);
  if (reference > 0 && compareMoney(price, reference) > 0 && !isOver) return 'ask';
  if (MinPrice && compareMoney(price, MinPrice) < 0)
    return { says: 'ask_one_price_not_low', values: { count: MinPrice } };
  if (isOver) return { says: 'ask_one_price_not_over', values: { count: MaxPrice } };
  return isAsBefore ? undefined : checkUnitPrice(price);
}

/** The amount to pay now. The fund has to cover one item, not the whole count. */
interface Due {
  title: TextKey;
  /** The amount that the fund lacks; "0.00" if it lacks nothing. */
  amount: string;
  /** `undefined` shows the note about the recharge. */
  tip?: TextKey;
}

export function dueOf(price: Amount, balance: Amount, wantsLater: boolean): Due {
  if (isPaidLater(price, wantsLater)) return { title: 'pay_after_use', amount: '0.00', tip: 'free_pay_note' };
  const isShort = isFundShort(balance, price);
  const amount = isShort ? toMoney(accSub(price, balance)) : '0.00';
  if (wantsLater)
    return { title: isShort ? 'ask_recharge' : 'ask_publish_confirm', amount, tip: 'ask_publish_need_pay_tip4' };
  return isShort
    ? { title: 'ask_recharge_publish', amount }
    : { title: 'ask_publish_confirm', amount, tip: 'ask_publish_need_pay_tip3' };
}
