import type { Pair } from '@/components/filter/RangeInput';
import type { TextKey } from '@/core/i18n/texts';

/** The options of each condition. A condition's value is the index of its option. */
export const options = {
  pendantType: ['no_limit', 'with_charm', 'without_charm'],
  alias: ['no_limit', 'sy_gaiming1', 'sy_gaiming2'],
  tradeTypeIndex: ['no_limit', 'rent_now', 'pre_rent'],
  tradeProtect: ['no_limit', 'mind_buy', 'second_consum'],
  compensateWay: ['no_limit', 'ordinary_compensation', 'deposit_compensation'],
} as const satisfies Record<string, readonly TextKey[]>;

export const pricePresets: readonly { title: TextKey; bounds: Pair }[] = [
  { title: 'kc_500_down', bounds: ['0', '500'] },
  { title: 'kc_500_5000', bounds: ['501', '5000'] },
  { title: 'kc_5000_up', bounds: ['5000', '9999999'] },
];

/** The maximum number of days until delivery. */
export const deliveryPresets = [3, 7, 15] as const;
export const cooldownPresets = [1, 3, 5] as const;
