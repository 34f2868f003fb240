import type { LookUp } from '@/core/i18n/texts';
import type { CentreMessage } from './api';

/** Marks a notice about a cheaper favourite. The server sends it in Chinese for both languages. */
const CHEAPER = '商品降价通知';

export const isPriceCut = ({ Title }: Pick<CentreMessage, 'Title'>): boolean => !!Title?.includes(CHEAPER);

/** Splits a text at its quotation marks, so that every second part is a name. Names in 「」 may contain other quotation marks. */
export const splitNames = (text: string): string[] => text.split(text.includes('「') ? /[「」]/ : /[“”]/);

export const titleOf = ({ Title }: Pick<CentreMessage, 'Title'>, t: LookUp): string =>
  (Title ?? '').replace(CHEAPER, t('price_cut_notice'));
