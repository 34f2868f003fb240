import { isEmpty } from '@/core/helpers/checks';
import type { LookUp } from '@/core/i18n/texts';
import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import { Common359B13, CommonF67027 } from '@/core/theme/colours';
import type { StickerEntry } from '@/core/api/market';
import type { AccountItem, RentAccountListing } from './api';

/** An account's items, the one that describes it first. */
export const itemsOf = (account: RentAccountListing): AccountItem[] => [account, ...(account.EnightMaxTypeInfos ?? [])];

/** Keychain and stickers, in the order in which they are drawn. */
export const appliedTo = ({ Keychain, MaxGoodStickers }: AccountItem): StickerEntry[] => [
  ...(isEmpty(Keychain) ? [] : [Keychain]),
  ...(MaxGoodStickers ?? []),
];

/** Every account can be used on Steam ("蒸汽"), so only the others are named. */
export const platformsOf = (names: readonly string[] | null | undefined): string =>
  (names ?? [])
    .filter((name) => !name.includes('蒸汽'))
    .map((name) => name.replace('平台', ''))
    // Browsers break no line after a slash by themselves.
    .join('/\u200B');

/** The offers come as a list, or as one text. */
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
  /** All offers, not just the first. */
  isLong?: boolean;
  /** Names a deposit, too. */
  namesDeposit?: boolean;
}

/** The labels of an account: its shortest rental, what is offered, and the deposit. */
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
