import { saveNumber } from '@/core/helpers/money';
import { possibleWears } from '@/trade/listings/wears';

/** A range of wear: its exact bounds, and its text. */
interface WearChoice {
  title: string;
  startWear: string;
  endWear: string;
}

/** The ranges of wear that the item can have. */
export const wearChoices = (...found: Parameters<typeof possibleWears>): WearChoice[] =>
  possibleWears(...found).map(([start, end]) => ({
    title: `${saveNumber(start)}-${String(end).length > 4 ? end : saveNumber(end)}`,
    startWear: String(start),
    endWear: String(end),
  }));

/** Formats a range as "0.15-0.18", "≥0.15" or "≤0.18"; empty if both ends are open. */
export function wearTitle(startWear: string, endWear: string, choices: readonly WearChoice[]): string {
  const known = choices.find((each) => each.startWear === startWear && each.endWear === endWear);
  if (known) return known.title;
  if (startWear && endWear) return `${startWear}-${endWear}`;
  return startWear ? `≥${startWear}` : endWear ? `≤${endWear}` : '';
}
