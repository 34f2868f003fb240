import type { KeychainColour, PaintIndexFilter, PaintSeedEntry } from '@/core/api/itemTypes';
import { saveNumber } from '@/core/helpers/money';
import type { WearRange } from '@/trade/propertyFilter/params';

/** The variants of an item, which the bars above its lists and the property filter offer. */
export interface ItemGroups {
  wearGroup: readonly WearRange[];
  /** As the server names them: "Phase2", "红宝石". */
  styleGroup: readonly string[];
  supportFade: boolean;
  /** "Tier1" … */
  tierGroup: readonly string[];
  /** The patterns of the first tier. */
  tierPaintSeedGroup: readonly number[];
  colorsGroup: readonly KeychainColour[];
}

/** Upper bounds keep all decimals: 0.565. */
const upperEnd = (wear: number) => (String(wear).length > 4 ? String(wear) : saveNumber(wear));

type Limits = Partial<Pick<PaintIndexFilter, 'MinFloatValue' | 'MaxFloatValue'>>;

/** The usual ranges of wear, clipped to the item's limits at one end at most. Without ranges, the limits are the only one. */
export function wearRanges(
  ranges: readonly { StartValue: number; EndValue: number }[] | undefined,
  { MinFloatValue: min, MaxFloatValue: max }: Limits = {},
): WearRange[] {
  if (typeof min !== 'number' || typeof max !== 'number')
    return (ranges ?? []).map(({ StartValue, EndValue }) => ({
      StartValue: saveNumber(StartValue),
      EndValue: saveNumber(EndValue),
    }));
  if (!ranges) return [{ StartValue: saveNumber(min), EndValue: upperEnd(max) }];
  return ranges
    .filter(({ StartValue, EndValue }) => EndValue > min && StartValue < max)
    .map(({ StartValue, EndValue }) => {
      const startsBelow = StartValue < min;
      return {
        StartValue: saveNumber(startsBelow ? min : StartValue),
        EndValue: upperEnd(startsBelow ? EndValue : Math.min(EndValue, max)),
      };
    });
}

/** Whether the item has fades, and the tiers of its case hardening. */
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
