import type { TextKey } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';

/** The filter for furnaces. 0 and empty lists mean no condition. */
export interface FurnaceFilter {
  Raritys: string[];
  UserLevel: string[];
  /** 0 all, 1 cloud replaces, 2 furnaces that the owner trades up. */
  ReplaceType: number;
  /** The selected outcomes, by `HashName`. */
  HotProducts: string[];
  /** The minimum break-even rates, of the owner and of the formula. */
  UserCPR: number;
  FormulaCPR: number;
  /** The minimum number of missing materials. */
  AddMatCount: number;
}

export const noFilter: FurnaceFilter = {
  UserLevel: [],
  Raritys: [],
  UserCPR: 0,
  ReplaceType: 0,
  FormulaCPR: 0,
  AddMatCount: 0,
  HotProducts: [],
};

/** Parameters of "/FurnaceFillterView". */
export interface FurnaceFilterParams extends FurnaceFilter {
  onSureClick: (chosen: FurnaceFilter) => void;
  onRestClick: () => void;
}

export const getGotoFurnaceFilter = (chosen: Partial<FurnaceFilterParams> = {}): void =>
  frontPage().navigate('/FurnaceFillterView', {
    ...noFilter,
    onSureClick: () => undefined,
    onRestClick: () => undefined,
    ...chosen,
  } satisfies FurnaceFilterParams);

/** Whether any condition is set. */
export const isFiltered = (filter: FurnaceFilter): boolean =>
  Object.values(filter).some((value) => (Array.isArray(value) ? value.length > 0 : value !== 0));

export const rarityOptions: { id: string; title: TextKey }[] = ['0', '6', '5', '4', '3', '2'].map((id) => ({
  id,
  title: `grade_${id}` as TextKey,
}));

/** The levels, best first. */
export const levelOptions = [4, 3, 2, 1, 0].map((level) => ({ id: String(level), title: 'DCBAS'[level]! }));

/** The selected options in display order, without those that no longer exist. */
export const inOrder = (options: readonly { id: string }[], chosen: readonly string[]): string[] =>
  options.flatMap(({ id }) => (chosen.includes(id) ? [id] : []));
