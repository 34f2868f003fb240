import type { ChosenFilterGroup, FilterOption, RentAccountFilterGroup } from './api';

/** The user's choices in the account filter. */
export interface AccountFilter {
  /** The price range for an hour, in yuan; empty for no limit. */
  lowest: string;
  highest: string;
  /** The two switches, by their group's `Value`. An untouched one keeps the server's default. */
  switches: { bmoney?: boolean; qallow?: boolean };
  /** The selected options, by the name of their group. */
  chosen: Readonly<Record<string, readonly FilterOption[]>>;
}

export const noAccountFilter: AccountFilter = { lowest: '', highest: '', switches: {}, chosen: {} };

/** Price ranges to choose with one tap. */
export const priceRanges = ['0-2', '2-3', '3-5', '5-10'] as const;

/** The server's groups, without those that the app doesn't support. */
export const usableGroups = (groups: readonly RentAccountFilterGroup[]): RentAccountFilterGroup[] =>
  groups.filter(({ Value }) => Value !== 'server_id' && Value !== 'zone_id');

const ownControls = ['price_min', 'price_max', 'bmoney', 'qallow'];
/** The groups that are rendered as plain lists of options; the others have their own controls. */
export const listedGroups = (groups: readonly RentAccountFilterGroup[]): RentAccountFilterGroup[] =>
  groups.filter(({ Value, list }) => !ownControls.includes(Value) && list?.length);

/** Selects or deselects an option. */
export function toggleOption(
  filter: AccountFilter,
  { name, multi_choose }: RentAccountFilterGroup,
  option: FilterOption,
): AccountFilter {
  const now = filter.chosen[name] ?? [];
  const others = now.filter(({ value }) => value !== option.value);
  const next = others.length < now.length ? others : [...others, option];
  return {
    ...filter,
    chosen: { ...filter.chosen, [name]: multi_choose ? next : next.filter((each) => each === option) },
  };
}

/** Selects a price range, or clears it if it is selected. */
export function toggleRange(filter: AccountFilter, range: string): AccountFilter {
  const [lowest = '', highest = ''] = isRange(filter, range) ? [] : range.split('-');
  return { ...filter, lowest, highest };
}
export const isRange = ({ lowest, highest }: AccountFilter, range: string): boolean => `${lowest}-${highest}` === range;

/** The filter groups for the query. */
export function filterGroups(
  groups: readonly RentAccountFilterGroup[],
  { lowest, highest, switches, chosen }: AccountFilter,
): ChosenFilterGroup[] {
  const { bmoney, qallow } = switches;
  const values: Record<string, string | number | undefined> = {
    price_min: lowest,
    price_max: highest,
    // The server takes 2 for "with or without deposit".
    bmoney: bmoney === undefined ? undefined : bmoney ? 1 : 2,
    qallow: qallow === undefined ? undefined : qallow ? 1 : '',
  };
  return groups.map(({ name, multi_choose, Value, list }) => {
    const value = values[Value];
    const [first, ...others] = list ?? [];
    // The value goes into the first option, which is created if the server has sent none.
    const own = value === undefined ? (list ?? []) : [{ name, ...first, value }, ...others];
    return { name, multi_choose, value: Value, list: ownControls.includes(Value) ? own : (chosen[name] ?? []) };
  });
}
