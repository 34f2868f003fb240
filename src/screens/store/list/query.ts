import type { StoreQuery } from '../api';
import type { StoreListSettings } from './settings';

type Filter = Partial<StoreQuery>;

/** The filter's part of the request. */
export function filterOf({ hasZeroBounds }: Pick<StoreListSettings, 'hasZeroBounds'>, conditions: Filter): Filter {
  const { StartPice, EndPice, ...others } = conditions;
  if (StartPice === undefined) return others;
  const empty = hasZeroBounds ? 0 : '';
  return { ...others, StartPice: StartPice || empty, EndPice: EndPice || empty };
}
