import type { KeychainColour, PaintSeedEntry } from '@/core/api/itemTypes';
import { saveNumber } from '@/core/helpers/money';
import { possibleWears } from '@/trade/listings/wears';
import type { WearRange } from '@/trade/propertyFilter/params';

/** The variants of an item, which the bars above its lists and the property filter offer. */
export interface ItemGroups {
  wearGroup: readonly WearRange[];
  /** The server's names, such as "Phase2" or "红宝石". */
  styleGroup: readonly string[];
  supportFade: boolean;
  /** The names of the tiers, such as "Tier1". */
  tierGroup: readonly string[];
  /** The patterns of the first tier. */
  tierPaintSeedGroup: readonly number[];
  colorsGroup: readonly KeychainColour[];
}

/** Upper bounds keep all their decimals, such as 0.565. */
const upperEnd = (wear: number) => (String(wear).length > 4 ? String(wear) : saveNumber(wear));

/** The ranges of wear that the item can have. */
export const wearRanges = (...found: Parameters<typeof possibleWears>): WearRange[] =>
  possibleWears(...found).map(([from, to]) => ({ StartValue: saveNumber(from), EndValue: upperEnd(to) }));

/** Whether the item has fades, and its case-hardened tiers. */
export function paintSeedGroups(
  found: readonly PaintSeedEntry[] | null | undefined,
): Pick<ItemGroups, 'supportFade' | 'tierGroup' | 'tierPaintSeedGroup'> {
  const entries = found ?? [];
  const tiers = entries.filter(({ TierName }) => TierName?.includes('淬火'));
  return {
    supportFade: entries.some(({ TierName }) => TierName?.includes('渐变率')),
    tierGroup: tiers.map(({ PaintSeedLabelName }) => PaintSeedLabelName),
    tierPaintSeedGroup: tiers.find(({ PaintSeedLabelName }) => PaintSeedLabelName === 'Tier1')?.PaintSeed ?? [],
  };
}
