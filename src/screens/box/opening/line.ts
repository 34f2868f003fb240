import { sameId } from '@/core/helpers/sameId';
import type { BoxOpeningState, BoxResultItem, OpeningAnimation } from '../api';

/** What the animation shows for a state of the opening: 1 the queue, 2 that cases are being opened, 3 the results. */
export function phaseOf(status: number | string | undefined): 1 | 2 | 3 | undefined {
  const phases: Record<number, 1 | 2 | 3> = { 0: 1, 100: 2, 200: 3, 900: 3 };
  return phases[Number(status || 0)];
}

const FINAL = 900;
export const isFinal = (status: number | string | undefined): boolean => Number(status) === FINAL;

/** The result that is next in line. `shown`: what was played already. */
export const nextResult = (
  results: readonly BoxResultItem[] | null | undefined,
  shown: readonly BoxResultItem[],
): BoxResultItem | undefined => results?.find(({ ID }) => !shown.some((each) => sameId(each.ID, ID)));

/** Whether everything has been played: as many results as there are cases, or all that there will be. */
export const isOver = (
  { Status, Animation }: Pick<BoxOpeningState, 'Status' | 'Animation'>,
  shown: readonly BoxResultItem[],
): boolean =>
  (shown.length > 0 && shown.length >= (Animation?.TotalCount || Infinity)) ||
  (isFinal(Status) && !nextResult(Animation?.Results, shown));

/** The cells before the result, and the fewest that there are without it. */
const BEFORE = 29;
const FILLERS = 40;

type ReelCell = NonNullable<OpeningAnimation['ImgItems']>[number];

/** The cells of the reel; the result is the 30th. Earlier results follow it. Without fillers there is no reel. */
export function reelOf(
  fillers: readonly ReelCell[] | null | undefined,
  result: ReelCell,
  shown: readonly ReelCell[],
): ReelCell[] {
  if (!fillers?.length) return [];
  const line = Array.from({ length: Math.max(FILLERS, fillers.length) }, (_, at) => fillers[at % fillers.length]!);
  return [...line.slice(0, BEFORE), result, ...shown, ...line.slice(BEFORE)].slice(0, FILLERS + 1);
}
