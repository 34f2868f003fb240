import { gems } from '@/core/helpers/tags';
import { coreTexts } from '@/core/i18n/commonTexts';

/** The display name of a paint style: "P1" for "Phase1", and gems such as "红宝石" in the current language. */
export function styleName(label: string, t: (key: (typeof gems)[number]) => string): string {
  const gem = gems.find((key) => (coreTexts[key] as readonly string[]).includes(label));
  return gem ? t(gem) : label.replace(/^Phase(?=\d)/, 'P');
}

/** The display name of a tier: "T1" for "Tier1". */
export const tierName = (label: string): string => label.replace(/^Tier(?=\d)/, 'T');
