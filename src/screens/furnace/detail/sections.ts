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
