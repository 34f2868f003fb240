import type { PurchaseRequestRecord } from '@/core/api/purchases';
import { accMul, toMoney } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';

type Look = (key: TextKey) => string;

const gems = [
  ['hongbaoshi', '#BA5143'],
  ['lvbaoshi', '#3B9F52'],
  ['lanbaoshi', '#316ECA'],
  ['heizhenzhu', undefined],
] as const;

/** The name of a paint style by its number: 1 to 4 a phase, 5 to 8 a gem. Empty for any other. */
export function setStreamStyleName(style: number, t: Look): string {
  const gem = gems[style - 5];
  return gem ? t(gem[0]) : style >= 1 && style <= 4 ? `P${style}` : '';
}

/** A gem's own colour. */
export const setStreamStyleColor = (style: number): string | undefined => gems[style - 5]?.[1];

export type Demands = Pick<PurchaseRequestRecord, 'WearMin' | 'WearMax' | 'Style' | 'FadeMin' | 'FadeMax'>;

export interface Demand {
  text: string;
  colour?: string;
}

/** What an item has to be like for a purchase request. A fade from 80 to 100% is any fade. */
export function demandsOf({ WearMin, WearMax, Style, FadeMin, FadeMax }: Demands, t: Look, colon = ':'): Demand[] {
  const percent = (share: number) => `${toMoney(accMul(share, 100), 1)}%`;
  const style = setStreamStyleName(Style, t);
  return [
    ...(WearMin >= 0 && WearMax > 0 ? [{ text: `${t('sy_wear')}${colon}${WearMin}-${WearMax}` }] : []),
    ...(style ? [{ text: style, colour: setStreamStyleColor(Style) }] : []),
    ...(FadeMin > 0 && FadeMax > 0 && !(FadeMin === 0.8 && FadeMax === 1)
      ? [{ text: `${t('gradient')}:${percent(FadeMin)}-${percent(FadeMax)}` }]
      : []),
  ];
}
