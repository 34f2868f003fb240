import type { TextKey } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';

/** What the furnace filter holds; 0 and empty lists set no condition. */
export interface FurnaceFilter {
  Raritys: string[];
  UserLevel: string[];
  /** 0 all, 1 cloud replace, 2 owner replace. */
  ReplaceType: number;
  /** By `HashName`. */
  HotProducts: string[];
  /** The lowest rates at which owner and formula break even. */
  UserCPR: number;
  FormulaCPR: number;
  /** How many materials are still to be added at least. */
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

/** What "/FurnaceFillterView" is opened with. */
export interface FurnaceFilterParams extends FurnaceFilter {
  onSureClick: (chosen: FurnaceFilter) => void;
  onRestClick: () => void;
}

export const getGotoFurnaceFilter = (chosen: Partial<FurnaceFilterParams> = {}): void =>
  Router.navigate('/FurnaceFillterView', {
    ...noFilter,
    onSureClick: () => undefined,
    onRestClick: () => undefined,
    ...chosen,
  } satisfies FurnaceFilterParams);

/** Lists that are empty and rates of 0 set no condition. */
export const isFiltered = (filter: FurnaceFilter): boolean =>
  Object.values(filter).some((value) => (Array.isArray(value) ? value.length > 0 : value !== 0));

export const rarityOptions: { id: string; title: TextKey }[] = ['0', '6', '5', '4', '3', '2'].map((id) => ({
  id,
  title: `grade_${id}` as TextKey,
}));

/** The best first. */
export const levelOptions = [4, 3, 2, 1, 0].map((level) => ({ id: String(level), title: 'DCBAS'[level]! }));

/** What is chosen, in the order of the options: one that isn't offered any more is dropped. */
export const inOrder = (options: readonly { id: string }[], chosen: readonly string[]): string[] =>
  options.flatMap(({ id }) => (chosen.includes(id) ? [id] : []));
