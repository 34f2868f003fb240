import type { PurchaseRequestRecord } from '@/core/api/purchases';
import { accMul, toMoney } from '@/core/helpers/money';
import { setStreamStyleName } from '@/core/helpers/tags';
import type { LookUp } from '@/core/i18n/texts';

export type Demands = Pick<PurchaseRequestRecord, 'WearMin' | 'WearMax' | 'Style' | 'FadeMin' | 'FadeMax'>;

interface Demand {
  text: string;
  /** The number of the required paint style. */
  style?: number;
}

/** The conditions of a purchase request. A fade from 80 to 100 % counts as any fade. */
export function demandsOf({ WearMin, WearMax, Style, FadeMin, FadeMax }: Demands, t: LookUp, colon = ':'): Demand[] {
  const percent = (share: number) => `${toMoney(accMul(share, 100), 1)}%`;
  const style = Style > 0 && setStreamStyleName(Style, t);
  return [
    ...(WearMin >= 0 && WearMax > 0 ? [{ text: `${t('sy_wear')}${colon}${WearMin}-${WearMax}` }] : []),
    ...(style ? [{ text: style, style: Style }] : []),
    ...(FadeMin > 0 && FadeMax > 0 && !(FadeMin === 0.8 && FadeMax === 1)
      ? [{ text: `${t('gradient')}:${percent(FadeMin)}-${percent(FadeMax)}` }]
      : []),
  ];
}
