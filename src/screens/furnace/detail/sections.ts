import type { FurnaceDetailInfo } from '@/trade/furnace/records';
import { hasResult } from '@/trade/furnace/rules';

export type SectionName = 'real' | 'materials' | 'outcomes' | 'records';

/** The sections of a furnace's page, in order, and whether they are expanded at first. */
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
