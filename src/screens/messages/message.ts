import type { LookUp } from '@/core/i18n/texts';
import type { CentreMessage } from './api';

/** The server's word for a favourite that has become cheaper: Chinese in both languages. */
const CHEAPER = '商品降价通知';

export const isPriceCut = ({ Title }: Pick<CentreMessage, 'Title'>): boolean => !!Title?.includes(CHEAPER);

/** Splits a text at its quotation marks: every second part is the name of what it is about, which may have marks of its own. */
export const splitNames = (text: string): string[] => text.split(text.includes('「') ? /[「」]/ : /[“”]/);

export const titleOf = ({ Title }: Pick<CentreMessage, 'Title'>, t: LookUp): string =>
  (Title ?? '').replace(CHEAPER, t('price_cut_notice'));
