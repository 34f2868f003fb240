import type { FurnaceDetailInfo } from '@/trade/furnace/records';
import { hasResult } from '@/trade/furnace/rules';

export type SectionName = 'real' | 'materials' | 'outcomes' | 'records';

/** The parts of a furnace's page, in order, and whether they start open. */
export const sectionsOf = (
  furnace: Pick<FurnaceDetailInfo, 'FurnaceState'>,
): readonly (readonly [name: SectionName, isOpen: boolean])[] =>
  hasResult(furnace)
    ? [
        ['real', true],
        ['materials', true],
        ['records', true],
        ['outcomes', true],
      ]
    : [
        ['materials', true],
        ['outcomes', true],
        ['records', false],
      ];

/** How far the header has turned into an ordinary one: its opacity at a scroll offset, and whether its texts follow the theme. */
export function headerAt(offset: number): { opacity: number; isSolid: boolean } {
  if (offset >= 50) return { opacity: 1, isSolid: true };
  return { opacity: offset < 3 ? 0 : Math.round(offset / 5) / 10, isSolid: false };
}
