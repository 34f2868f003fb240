import type { PaintIndexFilter } from '@/core/api/itemTypes';
import { saveNumber } from '@/core/helpers/money';

/** A range of wear with its exact bounds, and how it is shown. */
interface WearChoice {
  title: string;
  startWear: string;
  endWear: string;
}

type Limits = Partial<Pick<PaintIndexFilter, 'MinFloatValue' | 'MaxFloatValue'>>;

const choice = (start: number, end: number): WearChoice => ({
  title: `${saveNumber(start)}-${String(end).length > 4 ? end : saveNumber(end)}`,
  startWear: String(start),
  endWear: String(end),
});

/** The usual ranges of wear, as far as this item can have them. Without ranges, what it can have is the only one. */
export function wearChoices(
  ranges: readonly { StartValue: number; EndValue: number }[] | null | undefined,
  { MinFloatValue: min, MaxFloatValue: max }: Limits = {},
): WearChoice[] {
  const hasLimits = typeof min === 'number' && typeof max === 'number';
  if (!hasLimits) return (ranges ?? []).map(({ StartValue, EndValue }) => choice(StartValue, EndValue));
  if (!ranges) return [choice(min, max)];
  return ranges
    .filter(({ StartValue, EndValue }) => EndValue > min && StartValue < max)
    .map(({ StartValue, EndValue }) =>
      StartValue < min ? choice(min, EndValue) : choice(StartValue, Math.min(EndValue, max)),
    );
}

/** "0.15-0.18", "≥0.15" or "≤0.18"; empty when both ends are open. */
export function wearTitle(startWear: string, endWear: string, choices: readonly WearChoice[]): string {
  const known = choices.find((each) => each.startWear === startWear && each.endWear === endWear);
  if (known) return known.title;
  if (startWear && endWear) return `${startWear}-${endWear}`;
  return startWear ? `≥${startWear}` : endWear ? `≤${endWear}` : '';
}
