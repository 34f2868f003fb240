/*
 * Sorts items into three kinds by their flags and ties each kind to the picker's text keys.
 */
import type { TextKey } from '@/core/i18n/texts';

export type PickKind = 'sticker' | 'patch' | 'keychain';

/** The picker's texts for each kind of item. */
export const kindTexts = {
  sticker: {
    none: 'sy_max5stickers',
    title: 'sy_yinhuazidingyi',
    add: 'sy_choosesticker',
    search: 'sy_inputstickerkeywords',
  },
  patch: {
    none: 'sy_max3patches',
    title: 'sy_buzhangzidingyi',
    add: 'sy_choosepatch',
    search: 'sy_inputpatchkeywords',
  },
  keychain: {
    none: 'sy_max1pendants',
    title: 'sy_pendantzidingyi',
    add: 'sy_choosependant',
    search: 'sy_inputpendantkeywords',
  },
} as const satisfies Record<PickKind, Record<string, TextKey>>;

/**
 * `isPendant` wins if both flags are set; with neither, as for a plain sticker, the result is
 * 'sticker'.
 */
export const kindOf = ({ isPendant, isPatch }: { isPendant?: boolean; isPatch?: boolean }): PickKind =>
  isPendant ? 'keychain' : isPatch ? 'patch' : 'sticker';
