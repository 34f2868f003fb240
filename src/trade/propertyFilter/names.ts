import { coreTexts } from '@/core/i18n/commonTexts';

const gems = ['hongbaoshi', 'lvbaoshi', 'lanbaoshi', 'heizhenzhu'] as const;

/** How a paint style is shown that the server names "Phase1" or "红宝石": "P1", and the gem in the language in use. */
export function styleName(label: string, t: (key: (typeof gems)[number]) => string): string {
  const gem = gems.find((key) => (coreTexts[key] as readonly string[]).includes(label));
  return gem ? t(gem) : label.replace(/^Phase(?=\d)/, 'P');
}

/** "Tier1" is shown as "T1". */
export const tierName = (label: string): string => label.replace(/^Tier(?=\d)/, 'T');
