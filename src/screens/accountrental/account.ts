import { isEmpty } from '@/core/helpers/checks';
import type { LookUp } from '@/core/i18n/texts';
import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import { Common359B13, CommonF67027 } from '@/core/theme/colours';
import type { StickerEntry } from '@/core/api/market';
import type { AccountItem, RentAccountListing } from './api';

/** All items of an account, starting with the one that describes it. */
export const itemsOf = (account: RentAccountListing): AccountItem[] => [account, ...(account.EnightMaxTypeInfos ?? [])];

/** Keychain and stickers, in display order. */
export const appliedTo = ({ Keychain, MaxGoodStickers }: AccountItem): StickerEntry[] => [
  ...(isEmpty(Keychain) ? [] : [Keychain]),
  ...(MaxGoodStickers ?? []),
];

/** Every account can be used on Steam ("蒸汽"), so only the others are named. */
export const platformsOf = (names: readonly string[] | null | undefined): string =>
  (names ?? [])
    .filter((name) => !name.includes('蒸汽'))
    .map((name) => name.replace('平台', ''))
    // Browsers don't wrap lines after a slash, so a zero-width space allows it.
    .join('/\u200B');

/** The server sends the offers as a list, or as one text. */
const offersIn = (offers: readonly string[] | string | null | undefined): string[] =>
  String(offers ?? '')
    .split(',')
    .filter(Boolean);

export interface AccountTag {
  text: string;
  colour: string;
}

interface Terms {
  minHours: number;
  offers: readonly string[] | string | null | undefined;
  deposit: Amount;
  /** Whether to show all offers instead of the first one. */
  isLong?: boolean;
  /** Whether to show the amount of the deposit. */
  namesDeposit?: boolean;
}

/** The tags of an account: its minimum rental time, its offers, and the deposit. */
export function accountTags({ minHours, offers, deposit, isLong, namesDeposit }: Terms, t: LookUp): AccountTag[] {
  const hasDeposit = compareMoney(deposit, 0) > 0;
  const named = offersIn(offers);
  return [
    { text: t('ra_rent_account_pre_hours', { count: minHours }), colour: Common359B13 },
    ...(isLong ? named : named.slice(0, 1)).map((text) => ({ text, colour: CommonF67027 })),
    ...(!hasDeposit ? [{ text: t('ra_free_deposit'), colour: CommonF67027 }] : []),
    ...(hasDeposit && namesDeposit
      ? [{ text: t('ra_with_deposit', { amount: toMoney(deposit) }), colour: CommonF67027 }]
      : []),
  ];
}
