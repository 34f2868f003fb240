import { gems } from '@/core/helpers/tags';
import { coreTexts } from '@/core/i18n/commonTexts';

/** The shown name of a paint style: "P1" for "Phase1", and gems such as "红宝石" in the language in use. */
export function styleName(label: string, t: (key: (typeof gems)[number]) => string): string {
  const gem = gems.find((key) => (coreTexts[key] as readonly string[]).includes(label));
  return gem ? t(gem) : label.replace(/^Phase(?=\d)/, 'P');
}

/** "Tier1" is shown as "T1". */
export const tierName = (label: string): string => label.replace(/^Tier(?=\d)/, 'T');
