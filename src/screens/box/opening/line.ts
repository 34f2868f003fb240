import { sameId } from '@/core/helpers/sameId';
import type { BoxOpeningState, BoxResultItem, OpeningAnimation } from '../api';

/** The phase to show for a status: 1 the queue, 2 cases are being opened, 3 the results. */
export function phaseOf(status: number | string | undefined): 1 | 2 | 3 | undefined {
  const phases: Record<number, 1 | 2 | 3> = { 0: 1, 100: 2, 200: 3, 900: 3 };
  return phases[Number(status || 0)];
}

const FINAL = 900;
export const isFinal = (status: number | string | undefined): boolean => Number(status) === FINAL;

/** The next result to play. `shown`: the results that were played before. */
export const nextResult = (
  results: readonly BoxResultItem[] | null | undefined,
  shown: readonly BoxResultItem[],
): BoxResultItem | undefined => results?.find(({ ID }) => !shown.some((each) => sameId(each.ID, ID)));

/** Whether all results have been played. */
export const isOver = (
  { Status, Animation }: Pick<BoxOpeningState, 'Status' | 'Animation'>,
  shown: readonly BoxResultItem[],
): boolean =>
  (shown.length > 0 && shown.length >= (Animation?.TotalCount || Infinity)) ||
  (isFinal(Status) && !nextResult(Animation?.Results, shown));

/** The number of cells before the result, and the minimum number of other cells. */
const BEFORE = 29;
const FILLERS = 40;

type ReelCell = NonNullable<OpeningAnimation['ImgItems']>[number];

/** The cells of the reel, with the result as the 30th, followed by earlier results. Empty without fillers. */
export function reelOf(
  fillers: readonly ReelCell[] | null | undefined,
  result: ReelCell,
  shown: readonly ReelCell[],
): ReelCell[] {
  if (!fillers?.length) return [];
  const line = Array.from({ length: Math.max(FILLERS, fillers.length) }, (_, at) => fillers[at % fillers.length]!);
  return [...line.slice(0, BEFORE), result, ...shown, ...line.slice(BEFORE)].slice(0, FILLERS + 1);
}
