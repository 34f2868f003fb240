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

/**
 * How far the header has turned into an ordinary one, at a scroll offset: the opacity of its ground, and whether its texts follow the
 * theme. White ones couldn't be read on more than half of a white ground.
 */
export function headerAt(offset: number): { opacity: number; isSolid: boolean } {
  const opacity = offset >= 50 ? 1 : offset < 3 ? 0 : Math.round(offset / 5) / 10;
  return { opacity, isSolid: opacity >= 0.5 };
}
