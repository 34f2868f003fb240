import type { KeychainColour, PaintIndexFilter, PaintSeedEntry } from '@/core/api/itemTypes';
import { saveNumber } from '@/core/helpers/money';
import type { WearRange } from '@/trade/propertyFilter/params';

/** What an item comes in: the choices that the bars above its lists offer, and the property filter. */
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

/** An upper end as it is: 0.565 isn't cut. */
const upperEnd = (wear: number) => (String(wear).length > 4 ? String(wear) : saveNumber(wear));

type Limits = Pick<PaintIndexFilter, 'MinFloatValue' | 'MaxFloatValue'>;

/** The usual ranges of wear, cut to what the item can have: one end of each at most. Without ranges its limits are the one range. */
export function wearRanges(
  ranges: readonly { StartValue: number; EndValue: number }[] | undefined,
  limits: Limits | undefined,
): WearRange[] {
  if (!limits)
    return (ranges ?? []).map(({ StartValue, EndValue }) => ({
      StartValue: saveNumber(StartValue),
      EndValue: saveNumber(EndValue),
    }));
  const { MinFloatValue: min, MaxFloatValue: max } = limits;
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

/** The patterns that have a name: fades, and the tiers of a case hardening. */
export function paintSeedGroups(
  entries: readonly PaintSeedEntry[] = [],
): Pick<ItemGroups, 'supportFade' | 'tierGroup' | 'tierPaintSeedGroup'> {
  const tiers = entries.filter(({ TierName }) => TierName?.includes('淬火'));
  return {
    supportFade: entries.some(({ TierName }) => TierName?.includes('渐变率')),
    tierGroup: tiers.map(({ PaintSeedLabelName }) => PaintSeedLabelName),
    tierPaintSeedGroup: tiers.find(({ PaintSeedLabelName }) => PaintSeedLabelName === 'Tier1')?.PaintSeed ?? [],
  };
}
